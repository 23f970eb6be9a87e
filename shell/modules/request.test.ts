import { expect, test, vi } from 'vitest';
import { logIn } from '../../test/openPage';
import { type Api, requestModule } from './request';
import { storeModule } from './store';

/** What the app hears of a request, and what the user does. */
async function send(api: Api, method = 'post') {
  // A mock that was never called yields undefined, which `toEqual` ignores, so the tables need to
  // list only what was heard.
  const [success, failure, toast, loginIsOver] = [vi.fn(), vi.fn(), vi.fn(), vi.fn()];
  const options = { url: 'change_mobile', method, params: '{}' };
  await requestModule(api, { toast, loginIsOver }).request(options, success, failure);
  return {
    reply: success.mock.lastCall?.[0],
    failure: failure.mock.lastCall,
    toasted: toast.mock.lastCall?.[0],
    isOver: loginIsOver.mock.calls.length > 0,
  };
}

// An empty body is read as '{}'. The login page has status 200 but fails to parse as JSON, which
// counts as no network: -1001. The 422 brings no code of its own, so the status serves as the
// code.
test.for([
  ['an empty reply is a success', () => new Response(null, { status: 204 }), { reply: {} }],
  [
    "a Wi-Fi's login page is no reply",
    () => new Response('<!doctype html>'),
    { failure: [-1001, ''] },
  ],
  [
    'a refusal comes with its words',
    () => Response.json({ msg: '验证码错误' }, { status: 422 }),
    { failure: [422, '验证码错误'] },
  ],
  [
    'a login that the server has forgotten is over',
    () => Response.json({ msg: '登录已失效' }, { status: 401 }),
    { failure: [401, '登录已失效'], isOver: true },
  ],
] as const)('%s', async ([, reply, heard]) => {
  // The 401 row needs a stored login: without one there is nothing to end.
  logIn();
  expect(await send(async () => reply())).toEqual({ isOver: false, ...heard });
});

// The first name is percent-coded UTF-8. In the second, '%of' is no valid code, so decoding throws
// and the name stays as it was sent.
test.for([
  ["filename*=UTF-8''%E8%AF%BE.csv", '课.csv'],
  ['filename="50%off.csv"', '50%off.csv'],
])('a file comes with its name: %s', async ([name, known]) => {
  const headers = { 'Content-Disposition': `attachment; ${name}` };
  const { reply } = await send(async () => new Response('a', { headers }), 'getExportFile');
  expect(reply.name).toBe(known);
});

test.for([
  [422, '课卡已用完'],
  [500, undefined],
] as const)('on Android the shell tells of a %s itself: %s', async ([status, toasted]) => {
  localStorage.setItem('tovrel:device_system', 'android');
  const refuse = async () => Response.json({ msg: '课卡已用完' }, { status });
  // The app hears of the failure in both rows; only the toast differs, and undefined asserts that
  // there was none.
  expect(await send(refuse)).toMatchObject({ failure: [status, '课卡已用完'], toasted });
});

test.for([
  ['nobody has logged in', '', ''],
  ['somebody has logged in since', 'first', 'second'],
] as const)('a 401 ends no login when %s', async ([, before, since]) => {
  // The store keeps the time of a login instead of its token, so two logins within one millisecond
  // would look the same. The five seconds that pass during the request tell 'first' from 'second'.
  // Only `Date` is faked; real timers go on.
  vi.useFakeTimers({ toFake: ['Date'] });
  storeModule.setLocalCache('auth_token', before);
  const { isOver } = await send(async () => {
    vi.advanceTimersByTime(5000);
    storeModule.setLocalCache('auth_token', since);
    return Response.json({}, { status: 401 });
  });
  expect(isOver).toBe(false);
  vi.useRealTimers();
});
