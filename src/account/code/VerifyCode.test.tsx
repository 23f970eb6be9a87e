import { beforeEach, expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { app, openPage, school } from '../../../test/openPage';
import { answerCaptcha } from '../../../test/startApp';

const SEND = 'POST /logincode/send';
const mobile = '008613800000002';
const PASSED = { errorCode: 0, ticket: 'captcha_1', randstr: 'r' };

const loginSuccess = vi.fn();
const open = () => openPage('verify_code', { mobile, loginSuccess });
const cells = () => document.querySelector<HTMLInputElement>('[data-testid=my-code-input]')!;
/**
 * The school keeps codes under the bare number, without the "0086" that the page is opened with.
 * This code never expires.
 */
const setCode = (code: string) =>
  school.codes.set('13800000002', { code, tries: 5, expires: Number.POSITIVE_INFINITY });

beforeEach(() => {
  loginSuccess.mockClear();
});

test.each([
  ['an error', { ...PASSED, errorCode: 1 }],
  ['no ticket', { ...PASSED, ticket: '' }],
  ['a randstr that is no text', { ...PASSED, randstr: 7 }],
])('a captcha that ends with %s sends nothing, and can be tried again', async (_, answer) => {
  await open();
  await answerCaptcha(answer);
  // A failed captcha closes and starts no countdown, which is why the link can be tapped at once.
  await expect.poll(() => document.querySelector('iframe')).toBeNull();
  expect(app.requests(SEND)).toHaveLength(0);
  await app.tap('重新获取');
  await answerCaptcha(PASSED);
  await app.sees('60s后可重发');
  expect(app.requests(SEND)).toEqual([{ mobile, ticket: 'captcha_1', randstr: 'r' }]);
});

test('only the captcha page itself is believed, and only in its own words', async () => {
  await open();
  await answerCaptcha('[object Object]');
  // This message has the right content but comes from the test's own window, not from the
  // captcha's frame.
  postMessage(JSON.stringify(PASSED), '*');
  // Nothing is expected to happen, so there is nothing to poll for; the pause gives a wrong
  // reaction time to show.
  await new Promise((heard) => setTimeout(heard, 100));
  expect(document.querySelector('iframe')).toBeTruthy();
  expect(app.requests(SEND)).toHaveLength(0);
});

test('a wrong code stays to be mended, from the digit that is tapped', async () => {
  await open();
  await answerCaptcha(PASSED);
  await app.sees('60s后可重发');
  setCode('0815');
  await app.type('验证码', '0875');
  // The fourth digit starts the login without a button, and the field is locked until the reply or
  // the error is in.
  expect(cells().readOnly).toBe(true);
  await expect.poll(() => app.toasts).toEqual(['验证码错误']);
  await expect.poll(() => cells().readOnly).toBe(false);

  // Cells are 60 wide with gaps of 16, so 180 falls into the third one: the first two digits stay
  // and "15" completes "0815".
  await userEvent.click(cells(), { position: { x: 180, y: 30 } });
  await expect.poll(() => cells().value).toBe('08');
  await userEvent.keyboard('15');
  await expect.poll(() => loginSuccess.mock.calls).toMatchObject([[{ profile: { id: 2 } }]]);
});

test('without a network the captcha gives way, and a code can be asked for later', async () => {
  const network = vi.spyOn(window, 'fetch').mockRejectedValue(new TypeError('Failed to fetch'));
  await open();
  await expect.poll(() => app.toasts).toEqual(['无法显示该页面，请检查本机网络情况']);
  network.mockRestore();
  await app.tap('重新获取');
  await answerCaptcha(PASSED);
  await app.sees('s后可重发');
});

test('the next code can be asked for after a minute', async () => {
  await open();
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  await answerCaptcha(PASSED);
  await vi.waitFor(() => app.sees('60s后可重发'));
  // Each second's timeout is set only after the render of the one before, so the time is moved on
  // in single steps: 59 of them lead from 60 to 1.
  for (let second = 0; second < 59; second++) await vi.advanceTimersByTimeAsync(1000);
  expect(app.count('1s后可重发')).toBe(1);
  await vi.advanceTimersByTimeAsync(1000);
  expect(app.count('重新获取')).toBe(1);
  vi.useRealTimers();
});
