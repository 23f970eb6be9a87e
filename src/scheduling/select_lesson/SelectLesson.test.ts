/*
 * Tests the page that offers lessons day by day, partly on its own and partly reached from the
 * roll of a lesson. Covered are a make-up from start to end, what happens between two days, a
 * trial in another campus, and leaving while a request is under way. The sample school is changed
 * by what the app sends, so results are read from its lessons as well as from the requests.
 */
import { BackHandler } from 'rn-host';
import { expect, test } from 'vitest';
import { lessonOn } from '../../../school/sample/stories';
import { expectTimetable } from '../../../test/expectTimetable';
import { openLesson, pickFor } from '../../../test/openLesson';
import { app, openPage, school } from '../../../test/openPage';
import { todayIs, weekOf } from '../../common/time/Day';

const CHECK = 'POST /lessons/add_students/check_lesson_conflict.json';
const DAY = 'GET /makeups/lessons_for_follow/by_day';
/** Of this week, as the calendar names it: "02". */
const otherDay = weekOf(todayIs())
  .find((day) => day !== todayIs())!
  .slice(8);

test('whoever missed a lesson makes it up in another one, which the question names', async () => {
  const missed = await openLesson('少儿口才表达班');
  // Someone on leave is what makes a make-up possible here.
  const { student } = missed.students.find(({ tag }) => tag === '请假')!;
  const other = lessonOn(school, 0, '创意美术启蒙A班');
  await app.scrollTo(student.name);
  await pickFor(student.name, '安排补课...');
  await app.tap('跟班补课');
  await app.tap('创意美术启蒙A班');
  await app.sees('确定加入此课节跟班补课?');
  expect(app.count('08:30 - 10:00')).toBe(1);
  await app.tap('确定');

  await app.tap('继续加入'); // though the lesson is full
  await app.sees('签到0名'); // back on the lesson
  // Ids travel as text, joined by commas, hence the templates around single numbers.
  expect(app.requests(DAY)[0]).toMatchObject({
    to_makeup_lesson_ids: `${missed.id}`,
    student_ids: `${student.id}`,
  });
  // One check in all, although the user confirmed twice: joining a full lesson does not repeat it.
  expect(app.requests(CHECK)).toEqual([
    { lesson_id: other.id, student_ids: [student.id], exclude_lesson_id: missed.id },
  ]);
  expect(other.students.some((one) => one.student === student)).toBe(true);
  expectTimetable(school);
});

// The old lessons stay visible while the new ones load, so a tap on them must not count.
test('while the lessons of another day are on their way, nobody joins one of the old day', async () => {
  await openPage('select_lesson', { type: 'make_up_lesson' });
  const lesson = await app.sees('创意美术启蒙A班');
  app.fail(DAY, '网络繁忙');
  await app.tap(otherDay);
  // Looks up what lies four pixels inside the lesson's corner. Elements with `pointerEvents` none
  // are skipped by that lookup, so something outside the lesson turns up once the list is switched
  // off.
  const isDeaf = () => {
    const { x, y } = lesson.getBoundingClientRect();
    return !lesson.contains(document.elementFromPoint(x + 4, y + 4));
  };
  // Has to be polled before the error is awaited, since the error takes the place of the list.
  await expect.poll(isDeaf).toBe(true);
  await app.sees('网络繁忙');
  await app.misses('创意美术启蒙A班');
});

test('another day begins with its first lesson', async () => {
  const { id, start_time, end_time } = school.lessons[0];
  // Forty lessons are enough to scroll. Both days use the same ids, from `id` to `id + 39`, so the
  // rows look the same to the list and only a list made anew can start at the top.
  const lessonsOf = (date: string) =>
    Array.from({ length: 40 }, (_, place) => ({
      ...{ id: id + place, start_time, end_time },
      class: { name: `${date.slice(8)}日第${place + 1}个班` },
    }));
  app.answer(DAY, (asked) => ({ lessons: lessonsOf((asked as { date: string }).date) }));
  await openPage('select_lesson', { type: 'make_up_lesson' });
  await app.scrollTo(`${todayIs().slice(8)}日第40个班`);
  await app.tap(otherDay);
  // The first lesson is in view though the day before was left at its fortieth.
  await app.sees(`${otherDay}日第1个班`);
});

test('a lesson to try in another campus comes back with its name', async () => {
  const picked: unknown[] = [];
  await openPage('select_lesson', {
    type: 'trial_lesson',
    student_id: school.students[0].id,
    // No `leads_id` is given, so the lesson goes to this callback instead of being booked.
    selectTrailLessonCallBack: (lesson) => picked.push(lesson),
  });
  await app.tap('切换机构课表');
  await app.tap('青屿·静安校区');
  await app.sees('青屿·静安校区');
  // The last request is looked at, because the first was for the user's own campus and has no
  // `dest_org_id`.
  await expect
    .poll(() => app.requests('GET /trial_lessons/lessons_for_follow/by_day').at(-1))
    .toMatchObject({ dest_org_id: expect.any(Number) });
  await app.tap('加入');
  await app.tap('确定');
  await app.tap('继续加入');
  await expect.poll(() => picked).toMatchObject([{ org_name: '青屿·静安校区' }]);
});

test('a make-up that was confirmed is arranged though the user goes back at once', async () => {
  const missed = await openLesson('少儿口才表达班');
  const { student } = missed.students.find(({ tag }) => tag === '请假')!;
  const other = lessonOn(school, 0, '创意美术启蒙A班');
  // With room for 99 the lesson is not full, so no second question gets in the way of the held
  // request.
  other.class.max_student_count = 99;
  await app.scrollTo(student.name);
  await pickFor(student.name, '安排补课...');
  await app.tap('跟班补课');
  await app.tap('创意美术启蒙A班');
  const letThrough = app.hold(CHECK);
  await app.tap('确定');
  await new Promise((over) => setTimeout(over, 400)); // sooner, it would count as doubled
  // The page is left while the check still waits for its answer; the student must be added all the
  // same once it arrives.
  BackHandler.press();
  await letThrough();
  await expect.poll(() => other.students.some((one) => one.student === student)).toBe(true);
});
