/*
 * Checks what changing, deleting and suspending do to a series of ten lessons, by posting requests
 * to a test school and then reading its records directly. Each test opens its own school through
 * `openTenLessons`, so none depends on another's changes. In a pattern such as `0010111011` each
 * digit is one lesson in order, with 1 where the change arrived.
 */
import { expect, test } from 'vitest';
import { askSchool } from '../test/askSchool';
import { expectTimetable } from '../test/expectTimetable';
import { changed, tenLessons } from '../test/tenLessons';
import { inDays } from './cards';
import { planAhead } from './timetable/rules';
import { lessonsOf } from './timetable/settle';

function openTenLessons(options?: Parameters<typeof tenLessons>[1]) {
  const school = askSchool();
  school.logIn(1, 3);
  return { school, records: school.records, ...tenLessons(school.records, options) };
}

// Counting from 0, the request is about place 2. "after" reaches it and those behind it except
// places 3 and 7, the same two that the deletion below leaves.
test.for([
  ['current', '0010000000'],
  ['after', '0010111011'],
] as const)('a change for "%s" reaches exactly those', async ([change_lesson, reached]) => {
  const { school, lessons, lesson_id, teacher } = openTenLessons();
  const target = { lesson_id, change_lesson };
  const later = change_lesson === 'after';
  // This request takes the range as a boolean, while the two after it take the word itself.
  await school.post('/lesson/teachers/update.json', {
    lesson_id,
    change_lesson: later,
    main_teacher_ids: [teacher.id],
  });
  await school.post('/lesson/classroom/change.json', target);
  const count = { category_type: 'class_hour', sign_use_count: 2.5 };
  await school.post('/lesson/sign_use_count', { ...target, ...count });

  expect(changed(lessons, ({ teachers }) => teachers[0] === teacher)).toBe(reached);
  expect(changed(lessons, ({ classroom }) => !classroom)).toBe(reached);
  const countOf = ({ support_card_categories: one }: (typeof lessons)[0]) => one?.class_hour?.count;
  expect(changed(lessons, (one) => countOf(one) === 2.5)).toBe(reached);
});

test.for([
  ['current', [0, 1, 3, 4, 5, 6, 7, 8, 9]],
  ['after', [0, 1, 3, 7]],
] as const)('a deletion for "%s" leaves the others and what is signed', async ([range, left]) => {
  const { school, records, of, lessons, lesson_id } = openTenLessons();
  const kept = left.map((place) => lessons[place]);
  await school.post('/lesson/delete.json', { lesson_id, change_lesson: range });
  expect(lessonsOf(records, of)).toEqual(kept);
  expectTimetable(records);
});

test('what repeats without an end does not come back after its lessons were deleted', async () => {
  const { school, records, of, lesson_id } = openTenLessons({ endless: true });
  await school.post('/lesson/delete.json', { lesson_id, change_lesson: 'after' });
  // Sets the planning date of each rule anew so that `planAhead` has days to go through; otherwise
  // the test could pass because nothing was planned at all. The 4 that remain match places 0, 1, 3
  // and 7 above.
  for (const rule of records.rules) rule.planned_until = inDays(1);
  planAhead(records);
  expect(lessonsOf(records, of)).toHaveLength(4);
});

test('several lessons keep the main teachers when only assistants are chosen', async () => {
  const { school, lessons, teacher } = openTenLessons();
  // Read from the first lesson before the request and compared with the second one after it, so
  // both must start out with the same main teachers.
  const [{ teachers }] = lessons;
  const lesson_ids = [lessons[0].id, lessons[1].id];
  const chosen = { lesson_ids, assistant_ids: [teacher.id] };
  await school.post('/lesson/teachers/batch_update.json', chosen);
  expect(lessons[1]).toMatchObject({ teachers, assistants: [teacher] });
});

test('a suspension is told to the parents, and a signed lesson takes place', async () => {
  const { school, records, lessons, lesson_id } = openTenLessons();
  const before = records.messages.length;
  const change = { suspended: true, notify: true, suspended_reason: '台风' };
  const path = '/lesson/update_suspend.json';
  // Place 3 is signed, so it is refused and no message goes out. The count is then still `before`,
  // from which the suspension that succeeds can be measured.
  expect(await school.post(path, { ...change, lesson_id: lessons[3].id })).toMatchObject({
    status: 422,
  });
  expect(records.messages).toHaveLength(before);
  await school.post(path, { ...change, lesson_id });
  // One message for each student on the roll call of place 2, the lesson that `lesson_id` names.
  expect(records.messages).toHaveLength(before + lessons[2].students.length);
  expect(records.messages.at(-1)?.text).toContain('已停课，原因：台风');
});
