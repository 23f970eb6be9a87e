/*
 * Drives the roster pages and the pages for adding and reminding students through their visible
 * texts, against a sample school. Each test looks up a lesson, sometimes adjusts the sample data,
 * opens a page, taps through it and then checks the school's data, the toasts or the requests
 * sent. The changes to the data come before the page that depends on them is opened.
 */
import { expect, test } from 'vitest';
import { isClosed } from '../../../school/books/cards';
import { pays } from '../../../school/lessons/lessonGuests';
import { lessonOn, studentNamed } from '../../../school/sample/stories';
import { placeOf } from '../../../school/timetable/lessons';
import { expectTimetable } from '../../../test/expectTimetable';
import { app, openPage, school } from '../../../test/openPage';

const hosts = () => lessonOn(school, 1, '小主持人班');
const coding = () => lessonOn(school, 0, 'Python编程进阶2班');

test('whoever joins the class later can come from this lesson on, once', async () => {
  const lesson = hosts();
  await openPage('lesson_will_join_student_list', { lesson_id: lesson.id });
  await app.tap('从此节插班');
  await app.sees('已加入此节');
  // The school itself must have placed the student, as the tag alone only shows what the page
  // believes.
  expect(placeOf(lesson, studentNamed(school, '沈知夏'))).toBeTruthy();
  // The header button is still there, but the only candidate has joined, so join gets an empty
  // list and sends nothing. That is why one request is counted below.
  await app.tap('全部插班');
  await expect.poll(() => app.toasts).toEqual(['暂无可插入的学员']);
  expect(app.requests('POST /lessons/bring_students.json')).toHaveLength(1);
  expectTimetable(school);
});

test('nobody can be let in who is not known by an id', async () => {
  app.answer('GET /lessons/will_join_students', () => ({
    list: [{ student: { id: 0, name: '甲' } }],
  }));
  await openPage('lesson_will_join_student_list', { lesson_id: 1 });
  await app.sees('甲');
  await app.tap('全部插班');
  await expect.poll(() => app.toasts).toEqual(['暂无可插入的学员']);
  // The id 0 hides the chip, and the missing action_time leaves the note out instead of showing a
  // date counted from zero.
  expect(app.count('从此节插班') + app.count('1970')).toBe(0);
});

test('a removed student is put back', async () => {
  const lesson = hosts();
  // Taken before the restore, because the entry is needed afterwards to check that the name has
  // left the page and the student is back in the lesson.
  const [{ entry }] = lesson.removed;
  await openPage('lesson_remove_student_list', { lesson_id: lesson.id });
  await app.sees('备注：手臂受伤，休息两周');
  await app.tap('恢复');
  await app.misses(entry.student.name);
  expect(placeOf(lesson, entry.student)).toBeTruthy();
});

test('a student comes for once with the card that was picked, found by the search too', async () => {
  const lesson = coding();
  // Sets the limit to the number already in the lesson, so one more student goes over it.
  lesson.class.max_student_count = lesson.students.length;
  await openPage('lesson_add_students', { lesson_id: lesson.id });
  await app.tap('搜索学员');
  await app.type('搜索学员', '白初晴');
  await app.tap('白初晴');
  await app.tap('少儿编程年卡');
  await app.tap('已选择1个');
  await app.sees('关联课卡：少儿编程年卡');
  await app.tap('确 定');
  await app.tap('继续加入');
  await app.windowClosed();
  const entry = placeOf(lesson, studentNamed(school, '白初晴'));
  expect(entry).toMatchObject({ have_temp_class: true });
  expect(entry?.card?.card_type.name).toBe('少儿编程年卡');
});

