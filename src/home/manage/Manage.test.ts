/*
 * Opens the manage tab as different people and checks what it shows and which requests leave the
 * app. The transfer tests go through the menu and the staff browser with a shared helper, then
 * read the recorded transfer requests: one after consent, none after a cancel or a pick that is
 * turned down.
 */
import { expect, test } from 'vitest';
import type { Staff } from '../../../school/School';
import { topWindow } from '../../../shell/windows/windows';
import { app, school } from '../../../test/openPage';
import { openTab } from '../../../test/openTab';

const HEADQUARTERS = 1;
const [LEAD, ASSISTANT, NEWCOMER] = [1, 5, 6];
const TRANSFER = 'POST /org/group/transfer_lead.json';

const row = async (title: string) => (await app.sees(title)).closest('[role=button]')?.textContent;

/** Picks somebody in the staff browser, which the menu has opened. */
async function pick(user_id: number) {
  await app.tap('更多');
  await app.tap('权限移交');
  // The staff list has rows from several orgs, so the user id alone could match a row of another
  // one.
  const isWanted = (one: Staff) => one.org_id === HEADQUARTERS && one.user_id === user_id;
  await app.tap(school.staff.find(isWanted)!.name);
}

test('whoever leads the headquarters sees its size, and what there is to manage', async () => {
  await openTab('manage', LEAD, HEADQUARTERS);
  await app.sees('青屿教育集团');
  await app.sees('我的角色:总校长');
  expect(await row('校区管理')).toBe('校区管理3个');
  expect(await row('员工管理')).toMatch(/\d个$/);
  await app.tap('课卡类型管理');
  expect(topWindow()?.address).toBe('/card_type?is_not_normal_org=true');
});

test('an assistant has neither campuses nor staff to manage, nor a role to hand over', async () => {
  await openTab('manage', ASSISTANT, HEADQUARTERS);
  await app.sees('课程管理');
  // Counts can not be negative, so a sum of 0 proves that both rows are absent.
  expect(app.count('校区管理') + app.count('员工管理')).toBe(0);
  await app.tap('更多');
  // Seeing this option first proves that the menu is open; otherwise the 0 below might just be an
  // early look.
  await app.sees('设置');
  expect(app.count('权限移交')).toBe(0);
});

test('without the summary there is nothing to show, and no menu', async () => {
  // Has to be set before the tab opens, because opening it starts the load.
  app.fail('GET /org/group/main');
  await openTab('manage', LEAD, HEADQUARTERS);
  await app.sees('服务器开小差了(500)');
  expect(app.count('更多')).toBe(0);
  await app.tap('重试');
  await app.sees('更多');
});

test('the principal hands over the role once they are sure', async () => {
  await openTab('manage', LEAD, HEADQUARTERS);
  await pick(ASSISTANT);
  await app.sees('确定要将权限移交给温书瑶?');
  await app.tap('取消');
  await app.misses('确定要将权限移交给温书瑶?');
  expect(app.requests(TRANSFER)).toEqual([]);

  await pick(ASSISTANT);
  await app.tap('确定');
  // The new role appears because the tab loads again once the transfer has gone through.
  await app.sees('我的角色:总校长助理');
  expect(app.requests(TRANSFER)).toEqual([{ org_id: HEADQUARTERS, to_user_id: ASSISTANT }]);
});

test('somebody who has never logged in can not take over', async () => {
  await openTab('manage', LEAD, HEADQUARTERS);
  await pick(NEWCOMER);
  await app.sees('要移交的用户还未激活，无法移交，请让此用户下载app并登陆，再执行移交操作');
  await app.tap('确定');
  await app.sees('我的角色:总校长');
  expect(app.requests(TRANSFER)).toEqual([]);
});
