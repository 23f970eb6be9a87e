/*
 * Follows a change of mobile from the settings through the captcha and the code to the saved
 * profile, then the cases where no code is sent or a wrong one is refused.
 */
import { expect, test } from 'vitest';
import { app, openPage, school } from '../../../test/openPage';
import { answerCaptcha } from '../../../test/startApp';
import { readProfile, saveProfile } from '../UserProfile';

const NEW = '13900000009';
const SEND = 'POST /logincode/send';

test('a new mobile, with the code that the phone receives', async () => {
  app.answer('GET /phone/messages', () => school.messages);
  await openPage('setting');
  // A distinctive count, checked again at the end, shows that the new mobile is merged into the
  // stored profile and doesn't replace it.
  saveProfile({ ...readProfile(), org_count: 5 });
  await app.tap('13800000001');
  await app.tap('更换手机号码');
  await app.tap('获取验证码');
  // The space and the dash are stripped while typing, so this equals the old number and is
  // refused.
  await app.type('请输入新的手机号', '138 0000-0001');
  await app.tap('获取验证码');
  expect(app.toasts).toEqual(['请输入手机号', '新手机号不能和原手机号一样']);

  await app.type('请输入新的手机号', NEW);
  await app.tap('保存');
  expect(app.toasts.at(-1)).toBe('请输入验证码');
  await app.tap('获取验证码');
  await answerCaptcha({ errorCode: 0, ticket: 'captcha_1', randstr: 'r' });
  await app.sees('s重新获取');
  await app.tap('【Tovrel】验证码'); // the phone types it into the field
  await app.tap('保存');

  await app.sees('我当前手机号');
  await app.sees(NEW);
  expect(readProfile()).toMatchObject({ id: 1, mobile: NEW, org_count: 5 });
  expect(school.people[0].mobile).toBe(NEW);
  await app.back();
  await app.sees(NEW);
});

test('a code keeps the zeros it begins with; a wrong one leaves the page as it is', async () => {
  await openPage('update_user_mobile');
  await app.type('请输入新的手机号', NEW);
  await app.type('请输入验证码', '00a7 1');
  await app.tap('保存');
  await expect.poll(() => app.toasts).toEqual(['验证码已失效，请重新获取']);
  // `00a7 1` loses the letter and the space and stays a string; as a number it would become 71.
  expect(app.requests('POST /change_mobile')).toEqual([{ mobile: NEW, logincode: '0071' }]);
  expect(readProfile().mobile).toBe('13800000001');
  await app.sees('更换手机号');
});

test.for([{ errorCode: 1 }, { ticket: 'captcha_1' }, 'nonsense'])(
  'no code is sent for %o',
  async (answer) => {
    await openPage('update_user_mobile');
    await app.type('请输入新的手机号', NEW);
    await app.tap('获取验证码');
    await answerCaptcha(answer);
    // Only the answers that are objects are expected to close the captcha.
    if (typeof answer === 'object') await app.misses('安全验证');
    expect(app.requests(SEND)).toEqual([]);
  },
);
