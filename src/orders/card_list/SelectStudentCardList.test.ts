/*
 * Walks through the card picker as a user would: upgrading a card by buying more hours, correcting
 * a card's type, and searching for a type by name. Each test starts from one suitable card of the
 * sample school, and the school's balance and timetable are checked after every one of them.
 */
import { beforeEach, expect, test } from 'vitest';
import { left } from '../../../school/books/card';
import { openCards, restText } from '../../../school/books/cards';
import type { CardRecord } from '../../../school/School';
import { expectBalance } from '../../../test/expectBalance';
import { expectTimetable } from '../../../test/expectTimetable';
import { app, logIn, openPage, school } from '../../../test/openPage';

const TYPE = '口才课卡';
let card: CardRecord;
let before: string;

// Vitest runs the returned function after each test, so a flow that leaves the books or the
// timetable inconsistent fails here.
beforeEach(() => {
  logIn();
  // The student has exactly one open card and no undelivered order, so the card's text points to a
  // single row. Its type differs from TYPE, since otherwise the upgrade would change nothing.
  card = school.cards.find(
    (one) =>
      one.org_id === 3 &&
      one.card_type.category === 'class_hour' &&
      left(one) > 0 &&
      openCards(school, one.student).length === 1 &&
      school.orders.every((order) => order.student !== one.student || order.delivered) &&
      one.card_type.name !== TYPE,
  )!;
  // Kept as text because the tests change the card's type.
  before = card.card_type.name;
  return () => {
    expectBalance(school);
    expectTimetable(school);
  };
});

test('a card is upgraded to another type by buying more for it', async () => {
  await openPage('create_student_order', { student: card.student });
  await app.tap('添加购课项');
  await app.sees('为如下续费');
  await app.tap(restText(card));
  await app.tap('升级课卡');
  await app.sees('选择升级课卡');
  await app.misses('为如下续费');
  // A card can't be upgraded to the type it already has, so that type is missing from the list.
  expect(app.count(before)).toBe(0);
  await app.tap(TYPE);
  await app.tap('¥1600');
  await app.sees(`${before}→${TYPE}`);
  await app.tap('确定');
  await app.sees(`${before}→${TYPE}`);
  await app.tap('提交');
  // Read just before paying; the hours left must survive the upgrade and the ten bought are added
  // to them.
  const rest = left(card);
  await app.tap('先上课后付款');
  await app.tap('确定');
  await app.sees('报名成功');
  expect([card.card_type.name, left(card)]).toEqual([TYPE, rest + 10]);
});

test('what was sold as the wrong type is put right', async () => {
  await openPage('student_card_detail', { student_card_id: card.id });
  await app.tap('更多');
  await app.tap('修改课卡类型');
  await app.sees('选择要给学员报名的课卡类型');
  // Asks for the same list as the page does, so the name tapped is one that is on offer.
  const { card_types } = await (
    await import('../../students/StudentApi/cards')
  ).requestChangeStudentCards({ student_card_id: card.id });
  const [{ name }] = card_types!;
  await app.tap(name);
  // Declining the question must leave the type as it was.
  await app.tap('取消');
  expect(card.card_type.name).toBe(before);
  await app.tap(name);
  await app.tap('确定');
  await app.sees('办续费');
  expect(card.card_type.name).toBe(name);
});

test('a card type is found by its name', async () => {
  await openPage('sel_all_card_list', { student_id: card.student.id });
  await app.tap('搜索课卡');
  await app.type('搜索课卡', '口才');
  await app.tap(TYPE);
  await app.sees('选择收费标准');
});
