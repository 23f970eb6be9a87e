/*
 * Drives the settings page and the forms behind it and then compares the sample school. Classes
 * are looked up in the school itself, which also lets a test change one behind the page's back, as
 * a colleague would. Requests take time, so values that follow from a tap are polled or awaited
 * through a text on the page before they are compared.
 */
import { expect, test } from 'vitest';
import { lessonOn } from '../../../school/sample/stories';
import { bookingStateOf } from '../../../school/scheduling/bookingState';
import { isHeld } from '../../../school/timetable/settle';
import { expectTimetable } from '../../../test/expectTimetable';
import { app, openPage, school } from '../../../test/openPage';

/**
 * A function and not a constant, so the class is looked up anew at each use. The org_id is part of
 * the search, so a class of the same name elsewhere isn't taken.
 */
const python = () =>
  school.classes.find((one) => one.org_id === 3 && one.name === 'Python编程进阶2班')!;
/**
 * Lessons that are still ahead: start_time is in seconds, hence the division by 1000, and those
 * already held are left out even if they start later.
 */
const comingOf = (of = python()) =>
  school.lessons.filter(
    (one) => one.class === of && one.start_time > Date.now() / 1000 && !isHeld(one),
  );

test('another room counts from then on, or also for lessons already planned', async () => {
  await openPage('change_class_setting', { class_id: python().id });
  // The rooms before the first change. The first round must leave exactly these, while in the
  // second round the lessons ahead all move to 203教室.
  const planned = comingOf().map(({ classroom }) => classroom?.name);
  for (const [range, room] of [
    ['只修改班级默认设置', '201画室'],
    ['同时修改之后的所有课节', '203教室'],
  ]) {
    await app.tap('默认教室');
    await app.tap(room);
    await app.tap(range);
    await app.sees(room);
    expect(python().classroom?.name).toBe(room);
    const rooms = comingOf().map(({ classroom }) => classroom?.name);
    // The range decides by its first character: 只修改… expects the old rooms, 同时修改… the new one as
    // many times as there are lessons.
    expect(rooms).toEqual(range.startsWith('只') ? planned : planned.map(() => room));
  }
  expectTimetable(school);
});

test('closing a class is asked about, and the switch tells how it stands', async () => {
  await openPage('change_class_setting', { class_id: python().id });
  // The first tap runs into this failure before a question is answered, so a request goes out
  // ahead of the question. The later taps get through again.
  app.fail('POST /class/update_closed.json', '网络繁忙');
  // Looks the switch up afresh at each call, since the page redraws it. ariaChecked is a string,
  // so the comparisons are with 'true' and 'false'.
  const isOn = async () => (await app.sees('班级已完结')).ariaChecked;
  await app.tap('班级已完结');
  await expect.poll(() => app.toasts).toEqual(['网络繁忙']);
  await expect.poll(isOn).toBe('false');
  await app.tap('班级已完结');
  // Turning the question down must leave both the switch and the class as they were.
  await app.tap('取消');
  await expect.poll(isOn).toBe('false');
  expect(python().closed).toBeFalsy();
  await app.tap('班级已完结');
  await app.tap('确定');
  await expect.poll(() => python().closed).toBeTruthy();
  expect(await isOn()).toBe('true');
  expectTimetable(school);
});

test('a name that a colleague has given meanwhile outlasts an edit of something else', async () => {
  const of = python();
  await openPage('change_class_setting', { class_id: of.id });
  await app.tap('修改班级基本信息');
  await app.type('请输入备注', '自带电脑');
  // Renames the class while the form still holds the old name. The submit has to notice that the
  // name was left alone in the form and keep this one.
  of.name = 'Python冲刺班';
  await app.tap('提交');
  await app.sees('班级设置');
  expect(of).toMatchObject({ name: 'Python冲刺班', note: '自带电脑' });
});

// The limit goes from 16 to an empty field, which is an edit and has to win over the 16 that the
// class still has. The note and the course are the same as when the form was opened, so they stay.
test('what is cleared of a class is gone, and what was not touched stays', async () => {
  Object.assign(python(), { note: '自带电脑', max_student_count: 16 });
  await openPage('change_class_setting', { class_id: python().id });
  await app.tap('修改班级基本信息');
  await app.type('留空为不限', '');
  await app.tap('提交');
  await app.sees('班级设置');
  expect(python()).toMatchObject({ note: '自带电脑', course: { name: '少儿编程' } });
  expect(python().max_student_count).toBeFalsy();
});

// The lesson's state is worked out from the school at each poll: it is empty while the class takes
// no bookings and returns to in_progress with the second tap, without a change to the lesson
// itself. The row 约课设置 has to vanish in between.
test('lessons are open to bookings again as soon as the class is', async () => {
  const lesson = lessonOn(school, 1, '篮球对抗赛');
  const state = () => bookingStateOf(school, lesson);
  expect(state()).toBe('in_progress');
  await openPage('change_class_setting', { class_id: lesson.class.id });
  await app.tap('开启约课');
  await expect.poll(state).toBe('');
  await app.misses('约课设置');
  await app.tap('开启约课');
  await expect.poll(state).toBe('in_progress');
});

test('a class goes on taking the cards that its students pay with', async () => {
  const { id: class_id } = python();
  await openPage('change_class_setting', { class_id });
  await app.tap('每节扣课数');
  await app.tap('按课时');
  await app.tap('按金额');
  await app.type('输入金额', '80');
  await app.tap('确定');
  await app.sees('每节课80元');
  await app.tap('提交');
  // The number comes from the sample data and changes with the students there. The update is
  // refused as a whole: the 80元 that were added aren't stored either, and the class keeps 1 class
  // hour per lesson.
  await expect.poll(() => app.toasts).toEqual(['有13名学员的课卡按课时扣课，不能取消“按课时”']);
  expect(python().support_card_categories).toEqual({ class_hour: { count: 1 } });
});

// The form doesn't send a name for such a class, just the course and the note, so the new name has
// to arise in the school from the course.
test('a one-to-one class is called after its course, also after that has changed', async () => {
  const { class: of } = lessonOn(school, 0, '钢琴一对一');
  await openPage('change_class_setting', { class_id: of.id });
  await app.tap('修改班级基本信息');
  await app.tap('钢琴');
  await app.tap('声乐');
  await app.tap('提交');
  await app.sees('班级设置');
  expect(of).toMatchObject({ name: '声乐一对一', course: { name: '声乐' } });
});
