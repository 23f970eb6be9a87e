/*
 * Changes, moves, deletes and suspends lessons out of a series of ten and checks which of the ten
 * were reached. Results are mostly written as a string of ten digits, one for each lesson in its
 * original order, with 1 where the given condition holds. The ten objects are kept from the start,
 * so a digit stays with its lesson even after the lesson has moved to another day. Requests go
 * through the routes, while the checks read the records directly.
 */
import { describe, expect, test } from 'vitest';
import { formatTime } from '../../src/common/CommonUtils/dateTexts';
import { askSchool } from '../../test/askSchool';
import { expectTimetable } from '../../test/expectTimetable';
import { changed, tenLessons } from '../../test/tenLessons';
import { inDays } from '../common/clock';
import type { LessonRecord } from '../School';
import { planAhead } from '../timetable/rules';
import { lessonsOf } from '../timetable/settle';

/**
 * The lesson_id that comes with the ten is that of the third, at place 2. Options go on to
 * tenLessons, for instance to let the series repeat without an end.
 */
function openTenLessons(options?: Parameters<typeof tenLessons>[1]) {
  const school = askSchool();
  school.logIn(1, 3);
  return { school, records: school.records, ...tenLessons(school.records, options) };
}

// In '0010111011' the change starts at place 2 and skips places 3 and 7. The two before the chosen
// lesson stay as they were.
test.for([
  ['current', '0010000000'],
  ['after', '0010111011'],
] as const)('a change for "%s" reaches exactly those', async ([change_lesson, reached]) => {
  const { school, lessons, lesson_id, teacher } = openTenLessons();
  const target = { lesson_id, change_lesson };
  // The route for teachers takes a boolean where the other two take the word itself, so the same
  // range is sent in two forms.
  const later = change_lesson === 'after';
  await school.post('/lesson/teachers/update.json', {
    lesson_id,
    change_lesson: later,
    main_teacher_ids: [teacher.id],
  });
  // No classroom is sent along, which clears it. That is why the check below looks for lessons
  // without one.
  await school.post('/lesson/classroom/change.json', target);
  const count = { category_type: 'class_hour', sign_use_count: 2.5 };
  await school.post('/lesson/sign_use_count', { ...target, ...count });

  expect(changed(lessons, ({ teachers }) => teachers[0] === teacher)).toBe(reached);
  expect(changed(lessons, ({ classroom }) => !classroom)).toBe(reached);
  const countOf = ({ support_card_categories: one }: (typeof lessons)[0]) => one?.class_hour?.count;
  expect(changed(lessons, (one) => countOf(one) === 2.5)).toBe(reached);
});

// The places left after a deletion with "after" are the zeros of '0010111011' above: 0, 1, 3 and
// 7.
test.for([
  ['current', [0, 1, 3, 4, 5, 6, 7, 8, 9]],
  ['after', [0, 1, 3, 7]],
] as const)('a deletion for "%s" leaves the others and what is signed', async ([range, left]) => {
  const { school, records, of, lessons, lesson_id } = openTenLessons();
  // Picked before the deletion from the full list, so that the comparison also covers the order of
  // what remains.
  const kept = left.map((place) => lessons[place]);
  await school.post('/lesson/delete.json', { lesson_id, change_lesson: range });
  expect(lessonsOf(records, of)).toEqual(kept);
  expectTimetable(records);
});

test('what repeats without an end does not come back after its lessons were deleted', async () => {
  const { school, records, of, lesson_id } = openTenLessons({ endless: true });
  await school.post('/lesson/delete.json', { lesson_id, change_lesson: 'after' });
  // Sets the planning back to tomorrow, so that planAhead has the days of the deleted lessons
  // before it once more. If the rule still ran on, more than the four lessons would be there.
  for (const rule of records.rules) rule.planned_until = inDays(1);
  planAhead(records);
  expect(lessonsOf(records, of)).toHaveLength(4);
});

describe('the later ones that repeat with a lesson get its time of day', () => {
  /** From a place among the ten, on its own day. Tells which lessons then begin at that time. */
  function open() {
    const { school, records, lessons } = openTenLessons();
    return {
      records,
      lessons,
      // Resolves to the string of digits, or to the question when the route asks for the range
      // first.
      async move(
        place: number,
        time: string,
        more: object = { change_lesson: 'after' },
        on = place,
      ) {
        // Place 0 lies on tomorrow, so place n is n + 1 days ahead. Giving on separately moves a
        // lesson to another day, and the end is 12:00 whatever the start.
        const [start_time, end_time] = [time, '12:00'].map((one) => `${inDays(1 + on)} ${one}`);
        const { id: lesson_id } = lessons[place];
        const times = { lesson_id, start_time, end_time };
        // more is spread last and replaces the default range as a whole. An empty object therefore
        // sends no change_lesson at all, which is how the question is brought about.
        const reply = await school.post('/lesson/time/change.json', { ...times, ...more });
        expectTimetable(records);
        return (
          reply.need_more_info ??
          changed(lessons, (one) => formatTime(one.start_time, 'HH:mm') === time)
        );
      },
    };
  }
  const alone = { change_lesson: 'current' };

  test('but not one that was brought forward', async () => {
    const { move } = open();
    // Place 8 now comes before place 2 in time. What counts as later is decided by the present
    // date, so the next move passes it over and its digit is 0.
    await move(8, '08:00', alone, 0);
    expect(await move(2, '06:10')).toBe('0010111001');
  });

  test('also one that had a time of its own, and that which the rule had before', async () => {
    const { move } = open();
    await move(5, '09:00', alone);
    // The series began at 06:00 from the start, so the lessons that aren't reached show 1 as well.
    // The digit that matters is that of place 5, which had been moved to 09:00 and comes back.
    expect(await move(2, '06:00')).toBe('1111111111');
  });

  test('and one that was put behind them moves alone', async () => {
    const { move } = open();
    // Moves the first lesson to day 13, behind the last of the ten on day 10. Nothing that repeats
    // with it comes later, so the next move reaches it alone.
    await move(0, '06:00', alone, 12);
    // undefined lets the default range "after" apply while the day is still given.
    expect(await move(0, '07:00', undefined, 12)).toBe('1000000000');
  });

  test('again from an earlier one on, and the parents know', async () => {
    const { move, records, lessons } = open();
    await move(4, '07:00');
    // Sent without a range, so the route asks back. The reply names how the lessons repeat, and
    // nothing has been moved yet.
    expect(await move(0, '08:00', {})).toMatchObject({ freq: 'DAILY' });
    // Taken after the earlier moves, so only messages of the confirmed change are counted.
    const { length } = records.messages;
    // Starting from the first lesson, the change also reaches those from place 4 on that had been
    // given 07:00. Places 3 and 7 stay out as before.
    expect(await move(0, '08:00', { change_lesson: 'after', notify: 1 })).toBe('1110111011');
    const told = records.messages.slice(length);
    // One message goes to each student of the chosen lesson, not one for every lesson that was
    // changed. The text mentions the later ones instead.
    expect(told).toHaveLength(lessons[0].students.length);
    expect(told[0].text).toContain('08:00，后续重复课节改为08:00-12:00。');
  });
});

