/*
 * Sends requests through `get`, `post` and `lookUp` against prepared replies, then checks what the
 * caller, the log, the toasts and the storage hold. `outcomeOf` turns each promise into "done" or
 * its error code, so several outcomes can be compared in one line. The tests on repeated posts
 * fake only the date, which leaves promises and timers running.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { readLog } from '../../shell/modules/log';
import { app } from '../../test/openPage';

const { ApiError, get, lookUp, post } = await import('./api');

const outcomeOf = (reply: Promise<unknown>) =>
  reply.then(
    () => 'done',
    (error) => error.code,
  );

afterEach(() => vi.useRealTimers());

// Each case sends a secret beside the harmless word "seen", which proves that the entry was
// written and not simply left out.
test.for<[string, () => Promise<unknown>]>([
  ['in parameters', () => post('/login', { mobile: '138', logincode: 's3cret', kind: 'seen' })],
  ['with a comma in it', () => post('/device', { wifi_password: 'a,"s3cret', ssid: 'seen' })],
  ['in an address', () => get('/pay?login_ticket=s3cret&page=seen')],
  [
    'in a refusal',
    () => {
      app.fail('GET /bind', '{"wechat_refresh_token":"s3cret","reason":"seen"}');
      return get('/bind');
    },
  ],
])('the log keeps no secret %s', async ([, send]) => {
  const before = readLog();
  await send().catch(() => {});
  // Cuts off what the log held before, so only the text of this request is judged.
  const written = readLog().slice(before.length);
  expect(written).toContain('seen');
  expect(written).not.toContain('s3cret');
});

test('a post sent twice at once goes out once, and the other fails without a word', async () => {
  vi.useFakeTimers({ toFake: ['Date'] });
  app.answer('POST /sign', () => ({}));
  const sign = (student_id: number) => outcomeOf(post('/sign', { student_id }));

  // The second 7 is turned away with -2, while 8 differs in its parameters and goes out.
  expect(await Promise.all([sign(7), sign(7), sign(8)])).toEqual(['done', -2, 'done']);
  expect(app.requests('POST /sign')).toEqual([{ student_id: 7 }, { student_id: 8 }]);
  expect(app.toasts).toEqual([]);
  expect(JSON.stringify(localStorage)).not.toContain('student_id');

  const marks = () => localStorage.getItem('tovrel:last_post_request_time_') ?? '';
  const twoMarks = marks().length;
  // Three seconds later 7 is accepted again. Its new mark replaces the two old ones, so the stored
  // text gets shorter.
  vi.advanceTimersByTime(3000);
  expect(await sign(7)).toBe('done');
  expect(marks().length).toBeLessThan(twoMarks); // the old ones have gone
});

test('what was taken back since can be done again at once, unless it is still under way', async () => {
  vi.useFakeTimers({ toFake: ['Date'] });
  app.answer('POST /praise', () => ({}));
  const praise = (add: boolean) => outcomeOf(post('/praise', { add }));
  // Each call undoes the one before, so the third is no repeat although it equals the first.
  expect([await praise(true), await praise(false), await praise(true)]).toEqual(
    Array(3).fill('done'),
  );
  expect(await praise(true)).toBe(-2);

  // The held request keeps `false` under way. `true` may pass in between, but a second `false`
  // still gets -2.
  const letThrough = app.hold('POST /praise');
  const late = praise(false);
  expect([await praise(true), await praise(false)]).toEqual(['done', -2]);
  await letThrough();
  expect(await late).toBe('done');
});

// The same search goes out twice at once, where a post would have been refused the second time.
test('a look-up is asked as often as somebody wants to know', async () => {
  app.answer('POST /classes/search', () => ({}));
  const search = () => outcomeOf(lookUp('/classes/search', { kw: '书法' }));
  expect(await Promise.all([search(), search()])).toEqual(['done', 'done']);
  expect(app.requests('POST /classes/search')).toHaveLength(2);
});

test('a failed post can be repeated at once, and its caller finds the user told', async () => {
  app.answer('POST /sign', () => ({}));
  app.fail('POST /sign', '课卡已用完');
  // The toasts are copied at the moment of rejection, which shows that the user was told before
  // the caller heard of it.
  const error = await post('/sign').catch((reason) => ({ reason, told: [...app.toasts] }));
  expect(error).toEqual({ reason: new ApiError(500, '课卡已用完'), told: ['课卡已用完'] });
  expect(await outcomeOf(post('/sign'))).toBe('done');
});

// A reply that asks for more information leaves no bar on the same post.
test('a post that was asked back and given up can be sent again at once', async () => {
  app.answer('POST /close', () => ({ need_more_info: '还有课节未上' }));
  const close = () => outcomeOf(post('/close', { id: 7 }));
  expect([await close(), await close()]).toEqual(['done', 'done']);
});

test('a failure without words is told all the same', async () => {
  app.fail('POST /sign', '', 502);
  expect(await outcomeOf(post('/sign'))).toBe(502);
  expect(app.toasts).toEqual(['网络开小差了~请检查网络后重试']);
});

// Nulls become undefined at every depth, but an array keeps its length and a zero stays. A reply
// that is null as a whole becomes an empty object.
test('null in a reply is the same as missing', async () => {
  app.answer('GET /class', () => ({ menu: null, students: [null, { tag: null }], count: 0 }));
  const reply = await get<object>('/class');
  expect(reply).toStrictEqual({ menu: undefined, students: [{ tag: undefined }], count: 0 });
  expect('menu' in reply).toBe(true); // which some settings mean by it
  app.answer('GET /class', () => null);
  expect(await get('/class')).toEqual({});
});

test('without a network, the user is told so', async () => {
  app.setOffline();
  expect(await outcomeOf(get('/class'))).toBe(-1001);
  // Polls because the toast may come later than the rejection.
  await expect.poll(() => app.toasts).toEqual(['无法显示该页面，请检查本机网络情况']);
});
