/*
 * Changes the name and the picture from the tab of the user and checks that each reaches the
 * server, the local staff record and the screens behind. The other tests cover an unchanged name
 * and a refused picture.
 */
import { expect, test } from 'vitest';
import { choose, picture } from '../../../test/files';
import { app, school } from '../../../test/openPage';
import { openTab } from '../../../test/openTab';
import { getLocalStaff } from '../../app/NativeUtils/store';

const PROPERTY = 'POST /profile/property';
/**
 * Pictures within an `inert` element are left out, so a match can't come from a part of the
 * document that is switched off.
 */
const pictures = () =>
  [...document.querySelectorAll<HTMLElement>('img')]
    .filter((one) => !one.closest('[inert]'))
    .map((one) => one.getAttribute('src'));

test('a new name and a new picture show on the way back to the tab', async () => {
  await openTab('my');
  await app.tap('周子航');
  await app.tap('姓名');
  await app.type('请输入姓名', '');
  await app.tap('保存');
  expect(app.toasts).toEqual(['请输入姓名']);
  await app.type('请输入姓名', '周子行');
  // Fails one save only; the next tap sends the same name again and succeeds.
  app.fail(PROPERTY, '姓名不可用');
  await app.tap('保存');
  await expect.poll(() => app.toasts).toContain('姓名不可用');
  await app.tap('保存');
  await app.sees('个人信息');
  await app.sees('周子行');

  await app.tap('头像');
  await app.tap('从相册选择');
  await choose(await picture());
  await expect.poll(() => getLocalStaff().avatar).toBeTruthy();
  const { avatar, avatar_uri } = getLocalStaff();
  expect(avatar_uri).toContain(avatar);
  expect(school.people[0]).toMatchObject({ name: '周子行', avatar_uri });

  await app.back();
  await app.sees('校长 教务 老师');
  await app.sees('周子行');
  // The tab must show the new picture as well, not just the page that changed it.
  await expect.poll(() => pictures().join()).toContain(avatar);
});

test('a name that stays the same is not sent', async () => {
  await openTab('my');
  await app.tap('周子航');
  await app.tap('姓名');
  await app.tap('保存');
  await app.sees('个人信息');
  expect(app.requests(PROPERTY)).toEqual([]);
});

test('a picture that is not saved leaves the old one, and nobody waiting', async () => {
  await openTab('my');
  await app.tap('周子航');
  app.fail(PROPERTY, '头像不可用');
  await app.tap('头像');
  await app.tap('从相册选择');
  await choose(await picture('red'));
  await expect.poll(() => app.toasts).toEqual(['头像不可用']);
  // The upload itself may have worked, but without the saved property the local record keeps no
  // avatar.
  expect(getLocalStaff().avatar).toBeUndefined();
  await app.misses('上传图片中...');
});