test('several lessons keep the main teachers when only others are chosen to assist', async () => {
  const { school, lessons, teacher } = openTenLessons();
  const [{ teachers }] = lessons;
  const lesson_ids = [lessons[0].id, lessons[1].id];
  const chosen = { lesson_ids, assistant_ids: [teacher.id] };
  await school.post('/lesson/teachers/batch_update.json', chosen);
  // Main teachers that aren't sent stay as they are. Only the assistants are replaced.
  expect(lessons[1]).toMatchObject({ teachers, assistants: [teacher] });

  // Names the main teachers as assistants without naming new main ones. They stay main and are
  // dropped from the assistants, since nobody is both in one lesson.
  const own = { lesson_ids, assistant_ids: teachers.map(({ id }) => id) };
  await school.post('/lesson/teachers/batch_update.json', own);
  expect(lessons[1], 'somebody has to teach').toMatchObject({ teachers, assistants: [] });
  const main = { lesson_ids, main_teacher_ids: [teacher.id], assistant_ids: own.assistant_ids };
  await school.post('/lesson/teachers/batch_update.json', main);
  expect(lessons[1]).toMatchObject({ teachers: [teacher], assistants: teachers });
  // The reverse case: assistants become main teachers and none are sent for assisting. They leave
  // the list of assistants, which is then empty.
  const back = { lesson_ids, main_teacher_ids: own.assistant_ids };
  await school.post('/lesson/teachers/batch_update.json', back);
  expect(lessons[1]).toMatchObject({ teachers, assistants: [] });
});

test('a suspension is told to the parents, and a signed lesson takes place', async () => {
  const { school, records, lessons, lesson_id } = openTenLessons();
  const before = records.messages.length;
  const change = { suspended: true, notify: true, suspended_reason: '台风' };
  const path = '/lesson/update_suspend.json';
  // The lesson at place 3 is signed, so its suspension is refused. The count below shows that no
  // parent was told of it either.
  expect(await school.post(path, { ...change, lesson_id: lessons[3].id })).toMatchObject({
    status: 422,
  });
  expect(records.messages).toHaveLength(before);
  await school.post(path, { ...change, lesson_id });
  // lesson_id is place 2, and each of its students gets one message.
  expect(records.messages).toHaveLength(before + lessons[2].students.length);
  expect(records.messages.at(-1)?.text).toContain('已停课，原因：台风');
});

test('a teacher who has no operations in the menu changes nothing by another way', async () => {
  const { school, records, of, lessons, lesson_id } = openTenLessons();
  school.logIn(2, 3);
  const { menu_view_configs } = await school.get('/lesson/v2', { id: lesson_id });
  expect(menu_view_configs.top_menu).toEqual([]);
  // Copies the values out of the lesson. The routes change lessons in place, so keeping the
  // objects would compare them with themselves.
  const factsOf = ({ start_time, support_card_categories: count }: LessonRecord) => [
    start_time,
    count?.class_hour?.count,
  ];
  const before = lessons.map(factsOf);
  const class_id = of.id;
  const count = { category_type: 'class_hour', sign_use_count: 8 };
  const [rule] = records.rules.filter((one) => one.class === of);
  // An empty menu only hides the operations, so the requests behind them are sent directly. They
  // name their target in three ways: by lesson, by class and by recurrence rule.
  for (const [path, params] of [
    ['/lesson/sign_use_count', { lesson_id, change_lesson: 'after', ...count }],
    ['/lessons/batch_delete.json', { class_id }],
    ['/lesson/date/batch', { class_id, delay_days: 3 }],
    ['/lesson/recurrences/delete.json', { lesson_recurrence_id: rule.id }],
    ['/class/sign_use_count', { class_id, change_lesson: 1, ...count }],
  ] as const) {
    // The path is the message of the expectation and tells which request of the loop was let
    // through.
    expect(await school.post(path, params), path).toMatchObject({ status: 403 });
  }
  // The list is read from the records again, so a deleted lesson would show up here as well as a
  // changed time or count.
  expect(lessonsOf(records, of).map(factsOf)).toEqual(before);
});
