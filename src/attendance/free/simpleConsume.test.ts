/*
 * Drives the free deduction pages as a user would, then checks toasts, requests and the balance in
 * the school's books. The first three tests work on cards found by payers, whose owners have a
 * single card, so that the sheet opens without the card picker. The last two answer the endpoints
 * themselves, to get a mix of cards or pages of students that the tests can rely on. Toasts and
 * requests pile up within a test, so the order of the steps matters.
 */
import { expect, test } from 'vitest';
import { actOf } from '../../../school/books/act';
import { left } from '../../../school/books/card';
import { deduct } from '../../../school/books/handling';
import { expectBalance } from '../../../test/expectBalance';
import { app, openPage, school } from '../../../test/openPage';

const SEARCH = 'GET /students/search';
const CARDS = 'GET /student_cards/for_simple_consume';
const DEDUCT = 'POST /signs/simple.json';

/** The cards of those who have one that counts class hours, and no other. */
const payers = () =>
  school.cards.filter(
    (card) =>
      card.org_id === 3 &&
      card.card_type.category === 'class_hour' &&
      left(card) > 5 &&
      card.student.new_status === 'in_progress' &&
      school.cards.filter(({ student }) => student === card.student).length === 1,
  );

test('what is taken off a card stands at the top of the list, and the books agree', async () => {
  const [card] = payers();
  // Noted before anything is sent, since left(card) reads the books as they stand at the time of
  // the call.
  const before = left(card);
  await openPage('simple_consume');
  await app.tap('新增扣课');
  await app.type('搜索学员', card.student.name);
  await app.tap(card.student.name);

  await app.sees('所用课卡');
  // Submitting with nothing filled in earns the first toast, about the amount, which is checked
  // before the reason.
  await app.tap('确定扣课');
  await app.tap('扣课数量');
  // This is over the limit, so the prompt stays open and the next number is typed into the same
  // one.
  await app.type('请输入课时数', '100000');
  await app.tap('确定');
  // The third decimal is cut off rather than rounded: 1.255 becomes 1.25, not 1.26.
  await app.type('请输入课时数', '1.255');
  await app.tap('确定');
  await app.sees('1.25课时');
  await app.tap('确定扣课');
  expect(app.toasts).toEqual(['请输入扣课数量', '数值过大,请重新输入', '请输入扣课原因']);

  await app.type('备注', '暑期集训');
  app.fail(DEDUCT);
  await app.tap('确定扣课');
  // Three toasts came from the checks, so the fourth marks the failed request. The sheet is still
  // open then and has to be closed by hand.
  await expect.poll(() => app.toasts).toHaveLength(4);
  await app.tap('关闭');
  await app.misses('所用课卡');
  await app.tap(card.student.name); // it opens as it was left
  await app.sees('1.25课时');
  await app.tap('确定扣课');

  await app.sees('备注：暑期集训');
  // Only the second sending may count. Had the failed one been booked too, the balance would be
  // down by 2.5.
  expect(left(card)).toBe(before - 1.25);
  expectBalance(school);
});

test('what a colleague has taken off meanwhile is told before the same goes off again', async () => {
  // payers promises more than 5 hours on the card, enough for the two deductions of 2 below.
  const [card] = payers();
  const before = left(card);
  await openPage('simple_consume_add');
  await app.type('搜索学员', card.student.name);
  await app.tap(card.student.name);
  await app.tap('扣课数量');
  await app.type('请输入课时数', '2');
  await app.tap('确定');
  await app.type('备注', '暑期集训');
  // This goes straight into the books after the page has loaded the card, so the page still holds
  // the old balance.
  deduct(school, card, 2, actOf());
  const question = `课卡余额已变化，现剩余${before - 2}课时，是否继续扣课？`;
  await app.tap('确定扣课');
  await app.sees(question);
  await app.tap('取消');
  // Declining the question leaves only the colleague's 2 hours taken off, and the sheet stays open
  // for another try.
  expect(left(card)).toBe(before - 2);
  await app.tap('确定扣课');
  await app.sees(question);
  await app.tap('确定');
  // The colleague's 2 and the user's 2 make 4.
  await expect.poll(() => left(card)).toBe(before - 4);
});

test('what was begun for one student is not sent for the next', async () => {
  const [card, other] = payers();
  await openPage('simple_consume_add');
  const begin = async (name: string) => {
    await app.type('搜索学员', name);
    await app.tap(name);
    await app.sees('所用课卡');
  };
  await begin(card.student.name);
  await app.tap('扣课数量');
  await app.type('请输入课时数', '1.25');
  await app.tap('确定');
  await app.type('备注', '暑期集训');
  await app.tap('关闭');
  await app.misses('所用课卡');
  await begin(other.student.name);
  // Neither the amount nor the reason of the first student may show up in the second one's sheet.
  expect([app.count('1.25课时'), app.count('暑期集训')]).toEqual([0, 0]);
});

test('a card for a time has no number, and another card empties it', async () => {
  // Two cards make the picker open first. One has no amount and the other is charged in yuan, so
  // both forms of the sheet are met.
  const cards = [
    { id: 1, card_type: { name: '时段卡', category: 'duration' } },
    { id: 2, card_type: { name: '储值卡', category: 'fee' } },
  ];
  const [{ student }] = payers();
  app.answer(CARDS, () => ({ list: cards }));
  app.answer(DEDUCT, () => ({}));
  await openPage('simple_consume_add');
  await app.type('搜索学员', student.name);
  await app.tap(student.name);
  await app.tap('储值卡');
  await app.tap('扣课数量');
  await app.type('输入金额', '80');
  await app.tap('确定');
  await app.type('备注', '体验活动');
  await app.tap('所用课卡');
  // Choosing even the same card again empties the amount.
  await app.tap('储值卡');
  await app.sees('确定扣课'); // the picker has gone
  expect(app.count('80元')).toBe(0);
  await app.tap('所用课卡');
  await app.tap('时段卡');
  await app.sees('确定扣课');
  expect(app.count('扣课数量')).toBe(0);
  await app.tap('确定扣课');
  // The reason outlives both changes of card, while the amount is sent as '1' for the duration
  // card.
  await expect
    .poll(() => app.requests(DEDUCT))
    .toEqual([{ student_id: student.id, student_card_id: 1, used_count: '1', reason: '体验活动' }]);
});

test('pages full of former students are passed over', async () => {
  const student = (id: number, new_status: string) => ({ id, name: `学员${id}`, new_status });
  // pn 0 gives ids 0 to 19 and pn 1 gives 20 to 39, all former students. Student 40 is reached
  // only if the search loads on after whole pages have been filtered out.
  app.answer(SEARCH, ({ pn }: { pn: number }) => ({
    students:
      pn < 2
        ? Array.from({ length: 20 }, (_, place) => student(pn * 20 + place, 'history'))
        : [student(40, 'in_progress')],
  }));
  // A reply without a list counts as no cards, which leads to the toast below.
  app.answer(CARDS, () => ({}));
  await openPage('simple_consume_add');
  await app.type('搜索学员', '学员');
  await app.tap('学员40');
  await expect.poll(() => app.toasts).toEqual(['没有可用的课卡']);
});
