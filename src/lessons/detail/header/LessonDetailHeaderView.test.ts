/*
 * Checks the lesson's header mostly through the opened page, by the texts that can be seen on it,
 * and `deductionsOf` once directly. The cases differ by the type of lesson and by who is logged
 * in.
 */
import { expect, test } from 'vitest';
import { teaches } from '../../../../school/timetable/figures';
import { openLesson } from '../../../../test/openLesson';
import { app, logIn, openPage, school } from '../../../../test/openPage';
import { deductionsOf } from './ConsumeChip';

test('a lesson tells what it takes off a card, and where homework and scores stand', async () => {
  await openLesson('新学期公开课', 1);
  for (const text of ['第1节', '0.5课时', '40元', '报告厅(B区)']) await app.sees(text);
  await openLesson('创意美术启蒙A班');
  const texts = ['练习计划', '6/12人已交', '11个分数', '（最高98分，最低76分）', '线上会议已设置'];
  for (const text of texts) await app.sees(text);
});

test.each(['temp', 'trial', 'makeup'])('a %s lesson stands alone', async (type) => {
  const lesson = school.lessons.find((one) => one.type === type)!;
  // The number is set so that a missing 第5节 is due to the type, not to a lesson without a number.
  // A trial lesson shows the number but no deduction, a temp lesson the reverse, and a makeup
  // lesson neither.
  lesson.lesson_no = 5;
  await openPage('lesson_detail', { lesson_id: lesson.id });
  await app.sees('设置课节名与上课内容');
  expect(app.count('第5节')).toBe(type === 'trial' ? 1 : 0);
  expect(app.count('课时')).toBe(type === 'temp' ? 1 : 0);
  expect(app.count('最近上课内容')).toBe(0);
});

test('only who teaches a lesson is asked to write down what', async () => {
  const teacher = school.staff.find(({ user_id, org_id }) => user_id === 2 && org_id === 3)!;
  // Normal lessons without a topic, so that what differs below is whether the teacher teaches
  // them.
  const open = school.lessons.filter(
    ({ topic, type, org_id }) => !topic && type === 'normal' && org_id === 3,
  );
  logIn(2);
  for (const [isOwn, asked] of [
    [true, 1],
    [false, 0],
  ] as const) {
    const lesson = open.find((one) => teaches(one, teacher) === isOwn)!;
    await openPage('lesson_detail', { lesson_id: lesson.id });
    // The history button is there for both lessons. Waiting for it makes sure that the header is
    // drawn before the other text is counted, which matters most where 0 is expected.
    await app.sees('最近上课内容');
    expect(app.count('设置课节名与上课内容')).toBe(asked);
  }
});

test('a deduction of unknown size is left out', () => {
  // An empty entry has no known count and drops out, while a count of 0 is known and stays.
  const support_card_categories = { class_hour: {}, fee: { count: 0 } };
  expect(deductionsOf({ type: 'normal', support_card_categories })).toEqual([
    { category: 'fee', title: '0元' },
  ]);
});

test('whoever may not change the deduction only reads it', async () => {
  logIn(2);
  await openLesson('少儿口才表达班');
  const chip = await app.sees('1课时');
  // Looks upwards from the text: no element around it is a button.
  expect(chip.closest('[role=button]')).toBeNull();
});
