/*
 * Runs the account deletion page against the test server, reaching it by three different routes.
 * The tests cover a user with orgs, a failed load of the org list, and a deletion that is
 * cancelled, refused and finally done.
 */
import { expect, test } from 'vitest';
import { readText } from '../../../shell/modules/store';
import { app, logIn, openPage, school } from '../../../test/openPage';

const LOG_OFF = 'POST /logoff.json';
/**
 * The title is found on an element inside the button, so the disabled state has to be read from
 * the enclosing button.
 */
const button = async () => (await app.sees('申请注销')).closest('button');

test("whoever belongs to an org can't delete their account", async () => {
  await openPage('show_user_mobile');
  await app.tap('申请注销');
  await app.sees('您当前已加入5个机构，请退出或解散机构后，再注销账号。');
  expect(await button()).toHaveProperty('disabled', true);
});

test('nor can anybody before their orgs are known', async () => {
  logIn(3, 0);
  // While the list can't be loaded the button must be absent, not merely disabled, since the
  // number of orgs is unknown.
  app.fail('GET /list_orgs/v3', '网络繁忙');
  await openPage('logOff');
  await app.sees('网络繁忙(500)');
  expect(app.count('申请注销')).toBe(0);
  await app.tap('重试');
  expect(await button()).toHaveProperty('disabled', false);
});

test('an account is deleted once its user has confirmed', async () => {
  logIn(3, 0);
  await openPage('select_create_or_join_org');
  await app.tap('申请注销');
  await app.sees('注销后，将无法使用此手机号登录机构');
  await app.tap('申请注销');
  await app.tap('取消');
  // Cancelling the question must not reach the server.
  expect(app.requests(LOG_OFF)).toEqual([]);

  app.fail(LOG_OFF, '请先退出机构');
  await app.tap('申请注销');
  await app.tap('确定');
  await expect.poll(() => app.toasts).toEqual(['请先退出机构']);
  // A refused deletion leaves the user logged in, with the profile still stored.
  expect(readText('profile')).not.toBe('');

  await app.tap('申请注销');
  await app.tap('确定');
  await app.sees('本机号码'); // the login page offers one tap
  expect(app.toasts).toContain('注销成功！');
  expect(school.people.some(({ id }) => id === 3)).toBe(false);
});
