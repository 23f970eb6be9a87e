/*
 * Plays whole talks with the assistant through what is seen on the screen, then checks single form
 * fields against formErrors directly. The talks start from openAssistant, which puts the assistant
 * over a lesson of the sample school, and go on by say and taps. They end by looking at that same
 * lesson object, so a talk counts as done only when the data has changed, not just the words on
 * the screen. Failures are set up right before the tap that is to meet them.
 */
import { BackHandler } from 'rn-host';
import { expect, test } from 'vitest';
import { pays } from '../../../school/lessons/lessonGuests';
import { lessonOn } from '../../../school/sample/stories';
import { placeOf } from '../../../school/timetable/lessons';
import { obstacle, shortage } from '../../../school/timetable/signsBooks';
import { app, openScreen, school } from '../../../test/openPage';
import type { FormField } from './AgentResponse';
import { formErrors } from './views/formErrors';

const CHAT = 'POST /agent/chat';

/** A lesson that few have come to so far, with the assistant over it. */
async function openAssistant() {
  const { AgentAssistant } = await import('./AgentAssistant');
  const lesson = lessonOn(school, 0, '少儿口才表达班');
  await openScreen(AgentAssistant, {
    context: { lesson_id: lesson.id, class_id: lesson.class.id },
  });
  // Returned so that a test can compare the lesson before and after the talk.
  return lesson;
}

async function say(wish: string) {
  await app.type('描述你的问题...', wish);
  await app.tap('发送');
}

test('students are signed in once, and the talk outlasts its panel', async () => {
  const lesson = await openAssistant();
  // The student must be free to sign in: not signed yet, nothing in the way and no shortage for 1.
  // If nobody fits, destructuring undefined stops the test here.
  const { student } = lesson.students.find(
    (one) => !one.signed && !obstacle(school, lesson, one) && !shortage(lesson, one, 1),
  )!;
  await app.tap('助手');
  await app.sees('例如：');
  await say('给学员签到');
  await app.tap(student.name);
  // Going back closes the panel with a student chosen but not sent. Opened again, the picker must
  // take the choice from what was kept, or there would be no button to tap.
  BackHandler.press();
  await app.misses('给谁签到？');
  await app.tap('助手');
  await app.tap('确定'); // the choice is still there
  await app.sees('给1名学员签到？');
  // One greeting in sight: opening the panel a second time must not greet again.
  expect(app.count('例如：')).toBe(1);

  // The refusal fails to arrive, so the question stays open and the user may even change the
  // answer to a yes.
  app.fail(CHAT, '网络繁忙');
  await app.tap('取消');
  await app.sees('抱歉，处理请求时遇到问题，请稍后重试。');
  await app.tap('确定'); // it can be answered again
  await app.sees('签到成功');
  expect(lesson.students.find((one) => one.student === student)?.signed).toBe(true);
  expect(app.toasts).toEqual([]);
  await app.tap('关闭');
});

test('a student comes to the lesson with a card; the first turn makes up for a failed start', async () => {
  const lesson = await openAssistant();
  // Somebody who is in progress, has a card that pays for this lesson and has no place in it yet,
  // so that joining is possible and is a real change.
  const guest = school.cards.find(
    (card) =>
      card.student.new_status === 'in_progress' &&
      pays(lesson, card) &&
      !placeOf(lesson, card.student),
  )!;
  // The start fails with two toasts, yet the first wish is still answered.
  app.fail('POST /agent/session/new', '服务繁忙');
  await app.tap('助手');
  await expect.poll(() => app.toasts).toEqual(['服务繁忙', '初始化助手失败，请重试']);
  await say('加学员');
  await app.type('搜索学员姓名/手机号', guest.student.name);
  await app.tap(guest.student.default_mobile!);
  await app.type('搜索学员姓名/手机号', '没有这个人');
  await app.sees('未找到相关学员');
  await app.sees(`移除${guest.student.name}`); // still in sight
  await app.tap('确定');
  await app.tap(guest.card_type.name);
  await app.tap('确定');
  await app.sees(`加入${guest.student.name}？`);
  // Here the reply is lost after the work is done, unlike the plain failure in the test above.
  // Confirming again must end well.
  app.lose(CHAT);
  await app.tap('确定');
  await app.sees('抱歉，处理请求时遇到问题，请稍后重试。');
  await app.tap('确定'); // it was done the first time
  await app.sees('已加入这节课');
  // The guest is the last in the list and is there as a temporary one.
  expect(lesson.students.at(-1)).toMatchObject({ student: guest.student, have_temp_class: true });
});

test('a form says what is wrong before it is sent', async () => {
  const lesson = await openAssistant();
  await app.tap('助手');
  await say('线上会议');
  await app.tap('确定');
  await app.sees('请填写会议链接');
  await app.type('会议链接', 'meeting');
  await app.misses('请填写会议链接');
  await app.tap('确定');
  await app.sees('请粘贴会议的链接');
  await app.type('会议链接', 'https://meet.example/1');
  await app.tap('确定');
  await app.sees('会议链接已保存');
  expect(lesson.meeting_link).toBe('https://meet.example/1');
});

/**
 * The name is always "a" unless given, since the table below reads the error under that key. The
 * label shows up in the expected messages.
 */
const field = (given: Partial<FormField>): FormField => ({
  name: 'a',
  label: '数量',
  type: 'number',
  ...given,
});

// A row without an error expects undefined, which means formErrors made no entry. For "too many",
// "10" is read as 10, which is over 9, and the field's own message replaces the usual one. "(" is
// no valid pattern and so lets "1" pass. "colour" is not a type that is drawn, so even a required
// one is left out.
test.each<[why: string, FormField, value: string | number | boolean, error?: string]>([
  ['blank', field({ required: true }), ' ', '请填写数量'],
  ['an empty one that may be', field({ validation: { min: 1 } }), ''],
  ['0 is a number', field({ required: true }), 0],
  ['too few', field({ validation: { min: 1 } }), 0, '数量不能小于1'],
  ['too many', field({ validation: { max: 9, message: '太多了' } }), '10', '太多了'],
  ['no pattern at all', field({ validation: { pattern: '(' } }), '1'],
  ['off, though needed', field({ type: 'switch', required: true }), false, '请填写数量'],
  ['never drawn', field({ type: 'colour', required: true }), ''],
])('a field of a form: %s', (_, given, value, error) => {
  expect(formErrors([given], { a: value }).a).toBe(error);
});
