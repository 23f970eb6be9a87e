/*
 * Runs the quit and transfer pages against a simulated school and checks both what the user sees
 * and what became of the school's data. Each test opens a page, goes through it by its visible
 * texts, waits for the window to close, and then looks the membership up again.
 */
import { expect, test } from 'vitest';
import { membersOf } from '../../../school/timetable/roll';
import { expectTimetable } from '../../../test/expectTimetable';
import { app, openPage, school } from '../../../test/openPage';

const TIMES = 'GET /classes/join_time_list';
const classNamed = (name: string) =>
  school.classes.find((one) => one.org_id === 3 && one.name === name)!;
/**
 * Searches anew on each call, default class included, so the same call shows the state before and
 * after. Once the student has left it gives undefined, in spite of the assertion in its type.
 */
const memberOf = (of = classNamed('Python编程进阶2班')) =>
  membersOf(of).find(({ student }) => student.name === '陈思远')!;

test('who quits a class is in none of its later lessons', async () => {
  const { id, student } = memberOf();
  const of = classNamed('Python编程进阶2班');
  await openPage('quit_class', { stream_ids: [id], class_id: of.id, student_id: student.id });
  // Submits before a reason is typed; the page has to stay open for the next step to work.
  await app.tap('提交');
  await app.type('记录退班原因(仅机构内可见)', '搬家了');
  await app.tap('提交');
  await app.windowClosed();
  expect(memberOf()).toBeUndefined();
  // Start times are in seconds. Lessons within the next 86400 seconds, one day, are left out of
  // the check.
  const later = school.lessons.filter(
    (one) => one.class === of && one.start_time > Date.now() / 1000 + 86400,
  );
  expect(later.flatMap(({ students }) => students.map((one) => one.student))).not.toContain(
    student,
  );
  expectTimetable(school);
});

test('a student changes class; times of the class chosen before are never sent', async () => {
  const { id, student } = memberOf();
  const from = classNamed('Python编程进阶2班');
  await openPage('transfer_class', {
    stream_ids: [id],
    student_ids: [student.id],
    class_id: from.id,
  });
  await app.tap('转入时间');
  expect(app.toasts).toEqual(['请选择要转入的班级']);
  await app.tap('转入班级');
  await app.tap('Scratch创意编程1班');
  await app.misses('选择时间');
  // Makes the times fail to load just as a second class is chosen. A time kept from the first
  // class would still show in the row and go out with the submit, so the row must be empty and the
  // submit refused.
  app.fail(TIMES, '网络繁忙');
  await app.tap('转入班级');
  await app.tap('少儿口才表达班');
  await app.sees('选择时间');
  await expect.poll(() => app.toasts.at(-1)).toBe('网络繁忙');
  await app.tap('提交');
  expect(app.toasts.at(-1)).toBe('请选择转班时间');
  await app.tap('转入时间');
  await app.misses('选择时间');
  await app.tap('提交');
  await app.windowClosed();
  expect(app.toasts.at(-1)).toBe('转班成功！');
  expect(memberOf()).toBeUndefined();
  expect(memberOf(classNamed('少儿口才表达班'))).toBeTruthy();
  expectTimetable(school);
});
