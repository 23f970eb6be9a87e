/*
 * Drives the settings page through the test app, with the server's side held in `school` and the
 * shell's modules reached through NativeModules. The tests look at both ends: what the page shows,
 * and what was requested, stored or kept by the server. Failures are brought about by app.fail for
 * a request and by a replaced method for the shell.
 */
import { NativeModules } from 'react-native';
import { afterEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { readText } from '../../../shell/modules/store';
import { tell } from '../../../shell/modules/tell';
import { app, logIn, openPage, school } from '../../../test/openPage';

const { nativePublicModule: shell, studentDatabaseModule: students } = NativeModules;

afterEach(() => {
  vi.unstubAllEnvs();
  vi.restoreAllMocks();
});

const BIND = 'POST /users/bind_wechat.json';

test('WeChat is bound, and no longer', async () => {
  await openPage('setting');
  await app.tap('去绑定');
  await app.tap('失败');
  await expect.poll(() => app.toasts).toEqual(['微信绑定失败']);

  await app.tap('去绑定');
  await app.type('授权码', 'wx_zihang');
  await app.tap('成功');
  await app.tap('已绑定');
  expect(school.people[0].wechat).toBe('zihang');

  await app.tap('取消');
  await app.tap('已绑定');
  await page.getByRole('dialog').getByRole('button', { name: '解除绑定' }).click();
  await app.sees('去绑定');
  expect(school.people[0].wechat).toBeUndefined();
});

test('of two answers that WeChat gives at once, the later one counts', async () => {
  await openPage('setting');
  await app.sees('去绑定');
  // Both answers fall within the 500 ms that the binding waits, so a single request goes out and
  // carries the later code.
  tell('refreshWechatLoginResult', { is_success: true, code: 'wx_old' });
  tell('refreshWechatLoginResult', { is_success: true, code: 'wx_new' });
  await app.sees('已绑定');
  expect(app.requests(BIND)).toEqual([{ code: 'wx_new' }]);
});

test('nothing is said of WeChat before the server has told, and a tap asks it again', async () => {
  // The first load fails, which leaves the row without a value. The tap on 微信 below then loads
  // again instead of opening WeChat.
  app.fail('GET /users/setting');
  await openPage('setting');
  await expect.poll(() => app.toasts).toHaveLength(1);
  expect(app.count('去绑定')).toBe(0);
  await app.tap('微信');
  await app.sees('去绑定');
});

test('clearing the cache shows its new size', async () => {
  // The student tables are filled before the page opens, so that the cache has a size above 0 KB
  // to lose.
  logIn();
  await new Promise((read) => students.getStudentUpdate(read));
  const rows = Array.from({ length: 100 }, (_, id) => ({ id, name: '陈思远' }));
  students.insertStudentList(JSON.stringify(rows));
  students.insertRecordInfo('{"is_finish":true}');
  await openPage('setting');
  const size = async () => Number.parseInt((await app.sees('KB')).textContent ?? '', 10);
  const full = await size();
  expect(full).toBeGreaterThan(0);

  const clear = vi.spyOn(shell, 'clearLocalCache');
  // The shell answers through a callback. This one call is told false, and the next call reaches
  // the real method again.
  clear.mockImplementationOnce((answer) => (answer as (ok: boolean) => void)(false));
  await app.tap('清除缓存');
  await app.tap('确定');
  await expect.poll(() => app.toasts).toEqual(['清除失败']);
  expect(await size()).toBe(full);

  await app.tap('清除缓存');
  await app.tap('取消');
  // Still the one call of the failed attempt: a refused question must not reach the shell.
  expect(clear).toHaveBeenCalledTimes(1);
  await app.tap('清除缓存');
  await app.tap('确定');
  // Polled, as the page measures again after the shell has answered and shows the old size until
  // then.
  await expect.poll(size).toBe(0);
});

test('an older shell that knows less is no reason to show nothing', async () => {
  // Calling a method that the shell lacks throws this kind of error. useFromShell catches it for
  // the cache size alone, so the org and the phone number still appear and one toast is shown.
  vi.spyOn(shell, 'getLocalCacheSize').mockImplementation(() => {
    throw new TypeError('undefined is not a function');
  });
  await openPage('setting');
  await app.sees('青屿·徐汇校区');
  await app.sees('13800000001');
  expect(app.toasts).toEqual(['暂不支持']);
});

test('logging out waits for the server', async () => {
  await openPage('setting');
  app.fail('POST /logout', '网络繁忙');
  await app.tap('退出登录');
  await app.tap('确定');
  await expect.poll(() => app.toasts).toEqual(['网络繁忙']);
  // The server refused, so the profile has to stay on the phone and the user remains logged in.
  expect(readText('profile')).not.toBe('');

  await app.tap('退出登录');
  await app.tap('确定');
  await app.sees('本机号码'); // the login page offers one tap
  expect(school.logins.size).toBe(0);
  expect(readText('profile')).toBe('');
});

test('a debug start logs out by itself, and changes the icon of the app', async () => {
  vi.stubEnv('VITE_DEBUG', '1');
  await openPage('setting');
  await app.tap('更改桌面图标');
  await app.tap('orvik_icon');
  // Choosing closes the sheet, and the icon's name goes with it.
  await app.misses('orvik_icon');
  expect(readText('app_icon')).toBe('orvik_icon');

  await app.tap('退出登录');
  await app.tap('确定');
  await app.sees('本机号码'); // the login page offers one tap
  // Unlike in the test above, the debug logout reaches the login page without asking the server.
  expect(app.requests('POST /logout')).toEqual([]);
});

test('neither is offered by the address', async () => {
  // The cast gets a parameter past the types that the page doesn't take. The page reads is_debug
  // from useAppWindow, so the icon row must stay away.
  await openPage('setting', { is_debug: true } as never);
  await app.sees('多语言');
  expect(app.count('更改桌面图标')).toBe(0);
});
