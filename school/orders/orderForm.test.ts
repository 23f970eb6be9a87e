/*
 * Fills in order forms as a person would, posts them to a sample school and checks that the form,
 * the school's reply and the order's detail tell the same. The helpers work in a row: item and
 * goods make what is ordered, form puts it together, create or send posts it, detailOf reads it
 * back. Several tests also reach past the routes into the school's records to pay, give points or
 * open a card, and then look at what a route or the record tells. School and student are shared by
 * the helpers and made anew for each test.
 */
import { beforeEach, expect, test } from 'vitest';
import type { Discount } from '../../src/orders/Discount';
import { formOf, type OrderForm } from '../../src/orders/form/formOf';
import { getResultPrice } from '../../src/orders/form/getResultPrice';
import { sentOrder } from '../../src/orders/form/sentOrder';
import { itemSpecOf } from '../../src/orders/OrderSpecUtils/itemSpecOf';
import type { OrderCardItem } from '../../src/orders/OrderSpecUtils/OrderCardItem';
import { pricesOf } from '../../src/orders/OrderSpecUtils/prices';
import { initSpec } from '../../src/orders/OrderSpecUtils/validity';
import { type TypedKey, typeOver } from '../../src/orders/purchase/typeOver';
import { selectionOf } from '../../src/sundries/SundrySelection';
import { askSchool } from '../../test/askSchool';
import { emptyBooks } from '../../test/emptyBooks';
import { expectBalance } from '../../test/expectBalance';
import { actOf } from '../books/act';
import { left, purchasesOf } from '../books/card';
import { openCards } from '../books/cards';
import { pay, placeOrder } from '../books/enrol';
import { openCard } from '../books/fill';
import { balanceOf } from '../books/money';
import { dueOf, paidOf } from '../books/order';
import { changePointRules, pointRulesOf } from '../books/pointRules';
import { addPoints, pointsOf } from '../books/points';
import type { StudentRecord } from '../School';

/**
 * The helpers read these two when they are called, so they work only from inside a running test,
 * after beforeEach has filled them.
 */
let school: ReturnType<typeof askSchool>;
let student: StudentRecord;
// The function returned here is the clean-up that vitest runs after the test, so each test also
// ends with expectBalance on whatever it left in the records.
beforeEach(() => {
  school = askSchool(emptyBooks());
  school.logIn(1, 3);
  // The student has to be of org 3, the one typeOf looks in too: the order routes look up a
  // student within the org of whoever is logged in.
  student = school.records.students.find(({ org_id }) => org_id === 3)!;
  return () => expectBalance(school.records);
});

const typeOf = (name: string) =>
  school.records.cardTypes.find((one) => one.org_id === 3 && one.name === name)!;

/** A purchase as somebody types it. */
function item(name: string, typed: Partial<Record<TypedKey, string>>, discount?: Discount) {
  const { id, category } = typeOf(name);
  // Each text goes through typeOver on the spec that the text before it left, so the fields are
  // applied in the order in which a test writes them.
  let spec = initSpec(itemSpecOf({ is_custom: true }, category), category);
  for (const [key, text] of Object.entries(typed)) {
    spec = typeOver(category, spec, key as TypedKey, text);
  }
  const sale = { origin_achievement_type: 'reg', achievement_type: 'reg' } as const;
  return { card_type: { id, name, category }, spec, discount, ...sale } as OrderCardItem;
}
/** Goods of the sample school by their price in fen. */
function goods(kinds: [unit_amount: number, count: number][], discount?: Discount) {
  // A kind is matched to the school's sundries by its place, and its price is written into the
  // school's own record, so that form and school count with the same price. [[3333, 3], [5, 1]]
  // prices the first sundry at 3333 and the second at 5, 10,004 fen together. There can be no more
  // kinds than the school has sundries.
  const items = kinds.map(([unit_amount, count], place) => {
    const { id, title, unit } = Object.assign(school.records.sundries[place], { unit_amount });
    return { id, sundry_instance_id: id, title, unit, unit_amount, count, attrTitles: [] };
  });
  return selectionOf(items, discount);
}
/**
 * What formOf gives for an empty form stays, apart from the cards and goods. Without goods it
 * still needs a selection, an empty one.
 */
