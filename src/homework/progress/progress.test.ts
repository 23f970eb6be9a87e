/*
 * Tests the progress pages through the running app, against the data of the test school, and
 * `durationText` on its own with a table of cases.
 */
import { expect, test } from 'vitest';
import { occurrenceOf, receiversOf } from '../../../school/homework/assignments';
import { app, openPage, school } from '../../../test/openPage';
import { durationText } from '../durationText';

/**
 * The `!` only quiets the type checker: a title that isn't there fails at the first use of its
 * `id`.
 */
const titled = (title: string) => school.assignments.find((one) => one.title === title)!;

test('a student practises; the page follows, and the report opens', async () => {
  const colours = titled('认识三原色');
  await openPage('assignment_detail', { assignment_id: colours.id });
  await app.sees('3');
  await app.tap('1/2'); // the one who is on the way
  await app.sees('进行中(1/2)');
  // The report is not offered yet at 1 of 2 tasks.
  expect(app.count('学习报告')).toBe(0);
  await app.asOther('完成练习');
  await app.back();
  await app.misses('1/2');
  // Skips three receivers and takes the fourth.
  const [student] = receiversOf(school, occurrenceOf(school, colours)).slice(3);
  await app.tap(student.name);
  await app.sees('已完成');
  await app.sees('学习时长：1分35秒');
  await app.sees('学习报告');
});

test('check-ins are counted for each student, over the days that there are', async () => {
  const { id } = titled('每天画一样会动的东西');
  await openPage('assignment_daka_analyse', { assignment_id: id });
  await app.sees('每天，共7次');
  await app.sees('4');
});

// The largest case splits as 3725 = 3600 + 2 × 60 + 5; smaller units stay even when they are 0.
test.for([
  [0, '0秒'],
  [45, '45秒'],
  [60, '1分0秒'],
  [125, '2分5秒'],
  [3600, '1时0分0秒'],
  [3725, '1时2分5秒'],
] as const)('%i seconds are %s', ([seconds, text]) => {
  expect(durationText(seconds)).toBe(text);
});
