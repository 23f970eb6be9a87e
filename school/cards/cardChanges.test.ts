/*
 * Tests what may be done to student cards and what their pages then show: transfers, closing,
 * gifts, expiry, unlinking classes and the order of use. Each test gets its cards from campus,
 * sends requests as a logged-in person, and checks the replies against the school's records. Some
 * steps go straight to the books instead, where a test needs the purchase itself or a change that
 * comes between two requests.
 */
import { expect, test } from 'vitest';
import type { CardClassConsume } from '../../src/cards/StudentCardApi/card';
import type { CardConsumeItem } from '../../src/cards/StudentCardApi/consumes';
import { askSchool } from '../../test/askSchool';
import { expectBalance } from '../../test/expectBalance';
import { actOf } from '../books/act';
import { left, leftOf, purchasesOf, tuitionOf, worth } from '../books/card';
import { pay, placeOrder } from '../books/enrol';
import { give } from '../books/handling';
import { dayOf, timeOf } from '../sample/dates';
import { cardChangeRoutes } from './cardChanges';

function campus(person = 1) {
  const school = askSchool();
  school.logIn(person, 3);
  // Only running cards of org 3, the campus that was logged in to, so the requests below can reach
  // them.
  const own = school.records.cards.filter(({ org_id, status }) => {
    return org_id === 3 && status === 'in_progress';
  });
  // More than 10 must be left, so there is something to move, void or use up. If the sample has no
  // such card, the test fails at its first use of it.
  const cardOf = (category: string) =>
    own.find((one) => one.card_type.category === category && left(one) > 10)!;
  const usageOf = (rights_id: number) => school.get('/order_rights/v2/detail', { rights_id });
  return { school, own, cardOf, usageOf };
}

interface Wish {
  type?: string;
  expire_date?: number;
  /** What has come on the card since the form was opened. */
  gift?: number;
}
// Without a type the request falls back on the card's own type, which is what the first case
// needs. The third case sends no date, so only the gift stands in its way.
test.each<[string, Wish, string]>([
  ['to a new card of the same type: that is the old one', {}, '原课卡'],
  ['until a day that is over', { type: '书法课卡', expire_date: timeOf(-1) }, '有效期'],
  ['that closes a card with something on it', { type: '书法课卡', gift: 5 }, '还有5课时未转出'],
])('a transfer is refused %s', async (_, { type, expire_date, gift }, reason) => {
  const { school, cardOf } = campus();
  const card = cardOf('class_hour');
  const { student, card_type, org_id } = card;
  // Moves out all that each purchase has left, with all its tuition. The list is made before the
  // gift, as a form would be that was opened earlier.
  const move_out_items = purchasesOf(card)
    .filter(leftOf)
    .map((one) => ({
      order_rights_id: one.id,
      move_out_count: leftOf(one),
      move_out_amount: tuitionOf(one),
      service_charge: 0,
    }));
  // Also read before the gift. With 24 on the card, 24 are moved while 29 are there, so closing it
  // would lose 5, and the refusal names them.
  const count = left(card);
  if (gift) give(school.records, card, { count: gift }, actOf());
  // Counted after the gift, so its own entry isn't taken for a trace of the transfer.
  const known = card.entries.length;
  const other = school.records.cardTypes.find((one) => one.org_id === org_id && one.name === type);
  const reply = await school.post('/order_rights/v2/move_out.json', {
    student_id: student.id,
    move_out_info: { student_card_id: card.id, move_out_items, terminated_card: true },
    card_type_id: (other ?? card_type).id,
    move_in_count: count,
    expire_date,
    note: '换课',
  });
  expect(reply).toMatchObject({ status: 422, msg: expect.stringContaining(reason) });
  // A refusal must leave nothing half done: no entry taken off, and the card still running.
  expect([card.entries.length, card.status]).toEqual([known, 'in_progress']);
});

