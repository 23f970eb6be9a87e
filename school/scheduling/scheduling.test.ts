/*
 * Checks planning, moving and conflict checks by sending requests to a sample school and then
 * reading either the answers or the records behind them. Most tests start from `principal`, which
 * logs in to org 3 and picks one class whose coming lessons are known. Expected times are written
 * as days from today, so the tests hold on whatever day they run. Some tests change the records
 * directly through the timetable functions, to set up a state before the route is asked.
 */
import { expect, test, vi } from 'vitest';
import { formatTime } from '../../src/common/CommonUtils/dateTexts';
import type { LessonConflict } from '../../src/lessons/LessonConflict';
import { askSchool } from '../../test/askSchool';
import { expectTimetable } from '../../test/expectTimetable';
import { dayOf, timeOf } from '../sample/dates';
import { moveLessons } from '../timetable/change';
import { planLessons } from '../timetable/plan';
import { lessonsOf } from '../timetable/settle';
import { delayed, weekdayOf } from '../timetable/times';

/** A holiday would take a lesson out of the weeks that are counted here. */
vi.mock('../sample/holidays', () => ({ sampleHolidays: () => [] }));

const CLASS = '素描基础班'; // its next lesson is in two days, its last one four weeks later

/**
 * Logs in and returns the sample class both as a record and as an id, with `coming` to read its
 * lessons afresh after each change.
 */
function principal() {
  const school = askSchool();
  school.logIn(1, 3);
  const { records } = school;
  const of = records.classes.find(({ org_id, name }) => org_id === 3 && name === CLASS)!;
  /** The lessons to come: "5 18:00" is in five days. */
  const coming = () => {
    // The whole timetable is checked each time the list is read, so a step that breaks it fails
    // here and not in a later comparison.
    expectTimetable(records);
    return lessonsOf(records, of)
      .filter(({ start_time }) => start_time > timeOf(0))
      .map(({ start_time }) => {
        // Counting from noon makes rounding give the calendar day: tomorrow 09:30 is about 0.9
        // days away and gives 1, and day 5 at 18:00 is 5.25 away and gives 5.
        const days = Math.round((start_time - timeOf(0, '12:00')) / 86_400);
        return `${days} ${formatTime(start_time, 'HH:mm')}`;
      });
  };
  return { school, records, of, class_id: of.id, coming };
}

test('lessons that repeat are previewed, checked, planned and changed', async () => {
  const { school, records, of, class_id, coming } = principal();
  expect(coming()).toEqual(['2 18:00', '9 18:00', '16 18:00', '23 18:00', '30 18:00']);
  const { teachers, classroom } = await school.get('/lessons/normal/create_config', { class_id });
  const [busy] = records.classes.find(({ name }) => name === 'Python编程入门1班')!.teachers;
  // The weekday is tomorrow's, so three weekly lessons fall on days 1, 8 and 15, though the
  // preview below starts from today.
  const repeat = { interval: 7, byweekday: [weekdayOf(timeOf(1))], repeat_count: 3 };
  const preview = await school.post('/lesson/pre_add.json', { ...repeat, start_ts: timeOf(0) });
  expect(preview.last_lesson_time).toBe(dayOf(15));

  const form = { class_id, ...repeat, support_card_categories: { class_hour: { count: 2 } } };
  const span = { start_ts: timeOf(1, '09:30'), end_ts: timeOf(1, '10:30') };
  // Whatever is passed in `more` wins over the form and the span, as it is spread last.
  const conflictsOf = async (more: object) => {
    const sent = { ...form, ...span, ...more };
    const { conflicts } = await school.post('/lessons/v3/check_conflict.json', sent);
    return conflicts.map(({ type }: LessonConflict) => type);
  };
  expect(await conflictsOf({ teacher_ids: [busy.id] })).toContain('teacher');
  const times = { start_time: `${dayOf(1)} 09:30`, end_time: `${dayOf(1)} 10:30` };
  const free = await school.post('/lesson/teachers/check_conflict.json', times);
  const isBusy = (id: number) =>
    free.teachers.find((one: { id: number }) => one.id === id).conflict;
  // The same hour is asked about for both: the first teacher has a lesson then, the class's own
  // teacher hasn't.
  expect([busy.id, teachers[0].id].map(isBusy)).toEqual([true, false]);

  const writes = { ...form, teacher_ids: [teachers[0].id], classroom_id: classroom.id };
  await school.post('/lesson/add.json', { ...writes, ...times });
  // The new lessons on days 1, 8 and 15 are mixed by time with the class's older ones on days 2
  // and 9.
  expect(coming().slice(0, 5)).toEqual(['1 09:30', '2 18:00', '8 09:30', '9 18:00', '15 09:30']);
  const { lesson_recurrence } = await school.get('/lesson/recurrences', { class_id });
  const rule = lesson_recurrence.at(-1);
  expect(rule).toMatchObject({
    repeat_count: 3,
    support_card_categories: form.support_card_categories,
  });
  // The rule's own lessons already take this room and hour. No conflict may be told, since a rule
  // is not in its own way.
  const edited = { lesson_recurrence_id: rule.id, classroom_id: classroom.id };
  expect(await conflictsOf(edited)).toEqual([]);
  await school.post('/lesson/recurrences/edit.json', {
    ...writes,
    ...edited,
    ...repeat,
    interval: 2,
    support_card_categories: {},
    start_time: `${dayOf(1)} 08:00:00`,
    end_time: `${dayOf(1)} 09:00:00`,
  });
  // An interval of 2 means every other day, so the three lessons now fall on days 1, 3 and 5, and
  // the older rule's lesson of day 2 stays between them.
  expect(coming().slice(0, 4)).toEqual(['1 08:00', '2 18:00', '3 08:00', '5 08:00']);
  // Fifth from the end is the edited rule's lesson of day 5, before those of days 9, 16, 23 and
  // 30. It still takes 2, because the empty categories that the edit sent are merged over the
  // rule's.
  expect(lessonsOf(records, of).at(-5)?.support_card_categories?.class_hour?.count).toBe(2);
});

