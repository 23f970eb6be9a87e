/*
 * Tests logging in and changing a name through the sample school's routes, as an app would call
 * them. The tests make a school of their own with askSchool, so that used captchas, codes and
 * logins don't carry over. Where a code is needed, a captcha has to be sent first, and the code is
 * then read back from the school. The replies are checked, and in places the school's records as
 * well.
 */
import { expect, test, vi } from 'vitest';
import { askSchool } from '../../test/askSchool';

/**
 * Sent with the prefix 0086, which the school takes off: the profile below has 13912345678.
 */
const MOBILE = '008613912345678';
const captcha = (ticket = 'captcha_1') => ({ mobile: MOBILE, ticket, randstr: 'r' });

test('an SMS code logs a new user in, once', async () => {
  const school = askSchool();
  await school.post('/logincode/send', captcha());
  const login = { mobile: MOBILE, logincode: await school.code(MOBILE) };
  const reply = await school.get('/login', login);
  expect(reply.profile).toMatchObject({ mobile: '13912345678', orgs: [] });

  school.use(reply.auth_token);
  expect(await school.get('/users/setting')).toEqual({ status: 200, bind_wechat: false });
  // The same mobile and code a second time: the first login has used the code up.
  expect(await school.get('/login', login)).toMatchObject({ status: 422 });

  await school.post('/logout');
  // Logging out deletes the token that the school still sends, so the request that worked above is
  // now refused.
  expect(await school.get('/users/setting')).toMatchObject({ status: 401 });
});

test('a code can be guessed at five times, for five minutes', async () => {
  const school = askSchool();
  const guess = (logincode: string) => school.get('/login', { mobile: MOBILE, logincode });
  await school.post('/logincode/send', captcha());
  const code = await school.code(MOBILE);
  // Has to differ from the real code whatever that is: if the code happens to be 0000, the guesses
  // are 1111.
  const wrong = code === '0000' ? '1111' : '0000';
  for (let i = 0; i < 5; i++) expect((await guess(wrong)).msg).toContain('验证码错误');
  // Even the right code fails as the sixth try, since the five wrong ones have spent it.
  expect((await guess(code)).msg).toContain('已失效');

  // Needs a ticket of its own, as this school has already used captcha_1.
  await school.post('/logincode/send', captcha('captcha_2'));
  // Five minutes are 300 seconds, so 301 is just past the end. The clock stands still at that time
  // until it is restored.
  const late = vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 301_000);
  expect((await guess(await school.code(MOBILE))).msg).toContain('已失效');
  // Without this, tests that follow in this file would run with the stopped clock.
  late.mockRestore();
});

test('a captcha that failed or was used before sends nothing', async () => {
  const school = askSchool();
  // The first ticket passes, the second is the same one again, and the third lacks the prefix of a
  // passed captcha: three requests, one message.
  for (const ticket of ['captcha_1', 'captcha_1', 'made_up']) {
    await school.post('/logincode/send', captcha(ticket));
  }
  expect(school.records.messages).toHaveLength(1);
});

test('a login that is confirmed in WeChat goes through once', async () => {
  const school = askSchool();
  const { login_ticket } = await school.get('/login_qrcode');
  // Asks about the same ticket each time, as a page that waits for the confirmation would.
  const status = () => school.get('/login/status/by_ticket', { login_ticket });
  expect(await status()).toMatchObject({ login_success: false });
  await school.confirm(login_ticket, '13800000002');
  expect(await status()).toMatchObject({ login_success: true, profile: { id: 2 } });
  // The successful answer has removed the ticket, so it can't give out a second login.
  expect(await status()).toMatchObject({ login_success: false });
});

test('a WeChat account without a mobile gets one, and logs in by itself from then on', async () => {
  const school = askSchool();
  const { auth_token, wechat_refresh_token } = await school.post('/wechat_oauth_login', {
    code: 'wx_anran',
  });
  // Nobody has this WeChat account yet, so there is a token to bind it with instead of a login.
  expect(auth_token).toBeUndefined();

  const mobile = '008613800000002';
  await school.post('/logincode/send', { ...captcha(), mobile });
  const logincode = await school.code(mobile);
  // Logs in by code and binds the WeChat account in one step, which is why the next request needs
  // no mobile.
  await school.get('/login', { mobile, logincode, wechat_refresh_token });
  const reply = await school.post('/wechat_oauth_login', { code: 'wx_anran' });
  expect(reply.profile.name).toBe('许安然');
});

test('a new name changes the name alone, in every org', async () => {
  const school = askSchool();
  school.logIn(2, 3);
  // The mobile and the id are sent along to show that they are ignored: the checks below find both
  // unchanged.
  await school.post('/profile/property', { name: '许然', mobile: '13800000001', id: 1 });
  expect(school.records.people[1]).toMatchObject({ id: 2, name: '许然', mobile: '13800000002' });
  expect((await school.get('/org')).staff).toMatchObject({ user_id: 2, name: '许然' });
});
