/*
 * Changes a weekly rule through the routes and checks which lessons move to the new time and which
 * stay. The helper fridays sets the clock, builds the school, posts the rule and hands back
 * functions that share that school. Each test then moves the clock before it calls change, because
 * what is already over depends on the current moment.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { askSchool } from '../../test/askSchool';
import { emptyTimetable } from '../../test/emptyTimetable';
import { lessonsOf } from '../timetable/settle';

afterEach(() => {
  vi.useRealTimers();
});

/** A class on Fridays at 18:00, eight times from 30 April on; it is changed as the form does it. */
async function fridays() {
  // The date is set before the school is built, so that all eight lessons still lie ahead when the
  // rule is added.
  vi.useFakeTimers({ toFake: ['Date'] });
  vi.setSystemTime('2027-04-26T08:00');
  const ask = askSchool(emptyTimetable());
  ask.logIn(1, 3);
  const { classes } = ask.records;
  const of = classes.find((one) => one.name.includes('Python'))!;
  const art = classes.find((one) => one.name.includes('美术'))!;
  // Fields in more come last and replace the defaults. Weekday 4 is Friday, counted from Monday as
  // 0.
  const form = (more = {}) => ({
    class_id: of.id,
    start_time: '2027-04-30 18:00:00',
    end_time: '2027-04-30 19:00:00',
    interval: 7,
    byweekday: [4],
    repeat_count: 8,
    teacher_ids: [of.teachers[0].id],
    ...more,
  });
  await ask.post('/lesson/add.json', form());
  const rule = async () =>
    (await ask.get('/lesson/recurrences', { class_id: of.id })).lesson_recurrence[0];
  // Looks up the rule's id anew each time, so a second change would not rely on an id from before
  // the first. A refused edit fails here and not in a later comparison.
  const change = async (more = {}) => {
    const { id: lesson_recurrence_id } = await rule();
    const sent = { ...form(more), lesson_recurrence_id, change_range: 'after' };
    expect((await ask.post('/lesson/recurrences/edit.json', sent)).status).toBe(200);
  };
  // Swedish dates read like 2027-05-14 18:00:00, of which the slice keeps '05-14 18:00'.
  const text = (time: number) => new Date(time * 1000).toLocaleString('sv').slice(5, 16);
  const times = () => lessonsOf(ask.records, of).map((one) => text(one.start_time));
  return { ask, of, art, form, rule, change, text, times };
}
const at16 = { start_time: '2027-04-30 16:00:00', end_time: '2027-04-30 17:00:00' };

test('a lesson that was moved beside another one does not come to its time', async () => {
  const { ask, of, change, times } = await fridays();
  // The third lesson, due on 14 May, goes to the morning of 21 May, where the fourth one already
  // is. Were both then put at 16:00 that day, the set below would hold 7 times and not 8.
  const [, , third] = lessonsOf(ask.records, of);
  await ask.post('/lesson/time/change.json', {
    lesson_id: third.id,
    start_time: '2027-05-21 10:00',
    end_time: '2027-05-21 11:00',
    change_lesson: 'current',
  });
  vi.setSystemTime('2027-05-11T09:00');
  await change(at16);
  expect(new Set(times()).size).toBe(8);
});

test('a new time from next week on leaves this week’s lesson there', async () => {
  const { change, times } = await fridays();
  vi.setSystemTime('2027-05-11T09:00');
  // The start is a Monday, so the first Friday it covers is 21 May; the lesson of 14 May lies
  // before it.
  await change({ start_time: '2027-05-17 16:00:00', end_time: '2027-05-17 17:00:00' });
  expect(times().slice(2, 4)).toEqual(['05-14 18:00', '05-21 16:00']);
});

test('today’s lesson does not go to a time that is over', async () => {
  const { change, times } = await fridays();
  // At 17:30 the new time of 16:00 is over while the old one at 18:00 is still to come.
  vi.setSystemTime('2027-05-14T17:30');
  await change(at16);
  expect(times().slice(2, 4)).toEqual(['05-14 18:00', '05-21 16:00']);
});

test('a changed rule shows the day of its first lesson, and asks for teachers then', async () => {
  const { ask, of, art, form, rule, change, text } = await fridays();
  const [teacher] = art.teachers;
  // A single lesson keeps the art teacher busy on Monday the 10th, the day on which the rule is
  // changed. If the rule gave that day as its start instead of Friday the 14th, the check would
  // report a conflict that no Friday lesson has.
  const monday = { start_time: '2027-05-10 18:00:00', end_time: '2027-05-10 19:00:00' };
  const once = { ...monday, interval: 0, class_id: art.id, teacher_ids: [teacher.id] };
  await ask.post('/lesson/add.json', {
    ...form(once),
    byweekday: undefined,
    repeat_count: undefined,
  });
  vi.setSystemTime('2027-05-10T09:00');
  await change();
  const { id: lesson_recurrence_id, dtstart } = await rule();
  const day = new Date(dtstart * 1000).toLocaleString('sv').slice(0, 10);
  const { teachers } = await ask.post('/lesson/teachers/check_conflict.json', {
    class_id: of.id,
    lesson_recurrence_id,
    start_time: `${day} 18:00`,
    end_time: `${day} 19:00`,
  });
  // A soft check lets the test go on, so that a wrong day and a wrong conflict are both reported.
  expect.soft(text(dtstart)).toBe('05-14 18:00');
  expect(teachers.find((one: { id: number }) => one.id === teacher.id).conflict).toBe(false);
});