test('a lesson is moved alone or with those that repeat with it', async () => {
  const { school, records, of, coming } = principal();
  // The lessons of days 2 and 9, as the class has none tomorrow.
  const [lesson, next] = lessonsOf(records, of).filter((one) => one.start_time > timeOf(1));
  const move = (lesson_id: number, day: number, more = {}) =>
    school.post('/lesson/time/change.json', {
      lesson_id,
      start_time: `${dayOf(day)} 16:00`,
      end_time: `${dayOf(day)} 17:00`,
      ...more,
    });
  // Without `change_lesson` the route asks back with the rule and moves nothing, so the first
  // lesson is still on day 2.
  const { need_more_info } = await move(lesson.id, 3);
  expect(need_more_info).toMatchObject({ freq: 'WEEKLY', interval: 1 });
  expect(coming()[0]).toBe('2 18:00');
  await move(lesson.id, 3, { change_lesson: 'current' });
  await move(next.id, 10, { change_lesson: 'after' });
  // The lesson that is moved with `after` changes its day from 9 to 10. Those behind it keep days
  // 16, 23 and 30 and only take the new hour.
  expect(coming()).toEqual(['3 16:00', '10 16:00', '16 16:00', '23 16:00', '30 16:00']);
});

test('a lesson for one student alone is none of the lessons that lists count for its class', async () => {
  const { school, of } = principal();
  const counted = async () => (await school.get('/classes/search/v2', { kw: CLASS })).list[0];
  const before = await counted();
  const [{ id: stream_id }] = of.members;
  const span = { start_time: timeOf(1, '18:00'), end_time: timeOf(1, '19:00') };
  const { status } = await school.post('/lessons/add_temp.json', { stream_id, ...span });
  // The list row is compared whole, so a `temp` lesson that leaked into one of its counts or times
  // would show.
  expect([status, await counted()]).toEqual([200, before]);
});

