/*
 * Drives the whole login in a browser against a simulated server and shell, through each way in:
 * SMS, one tap, WeChat and test accounts. Most tests start with `openLogin`, then check what the
 * user sees, which requests went out and what was stored. Codes are read from the simulated
 * server, so a test must wait until one has been sent before typing it.
 */
import { expect, test, vi } from 'vitest';
import { type Locator, locators, page, userEvent } from 'vitest/browser';
import { app, school } from '../../../test/openPage';
import { answerCaptcha, startApp } from '../../../test/startApp';
import { nativePublicModule as shell, UMLoginModule } from '../../app/NativeUtils/modules';
import { settings } from '../../settings';

declare module 'vitest/browser' {
  interface LocatorSelectors {
    getByXPath: (path: string) => Locator;
  }
}
// A string returned from an extension is taken as a selector, here with the XPath engine.
locators.extend({ getByXPath: (path: string) => `xpath=${path}` });

/**
 * What a solved captcha hands back, for tests that don't go through its picture.
 */
const PASSED = { ticket: 'captcha_1', randstr: 'r' };
/**
 * For values stored as JSON. A missing key reads as null, which lets a test assert that nothing
 * was saved.
 */
const stored = (key: string) => JSON.parse(localStorage.getItem(`tovrel:${key}`) ?? 'null');

/** Opens the login without its offer of one tap. */
async function openLogin() {
  await startApp({ welcome_load: 'loaded' });
  await app.tap('取消');
}
const agree = () => app.tap('同意');
const wait = (ms: number) => new Promise((over) => setTimeout(over, ms));
/**
 * The key must be the mobile as the server files it, with the dialling code for a foreign one. The
 * assertion fails the test if no code was sent.
 */
const typeCode = (mobile: string) => app.type('验证码', school.codes.get(mobile)!.code);

test('a mobile, the captcha and the code from the SMS', async () => {
  await openLogin();
  await app.tap('继续');
  expect(app.toasts).toEqual(['请输入手机号']);
  // Typed with a leading zero, yet the code is later found under 13800000001, so the zero must not
  // matter.
  await app.type('请输入手机号', '013800000001');
  await userEvent.keyboard('{Enter}');
  await agree();

  const frame = page.frameLocator(page.getByTitle('安全验证'));
  // Comparing an attribute with `//b` holds when any bold text equals it, so this clicks the
  // button labelled like the word in the prompt.
  await frame.getByXPath('//button[@aria-label = //b]').click(); // the picture that is asked for
  await app.sees('s后可重发');
  await typeCode('13800000001');

  await app.tap('前往');
  await app.tap('成功'); // the system's settings allow notifications
  await app.sees('选择您要管理的机构');
  expect(stored('profile')).toMatchObject({ id: 1, mobile: '13800000001', org_count: 5 });
  // Only the number of orgs is kept in the profile, not the orgs themselves.
  expect(stored('profile')).not.toHaveProperty('orgs');
  expect(localStorage.getItem('tovrel:auth_token')).toMatch(/^held/);
});

test('a foreign mobile goes out with its dialling code, and leads a new user to a first org', async () => {
  await openLogin();
  await app.tap('+86');
  await app.tap('中国香港');
  await app.type('请输入手机号', '91234567');
  await app.tap('我已阅读并同意');
  await app.tap('继续');
  await answerCaptcha(PASSED);
  await app.sees('s后可重发');
  // 00, then 852 for Hong Kong, then the typed 91234567.
  await typeCode('0085291234567');
  await app.tap('取消');
  await app.sees('创建或加入');
  // No orgs in the reply gives a count of 0, which is what leads to the page for a first org.
  expect(stored('profile').org_count).toBe(0);
});

test('a code that was typed does not log in once its page has been left', async () => {
  await openLogin();
  await app.type('请输入手机号', '13800000001');
  await app.tap('继续');
  await agree();
  await answerCaptcha({ errorCode: 1 });
  await app.sees('重新获取');
  const back = await app.sees('返回');
  // The element is fetched beforehand, so that filling it and going back follow each other without
  // a pause.
  const field = document.querySelector<HTMLInputElement>('[data-testid=my-code-input]')!;
  field.setRangeText('4711');
  // Setting the text by script fires no event, so React hears of it only through this one. It has
  // to bubble to reach React's listener.
  field.dispatchEvent(new Event('input', { bubbles: true }));
  back.click(); // at once, however busy the machine is
  await app.sees('手机号登录');
  // Leaves time for a delayed login to show itself before its absence is checked.
  await wait(700);
  expect(app.requests('GET /login')).toEqual([]);
});

test('one tap logs in, and says when it fails', async () => {
  await startApp({ welcome_load: 'loaded' });
  await app.tap('失败');
  await expect.poll(() => app.toasts).toEqual(['一键登录失败']);
  await app.tap('一键登录');
  await app.tap('成功');
  await app.sees('打开推送通知');
  expect(stored('profile').id).toBe(1);
});

