/*
 * Checks how homework is set, announced, changed and counted. Each test opens a school through
 * `openClass`, which logs in to org 3 and finds one class, then sends requests and compares the
 * answers with the records behind them. Some tests change those records directly, such as a
 * lesson's end or its students, to bring about a situation that the next request or count must
 * take into account.
 */
import { expect, test } from 'vitest';
import { dayjs } from '../../src/common/CommonUtils/dayjs';
import { askSchool } from '../../test/askSchool';
import { actOf } from '../books/act';
import { now } from '../common/clock';
import { teachersIn } from '../common/family';
import { topicNamed } from '../resources/courseResources';
import type { StudentRecord } from '../School';
import { timeOf } from '../sample/dates';
import { lessonOn } from '../sample/stories';
import { leave } from '../timetable/members';
import { pause } from '../timetable/pauses';
import { membersOf } from '../timetable/roll';
import { countsOf, occurrencesOf, practicesOf } from './assignments';

const CREATE = '/assignments/v2/create.json';
const UPDATE = '/assignments/v2/update.json';

function openClass() {
  const school = askSchool();
  school.logIn(1, 3);
  const of = school.records.classes.find((one) => one.name === '创意美术启蒙A班')!;
  // No `student_ids` are named, so the receivers are whoever is in the class, not a fixed list.
  return { ...school, of, to: { refer_id_and_student_ids: [{ class_id: of.id }] } };
}

test('on each day it is up to those who are in the class then', async () => {
  const { records, post, of, to } = openClass();
  // Both ends count: from 0 to 3 makes four days.
  const days = { start_date: timeOf(0), end_date: timeOf(3) };
  await post(CREATE, { assignment_type: 'daka', title: '速写', ...to, ...days });
  const all = membersOf(of);
  leave(records, [all[0]], timeOf(2), actOf());
  const counts = occurrencesOf(records, records.assignments.at(-1)!).map(
    (day) => countsOf(records, day).not_submit_count,
  );
  // Leaving from day 2 on doesn't touch days 0 and 1, which still expect the whole class.
  expect(counts).toEqual([all.length, all.length, all.length - 1, all.length - 1]);
});

test('students hear of homework once, when their own lesson has ended', async () => {
  const { records, post, get } = openClass();
  const first = lessonOn(records, 0, '创意美术启蒙A班');
  const second = lessonOn(records, 1, 'Python编程入门1班');
  const [early, late, both] = records.students.filter((one) => one.org_id === 3);
  // Copies an entry that exists, so that all but the student is filled in as a lesson needs it.
  const seats = (...students: StudentRecord[]) =>
    students.map((student) => ({ ...first.students[0], student }));
  // One lesson ended a minute ago, the other has a minute to go. The student in both is the one
  // who might be told twice.
  Object.assign(first, { end_time: now() - 60, students: seats(early, both) });
  Object.assign(second, { end_time: now() + 60, students: seats(late, both) });
  // The numbers become 1390, 1391 and 1392, which tells in `heard` who got a message.
  for (const [place, one] of [early, late, both].entries()) one.default_mobile = `139${place}`;

  // The lesson still going on comes first, so the order of targets can't be what decides who is
  // told.
  const refer_id_and_student_ids = [{ lesson_id: second.id }, { lesson_id: first.id }];
  await post(CREATE, { assignment_type: 'normal', title: '云朵', refer_id_and_student_ids });
  const assignment_id = records.assignments.at(-1)!.id;
  const heard = () =>
    records.messages.filter(({ text }) => text.includes('云朵')).map(({ mobile }) => mobile);
  const missing = async () =>
    (await get('/assignments/homework/list', { assignment_id })).not_submit_count;
  // The request in `missing` is awaited before `heard` reads the messages. That order matters, as
  // waiting news goes out with a request.
  expect([await missing(), heard()]).toEqual([2, ['1390', '1392']]);

  second.end_time = now();
  // The third student is added at the end. The one in both lessons was a receiver before, so
  // `announce` leaves them out.
  expect([await missing(), heard()]).toEqual([3, ['1390', '1392', '1391']]);
});

test('what was handed in stays, whoever leaves the lesson afterwards', async () => {
  const { records, get } = openClass();
  const { occurrence, student } = records.homeworks.find(
    (one) => one.occurrence.assignment.title === '给城堡画一片夜空',
  )!;
  const { id: assignment_id, targets } = occurrence.assignment;
  // Counted before the student is taken out of the lesson, to compare with afterwards.
  const before = countsOf(records, occurrence);
  const { lesson } = targets[0];
  lesson!.students = lesson!.students.filter((one) => one.student !== student);
  const { homeworks, ...counts } = await get('/assignments/homework/list', { assignment_id });
  expect(counts).toMatchObject(before);
  expect(homeworks).toHaveLength(before.submit_count);
});

