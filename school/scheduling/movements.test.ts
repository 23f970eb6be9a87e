/*
 * Checks that the lists of movements, their monthly counts and their analyses agree, what make-ups
 * take off a card, and which cards wait for a class. Most steps go through the routes as a
 * logged-in member of staff. Where a test needs a lesson that the sample lacks, it changes the
 * sample school directly and reads the outcome through the same routes.
 */
import { sumBy } from 'es-toolkit';
import { expect, test } from 'vitest';
import { askSchool } from '../../test/askSchool';
import type { School } from '../School';
import { sampleSchool } from '../sample/sampleSchool';
import { lessonOn } from '../sample/stories';
import { makeUp } from '../timetable/guests';
import { placeOf } from '../timetable/lessons';
import { addLesson } from '../timetable/plan';
import { signIn } from '../timetable/signsBooks';

/**
 * Without a school of its own a test gets the one that askSchool provides; pass one to keep hold
 * of its records for direct changes.
 */
function principal(school?: School) {
  const asked = askSchool(school);
  asked.logIn(1, 3);
  return asked;
}

/**
 * In seconds, the end lies in the year 2255, so no sample falls outside.
 */
const ALL = { start_ts: 0, end_ts: 9e9 };
/** Each kind of movement: its list, what counts a month, and its analyses with their counts. */
const KINDS = [
  ['/streams/student_transfer', 'total_transfer_count', 'by_class', 'move_out_count'],
  ['/streams/student_quit', 'total_quit_count', 'by_class', 'quit_count'],
  ['/streams/student_add', 'total_add_count', 'by_class', 'add_count'],
  ['/students/pause', 'total_pause_count', 'by_staff', 'pause_count'],
  ['/students/cancel_pause', 'total_cancel_pause_count', 'by_staff', 'cancel_pause_count'],
] as const;

test.each(KINDS)('%s: months, rows and analysis count the same', async (path, total, by, count) => {
  const school = principal();
  const rows: object[] = [];
  const totals: Record<string, number> = {};
  let next_cursor: string | undefined;
  // Transfers and quits are paged by number and end with an empty page; the others are paged by
  // cursor and end when none comes back. Both values are sent each time, so one loop serves both.
  for (let [pn, isOver] = [0, false]; !isOver; pn++) {
    const page = await school.get(`${path}/by_month`, { pn, next_cursor, cpp: 7 });
    for (const { month, list, [total]: sum } of page.periods) {
      rows.push(...list);
      // Set and not added: a month split over two pages of 7 brings its whole count with each, and
      // adding would count it twice.
      totals[month] = sum;
    }
    next_cursor = page.next_cursor;
    isOver = /transfer|quit/.test(path) ? !page.periods.length : !next_cursor;
  }
  // With no rows at all the sums below would match as 0 and prove nothing.
  expect(rows.length).toBeGreaterThan(0);
  expect(sumBy(Object.values(totals), (sum) => sum)).toBe(rows.length);
  const { list } = await school.get(`${path}/analysis/${by}`, {
    ...ALL,
    group_by: 'class_teacher',
  });
  const counted = sumBy(list, (one: Record<string, number>) => one[count]);
  if (by === 'by_class') expect(counted).toBe(rows.length);
  else expect(counted).toBeGreaterThanOrEqual(rows.length); // a student has several teachers
});

test('whoever makes up two lessons in one pays once', async () => {
  const sample = sampleSchool();
  const school = principal(sample);
  const uses = async () =>
    (await school.get('/students/makeups/analysis/consume', ALL)).total_consume_lesson_count;
  // Measured first, so that make-ups already in the sample do not matter and the difference alone
  // counts.
  const before = await uses();
  const missed = ['Python编程进阶2班', 'Scratch创意编程1班'].map((name) =>
    lessonOn(sample, 0, name),
  );
  // Needs a student with a card to pay from. The same student is then entered as missing both
  // lessons, though picked from the first.
  const [{ student }] = missed[0].students.filter(({ card, tag }) => card && !tag);
  const { class: of, start_time, end_time } = missed[0];
  const lesson = addLesson(sample, { type: 'makeup', class: of, start_time, end_time });
  makeUp(
    sample,
    lesson,
    missed.map((one) => ({ missed: one, student })),
  );
  signIn(sample, lesson, placeOf(lesson, student)!, 1, { time: start_time });
  // One signed lesson costs one class hour, while the list still shows a row for each of the two
  // missed lessons.
  expect((await uses()) - before).toBe(1);
  const { periods } = await school.get('/students/makeups/by_month', { cpp: 100 });
  const own = periods
    .flatMap(({ list }: { list: { student: { id: number } }[] }) => list)
    .filter((one: { student: { id: number } }) => one.student.id === student.id);
  expect(own).toHaveLength(2);
});

test('a card for a class that was left waits for another one, a booking card never', async () => {
  const school = principal();
  const { records } = school;
  const waiting = async () => {
    const { list, total_count } = await school.get('/student_cards/need_to_allocation', {
      cpp: 100,
    });
    const { students } = await school.get('/students/main_page2');
    // The number on the tab and the list come from different routes and have to agree at each
    // reading.
    expect(students.need_allocation_card_count, 'the tab').toBe(total_count);
    return list.map((one: { student_card: { id: number } }) => one.student_card.id);
  };
  for (const [name, waits] of [
    ['硬笔书法三年级班', true],
    ['篮球体能提高班', false],
  ] as const) {
    const of = records.classes.find((one) => one.name === name)!;
    const { card } = of.members[0];
    // One card may serve several classes. The student has to leave all of them, since a card still
    // used in one would not be waiting.
    const own = records.classes
      .flatMap(({ members }) => members)
      .filter((one) => one.card === card);
    await school.post('/streams/student_quit.json', { stream_ids: own.map(({ id }) => id) });
    expect((await waiting()).includes(card!.id), name).toBe(waits);
  }
});