test('teachers look at cards, and change none', async () => {
  // Person 2 is the teacher; the other tests log in as person 1.
  const { school, cardOf, usageOf } = campus(2);
  const card = cardOf('class_hour');
  const detail = await school.get('/student_cards/v3/detail', { student_card_id: card.id });
  expect(detail).toMatchObject({ status: 200, buttons: [], more_menu: [] });
  expect(await usageOf(detail.order_rights[0].id)).toMatchObject({
    student_card_free_allowed: false,
    can_change_expired_date: false,
  });
  // Taken from the route table, so a POST route added there is tested without a change here.
  const changes = Object.keys(cardChangeRoutes).filter((name) => name.startsWith('POST'));
  for (const name of changes) {
    // Sent without a body: the refusal has to rest on who asks, not on what is asked. The name
    // tells which route failed.
    expect(await school.post(name.replace('POST ', '')), name).toMatchObject({ status: 403 });
  }
});

test('a closed card tells what was still on it, and takes no changes', async () => {
  const { school, cardOf, usageOf } = campus();
  const card = cardOf('class_hour');
  const params = { student_card_id: card.id };
  const [{ id }] = purchasesOf(card);
  // Read before the card is closed, since the note has to tell what was on it at that moment.
  const rest = left(card);
  await school.post('/student_cards/change_property.json', { ...params, terminated: true });
  const { student_card } = await school.get('/student_cards/v3/detail', params);
  expect(student_card.card_remain_note).toBe(`终止时作废${rest}课时`);
  // Expects the first purchase to account for the whole rest, which holds only while nothing is
  // left on a later one.
  const { expired } = (await usageOf(id)).used_detail;
  expect(expired).toEqual({ total_used_count: rest, expired_desc: `终止时作废${rest}课时` });
  const change = { order_rights_id: id, free_ask_for_leave_count: 3 };
  expect(
    await school.post('/order_rights/free_ask_for_leave_count/update.json', change),
  ).toMatchObject({ msg: '课卡已终止' });
  expectBalance(school.records);
});

test('given days follow the paid ones, and their start can be saved as it is', async () => {
  const { school, cardOf, usageOf } = campus();
  const card = cardOf('duration');
  // With 40 days left, the paid days reach to dayOf(39). The gift of 30 then runs from dayOf(40)
  // to dayOf(69), both ends counted, hence the 29 below.
  const days = left(card);
  const gift = { student_card_id: card.id, free_count: 30, note: '补偿' };
  await school.post('/order_rights/free.json', gift);
  const { id } = purchasesOf(card).at(-1)!;
  const { order_rights: rights } = await usageOf(id);
  expect(rights).toMatchObject({ start_date: dayOf(days), expire_date: dayOf(days + 29) });
  // Each start is read just before it is saved again, so a shift caused by an earlier save would
  // go unnoticed here; the total below would still show lost or added days.
  for (const purchase of purchasesOf(card)) {
    const { start_date } = (await usageOf(purchase.id)).order_rights;
    const same = { rights_id: purchase.id, start_date };
    await school.post('/order_rights/duration/change_start_date.json', same);
  }
  expect(left(card)).toBe(days + 30);
  expectBalance(school.records);
});

test('nothing is added to a gift that has expired', async () => {
  const { school, cardOf } = campus();
  // Given through the books, which hand back the purchase whose id the requests need.
  const gift = give(school.records, cardOf('fee'), { count: 10 }, actOf());
  const own = { rights_id: gift.id };
  // The last day becomes yesterday, and the refusal below has to name that same day.
  const end = { ...own, swOn: 1, expire_date: dayOf(-1) };
  await school.post('/order_rights/fee/change_expire_date.json', end);
  const more = { ...own, yuan: 20, note: '补' };
  expect(await school.post('/order_rights/fee/change_yuan.json', more)).toMatchObject({
    msg: `已于${dayOf(-1)}到期，请先调整有效期`,
  });
});