// In turn: an end before the start, a period far too long, no dates, a practice with a task group
// named 'none', the same with a word for a date, and no receivers.
test.each([
  { assignment_type: 'daka', start_date: timeOf(3), end_date: timeOf(0) },
  { assignment_type: 'daka', start_date: timeOf(0), end_date: timeOf(99_999) },
  { assignment_type: 'daka' },
  { assignment_type: 'practice', start_date: timeOf(0), task_group_eids: ['none'] },
  { assignment_type: 'practice', start_date: 'soon', task_group_eids: ['none'] },
  { assignment_type: 'normal', refer_id_and_student_ids: [] },
])('what would never be seen again is refused: %o', async (sent) => {
  const { records, post, to, get } = openClass();
  const count = records.assignments.length;
  // `sent` is spread last, so in the last case its empty list replaces the receivers from `to`.
  expect(await post(CREATE, { title: '题', ...to, ...sent })).toMatchObject({ status: 422 });
  expect(records.assignments).toHaveLength(count);
  // A refused assignment must not spoil the list either, which is read once more.
  expect(await get('/assignments/list', { pn: 0, cpp: 20 })).toMatchObject({ status: 200 });
});

test('of a practice, what stays in the plan keeps its results', async () => {
  const { records, post, to } = openClass();
  const [first, second, third] = topicNamed('色彩练习计划')!.plan!;
  // With all seven weekdays chosen, the task groups fall on days in a row, the first of them
  // today.
  const practice = { title: '色彩', start_date: timeOf(0), byweekday: [0, 1, 2, 3, 4, 5, 6] };
  const eids = [first.eid, second.eid];
  await post(CREATE, { assignment_type: 'practice', ...practice, ...to, task_group_eids: eids });
  const assignment = records.assignments.at(-1)!;
  // The second day holds the second task group, the one that stays in the plan after the change.
  const [, day] = occurrencesOf(records, assignment);
  const student = records.students[0];
  const done = { time: timeOf(0), duration: 60, attempts: 1 };
  records.practices.push({ occurrence: day, student, task: second.tasks[0], ...done });

  const changed = { ...practice, task_group_eids: [second.eid, third.eid] };
  await post(UPDATE, { assignment_id: assignment.id, ...changed });
  const days = occurrencesOf(records, assignment);
  // The second group moves up: it keeps its id, but its place goes from 2 to 1 and its day from
  // tomorrow to today. The third group gets a day of its own.
  expect(days).toMatchObject([{ id: day.id, order_index: 1, planned_time: timeOf(0) }, {}]);
  expect(days[1].planned_time).toBe(dayjs.unix(timeOf(0)).add(1, 'day').unix());
  expect(practicesOf(records, days[0], student)).toHaveLength(1);
});

test('teachers change only what they have set', async () => {
  const school = openClass();
  const { records, post } = school;
  const { id, by } = records.assignments.find(({ title }) => title === '七日写生打卡')!;
  // Someone with a single role, so that no further role can bring the right to edit.
  const other = teachersIn(records, 3).find((one) => one !== by && one.roles.length === 1)!;
  const rename = () => post(UPDATE, { assignment_id: id, title: '写生' });
  school.logIn(other.user_id, 3);
  expect(await rename()).toMatchObject({ status: 403 });
  school.logIn(by!.user_id, 3);
  expect(await rename()).toMatchObject({ status: 200 });
});

test('whoever has finished, is away or was deleted has nothing to do any more', async () => {
  const { records, post, of } = openClass();
  const students = membersOf(of).map(({ student }) => student);
  const student_ids = students.map(({ id }) => id);
  // The students are named one by one here, so the count must drop even for those who were chosen
  // by id.
  const to = { refer_id_and_student_ids: [{ class_id: of.id, student_ids }] };
  const days = { start_date: timeOf(0), end_date: timeOf(1) };
  await post(CREATE, { assignment_type: 'daka', title: '速写', ...to, ...days });
  const [day] = occurrencesOf(records, records.assignments.at(-1)!);
  expect(countsOf(records, day).not_submit_count).toBe(students.length);
  await post('/students/terminal.json', { student_id: student_ids[0] });
  await post('/students/delete.json', { student_id: student_ids[1] });
  // Put straight into the records, while the two before went through requests.
  pause(records, students[2], actOf());
  // Counted anew from the same day: one fewer for each of the three changes.
  expect(countsOf(records, day).not_submit_count).toBe(students.length - 3);
});
