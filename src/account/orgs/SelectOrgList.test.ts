/*
 * Opens the org list as a user would and follows what each choice leads to: questions, requests,
 * the stored org and the page shown next. Answers and failures of the server are set per test, and
 * the texts on the screen serve as handles for taps and checks.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { app, logIn, openPage, school } from '../../../test/openPage';
import { getLocalOrg } from '../../app/NativeUtils/store';

const ORGS = 'GET /list_orgs/v3';

// Without this the debug flag set in the last test would leak into any test added after it.
afterEach(() => vi.unstubAllEnvs());

test('a chosen campus shows its tabs, and gets the push messages', async () => {
  await openPage('select_org_list');
  await app.tap('青屿·静安校区');
  await app.sees('确认选择此机构?');
  await app.tap('是');
  await app.sees('工作台');
  expect(getLocalOrg().name).toBe('青屿·静安校区');
  // Polled because the page sends this request without waiting for it, so it may arrive after the
  // tabs are shown.
  await expect
    .poll(() => app.requests('POST /user_reg_id/info.json'))
    .toEqual([{ reg_id: expect.stringMatching(/./), org_id: 4, um: true }]);
});

test('switching asks in its own words, and a no changes nothing', async () => {
  await openPage('select_org_list', { is_change: true });
  await app.tap('进入管理');
  await app.sees('确认切换到此机构?');
  await app.tap('取消');
  await app.misses('确认切换到此机构?');
  // The staff check comes after the question, so no such request shows that the no stopped
  // everything behind it.
  expect(app.requests('GET /staff/check_info')).toEqual([]);
  expect(getLocalOrg().name).toBe('青屿·徐汇校区');

  await app.tap('进入管理');
  await app.tap('是');
  await app.sees('数据');
  expect(getLocalOrg().name).toBe('青屿教育集团');
});

// The headings of the groups still show; only the buttons to enter them are missing.
test('who only works in a campus can not enter what stands above it', async () => {
  logIn(2);
  await openPage('select_org_list');
  await app.sees('青屿教育集团');
  await app.sees('青屿·徐汇校区');
  expect(app.count('进入管理')).toBe(0);
});

test('a group without campuses says so, and one of an unknown kind is left out', async () => {
  app.answer(ORGS, () => ({
    orgs_in_group: [
      {
        id: 1,
        name: '集团',
        type: 'headquarters',
        children: [{ id: 2, name: '南区', type: 'region' }],
      },
      { id: 3, name: '联盟', type: 'alliance', children: [{ id: 4, name: '盟校' }] },
    ],
    hidden_create_org: true,
  }));
  await openPage('select_org_list');
  await app.sees('南区');
  // One note, not two: the headquarters has a region under it, while the region has nothing.
  expect(app.count('暂时还未创建校区')).toBe(1);
  // The unknown group is dropped together with its campus, even though that campus would be fine
  // by itself. The create button is absent because of `hidden_create_org`.
  expect(app.count('联盟') + app.count('盟校') + app.count('创建机构')).toBe(0);
});

test('orgs that could not be loaded are not taken for none', async () => {
  app.fail(ORGS, '服务器繁忙');
  await openPage('select_org_list');
  await app.sees('服务器繁忙(500)');
  await app.sees('退出登录');
  // A failed load also leaves the list without rows, so the error must win over the text for a
  // user without orgs.
  expect(app.count('您还没有加入任何机构')).toBe(0);
  await app.tap('重试');
  await app.sees('青屿教育集团');
});

test('there is a way back unless the page is where the app begins', async () => {
  await openPage('select_org_list', { is_hide_back: true });
  await app.sees('青屿教育集团');
  expect(app.count('返回')).toBe(0);
  await openPage('select_org_list');
  await app.back();
  await app.misses('返回');
});

test('logging out asks first, and a failed one keeps the login', async () => {
  await openPage('select_org_list');
  // Set for one request: the second attempt below succeeds without a new answer.
  app.fail('POST /logout', '请稍后重试');
  await app.tap('退出登录');
  await app.tap('确定');
  await expect.poll(() => app.toasts).toEqual(['请稍后重试']);
  await app.sees('青屿教育集团');
  await app.tap('退出登录');
  await app.tap('确定');
  await app.sees('本机号码'); // the login page, with its offer of one tap
  expect(school.logins.size).toBe(0);
});

test('a debug build names the org, and logs out at once', async () => {
  vi.stubEnv('VITE_DEBUG', '1');
  await openPage('select_org_list');
  await app.tap('青屿·静安校区');
  // The title is made of the question, the id and the name, here with id 4.
  await app.tap('确认选择此机构?-4-青屿·静安校区');
  await app.tap('取消');
  await app.tap('退出登录');
  await app.sees('本机号码'); // the login page, with its offer of one tap
  // The debug link only deletes the login data on the device and never asks the server.
  expect(app.requests('POST /logout')).toEqual([]);
});