const form = (items: OrderCardItem[], sundries = selectionOf([])): OrderForm => ({
  ...formOf(),
  items,
  sundries,
});
/**
 * The extra fields are spread last, so they win over what the form itself sends. This is how a
 * test adds an order's id, points or a move from another card.
 */
const send = (path: string, filled: OrderForm, more = {}) =>
  school.post(path, { student_id: student.id, ...sentOrder(filled, [], undefined), ...more });
const create = (filled: OrderForm, more = {}) => send('/student_orders/create.json', filled, more);
const detailOf = (student_order_id: number) =>
  school.get('/student_orders/v3/detail', { student_order_id });

/**
 * The value is in fen, though a card's price is typed in yuan: 2880.5 yuan less cut(50) are
 * 288,050 - 50 = 288,000 fen.
 */
const cut = (value: number): Discount => ({ type: 'cut', value });
/**
 * The value is the part still to be paid, not the part taken off: percent(85) makes 85,000 of
 * 100,000.
 */
const percent = (value: number): Discount => ({ type: 'percent', value });

/*
 * Worked out by hand, in fen: what is ordered, what each part costs (the goods last), and the total.
 */
test.for<[name: string, make: () => OrderForm, parts: number[], total: number]>([
  [
    'a card, and goods without a discount',
    () =>
      form(
        [item('口才课卡', { class_hour: '10', price: '1000' }, percent(85))],
        goods([[2000, 1]]),
      ),
    [85_000, 2_000],
    87_000,
  ],
  [
    'half a fen twice',
    () =>
      form([
        item('口才课卡', { class_hour: '1', price: '0.99' }, percent(50)),
        item('书法课卡', { class_hour: '1', price: '0.99' }, percent(50)),
      ]),
    [50, 50],
    100,
  ],
  ['19.99 yuan are 1999 fen', () => form([], goods([[1999, 1]])), [1999], 1999],
  ['33% of 3.33', () => form([], goods([[111, 3]], percent(33))), [110], 110],
  ['20.1 less 0.2', () => form([], goods([[2010, 1]], cut(20))), [1990], 1990],
  [
    'two kinds of goods have one discount',
    () =>
      form(
        [],
        goods(
          [
            [3333, 3],
            [5, 1],
          ],
          percent(85),
        ),
      ),
    [8_503], // 8503.4
    8_503,
  ],
  [
    '10.01 at 95%',
    () => form([item('口才课卡', { class_hour: '2.5', price: '10.01' }, percent(95))]),
    [951], // 950.95
    951,
  ],
  [
    'days, and stored value that knows no discount',
    () =>
      form([
        item('舞蹈季卡', { days: '30', price: '2880.5' }, cut(50)),
        item('通用储值卡', { price: '1000', free_price: '200' }, percent(50)),
      ]),
    [288_000, 100_000],
    388_000,
  ],
])('form, school and detail agree on %s', async ([, make, parts, total]) => {
  // The form is made only now, because the table is read before beforeEach has opened a school.
  const filled = make();
  // Each card is rounded on its own before the sum is taken. Half of 99 fen is 49.5, so two such
  // cards cost 50 + 50 = 100, where rounding their sum would give 99.
  expect(getResultPrice(filled.items, filled.sundries)).toBe(total);
  const { status, msg, student_order } = await create(filled);
  // The message is compared along with the status, so that a refused order shows its reason when
  // the test fails.
  expect([status, msg]).toEqual([200, undefined]);
  const { order, card_items, sundry_items } = await detailOf(student_order.id);
  const amounts = card_items.map((one: { item: { amount: number } }) => one.item.amount);
  // An order without goods has no total for them. The empty list put in its place disappears in
  // flat(), and only the amounts of the cards are left to compare.
  expect([...amounts, sundry_items?.total_amount ?? []].flat()).toEqual(parts);
  expect(filled.items.map((one) => pricesOf(one).amount)).toEqual(amounts);
  expect(order.amount).toBe(total);

  // Opened to be changed it costs the same, and sent back unchanged, too.
  const ids = { student_order_id: student_order.id };
  // This goes the other way round: the school's answer is turned back into a form. A discount that
  // got lost or was applied twice on the way would show in the price.
  const again = formOf(await school.get('/student_orders/info_to_create', ids));
  expect(getResultPrice(again.items, again.sundries)).toBe(total);
  expect((await send('/student_orders/change.json', again, ids)).status).toBe(200);
  expect((await detailOf(student_order.id)).order.amount).toBe(total);
});

