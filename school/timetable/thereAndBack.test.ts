/*
 * Sends changes of a timetable to the routes of a test school, often there and back again, and
 * checks what the lessons and places are like afterwards. Each test gets a school from `mondays`,
 * with five Monday lessons and one student in the class. The requests work on the same records
 * that the tests hold, so a test can read or alter them between two posts.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { askSchool } from '../../test/askSchool';
import { emptyTimetable } from '../../test/emptyTimetable';
import { actOf } from '../books/act';
import { askLeave } from '../sample/stories';
import { dayOf, placeOf } from './lessons';
import { join } from './members';
import { lessonsOf } from './settle';
import { mark } from './signsBooks';

beforeEach(() => {
  // Only `Date` stands still. Real timers go on running, so whatever the awaited requests wait for
  // can still happen.
  vi.useFakeTimers({ toFake: ['Date'] });
  vi.setSystemTime('2027-04-26T08:00'); // a Monday
});
afterEach(() => {
  vi.useRealTimers();
});

async function mondays() {
  const ask = askSchool(emptyTimetable());
  ask.logIn(1, 3);
  const school = ask.records;
  const of = school.classes.find((one) => one.name.includes('Python'))!;
  const student = school.students.find((one) => one.org_id === 3)!;
  const card = school.cards.find((one) => one.student === student);
  const form = (more: object = {}) => ({
    class_id: of.id,
    start_time: '2027-04-26 18:00:00',
    end_time: '2027-04-26 19:00:00',
    interval: 7,
    byweekday: [0],
    repeat_count: 5,
    teacher_ids: [of.teachers[0].id],
    ...more,
  });
  const post = async (path: string, sent: object) => {
    const reply = await ask.post(path, sent);
    // A refusal or a question in the reply fails the test at once, before a change that never took
    // place can confuse later checks.
    expect([reply.status, reply.msg, reply.need_more_info]).toEqual([200, undefined, undefined]);
  };
  await post('/lesson/add.json', form());
  join(school, of, [{ student, card }], Date.parse('2027-04-20') / 1000, actOf());
  const toWeekday = (day: number) =>
    post('/lesson/recurrences/edit.json', {
      ...form({ byweekday: [day] }),
      lesson_recurrence_id: school.rules[0].id,
    });
  return {
    get: ask.get,
    post,
    school,
    of,
    student,
    toWeekday,
    // Read anew at each call, since a rule that changes may add and remove lessons.
    lessons: () => lessonsOf(school, of),
  };
}

test('a class that is changed while it is closed teaches so once it is open', async () => {
  const { post, of, lessons } = await mondays();
  const close = (closed: boolean) =>
    post('/class/update_closed.json', {
      id: of.id,
      closed,
      ...(closed && { confirm_closed: true }),
    });
  await close(true);
  const cards = { class_hour: { count: 2 } };
  await post('/classes/sign_use_count/update.json', {
    class_id: of.id,
    support_card_categories: cards,
  });
  await close(false);
  expect(of.support_card_categories?.class_hour?.count).toBe(2);
  expect(lessons().map((one) => one.support_card_categories?.class_hour?.count)).toEqual([
    2, 2, 2, 2, 2,
  ]);
});

test('nobody books lessons of a class that takes no bookings any more', async () => {
  const { post, of, toWeekday, lessons } = await mondays();
  const book = (enabled: boolean) =>
    post('/classes/change_appointment_setting/enabled.json', { class_id: of.id, enabled });
  await book(true);
  // The Monday lessons go while bookings are on and are due again after they were turned off, so
  // nothing may bring the old setting back with them.
  await toWeekday(2);
  await book(false);
  await toWeekday(0);
  expect(
    lessons()
      .filter((one) => one.bookable)
      .map(dayOf),
  ).toEqual([]);
});

test('an agreed leave outlasts a rule that goes there and back while the student pauses', async () => {
  const { get, post, school, student, toWeekday, lessons } = await mondays();
  const [, lesson] = lessons();
  const entry = placeOf(lesson, student)!;
  // `drop` leaves an answered request on record only while the lesson is in the school. Here the
  // lesson goes too, so the request has to return with the place.
  Object.assign(askLeave(school, lesson, entry, '发烧'), { result: 'agreed' });
  mark(school, lesson, entry, '请假', 0, actOf());
  const leaves = async () =>
    (await get('/ask_for_leave/by_org/list', { pn: 0, cpp: 100 })).ask_for_leaves.length;
  expect(await leaves()).toBe(1);
  await post('/students/pause.json', { student_id: student.id, reason: '旅行' });
  await toWeekday(2);
  await toWeekday(0);
  await post('/students/pause/cancel.json', { student_id: student.id, confirm_resume: true });
  expect(placeOf(lesson, student)?.tag).toBe('请假');
  expect(await leaves()).toBe(1);
});
