/*
 * Walks through the record page as a user would and then checks the sample school behind it.
 * Members are taken from the school's own objects, so what a tap has changed can be read from them
 * without another request. After a change, the balance of the cards and the timetable are checked
 * as a whole, where both are touched.
 */
import { sumBy } from 'es-toolkit';
import { expect, test } from 'vitest';
import { actOf } from '../../../school/books/act';
import { left } from '../../../school/books/card';
import { lessonOn } from '../../../school/sample/stories';
import { placeOf } from '../../../school/timetable/lessons';
import { changeMove, leave } from '../../../school/timetable/members';
import { usedCount } from '../../../school/timetable/signsBooks';
import { expectBalance } from '../../../test/expectBalance';
import { expectTimetable } from '../../../test/expectTimetable';
import { app, logIn, openPage, school } from '../../../test/openPage';

/**
 * Goes by way of a lesson to its class, and returns the very member object the school works with.
 * The `!` means that a wrong name shows up as an error at the first use of the result.
 */
const memberNamed = (name: string, of = 'Python编程进阶2班') =>
  lessonOn(school, 0, of).class.members.find(({ student }) => student.name === name)!;

/**
 * Waits for the joining entry, so that taps begin when the record is drawn. The text holds the
 * class's name, so this fits members of the default class only.
 */
const detailOf = async (id: number) => {
  await openPage('class_record', { stream_id: id });
  await app.sees('加入「Python编程进阶2班」');
};

test('a sign that is withdrawn is missing in the record, on the card and in the sum', async () => {
  const { id, card } = memberNamed('顾一宁');
  const before = left(card!);
  school.faceScans = []; // a sign that a device has made asks before it goes
  await detailOf(id);
  // The count is read from the page instead of being fixed, so the test follows the sample data: a
  // label with 扣课12课时 gives 12, and 11 is expected once the sign is withdrawn.
  const usage = document.querySelector('[aria-label^="扣课"]')!.ariaLabel!;
  const count = Number(/\d+/.exec(usage)?.[0]);
  await app.tap('循环结构与海龟画图');
  await app.tap('修改签到状态');
  await app.tap('撤销签到');
  await app.sees('未签到');
  await app.back();
  await app.sees(`扣课${count - 1}课时`);
  expect(left(card!)).toBe(before + 1);
  expectBalance(school);
  expectTimetable(school);
});

test('somebody who has left is back at once when that is cancelled', async () => {
  logIn();
  const member = memberNamed('顾一宁');
  // The leaving is entered straight into the school, with a reason, so the page opens on a record
  // that already has something to cancel.
  leave(school, [member], actOf().time, actOf(undefined, '搬家'));
  await detailOf(member.id);
  await app.sees('原因：搬家');
  await app.tap('修改');
  await app.tap('取消退班');
  await app.misses('原因：搬家');
  expect(app.toasts).toEqual(['取消退班成功！']);
  expect(member.left).toBeUndefined();
  expectTimetable(school);
});

test('whoever is removed takes all signs along, and gets the hours back', async () => {
  const member = memberNamed('顾一宁');
  const { card, class: of } = member;
  const before = left(card!);
  await detailOf(member.id);
  await app.tap('更多');
  await app.tap('从班级移除此学员');
  await app.tap('继续删除');
  // The page goes back once the deletion has been answered. It was the first page opened, so that
  // closes the window, and the school can be looked at from here on.
  await app.windowClosed();
  expect(of.members).not.toContain(member);
  expect(left(card!)).toBeGreaterThan(before);
  expectBalance(school);
  expectTimetable(school);
});

test('what was signed after a student had left is in the record, and goes with it', async () => {
  const member = memberNamed('顾一宁');
  const { card, student, joined } = member;
  // Counted before the leaving is entered. Lessons of other classes, and those without a place for
  // the student, add 0, so the sum is what this class alone has cost.
  const count = sumBy(school.lessons, (lesson) => {
    const entry = placeOf(lesson, student);
    return lesson.class === member.class && entry ? usedCount(lesson, entry) : 0;
  });
  const before = left(card!);
  leave(school, [member], actOf().time, actOf());
  // Moves the leaving to just after the joining, so that the signs made since then lie behind it.
  // They must still be counted in the record, and removing the member must give back exactly that
  // count.
  changeMove(school, member.left!, joined.from + 1);
  await detailOf(member.id);
  await app.sees(`扣课${count}课时`);
  await app.tap('更多');
  await app.tap('从班级移除此学员');
  await app.tap('继续删除');
  await app.windowClosed();
  expect(left(card!)).toBe(before + count);
  expectBalance(school);
  expectTimetable(school);
});
