/*
 * Drives the org's settings pages through the rendered app and checks both what a row shows
 * afterwards and which request bodies were sent. The cases go from the rules for missed lessons,
 * for the org and for single classes, to the notification switches, the daily summary for teachers
 * and the reminder times for students. Rows are read through two helpers, one for the text at a
 * row's end and one for its checked state. They are mostly polled, because a change shows up some
 * time after the tap.
 */
import { expect, test } from 'vitest';
import { app, openPage, school } from '../../../test/openPage';

const CONSUME = 'POST /org/lesson_consume_settings/v2/edit.json';
const NOTIFY = 'POST /org/notify_settings/v3/edit.json';

/** What a row says at its end. */
const endOf = async (title: string) =>
  (await app.sees(title)).closest('[role=button]')?.textContent.replace(title, '');
/**
 * Gives the aria state as the string 'true' or 'false', so expectations compare with strings and
 * not with booleans.
 */
const isOn = async (title: string) => (await app.sees(title)).ariaChecked;

test('what a missed lesson costs is set for the org, and for a class apart', async () => {
  await openPage('lesson_consume_settings');
  await app.tap('请假是否扣课');
  await app.tap('不扣');
  await expect.poll(() => endOf('请假是否扣课')).toBe('不扣');
  expect(await endOf('旷课是否扣课')).toBe('总是询问');

  await app.tap('陶艺手工班');
  await app.tap('编辑');
  // The org was just set to 不扣, yet this class still asks: a class with rules of its own doesn't
  // follow the org's change.
  await expect.poll(() => endOf('请假是否扣课')).toBe('总是询问');
  expect(app.count('增加班级')).toBe(0);
  await app.tap('旷课是否扣课');
  await app.tap('自动扣课（根据课节设置的扣课数）');
  await expect.poll(() => endOf('旷课是否扣课')).toBe('自动扣课');
  const { id: class_id } = school.classes.find(({ name }) => name === '陶艺手工班')!;
  // An edit sends just the field that changed. The org's body has no `class_id`; the class's body
  // has one, which is what sets them apart.
  expect(app.requests(CONSUME)).toEqual([
    { ask_for_leave_consume: 'not_consume' },
    { class_id, absent_consume: 'auto_consume' },
  ]);

  await app.back();
  await expect.poll(() => endOf('旷课是否扣课')).toBe('总是询问');
  await app.tap('陶艺手工班');
  await app.tap('编辑');
  await expect.poll(() => endOf('旷课是否扣课')).toBe('自动扣课');
});

test('classes come under rules of their own and go back to those of the org', async () => {
  await openPage('lesson_consume_settings');
  await app.tap('增加班级');
  await app.sees('选择班级');
  // 成人瑜伽晚课 is among the classes deleted below, so it has rules of its own already and must not be
  // offered again.
  expect(app.count('成人瑜伽晚课')).toBe(0);
  await app.tap('Python编程进阶2班');
  await app.misses('选择班级');
  for (const name of ['Python编程进阶2班', '成人瑜伽晚课', '陶艺手工班']) {
    await app.tap(name);
    await app.tap('删除');
    await app.misses(name);
  }
  // Counts can't be negative, so a sum of 0 means that neither text is on the page.
  expect(app.count('以下班级使用独立配置') + app.count('增加班级')).toBe(0);
});

test('a notice is on as long as its key is there; a switch moves with the reply', async () => {
  // A key holding null still counts as on, as its presence alone matters. 请假通知 has no key here and
  // is off.
  app.answer('GET /org/notify_settings', () => ({ notify_setting: { sign: null, absent: '' } }));
  await openPage('notify_settings');
  expect(await Promise.all(['签到通知', '旷课通知', '请假通知'].map(isOn))).toEqual([
    'true',
    'true',
    'false',
  ]);
  // The failure hits the first tap only. The switch must stay on after it, and the second tap gets
  // through.
  app.fail(NOTIFY, '网络繁忙');
  await app.tap('签到通知');
  await expect.poll(() => app.toasts).toEqual(['网络繁忙']);
  expect(await isOn('签到通知')).toBe('true');
  await app.tap('签到通知');
  await expect.poll(() => isOn('签到通知')).toBe('false');
  expect(app.requests(NOTIFY).at(-1)).toEqual({ sign: '' });
});

test('teachers get their summary once its time is chosen', async () => {
  await openPage('notify_settings');
  await app.tap('老师每日汇总通知');
  await app.tap('取消');
  await app.misses('选择每日汇总通知时间');
  // Cancelling the choice of a time leaves the switch off and sends nothing.
  expect([await isOn('老师每日汇总通知'), app.requests(NOTIFY)]).toEqual(['false', []]);
  await app.tap('老师每日汇总通知');
  await app.tap('第二天早上9:00');
  await expect.poll(() => endOf('通知时间')).toBe('第二天早上9:00');
  await app.tap('老师每日汇总通知');
  await app.misses('通知时间');
});

test('students are reminded at most twice', async () => {
  await openPage('notify_settings');
  await app.tap('自动发送上课提醒');
  await app.tap('前一天固定时间');
  // 课前2小时 is chosen from the start and 前一天固定时间 was just added, which makes two, so this third one
  // is refused with a toast.
  await app.tap('课前1天');
  expect(app.toasts).toEqual(['最多选择两个时间点提醒']);
  await app.tap('固定时间点');
  await app.tap('20点整');
  await app.tap('确定');
  await app.sees('20:00');
  // Unticking this one takes the count from two to one, so that 课前1天, refused before, now fits.
  await app.tap('课前2小时');
  await app.tap('课前1天');
  await app.tap('提交');
  await expect.poll(() => endOf('自动发送上课提醒')).toBe('课前1天、前一天20:00');

  await app.tap('自动发送上课提醒');
  await app.tap('无');
  await app.misses('固定时间点');
  await app.tap('提交');
  await expect.poll(() => endOf('自动发送上课提醒')).toBe('无');
});

test('times that could not be loaded can not be overwritten', async () => {
  app.fail('GET /org/notify_settings/lesson_time_befores', '服务器繁忙');
  await openPage('select_auto_send_lesson_notify_time');
  await app.sees('服务器繁忙(500)');
  // Without the stored times there is no submit button, so a choice made blindly can't replace
  // them. It comes back once the retry has loaded them.
  expect(app.count('提交')).toBe(0);
  await app.tap('重试');
  await app.sees('提交');
});
