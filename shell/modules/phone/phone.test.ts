/*
 * Plays through the simulated phone's dialogs as a user would, from one-tap login to signatures.
 * Calls that wait for a dialog are started without awaiting them, then the test taps an outcome
 * and looks at what came back. Where the server matters, the school's own phone handler answers,
 * so its data shows whether a login or a binding went through.
 */
import { Linking } from 'react-native';
import { expect, test, vi } from 'vitest';
import { qrPicture } from '../../../school/common/qrPicture';
import { phone } from '../../../school/others';
import { bindingCode } from '../../../school/parents';
import { listen } from '../../../src/app/events';
import { app, school } from '../../../test/openPage';
import { nativePages } from './nativePages';
import { UMLoginModule } from './oneTapLogin';
import { permissionModule } from './permissions';
import { shareModule } from './wechat';
import '../../views/readCodes';

// Cancelling and failing both lack a token and differ only in is_cancel.
test.for([
  ['成功', { is_success: true, token: 'um_13800000002' }],
  ['取消', { is_success: false, is_cancel: true }],
  ['失败', { is_success: false, is_cancel: false }],
] as const)('one-tap login: %s', async ([outcome, answer]) => {
  const answered = vi.fn();
  // Awaiting this would hang, as it ends only with the tap below.
  UMLoginModule.getUMLoginToken(answered);
  await app.type('本机号码', '13800000002');
  await app.tap(outcome);
  await expect.poll(() => answered.mock.lastCall?.[0]).toMatchObject(answer);
});

test.for([
  ['成功', 1],
  ['取消', undefined],
] as const)('a login in WeChat: %s', async ([outcome, person]) => {
  const pages = nativePages((request) => phone(school)(request), { request() {} });
  // The ticket is known but belongs to nobody yet; a confirmation puts the person's id here, and
  // cancelling leaves it undefined.
  school.loginTickets.set('ticket', undefined);
  const done = pages.launch_mini_program({
    nativeName: 'launch_mini_program',
    mini_program_user_name: 'gh_tovrel',
    mini_program_path: 'pages/app-login/app-login?login_ticket=ticket&login_ticket_platform=phone',
  });
  const inFront = vi.fn();
  // Still in time, since the event comes only after the dialog has been answered.
  document.addEventListener('visibilitychange', inFront, { once: true });
  await app.tap(outcome);
  await done;
  expect(school.loginTickets.get('ticket')).toBe(person);
  expect(inFront).toHaveBeenCalled();
});

test('an iPhone that keeps its network to itself tells the one joined in its settings', async () => {
  const ask = () => new Promise<string>((told) => permissionModule.getCurrentWiFiSSID(told));
  const asked = ask();
  // The first answer is remembered, also a cancelled one, which on an iPhone means that the user
  // has to type the name.
  await app.tap('取消');
  expect(await asked).toBe('custom_input_style');
  const back = Linking.openURL('App-Prefs:root=WIFI');
  await app.type('Wi-Fi名称', 'Qingyu');
  await app.tap('加入');
  await back;
  // Joining replaced the remembered answer, so this asks nothing and gives the new name at once.
  expect(await ask()).toBe('Qingyu');
});

test('a parent binds the student whose code is on the poster, and no other picture offers it', async () => {
  const student = school.students.find((one) => !one.bind_wechat)!;
  const { shareImageToWechat } = shareModule((request) => phone(school)(request));
  const send = async (code: string) =>
    shareImageToWechat(URL.createObjectURL(await qrPicture(code).blob()), '0');
  // This code binds nobody, so the dialog has its usual ends and 成功 can be tapped.
  await send('https://lesson.example/7');
  await app.tap('成功');
  // Now the picture holds a student's code, and the success end is called 家长扫码 instead.
  await send(bindingCode(student));
  await app.sees(`绑定${student.name}的家长`);
  await app.tap('家长扫码');
  await expect.poll(() => student.bind_wechat).toBe(true);
});

test('a signature signs the student in, and its page hears what came of it', async () => {
  // Calls back at once with a reply that asks for more, to show that even this reaches the page
  // unchanged.
  const request = vi.fn((_options, success: (reply: unknown) => void) =>
    success({ need_more_info: '课卡已用完' }),
  );
  const heard = vi.fn();
  const { remove } = listen('refreshStudentSignDetail', heard);
  const sign = JSON.stringify({ id: 5, lesson: { id: 7 }, student: { id: 9, name: '陈思远' } });
  // Answers the upload; its key has to turn up as handwrite_image.
  const store = async () => Response.json({ key: 'signature' });
  nativePages(store, { request }).add_hand_write({ nativeName: 'add_hand_write', sign });
  await app.sees('陈思远');
  await app.tap('成功');
  const params = { lesson_id: 7, student_id: 9, handwrite_image: 'signature' };
  await expect
    .poll(() => heard.mock.calls)
    .toEqual([[{ params, res: { need_more_info: '课卡已用完' } }]]);
  // Requests carry their params as JSON text, while the event above has them as an object.
  expect(JSON.parse(request.mock.calls[0][0].params)).toEqual(params);
  remove();
});
