/*
 * Checks the pages that list classes and what hangs on them: the line of counts, the way from a
 * course to its form, the monthly analysis of closed classes, and the choice of cards for booking.
 * Apart from the first, the tests open a page by its name, act on it as a user would, and compare
 * the screen, the requests or the data in `school`.
 */
import { expect, test } from 'vitest';
import { app, openPage, school } from '../../test/openPage';
import { countsLine } from './ClassCell';

// Closed and deleted classes tell all their lessons, the others those of the coming week. The
// number of students is left out for one-to-one classes and for those that are booked. A missing
// count reads as 0.
test.each([
  [
    { type: 'group', student_count: 14, lessons_count_of_recent_week: 2 },
    '14名学员,后续一周有2节课',
  ],
  [{ type: 'group', student_count: 14, appointment_enable: true }, '后续一周有0节课'],
  [{ type: 'group', student_count: 12, lesson_count: 24, closed: true }, '12名学员,已安排24节课'],
  [{ type: 'group', lesson_count: 24, deleted: true }, '0名学员,已安排24节课'],
  [{ type: '1v1', student_count: 1, lessons_count_of_recent_week: 1 }, '后续一周有1节课'],
  [{ type: '1v1', lesson_count: 10, closed: true }, '已安排10节课'],
] as const)('%j says "%s"', (of, line) => {
  expect(countsLine({ id: 1, name: '', ...of })).toBe(line);
});

test('the classes of a course lead to its form; those of a teacher do not', async () => {
  const course = school.courses.find(({ org_id, name }) => org_id === 3 && name === '钢琴')!;
  // Holding the reply keeps the page in the state before the course is known, so that the missing
  // button can be checked.
  const letThrough = app.hold('GET /classes/by_course');
  await openPage('class_group_list', { type: 'course', id: course.id, name: course.name });
  expect(app.count('编辑')).toBe(0); // it would be the form of a new course
  await letThrough();
  await app.sees(course.note!);
  await app.tap('编辑');
  await app.sees('编辑课程');
  await app.type('课程名称，如少儿美术、英语', '钢琴小课');
  await app.tap('提交');
  await app.sees('钢琴小课');

  const teacher = school.staff.find(({ org_id, name }) => org_id === 3 && name === '陈嘉禾')!;
  await openPage('class_group_list', { type: 'teacher', id: teacher.id, name: teacher.name });
  await app.sees('钢琴一对一');
  expect(app.count('编辑')).toBe(0);
});

/**
 * `staff` or `course` is put behind this to make the full path.
 */
const ANALYSIS = 'GET /classes/closed_by_month/analysis/by_';

test('closed classes stand under their month, which is analysed by teacher or course', async () => {
  await openPage('closed_class_list');
  await app.sees('图形化入门班');
  // Takes the class that was closed last, whose month is expected at the top. `filter` makes a new
  // array, so sorting leaves `school.classes` in its order.
  const [{ close_time = 0 }] = school.classes
    .filter(({ closed }) => closed)
    .sort((one, other) => other.close_time! - one.close_time!);
  await app.tap('月度分析');
  await app.sees('完结班级数');
  const [{ start_ts, end_ts }] = app.requests(`${ANALYSIS}staff`) as Record<string, number>[];
  // The start belongs to the month and the end doesn't, so a class closed exactly at `end_ts`
  // would count for the next one.
  expect(start_ts <= close_time && close_time < end_ts).toBe(true);

  // The failure must show one toast and leave the teachers' figures in place. The second tap gets
  // its reply, and the courses take over.
  app.fail(`${ANALYSIS}course`);
  await app.tap('按课程');
  await expect.poll(() => app.toasts).toHaveLength(1);
  await app.sees('周子航');
  await app.tap('按课程');
  await app.sees('少儿编程');
  await app.misses('周子航');
});

test('the cards that can book a class are chosen among those that it takes', async () => {
  const of = school.classes.find((one) => one.org_id === 3 && one.appointment_enable)!;
  const own = school.cardTypes.filter(({ org_id }) => org_id === 3);
  const [first, second] = own.filter(({ category }) => category === 'class_hour');
  const fee = own.find(({ category }) => category === 'fee')!;
  // A copy of the first card under its own id, marked as deleted. It shares the category
  // `class_hour`, so it gets a row.
  const gone = { ...first, id: 999, name: '旧课卡', deleted: true };
  // The stored class gets the same types as the page is opened with, so the merge on submitting
  // meets no change from elsewhere.
  of.usable_card_types = [first, fee, gone];
  await openPage('sel_appointment_class_card_type', {
    class_id: of.id,
    support_card_categories: ['class_hour'],
    usable_card_types: of.usable_card_types,
  });
  await app.sees('按课时');
  await app.scrollTo('（已删除）');
  expect(app.count(fee.name)).toBe(0);
  await app.tap(first.name);
  await app.tap(second.name);
  await app.tap('提交');
  await app.windowClosed();
  // The first card was unticked and the second added at the end. The `fee` card is sent as well,
  // though it had no row: saving must not drop what the page doesn't show.
  expect(app.requests('POST /classes/change_usable_card_types.json')).toEqual([
    { class_id: of.id, card_type_ids: [fee.id, gone.id, second.id] },
  ]);
  expect(of.usable_card_types).toEqual([second, fee, gone]);
});
