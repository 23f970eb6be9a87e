/*
 * Plays a teacher's taps on the assignment detail page and compares the screen, or the `school`
 * records behind it, with what should follow. A test finds its assignment by title, changes
 * records where it needs a special situation, and only then opens the page. Some counts are worked
 * out from the records, others are fixed numbers that depend on the sample data.
 */
import { expect, test } from 'vitest';
import { countsOf, hasDone, occurrenceOf, receiversOf } from '../../../school/homework/assignments';
import type { AssignmentRecord } from '../../../school/homework/Homework';
import { app, openPage, school } from '../../../test/openPage';

/**
 * The title has to exist in the sample data: the `!` only quiets the type checker, and a missing
 * one fails later, where its fields are read.
 */
const titled = (title: string) => school.assignments.find((one) => one.title === title)!;
const openTask = ({ id }: AssignmentRecord) => openPage('assignment_detail', { assignment_id: id });
const countOn = (assignment: AssignmentRecord) =>
  countsOf(school, occurrenceOf(school, assignment));

test('a student who hands in moves to the other tab, and is marked from there', async () => {
  const castle = titled('给城堡画一片夜空');
  // Taken before the hand-in, as the tab is later expected to show one more: 5 before means 6
  // after.
  const { submit_count: before } = countOn(castle);
  await openTask(castle);
  await app.sees(`已提交(${before})`);
  const day = occurrenceOf(school, castle);
  const next = receiversOf(school, day).find((student) => !hasDone(school, day, student))!;
  await app.asOther('交作业', { to: next.name, 想说的话: '夜空画好了' });
  await app.tap('未提交');
  await app.sees(`未提交(${countOn(castle).not_submit_count})`);
  await app.tap(`已提交(${before + 1})`);
  await app.tap('夜空画好了');
  await app.tap('批改作业');
  await app.tap('不标注');
  await app.tap('5星');
  await app.type('写下几个关键词，AI 可帮你润色', '很安静的夜空');
  await app.tap('提交');
  await app.sees('很安静的夜空');
  await app.back();
  await app.sees('已批改');
});

test('whoever missed the lesson is reminded only if the teacher wants so', async () => {
  const castle = titled('给城堡画一片夜空');
  const [{ lesson }] = castle.targets;
  const day = occurrenceOf(school, castle);
  const missing = lesson!.students.filter(
    ({ student }) =>
      !school.homeworks.some((one) => one.occurrence === day && one.student === student),
  );
  for (const [place, one] of missing.entries()) {
    // Only the first one counts as absent from the lesson. With 3 missing students, 1 is unsigned
    // and 2 are signed, which matches the "1名" in the question below.
    one.signed = place > 0;
    one.student.default_mobile = `1390000000${place}`;
  }
  const signed = missing.length - 1;

  await openTask(castle);
  await app.tap(`未提交(${missing.length})`);
  await app.sees('未签到');
  await app.tap('提醒学员交作业');
  await app.sees('有1名学员未签到，是否同时提醒未签到学员？');
  await app.tap('否');
  await app.sees(`确定给${signed}名同学发送作业通知？`);
  // Emptied just before confirming, so that the comparison sees nothing but the messages of this
  // reminder.
  school.messages.length = 0;
  await app.tap('确定');
  // The toast follows the finished request, so once it is there the messages can be read without
  // waiting.
  await expect.poll(() => app.toasts).toEqual(['已发送']);
  expect(school.messages.map(({ mobile }) => mobile).sort()).toEqual(
    missing.slice(1).map(({ student }) => student.default_mobile),
  );
});

test('a day is chosen from the list; one to come has nothing to show yet', async () => {
  const moving = titled('每天画一样会动的东西');
  await openTask(moving);
  await app.tap('列表');
  await app.tap('9/12');
  await app.sees('已提交(9)');
  await app.tap('列表');
  await app.tap('待开始');
  await app.sees('打卡还未开始');
  expect(app.count('已提交')).toBe(0);

  // The detail of the day still loads, but its list fails. `loadTask` then rejects as a whole,
  // which is why the day chosen before stays on screen.
  app.fail('GET /assignments/homework/list');
  await app.tap('列表');
  await app.tap('9/12');
  await expect.poll(() => app.toasts).toHaveLength(1);
  await app.sees('打卡还未开始'); // neither the day nor its list has changed
});

test('a task that waits for its lesson shows nothing else, and can be sent at once', async () => {
  const castle = titled('给城堡画一片夜空');
  castle.targets[0].told = undefined;
  // The lesson ends an hour from now, 3600 seconds, so the task is still waiting when the page
  // opens.
  castle.targets[0].lesson!.end_time = Math.floor(Date.now() / 1000) + 3600;
  await openTask(castle);
  await app.sees('立即发送');
  expect(app.count('已提交')).toBe(0);
  await app.tap('立即发送');
  await app.tap('确定');
  await app.sees('已提交(6)');
});

test('a deleted task takes all that was handed in with it', async () => {
  const castle = titled('给城堡画一片夜空');
  await openTask(castle);
  await app.tap('更多');
  await app.tap('删除');
  await app.sees('是否删除此学习任务？');
  await app.tap('确定');
  // Polled because the deletion goes on after the tap; the hand-ins are checked only once the
  // assignment is gone.
  await expect.poll(() => school.assignments.includes(castle)).toBe(false);
  expect(school.homeworks.some(({ occurrence }) => occurrence.assignment === castle)).toBe(false);
});

test('a task is shared in a chat as a card that opens it', async () => {
  const castle = titled('给城堡画一片夜空');
  await openTask(castle);
  await app.tap('分享');
  await app.tap('微信');
  await app.sees('pages/assignment/assignment');
});