test('points pay what the form was told, and not for another price', async () => {
  addPoints(school.records, { ...actOf(), student, point: 1260 });
  const filled = form([item('口才课卡', { class_hour: '10', price: '1000' })]);
  const offset = async (discount_amount: number, more = {}) =>
    school.get('/students/reward_point/convert_info', {
      student_id: student.id,
      discount_amount,
      ...more,
    });
  // A point is worth one fen here, so all 1260 points take 1260 fen off the 100,000.
  const { convertible_point, extra } = await offset(100_000);
  expect([convertible_point, extra.convertible_amount]).toEqual([1260, 1260]);
  const points = { convertible_point, convert_extra: extra };
  const cheap = form([item('口才课卡', { class_hour: '1', price: '5' })]);
  // The points were quoted for 100,000 fen but are sent with an order of 500, so the school
  // refuses them.
  expect((await create(cheap, points)).msg).toContain('积分抵扣已变化');

  const { student_order } = await create(filled, points);
  // 100,000 less the 1260 fen that the points pay.
  expect((await detailOf(student_order.id)).order.amount).toBe(98_740);
  const ids = { student_order_id: student_order.id };
  // The order has used up the points, so a new form finds none. The next call names that order and
  // gets its points offered again.
  expect(await offset(100_000)).toMatchObject({ convertible: false, total_point: 0 });
  expect(await offset(100_000, ids)).toMatchObject({ convertible_point: 1260 }); // its own are free
  addPoints(school.records, { ...actOf(), student, point: 500 });
  expect(await offset(100_000, ids)).toMatchObject({ convertible_point: 1260 }); // not for the same
  // One fen more is another price, so the quote is made anew and takes in the later points: 1260 +
  // 500 = 1760.
  expect(await offset(100_001, ids)).toMatchObject({ convertible_point: 1760 });
  // The first quote still holds for the unchanged price. The amount stays at 98,740, so the points
  // are not taken off a second time.
  await send('/student_orders/change.json', filled, { ...ids, ...points });
  expect((await detailOf(student_order.id)).order.amount).toBe(98_740);
});

test('an order that has been paid is paid anew after a change', async () => {
  const { records } = school;
  const filled = form([item('口才课卡', { class_hour: '10', price: '1500' })]);
  const { student_order } = await create(filled);
  // This is the record itself, not a reply. It is changed in place, so the same variable shows the
  // order before and after the change.
  const [order] = records.orders;
  pay(records, order, { amount: 150_000, account: records.accounts[0] }, actOf());
  const ids = { student_order_id: student_order.id };
  const dearer = form([item('口才课卡', { class_hour: '12', price: '1600' })]);
  // The same two calls in the same order as the routes expect: pre_change closes the open
  // collections, then the change is sent.
  await school.post('/student_orders/pre_change.json', ids);
  const reply = await send('/student_orders/change.json', dearer, ids);
  expect(reply.student_order.status).toBe('unpaid');
  // The whole new price is due, not just the 10,000 above the old one, because the 150,000 paid
  // before no longer count for the order. The card already holds the 12 hours of the new form.
  expect([paidOf(order), dueOf(order), left(order.cards[0].card!)]).toEqual([0, 160_000, 12]);

  pay(records, order, { way: 'scan', amount: 160_000 }, actOf());
  // After a payment by scan the page no longer offers the change, and the route refuses it as well
  // when it is called directly.
  expect((await detailOf(order.id)).top_menu).not.toContain('change_order');
  expect((await send('/student_orders/change.json', filled, ids)).msg).toContain('不能修改');
});

