/*
 * Drives the page for student 1001 through placing a card in a class and through starting a
 * one-to-one class. The requests are answered by the test school unless a test replaces or fails
 * one of them, and the outcome is read from the screen, the requests sent or the school's own
 * data.
 */
import { expect, test } from 'vitest';
import { expectTimetable } from '../../../test/expectTimetable';
import { app, openPage, school } from '../../../test/openPage';

/** It has room. */
const CLASS = '少儿口才表达班';
const CHECK = 'POST /classes/allocate_classes_for_student/check_lesson_conflict.json';
const PLACE = 'POST /student_cards/allocate_class.json';

function open() {
  const card = school.cards.find(({ student }) => student.id === 1001)!;
  return openPage('student_join_class_list', { student_id: 1001, student_card_id: card.id });
}

test('a card is placed from a lesson on, after what clashes and what is full was told', async () => {
  app.answer(CHECK, () => ({
    conflicts: [{ type: 'lesson', lesson: { class: { name: '素描班' } } }],
  }));
  // Gathers confirm_add from each placing request: undefined at first, then true once the user
  // goes on in spite of the full class.
  const more: unknown[] = [];
  app.answer(PLACE, ({ confirm_add }: { confirm_add?: boolean }) => {
    more.push(confirm_add);
    return { need_more_info: confirm_add ? {} : { title: '班级人数超出上限' } };
  });
  await open();
  await app.tap(CLASS);
  await app.tap('确定');
  await app.tap('仍然提交');
  await app.sees('班级人数超出上限');
  await app.tap('继续加入');
  await app.windowClosed();
  expect(more).toEqual([undefined, true]);
});

test('without the card no class is made for it', async () => {
  // The card comes with this reply, so the one-to-one tab offers a retry in place of courses until
  // it has arrived.
  app.fail('GET /student_cards/class_for_allocation/v3');
  await open();
  await app.sees('重试');
  await app.tap('创建一对一');
  await app.tap('重试');
  await app.tap('钢琴');
  await app.sees('授课老师');
});

test('the student is in the class afterwards', async () => {
  await open();
  // A reply without conflicts lets the placing go on with no question in between.
  app.answer(CHECK, () => ({}));
  await app.tap(CLASS);
  await app.tap('确定');
  await app.windowClosed();
  const of = school.classes.find(({ name }) => name === CLASS);
  expect(of?.members.some(({ student }) => student.id === 1001)).toBe(true);
  expectTimetable(school);
});
