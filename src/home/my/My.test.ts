/*
 * Checks the user's tab for a principal and a teacher, then its messages, failures and refreshes.
 * Several tests look past the screen at the window's address, the requests sent or the org in the
 * phone's store, because the tab both shows the org and keeps it there. A failed, changed or
 * delayed reply has to be arranged before the load that is to meet it.
 */
import { expect, test } from 'vitest';
import { readStore } from '../../../shell/modules/store';
import { tell } from '../../../shell/modules/tell';
import { topWindow } from '../../../shell/windows/windows';
import { app, logIn, school } from '../../../test/openPage';
import { openTab } from '../../../test/openTab';

const ORG = 'GET /org';
/**
 * Reads the whole row around the title, so title and value run together: 员工 and 28名 give 员工28名.
 */
const row = async (title: string) => (await app.sees(title)).closest('[role=button]')?.textContent;

test('the principal manages the campus from here', async () => {
  await openTab('my');
  await app.sees('校长 教务 老师');
  expect(await row('员工')).toBe('员工28名');
  expect(await row('青屿·徐汇校区')).toBe('青屿·徐汇校区管理');
  await app.tap('青屿·徐汇校区');
  await app.sees('管理机构');
});

test('a teacher can look at the campus, and offer times', async () => {
  await openTab('my', 2);
  await app.sees('许安然');
  expect(app.count('员工') + app.count('管理')).toBe(0);
  await app.tap('青屿·徐汇校区');
  expect(topWindow()?.address).toBe('/org_info');

  await app.back();
  await app.tap('我的可约时间');
  // The address is percent-encoded, and the name matches only after decoding.
  expect(decodeURI(topWindow()!.address)).toBe(
    '/teacher_available_time_list?org_id=3&child_org_id=3&teacher_id=2&teacher_name=许安然',
  );
});

test('unread messages are counted, all of them', async () => {
  await openTab('my');
  // Polled, because the count comes from a request of its own and may arrive after the row is
  // drawn.
  await expect.poll(() => row('消息')).toBe('消息3');
  tell('refreshMessageCount', { count: 120 });
  await expect.poll(() => row('消息')).toBe('消息120');
  // An event without a count means 0, for which the badge adds no text to the row.
  tell('refreshMessageCount', {});
  await expect.poll(() => row('消息')).toBe('消息');
});

test('messages and the support team each have their page', async () => {
  await openTab('my');
  await app.tap('消息');
  await app.sees('请假申请');
  // Told half a second later: in the next test, its page would look again.
  await expect.poll(() => app.requests('POST /org/app_messages')).toHaveLength(1);
  await app.back();
  await app.tap('售后协助');
  await app.sees('授权访问');
});

test('a failed start can be tried again; a later failure leaves the page as it is', async () => {
  app.fail(ORG);
  await openTab('my');
  await app.sees('服务器开小差了(500)');
  await app.tap('重试');
  await app.tap('设置');

  // Coming back from the settings loads the tab again. This time there is data on display, so the
  // failure ends in a toast.
  app.fail(ORG, '网络太慢了');
  await app.back();
  await expect.poll(() => app.toasts).toContain('网络太慢了');
  await app.sees('周子航');
});

test('whoever has lost their place in the campus still gets to another one', async () => {
  // Takes user 1 out of org 3 alone; their rows in other orgs stay, so there is somewhere to
  // switch to.
  school.staff = school.staff.filter((one) => one.org_id !== 3 || one.user_id !== 1);
  await openTab('my');
  await app.sees('您不在此机构中(403)');
  await app.tap('设置');
  await app.sees('退出登录');
  await app.back();
  await app.tap('切换机构');
  await app.tap('青屿·静安校区');
  await app.tap('是');
  await app.sees('工作台');
});

test('what has changed shows when the tab shows again, and the phone keeps it', async () => {
  await openTab('my');
  await app.tap('设置');
  school.orgs.find(({ id }) => id === 3)!.name = '青屿·衡山校区';
  await app.back();
  await app.sees('青屿·衡山校区');
  expect(readStore('org')?.name).toBe('青屿·衡山校区');
  expect(readStore('tabs')).toHaveLength(5);
});

test('a late reply does not bring back the org that the user has left', async () => {
  const letThrough = app.hold(ORG);
  await openTab('my');
  // The request must be under way before the switch to org 4. Otherwise refreshOrg would start out
  // with org 4 and see no change.
  await expect.poll(() => app.requests(ORG)).toHaveLength(1);
  logIn(1, 4);
  await letThrough();
  expect(readStore('org')?.id).toBe(4);
});

test('a reply without the org has failed, and the phone keeps what it knows', async () => {
  // The request itself succeeds here; it is the empty content that has to count as a failure.
  app.answer(ORG, () => ({}));
  await openTab('my');
  await app.sees('重试');
  expect(readStore('org')?.id).toBe(3);
});