test('no range of days keeps the school busy', async () => {
  const { school } = principal();
  const begun = performance.now();
  const refuses = async (reply: Promise<{ status: number }>) =>
    expect(await reply).toMatchObject({ status: 422 });
  const ages = { start_date: '0000-01-01', end_date: '9999-12-31' };
  await refuses(school.get('/timetable_simple', ages));
  await refuses(school.get('/timetable_simple', { ...ages, start_date: '2027-02-xx' }));
  await refuses(school.get('/analysis/consume_amount/by_day', ages));
  // No week has a day 9, so a search that stopped only after two lessons would never end.
  const never = { interval: 7, byweekday: [9], repeat_count: 2 };
  await refuses(school.post('/lesson/pre_add.json', { start_ts: timeOf(1), ...never }));
  await refuses(school.post('/lesson/pre_add.json', { start_ts: timeOf(1), until: '9999-12-31' }));
  // The days are all the same one: it is the length of the list that has to be refused.
  const arrange_date = Array(5000).fill(timeOf(1));
  await refuses(school.post('/lesson/teachers/check_conflict.json', { arrange_date }));
  // In milliseconds, for all the requests above together. A refusal that came only after walking
  // through the whole range would take longer.
  expect(performance.now() - begun).toBeLessThan(5000);
});

test('teachers can be booked on days that a week has', async () => {
  const { school } = principal();
  const add = (days: number[]) =>
    school.post('/users/appointment/v2/add_available_time.json', {
      teacher_id: 1,
      start_time: '09:00',
      end_time: '12:00',
      days,
    });
  expect(await add([12])).toMatchObject({ msg: '请勾选星期' });
  // Sent out of order on purpose: the text below has Monday before Sunday.
  await add([7, 1]);
  const { list } = await school.get('/users/appointment/v2/available_time', { teacher_id: 1 });
  expect(list.at(-1).days_desc).toBe('每周一、日');
});

test('a rule with another teacher clashes also where one of its lessons was moved to', async () => {
  const { school, records, of, class_id } = principal();
  const lesson = lessonsOf(records, of).find((one) => one.start_time > timeOf(0) && one.rule)!;
  const rule = lesson.rule!;
  // A lesson of another class in the same org that has a teacher, to supply both the hour and the
  // person for the clash.
  const other = records.lessons.find(
    (one) => one.org_id === 3 && one.start_time > timeOf(1) && one.class !== of && one.teachers[0],
  )!;
  const { start_time, end_time } = other;
  // Only the lesson moves. Its rule keeps its weekday and hours, so a check that looked at the
  // pattern alone would miss the clash.
  moveLessons(records, [lesson], () => ({ start_time, end_time }));
  const asked = { lesson_recurrence_id: rule.id, teacher_ids: [other.teachers[0].id] };
  const { conflicts } = await school.post('/lessons/v3/check_conflict.json', {
    class_id,
    interval: 7,
    byweekday: rule.byweekday,
    start_ts: rule.start_time,
    end_ts: rule.end_time,
    ...asked,
  });
  // Conflicts that name no lesson are dropped, as `flatMap` leaves out an empty list.
  const told = conflicts.flatMap((one: LessonConflict) => ('lesson' in one ? one.lesson?.id : []));
  expect(told).toContain(other.id);
  // Here no times are sent at all; they have to come from the rule's coming lessons.
  const free = await school.post('/lesson/teachers/check_conflict.json', asked);
  const found = free.teachers.find((one: { id: number }) => one.id === other.teachers[0].id);
  expect(found.conflict).toBe(true);
});

test('a rule that gets one more lesson tells what is in its way, behind the last one that was put off', async () => {
  const { school, records, of, class_id } = principal();
  const last = lessonsOf(records, of).at(-1)!;
  const rule = last.rule!;
  await school.post('/lesson/date/batch', { delay_days: 7, lesson_ids: `${last.id}` });
  const other = records.classes.find((one) => one.org_id === 3 && one !== of && !one.closed)!;
  // `last` is read after it was put off, and the other class gets the same teachers a week behind
  // it, where one more lesson of the rule would go.
  const [busy] = planLessons(records, other, [delayed(last, 7)], { teachers: of.teachers });
  const { conflicts } = await school.post('/lessons/v3/check_conflict.json', {
    class_id,
    interval: 7,
    byweekday: rule.byweekday,
    repeat_count: rule.repeat_count! + 1,
    start_ts: rule.start_time,
    end_ts: rule.end_time,
    lesson_recurrence_id: rule.id,
    teacher_ids: of.teachers.map(({ id }) => id),
  });
  // The array has to match in length too, so this is the single conflict: the rule's own lessons
  // are not among them.
  expect(conflicts).toMatchObject([{ type: 'teacher', lesson: { id: busy.id } }]);
});
