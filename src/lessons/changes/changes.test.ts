/*
 * Plays single changes through the app's own screens, from the lesson's menu to the final tap, and
 * then looks at the sample school's records to see what was stored. Most tests start with
 * `change`, which opens a lesson and taps one operation. Several alter a record halfway, as a
 * colleague would, to show that a form opened earlier doesn't overwrite it.
 */
import { expect, test, vi } from 'vitest';
import { timeOf } from '../../../school/sample/dates';
import { lessonOn } from '../../../school/sample/stories';
import { delayLessons } from '../../../school/timetable/delay';
import { openLesson } from '../../../test/openLesson';
import { app, openPage, school } from '../../../test/openPage';
import { tenLessons } from '../../../test/tenLessons';
import { SelectDateModule } from '../../app/NativeUtils/modules';
import { formatTime } from '../../common/CommonUtils/dateTexts';

const SPEECH = '少儿口才表达班';

/**
 * Returns the lesson's record in the sample school. Tests read it after saving, or alter it to
 * play somebody else's change.
 */
async function change(operation: string, name = SPEECH) {
  const lesson = await openLesson(name);
  await app.tap('更多');
  await app.sees('查看操作日志');
  await app.tap(operation);
  return lesson;
}

test('a lesson is moved in spite of a clash, with the later ones that repeat with it', async () => {
  const lesson = await change('修改时间');
  await app.tap('短信/微信通知');
  await app.tap('提交');
  await app.tap('仍然提交');
  await app.tap('同时修改后续重复课节为18:30-19:30');
  await app.sees('共16名'); // back on the lesson
  const sent = app.requests('POST /lesson/time/change.json');
  // The first request has no range and is answered with a question; the second repeats it with the
  // chosen one.
  expect(sent).toHaveLength(2);
  expect(sent[1]).toMatchObject({ lesson_id: lesson.id, change_lesson: 'after' });
});

test('a lesson that a colleague puts off keeps its new day when only its time changes', async () => {
  const [lesson] = tenLessons(school).lessons;
  const wheel = vi.spyOn(SelectDateModule, 'show');
  const putOff = () => delayLessons(school, [lesson], 20);
  await openPage('lesson_detail', { lesson_id: lesson.id });
  await app.tap('更多');
  // Puts the lesson off while its menu is already open, so the time page has to show the new day
  // and not the one known before.
  putOff();
  await app.tap('修改时间');
  await app.sees(formatTime(lesson.start_time, 'YYYY-MM-DD'));
  // Stands in for the native picker and answers at once. The day in the answer is day 0, yet the
  // lesson ends on day 41, so only the clock time is taken from it.
  wheel.mockImplementation((_, answer) => answer(timeOf(0, '07:00')));
  await app.tap('结束时间');
  await app.sees('07:00');
  // Now the open form itself is out of date: it shows a day that is 20 days behind the record.
  putOff();
  await app.tap('提交');
  await app.tap('只修改此课节');
  // Day and start come from the colleague's change, the end from the user's.
  await expect.poll(() => lesson.end_time).toBe(timeOf(41, '07:00'));
  expect(lesson.start_time).toBe(timeOf(41, '06:00'));
});

test('a suspension needs a reason of at most 40 characters', async () => {
  const lesson = await change('停本节课');
  await app.tap('提交');
  await app.type('输入停课原因(必填)', '雨'.repeat(41));
  await app.tap('提交');
  // One toast for each refused submit, the empty reason first and then the one with 41 characters.
  await expect.poll(() => app.toasts).toEqual(['请输入停课原因', '原因不能超过40个字符']);
  await app.type('输入停课原因(必填)', '雨'.repeat(40));
  await app.tap('提交');
  await app.sees('停课原因：雨雨');
  expect(lesson.suspended).toBe(true);
});

