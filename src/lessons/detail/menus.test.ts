/*
 * Opens a lesson and goes through its menus, checking what each entry leads to or why it is
 * refused. A refusal is read from the toasts, anything else from what is in sight afterwards. Most
 * tests find their lesson by its class through openLesson and tap with pickFrom. Toasts are polled
 * for, since they needn't be there right after the tap.
 */
import { expect, test } from 'vitest';
import { actOf } from '../../../school/books/act';
import { lessonOn } from '../../../school/sample/stories';
import { mark } from '../../../school/timetable/signsBooks';
import { openLesson } from '../../../test/openLesson';
import { app, openPage, school } from '../../../test/openPage';

const PYTHON = 'Python编程进阶2班'; // half signed
const SPEECH = '少儿口才表达班'; // nobody signed yet

/**
 * Waits until `last` is in sight before it taps `entry`, so that the tap doesn't fall while the
 * menu is still opening.
 */
async function pickFrom(menu: string, entry: string, last: string) {
  await app.tap(menu);
  await app.sees(last);
  await app.tap(entry);
}

test.each([
  ['修改时间', '本课节已有学员签到,无法进行修改课节(可撤销签到后修改)'],
  ['停本节课', '已有学员签到或课消，无法停课(可撤销签到后修改)'],
])('once somebody is signed in, %s is refused', async (operation, refusal) => {
  await openLesson(PYTHON);
  await pickFrom('更多', operation, '查看操作日志');
  await expect.poll(() => app.toasts).toEqual([refusal]);
});

test('a miss that was paid for is known before a reason is typed', async () => {
  const lesson = lessonOn(school, 0, SPEECH);
  // Put into the school's data before the page opens, for a student who has a card. Nobody is
  // signed in here, so the miss alone has to bring the refusal.
  mark(
    school,
    lesson,
    lesson.students.find(({ card }) => card)!,
    '旷课',
    1,
    actOf(school.staff[0]),
  );
  await openLesson(SPEECH);
  await pickFrom('更多', '停本节课', '查看操作日志');
  await expect.poll(() => app.toasts[0]).toContain('无法停课');
});

test('before the first sign the time can be changed, but nothing reviewed', async () => {
  await openLesson(SPEECH);
  await pickFrom('+课堂互动', '学员点评', '作业/打卡');
  await expect.poll(() => app.toasts).toEqual(['学员签到后才能点评学员']);
  await pickFrom('更多', '修改时间', '查看操作日志');
  await app.sees('开始时间');
});

test('a lesson that was opened from its class does not lead back there', async () => {
  const { id } = await openLesson(PYTHON);
  await app.tap('更多');
  await app.sees('查看所属班级');
  await app.tap('取消');
  await openPage('lesson_detail', { lesson_id: id, is_from_class_detail: true });
  await app.tap('更多');
  // Another entry of the same menu is waited for first: count doesn't wait, and would also find 0
  // while the menu is still closed.
  await app.sees('分享给老师');
  expect(app.count('查看所属班级')).toBe(0);
});

test('students are added in the ways that the lesson allows', async () => {
  await openLesson('篮球体能提高班');
  await app.tap('加学员');
  await app.sees('临时上课');
  expect(app.count('跟班补课')).toBe(0);
  await app.tap('增加约课学员');
  await app.sees('选择要约课的学员');
});

test('a lesson is shared with its teachers as a card', async () => {
  const { id } = await openLesson(SPEECH);
  await pickFrom('更多', '分享给老师', '查看操作日志');
  await app.sees('分享到微信好友');
  await app.sees(`pages/lesson/detail?lesson_id=${id}`);
});

test('what was taught lately leads to its content', async () => {
  await openLesson(SPEECH);
  await app.tap('最近上课内容');
  await app.tap('11.绕口令');
  await app.sees('课节内容');
});

test('a lesson for one guest is left once they needn’t come', async () => {
  // Exactly one student, so that taking them off empties the lesson, and a start that still lies
  // ahead: start_time is in seconds, Date.now() in milliseconds.
  const lesson = school.lessons.find(
    ({ type, students, org_id, start_time }) =>
      type === 'trial' && students.length === 1 && org_id === 3 && start_time * 1000 > Date.now(),
  )!;
  await openPage('lesson_detail', { lesson_id: lesson.id });
  await app.tap(lesson.students[0].student.name);
  await app.tap('更多...');
  await app.tap('取消试听');
  await app.tap('确定');
  await app.windowClosed();
});