test('what a discount makes free is handed over at once', async () => {
  const { student_order } = await create(
    form([item('口才课卡', { class_hour: '10', price: '1600' })]),
  );
  // The cut equals the price of 1600 yuan, so nothing is left to pay.
  const discount = { discount_type: 'cut', discount_value: 160_000 };
  // An item's id is its order's id times 100 plus its number, counted from 1: order 7 would have
  // 701 as its first item.
  const student_order_item_id = student_order.id * 100 + 1;
  await school.post('/student_orders/v2/change_price.json', { student_order_item_id, ...discount });
  // No payment was made, and still the order is finished and the card is open with its 10 hours.
  expect((await detailOf(student_order.id)).top_status).toBe('success');
  expect(openCards(school.records, student).map(left)).toEqual([10]);
});

test('a contract and a discount are for their own card, also once that is off the order', async () => {
  // The place sets the price, 1000 yuan for the first card and 2000 for the second, so the amount
  // due later tells which one is left.
  const [gone, kept] = ['口才课卡', '书法课卡'].map((name, place) =>
    item(name, { class_hour: '10', price: `${(place + 1) * 1000}` }),
  );
  const { student_order } = await create(form([gone, kept]));
  const [order] = school.records.orders;
  const ids = { student_order_id: student_order.id };
  const items = async () => (await detailOf(order.id)).card_items;
  const [first, second] = await items();
  const contract = { ...actOf(), id: 1, org_id: 3, order, title: '合同', signer_mobile: '' };
  for (const { item } of [first, second]) {
    const { id: item_id } = item;
    // The contract takes its item's id as its own, so the check below can name the expected
    // contract by the item it was signed for.
    school.records.contracts.push({ ...contract, id: item_id, item_id, status: 'succeed' });
  }
  await send('/student_orders/change.json', form([kept]), ids);
  const shown = await items();
  // The kept card has moved up to the first place on the order. It must bring its own contract
  // along instead of getting the one that belonged to that place.
  expect(shown.map((one: typeof first) => one.contract.contract_id)).toEqual([second.item.id]);

  const discount = { discount_type: 'percent', discount_value: 50 };
  const cut = { student_order_item_id: first.item.id, ...discount };
  // The id of the removed card finds nothing, though another card now stands where it stood. The
  // 200,000 still due show that the discount did not slip over to that one.
  expect((await school.post('/student_orders/v2/change_price.json', cut)).status).toBe(404);
  expect(dueOf(order)).toBe(200_000);
  await send('/student_orders/change.json', form([kept, gone]), ids); // a new one
  expect((await items())[1].contract).toBeUndefined();
});

test('whoever has paid for a class that is gone by then waits for another one', async () => {
  const { records } = school;
  const [model] = records.classes.filter(({ org_id, closed }) => org_id === 3 && !closed);
  // The copy needs lists of its own. The spread alone would share them with the model, and whoever
  // joined one class would be in the other, too.
  const target = { ...model, id: 99_999, members: [], lesson_reset_times: [] };
  records.classes.push(target);
  const filled = {
    ...item('口才课卡', { class_hour: '8', price: '1200' }),
    selectClasses: [target],
  };
  // The order is placed while the class is still open, and paid only after it has been deleted.
  await create(form([filled]));
  expect(await school.post('/class/delete', { id: target.id })).toEqual({ status: 200 });
  const [order] = records.orders;
  pay(records, order, { amount: 120_000 }, actOf());
  const { list } = await school.get('/student_cards/need_to_allocation', { cpp: 1000 });
  expect(list).toMatchObject([{ student: { id: student.id } }]);
});

test('what a payment has earned does not pay for its own order', async () => {
  const { records } = school;
  const { cells } = pointRulesOf(records, 3);
  const student_order = { opened: true, point: 1 }; // for every 100 yuan
  // The other cells are passed on as they are, so only the rule for orders changes.
  changePointRules(records, 3, { cells: { ...cells, student_order } });
  addPoints(records, { ...actOf(), student, point: 150 });
  const filled = form([item('口才课卡', { class_hour: '10', price: '20000' })]);
  await create(filled);
  const [order] = records.orders;
  const ids = { student_order_id: order.id };
  pay(records, order, { amount: 2_000_000, account: records.accounts[0] }, actOf());
  // The 150 from before, and 200 for the 20,000 yuan just paid.
  expect(pointsOf(records, student)).toBe(350);
  const { convertible_point, extra } = await school.get('/students/reward_point/convert_info', {
    student_id: student.id,
    discount_amount: 2_000_000,
    ...ids,
  });
  // The 200 points depend on the payment of this very order, so they are not offered for it.
  expect(convertible_point).toBe(150);
  const points = { convertible_point, convert_extra: extra };
  expect((await send('/student_orders/change.json', filled, { ...ids, ...points })).status).toBe(
    200,
  );
  // The change takes back the payment and the 200 points it earned, and the other 150 are spent.
  // What is due is 2,000,000 - 150.
  expect([pointsOf(records, student), dueOf(order)]).toEqual([0, 1_999_850]);
});