test('an assistant comes in for this lesson alone', async () => {
  const lesson = await change('修改老师');
  await app.tap('请选择助教老师');
  await app.tap('周子航');
  await app.tap('确定(1)');
  await app.tap('保存');
  await app.tap('只修改此课节');
  await app.sees('共16名');
  expect(lesson.assistants.map(({ name }) => name)).toEqual(['周子航']);
  expect(lesson.teachers).toHaveLength(1);
});

// Nothing is saved here; the rule already holds in the form. The teachers' placeholder is back
// because their list became empty, and the assistants' one is gone.
test('who taught a lesson and now assists does not do both', async () => {
  const { teachers } = await change('修改老师');
  await app.tap('请选择助教老师');
  await app.tap(teachers[0].name);
  await app.tap('确定(1)');
  await app.sees('请选择授课老师');
  await app.misses('请选择助教老师');
});

test('who teaches by now goes on when somebody else adds an assistant', async () => {
  const lesson = await change('修改老师');
  // Two colleagues of the same organization who don't teach the lesson yet: one is picked in the
  // form, the other is added behind its back.
  const [one, other] = school.staff.filter(
    (person) => person.org_id === lesson.org_id && !lesson.teachers.includes(person),
  );
  await app.tap('请选择助教老师');
  await app.tap(one.name);
  await app.tap('确定(1)');
  const teachers = [...lesson.teachers, other];
  // Happens after the form has taken its copy of the teachers. Sending that copy as it is would
  // remove `other` again.
  lesson.teachers = teachers;
  await app.tap('保存');
  await app.tap('只修改此课节');
  await expect.poll(() => lesson.assistants).toEqual([one]);
  expect(lesson.teachers).toEqual(teachers);
});

test('a lesson without a room shows none', async () => {
  await change('修改教室');
  await app.tap('清除选择');
  await app.tap('只修改此课节');
  await app.misses('203教室');
});

test('a meeting link that the server refuses can be corrected', async () => {
  const lesson = await change('线上会议');
  await app.type('输入邀请链接', 'meeting 1\n');
  // Affects just the next request, as the second tap on the same button succeeds without the link
  // being typed anew.
  app.fail('POST /lesson/meeting/update.json', '链接不正确');
  await app.tap('确定');
  await expect.poll(() => app.toasts).toEqual(['链接不正确']);
  await app.tap('确定');
  await app.sees('线上会议已设置');
  expect(lesson.meeting_link).toBe('meeting 1\n');
});

test('a deleted lesson is left, and its later ones with it', async () => {
  const lesson = await change('删除课节');
  await app.tap('继续删除');
  await app.tap('同时删除本班后续所有课节');
  await app.windowClosed();
  expect(school.lessons).not.toContain(lesson);
  // The same class a week later, which shows that the range reached beyond the lesson itself.
  expect(lessonOn(school, 7, SPEECH)).toBeUndefined();
});

test('cards are taken or not, each at its own price, unless a student has come with one', async () => {
  const lesson = lessonOn(school, 1, '新学期公开课');
  const { id: lesson_id, type: lesson_type, support_card_categories = {} } = lesson;
  const params = { lesson_id, lesson_type, support_card_categories };
  await openPage('change_multi_lesson_consume', params);
  // Unticks the category, since the lesson takes it at first. The server refuses this while
  // students are signed up with such cards.
  await app.tap('按课时');
  await app.tap('每节课40元');
  await app.type('输入金额', '35.5');
  await app.tap('确定');
  await app.sees('每节课35.5元');
  await app.tap('提交');
  await app.tap('只修改此课节');
  await expect.poll(() => `${app.toasts}`).toMatch(/有\d+名学员的课卡按课时扣课，不能取消“按课时”/);
  // With no students left, the same form can be submitted again unchanged.
  lesson.students = [];
  await app.tap('提交');
  await app.tap('只修改此课节');
  await app.windowClosed();
  // The unticked category is gone, the untouched empty `duration` has survived, and the fee is
  // stored as a number.
  expect(lesson.support_card_categories).toEqual({ duration: {}, fee: { count: 35.5 } });
});