test('a student books a lesson with a card that it takes, and nobody without one', async () => {
  const lesson = lessonOn(school, 1, '篮球对抗赛');
  // Compares the student objects themselves, not their ids: a card's owner is out when no entry of
  // the lesson holds that same object.
  const isOut = ({ student }: { student: object }) =>
    lesson.students.every((one) => one.student !== student);
  const open = school.cards.filter((card) => card.org_id === 3 && !isClosed(card) && isOut(card));
  const card = open.find((one) => pays(lesson, one))!;
  // Limits the lesson to the category of the chosen card. This stands before the search for the
  // other student, so that pays judges the lesson as it will be when the page opens.
  lesson.support_card_categories = { [card.card_type.category]: { count: 1 } };
  // Checks every card in the school, not just the open ones, so that this student has none that
  // pays.
  const other = open.find((one) =>
    school.cards.every((card) => card.student !== one.student || !pays(lesson, card)),
  )!;
  await openPage('lesson_add_students', { lesson_id: lesson.id, is_appointment: true });
  await app.sees('选择要约课的学员');
  (await app.scrollTo(other.student.name)).click();
  // The way by appointment finds no card for this student and says so instead of opening the
  // choice of cards.
  await expect.poll(() => app.toasts).toEqual(['此学员没有可用于约课的课卡']);
  await app.tap('搜索学员');
  await app.type('搜索学员', card.student.name);
  await app.tap(card.student.name);
  await app.tap(card.card_type.name);
  await app.tap('确 定');
  await expect.poll(() => placeOf(lesson, card.student)?.appointment_student).toBeTruthy();
});

test('nobody is picked before it is known whether a card or a class pays', async () => {
  school.orgs.find(({ id }) => id === 3)!.no_card_before_class = true;
  // The setting can't be read at first, so the retry has to come before the student is tapped. The
  // question about the class then shows that the setting was respected.
  app.fail('GET /orgs/bind_card_before_class', '网络繁忙');
  await openPage('lesson_add_students', { lesson_id: coding().id });
  await app.tap('重试');
  await app.tap('白初晴');
  await app.sees('课耗算到学生哪个班');
  await app.tap('Python编程入门1班');
  await app.sees('已选择1个');
});

test('whoever leaves a lesson for another one is in nobody’s way there', async () => {
  const to = hosts();
  const from = lessonOn(school, 0, '少儿口才表达班');
  const { student } = from.students.find(
    (one) => !one.arrange_time && !one.signed && !one.tag && !placeOf(to, one.student),
  )!;
  // Both lessons now take place at the same time, so the student would clash with the very lesson
  // they leave. The check at the end expects that lesson to be excluded by its id.
  to.start_time = from.start_time;
  to.end_time = from.end_time;
  await openPage('lesson_add_students', { lesson_id: to.id, is_temp_shift: true });
  await (await app.scrollTo(student.name)).click();
  await app.tap('少儿口才表达班');
  await app.tap('第12节');
  await app.tap('确 定');
  await app.windowClosed();
  expect(placeOf(from, student)).toBeUndefined();
  expect(placeOf(to, student)).toBeTruthy();
  const [check] = app.requests('POST /lessons/add_students/check_lesson_conflict.json');
  expect(check).toMatchObject({ exclude_lesson_id: from.id });
});

test('a reminder goes to whomever was picked, in that order', async () => {
  const lesson = coding();
  // Times are in seconds here: 600 puts the end ten minutes ahead of now, so the lesson isn't over
  // whenever the test runs.
  lesson.end_time = Date.now() / 1000 + 600;
  await openPage('send_lesson_notify', { lesson_id: lesson.id });
  await app.sees('共14人'); // also one who makes this lesson up, and can't be signed in
  await app.tap('发送');
  await app.tap('接收人');
  await app.tap('全选');
  await app.tap('确定');
  // The first toast answers sending without a template. The second shows that everybody was picked
  // at the start, so 全选 cleared the choice.
  await expect.poll(() => app.toasts).toEqual(['请选择短信模板', '至少选择一名学员！']);
  await app.tap('李若曦');
  await app.tap('陈思远');
  await app.tap('确定');
  await app.sees('共2人');
  await app.tap('请假提醒');
  const before = school.messages.length;
  await app.tap('发送');
  await app.windowClosed();
  // Ids in the order of the taps, since the request carries them as one text joined by commas.
  const ids = ['李若曦', '陈思远'].map((name) => studentNamed(school, name).id);
  expect(app.requests('POST /lesson/time/notify')[0].student_ids).toBe(ids.join());
  expect(school.messages.length - before).toBe(2);
});