test('what comes off a card pays for an order, and a rest goes back', async () => {
  const { records } = school;
  const bought = { card_type: typeOf('书法课卡'), count: 10, origin_amount: 150_000 };
  const before = placeOrder(records, 3, student, { cards: [bought] }, actOf());
  pay(records, before, { amount: 150_000 }, actOf());
  const [giver] = openCards(records, student);
  // The 140,000 that move and the charge of 10,000 make up the 150,000 paid for the card. Without
  // further fields nothing tells where a surplus should go.
  const move = (more = {}) => ({
    move_out_info: {
      student_card_id: giver.id,
      move_out_items: [
        {
          order_rights_id: purchasesOf(giver)[0].id,
          move_out_count: 10,
          move_out_amount: 140_000,
          service_charge: 10_000,
        },
      ],
      terminated_card: true,
      ...more,
    },
  });
  const filled = form([item('口才课卡', { class_hour: '8', price: '1200' })]);
  const own = form([item('书法课卡', { class_hour: '8', price: '1500' })]);
  // The two refusals have different reasons. The first form buys the giver's own type, and the
  // second, worth 120,000, leaves 20,000 over without a way to return them.
  expect((await create(own, move())).msg).toBe('不能转入原课卡');
  expect((await create(filled, move())).msg).toBe('请选择退款方式');
  // A refused transfer leaves the books as they were: the giver keeps its 10 lessons and no second
  // order exists.
  expect([left(giver), records.orders.length]).toEqual([10, 1]);

  const reply = await create(filled, move({ student_wallet_id: student.id }));
  expect(reply.student_order.status).toBe('paid');
  // 140,000 come in and 120,000 are needed, so the other 20,000 are now in the wallet.
  expect([giver.status, balanceOf(records, student)]).toEqual(['terminated', 20_000]);
  expect(openCards(records, student).map(left)).toEqual([8]);
});

test('an upgraded card becomes one of the new type, and its student joins the classes', async () => {
  const { records } = school;
  const card = openCard(records, 3, student, typeOf('书法课卡'));
  const { id: card_type_id } = typeOf('口才课卡');
  const asked = { student_id: student.id, card_type_id, cursor: 0, cpp: 20 };
  const { classes } = await school.get('/classes/type_group_for_allocate', asked);
  const [{ id }] = classes.filter((one: { in_progress: boolean }) => !one.in_progress);
  // The reply tells only about the class. The record is needed for the form and for looking at its
  // members later.
  const target = records.classes.find((one) => one.id === id)!;
  const upgrade = {
    ...item('口才课卡', { class_hour: '8', price: '1200' }),
    student_card_id: card.id,
    is_upgrade_card: true,
    selectClasses: [target],
  };
  const { student_order } = await create(form([upgrade]));
  // Until it is paid the order only announces the upgrade: the card keeps its type, and the class
  // lists the student among those who have yet to pay.
  expect(card.card_type.name).toBe('书法课卡');
  const unpaid = await school.get('/student_orders/check_not_pay', {
    student_card_ids: `${card.id}`,
  });
  expect(unpaid.list).toEqual([{ id: student_order.id }]);
  const { wait_pay_students } = await school.get('/classes/students', { class_id: target.id });
  expect(wait_pay_students).toMatchObject([{ student: { id: student.id } }]);
  const [order] = records.orders;
  pay(records, order, { amount: 120_000 }, actOf());
  // The same card has been turned into the new type with the 8 hours bought. No second card takes
  // its place, and the class has this very card as its member.
  expect([card.card_type.name, left(card)]).toEqual(['口才课卡', 8]);
  expect(target.members.some((one) => one.card === card)).toBe(true);
});