test('a class can be unlinked where its row says that it has used nothing', async () => {
  const { school, own } = campus();
  school.records.orgs.find(({ id }) => id === 3)!.no_card_before_class = true;
  // Collects both outcomes. Without it the test would also pass if no class row turned up, or if
  // all of them ended the same way.
  const seen = new Set<boolean>();
  for (const { id } of own.slice(0, 60)) {
    // Asked for card by card within the loop, so each row is up to date with the unlinking done
    // before it.
    const detail = await school.get('/student_cards/v3/detail', { student_card_id: id });
    for (const row of detail.normal_class_consume as CardClassConsume[]) {
      if (row.consume_type !== 'class') continue;
      const { status } = await school.post('/student_cards/unbind_stream.json', {
        stream_id: row.id,
      });
      // Checks both directions: a row with nothing used can be unlinked, and one with any use
      // can't.
      expect(status === 200).toBe(!row.total_used_count);
      seen.add(status === 200);
    }
  }
  expect(seen.size).toBe(2);
});

test('stored value that moves keeps its gift, which goes last', async () => {
  const { school, cardOf } = campus();
  const { records } = school;
  const card = cardOf('fee');
  const { student, card_type } = card;
  const act = actOf();
  // 1000 are paid with 100,000 fen and 200 come free, so each paid one is worth 100 fen.
  const cards = [{ card_type, count: 1000, free_count: 200, origin_amount: 100_000 }];
  const order = placeOrder(records, 3, student, { cards }, act);
  pay(records, order, { amount: 100_000 }, act);
  const { purchase } = order.cards[0];
  const sister = records.students.find((one) => one.org_id === 3 && one !== student)!;
  // The count takes in the gift, 1000 and 200, while the amount is only what was paid.
  const item = { order_rights_id: purchase!.id, move_out_count: 1200, move_out_amount: 100_000 };
  const reply = await school.post('/order_rights/v2/move_out.json', {
    student_id: sister.id,
    move_out_info: {
      student_card_id: purchase!.card.id,
      move_out_items: [{ ...item, service_charge: 0 }],
    },
    card_type_id: card_type.id,
    move_in_count: 1200,
    note: '给妹妹',
  });
  expect(reply).toMatchObject({ status: 200 });
  const moved = records.purchases.at(-1)!;
  // The first 600 are all paid ones, worth 60,000 fen. If the gift were spread over the whole,
  // they would come to 600 of 1200, or 50,000.
  expect([leftOf(moved), worth(moved, 600)]).toEqual([1200, 60_000]);
  expectBalance(records);
});

test('by time of change, a sign put right today comes first, however old its lesson is', async () => {
  const { school, cardOf } = campus();
  const card = cardOf('class_hour');
  // One page of 1000 is meant to hold the whole list. Rows without a sign stay in it as undefined,
  // so positions can be compared.
  const lessons = async (time_by: string): Promise<(number | undefined)[]> => {
    const asked = { student_card_id: card.id, time_by, pn: 0, cpp: 1000 };
    const { list } = await school.get('/student_cards/consume_list', asked);
    return (list as CardConsumeItem[]).map(({ sign }) => sign?.lesson_id);
  };
  const known = await lessons('consume_time');
  // The last row with a lesson, so the one furthest from the top. The final check needs it to be
  // the last row of all.
  const lesson_id = known.findLast(Boolean);
  const place = { lesson_id, student_id: card.student.id };
  const reply = await school.post('/sign/use_lesson', { ...place, used_count: '0.5' });
  expect(reply).toMatchObject({ status: 200 });
  expect(await lessons('consume_time')).toEqual(known);
  // Only the corrected lesson moves: from [9, 7, 4], changing 4 gives [4, 9, 7]. By time of use
  // the order stays [9, 7, 4].
  expect(await lessons('update_time')).toEqual([lesson_id, ...known.slice(0, -1)]);
});