test('without one tap there is no word of it', async () => {
  const check = vi.spyOn(UMLoginModule, 'checkEnvAvailable');
  // Only the first check is answered with no; later ones get the real implementation again.
  check.mockImplementationOnce((answer) => answer(false));
  await startApp({ welcome_load: 'loaded' });
  // Waits until the question has been asked, since the link would be missing before that in any
  // case.
  await expect.poll(() => check.mock.calls).toHaveLength(1);
  await wait(100);
  await app.sees('手机号登录');
  await app.misses('一键登录');
});

test('a login that is confirmed in WeChat is found when the app is in front again', async () => {
  // Plays the part of WeChat: confirming ties the ticket to person 2, so the next status request
  // finds a login.
  app.answer('POST /phone/confirm_ticket', ({ login_ticket }: { login_ticket: string }) => {
    school.loginTickets.set(login_ticket, 2);
    return {};
  });
  await openLogin();
  await app.tap('微信登录');
  await agree();
  await app.type('手机号', '13800000002');
  await app.tap('成功');
  await app.sees('打开推送通知');
  expect(stored('profile').id).toBe(2);
  // A further return to the front must not ask about the ticket again, hence one request in total.
  document.dispatchEvent(new Event('visibilitychange'));
  expect(app.requests('GET /login/status/by_ticket')).toHaveLength(1);
});

test('WeChat hears when it is asked by a tablet', async () => {
  await page.viewport(820, 1180);
  localStorage.setItem('tovrel:device_kind', 'tablet');
  const open = vi.spyOn(shell, 'pushNative');
  await openLogin();
  await app.tap('微信登录');
  await agree();
  // The path is matched by its ending alone, as what precedes it isn't this test's concern.
  const mini_program_path = expect.stringMatching(/_platform=pad$/);
  await expect.poll(() => open.mock.lastCall?.[1]).toMatchObject({ mini_program_path });
  // Back to phone size, as the viewport would otherwise stay wide for the tests after this one.
  await page.viewport(375, 812);
});

test('a WeChat account without a mobile gets one', async () => {
  await openLogin();
  await app.tap('我已阅读并同意');
  // Leaving the mobile empty makes the server treat the WeChat account as unbound.
  const openUnbound = async () => {
    await app.tap('微信登录');
    await app.type('手机号', '');
    await app.tap('成功');
    await app.sees('请绑定手机号');
  };
  await openUnbound();
  // While a mobile is being bound, the other ways in are hidden.
  expect(app.count('微信登录') + app.count('一键登录')).toBe(0);
  await app.back();
  await app.sees('手机号登录');

  await wait(2000); // the same code sent any sooner is a doubled tap
  await openUnbound();
  await app.type('请输入手机号', '13800000003');
  await app.tap('继续');
  await answerCaptcha(PASSED);
  await app.sees('s后可重发');
  await typeCode('13800000003');
  await app.sees('打开推送通知');
  // The person with the new mobile now carries the WeChat account too.
  expect(school.people[2]).toMatchObject({ id: 3, wechat: '13800000001' });
});

test('a login without a token has failed, and the page is ready for another', async () => {
  await openLogin();
  // The reply has a profile but no `auth_token`, which must count as a failure and leave nothing
  // stored.
  app.answer('POST /login/um_verify.json', () => ({ profile: { id: 1 } }));
  await app.tap('一键登录');
  await app.tap('成功');
  await expect.poll(() => app.toasts).toEqual(['登录失败，请重试']);
  await app.sees('继续');
  expect(stored('profile')).toBeNull();
});

test('without a network nothing is lost but time', async () => {
  await openLogin();
  app.setOffline();
  await app.type('请输入手机号', '13800000001');
  await app.tap('微信登录');
  await agree();
  await expect.poll(() => app.toasts).toEqual(['无法显示该页面，请检查本机网络情况']);
  app.setOffline(false);
  // The number and the agreement have survived the failure: neither is entered again before the
  // captcha appears.
  await app.tap('继续');
  await answerCaptcha(PASSED);
  await app.sees('s后可重发');
});

test('a debug build chooses its server, and logs test accounts in without an SMS', async () => {
  // Has to be set before the app starts, and is undone at the end of the test.
  vi.stubEnv('VITE_DEBUG', '1');
  const tell = vi.spyOn(shell, 'changeEnvNoti');
  await openLogin();
  expect(localStorage.getItem('tovrel:env_value')).toBe('dev');
  await app.tap('环境切换');
  await app.sees('dev == YES');
  await app.tap('zor');
  // Once for the default `dev` when the page opened, and once for the switch to `zor`.
  await expect.poll(() => tell.mock.calls.length).toBe(2);
  expect(localStorage.getItem('tovrel:api_url')).toBe(settings.environments.zor.api_url);

  await app.tap('测试账号');
  await app.tap('老师');
  await app.tap('直接登录');
  await app.sees('打开推送通知');
  expect(stored('profile').id).toBe(2);
  vi.unstubAllEnvs();
});
