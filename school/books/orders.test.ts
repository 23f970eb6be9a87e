/*
 * Runs sales through the order books and compares the result with sums worked out by hand. A
 * `Sale` says what a student starts with and wants; `begin` sets up a school from it and hands
 * back `place`, which makes the order, and `has`, which puts the student's belongings into words.
 * The first test places the order once and then runs the steps of a case in turn on that same
 * school, so each row builds on those above it. The second test expects `place` itself to throw
 * and to leave no order behind.
 */
import { expect, test } from 'vitest';
import type { Discount } from '../../src/orders/Discount';
import { emptyBooks } from '../../test/emptyBooks';
import { expectBalance } from '../../test/expectBalance';
import type { School } from '../School';
import { actOf } from './act';
import type { CardItem, Enrolment, OrderRecord } from './Books';
import { cancelOrder, paybacksOf } from './cancel';
import { left, take } from './card';
import { countText, openCards } from './cards';
import { pay, placeOrder } from './enrol';
import { balanceOf } from './money';
import { moveInto } from './move';
import { dueOf, paidOf, totalOf } from './order';
import { addPoints, pointsOf } from './points';
import { refund } from './refund';
import { amountOf } from './sums';

/*
 * Orders worked out by hand, step by step. Whoever builds a page that sells something adds its case.
 * All money is yuan.
 */
interface Sale {
  /** What the student has before: yuan, points, and class hours for 150 yuan each. */
  wallet?: number;
  points?: number;
  /**
   * Bought through an order of its own before the sale, so 10 hours are a paid purchase of 1500
   * yuan that `moves` can draw on.
   */
  painting?: number;

  /**
   * The price is for the whole count, not for each hour: 20 hours at 3000 make 150 yuan an hour.
   * `more` is spread last over the item, for a discount, a gift or used hours.
   */
  sells?: [card: string, count: number, price: number, more?: Partial<CardItem>][];
  goods?: [price: number, discount?: Discount];
  recharge?: number;
  /** Points that pay some yuan. */
  offset?: [points: number, amount: number];
  /** Painting hours that pay some yuan. */
  moves?: [count: number, amount: number];
}
/**
 * The sums are yuan. After a cancellation `costs` stays as it was while `due` drops to 0, because
 * `dueOf` looks at `cancelled` and `totalOf` doesn't.
 */
type Row = [step: Step, costs: number, due: number, paid: number, canGoBack: number, has: string];
type Step = (sale: { school: School; order: OrderRecord }) => unknown;

/**
 * One act is shared by all steps and cases, so no row can count on time passing between two steps.
 */
const act = actOf();
/**
 * Rounds to a thousandth of a fen, not to whole fen. That removes floating-point noise, as 1.1 *
 * 100 gives 110.00000000000001, but keeps a real fraction: 0.005 yuan becomes 0.5 fen, which the
 * case with a part of a fen needs in order to be refused.
 */
const fen = (yuan: number) => Math.round(yuan * 100_000) / 1000;
const cut = (yuan: number): Discount => ({ type: 'cut', value: fen(yuan) });
/**
 * The value is what remains to be paid, not what is taken off: 85 turns 1500 yuan into 1275.
 */
const percent = (value: number): Discount => ({ type: 'percent', value });

/**
 * The order is placed before the first row runs, so doing nothing lets a row look at it as it was
 * placed.
 */
const ordered: Step = () => {};
/**
 * The wallet's share comes on top of `amount`: `pays(500, 300)` pays 800, which leaves 600 of 1400
 * due.
 */
const pays =
  (amount: number, from_wallet = 0): Step =>
  ({ school, order }) =>
    pay(school, order, { amount: fen(amount), from_wallet: fen(from_wallet) }, act);
/**
 * Takes from the order's first card only, which has to be there already: the order must have been
 * delivered by an earlier step.
 */
const uses =
  (count: number): Step =>
  ({ school, order }) =>
    take(order.cards[0].card!, count, { type: 'sign', cause: school.lessons[0] }, act);
/** To the wallet. */
const refunds =
  (count: number, amount: number): Step =>
  ({ school, order }) => {
    // `amount` may be less than the hours are worth. Of 10 hours for 1500, 4 are worth 600; if 500
    // go back, the school keeps 100 and 900 can still go back for the other 6.
    const part = { purchase: order.cards[0].purchase!, count, amount: fen(amount) };
    refund(school, part, { way: 'wallet' }, act);
  };
/** The payments are struck from the books. */
const cancels: Step = ({ school, order }) => cancelOrder(school, order, {}, act);
/**
 * Unlike `cancels`, this leaves the paid column as it is: the money goes back as payments that
 * `paidOf` doesn't count. After a refund of 500, the remaining 900 bring the wallet to 1400 while
 * 1500 stay paid.
 */
const cancelsToWallet: Step = ({ school, order }) => {
  // Built when the step runs, so that payments made by the steps before it are included.
  const ways = new Map(order.payments.map((one) => [one, { way: 'wallet' as const }]));
  cancelOrder(school, order, { ways }, act);
};

// Each row: the step, what the order costs, what is due, paid and can go back, what the student has.
const CASES: Record<string, [Sale, ...Row[]]> = {
  'half a fen is rounded up, for each purchase and for the goods': [
    {
      sells: [
        ['口才课卡', 3, 99.99, { discount: percent(50) }],
        ['书法课卡', 2, 0.01, { discount: percent(50) }],
      ],
      goods: [9.99, percent(50)],
    },
    [ordered, 55.01, 55.01, 0, 0, ''],
    [pays(55.01), 55.01, 0, 55.01, 55.01, '口才3课时，书法2课时'],
  ],
  'a discount makes each hour cheaper, used ones as well': [
    {
      sells: [
        ['口才课卡', 20, 3000, { discount: cut(200) }],
        ['书法课卡', 10, 1500, { discount: percent(85) }],
      ],
    },
    [ordered, 4075, 4075, 0, 0, ''],
    [pays(4075), 4075, 0, 4075, 4075, '口才20课时，书法10课时'],
    [uses(5), 4075, 0, 4075, 3375, '口才15课时，书法10课时'],
    [cancels, 4075, 0, 700, 0, ''],
  ],
  'a gift goes last, and is worth nothing': [
    { sells: [['口才课卡', 10, 1500, { free_count: 2 }]] },
    [pays(1500), 1500, 0, 1500, 1500, '口才12课时'],
    [uses(9), 1500, 0, 1500, 150, '口才3课时'],
    [uses(1), 1500, 0, 1500, 0, '口才2课时'],
    [cancels, 1500, 0, 1500, 0, ''],
  ],
  'points and the wallet pay a part, and get it back': [
    { wallet: 300, points: 80, sells: [['口才课卡', 10, 1500]], offset: [50, 100] },
    [ordered, 1400, 1400, 0, 0, '钱包300元，30积分'],
    [pays(500, 300), 1400, 600, 800, 800, '口才10课时，30积分'],
    [pays(600), 1400, 0, 1400, 1400, '口才10课时，30积分'],
    [uses(4), 1400, 0, 1400, 840, '口才6课时，30积分'],
    [cancels, 1400, 0, 560, 0, '钱包300元，80积分'],
  ],
  'points come back when nobody has paid': [
    { points: 50, sells: [['口才课卡', 10, 1500]], offset: [50, 100] },
    [cancels, 1400, 0, 0, 0, '50积分'],
  ],
  'what points pay is shared out in whole fen': [
    {
      points: 10,
      sells: [
        ['口才课卡', 1, 10],
        ['书法课卡', 1, 10],
      ],
      goods: [10],
      offset: [10, 1],
    },
    [pays(29), 29, 0, 29, 29, '口才1课时，书法1课时'],
    [refunds(1, 9.67), 29, 0, 29, 19.33, '书法1课时，钱包9.67元'],
    [cancelsToWallet, 29, 0, 29, 0, '钱包29元，10积分'],
  ],
  'another card pays a part': [
    { painting: 10, sells: [['口才课卡', 8, 1200]], moves: [4, 600] },
    [ordered, 1200, 600, 0, 0, '书法6课时'],
    [pays(600), 1200, 0, 600, 600, '书法6课时，口才8课时'],
    [cancels, 1200, 0, 0, 0, '书法10课时'],
  ],
  'another card pays too much, after a charge of 100': [
    { painting: 10, sells: [['口才课卡', 8, 1200]], moves: [10, 1400] },
    [ordered, 1200, 0, -200, -200, '口才8课时，钱包200元'],
    [cancels, 1200, 0, 0, 0, '书法10课时'],
  ],
  'a refund keeps a charge': [
    { sells: [['口才课卡', 10, 1500]] },
    [pays(1500), 1500, 0, 1500, 1500, '口才10课时'],
    [refunds(4, 500), 1500, 0, 1500, 900, '口才6课时，钱包500元'],
    [cancelsToWallet, 1500, 0, 1500, 0, '钱包1400元'],
  ],
  'what is owed doesn’t go back': [
    { sells: [['口才课卡', 10, 1500]] },
    [pays(500), 1500, 1000, 500, 500, '口才10课时'],
    [uses(2), 1500, 1000, 500, 200, '口才8课时'],
    [uses(2), 1500, 1000, 500, 0, '口才6课时'],
    [pays(1000), 1500, 0, 1500, 900, '口才6课时'],
  ],
  'stored value has a gift, but no discount': [
    { sells: [['通用储值卡', 1000, 1000, { free_count: 200, discount: percent(50) }]] },
    [pays(1000), 1000, 0, 1000, 1000, '通用储值1200元'],
    [uses(300), 1000, 0, 1000, 700, '通用储值900元'],
    [refunds(900, 700), 1000, 0, 1000, 0, '钱包700元'],
  ],
  'days with a gift': [
    { sells: [['舞蹈季卡', 30, 3000, { free_count: 5 }]] },
    [pays(3000), 3000, 0, 3000, 3000, '舞蹈季35天'],
    [refunds(10, 1000), 3000, 0, 3000, 2000, '舞蹈季25天，钱包1000元'],
  ],
  'hours that were used before are paid, but gone': [
    { sells: [['口才课卡', 20, 3000, { used_count: 5 }]] },
    [pays(3000), 3000, 0, 3000, 2250, '口才15课时'],
  ],
  'what costs nothing has to be handed over, too': [
    { sells: [['口才课卡', 10, 1500, { discount: cut(1500) }]] },
    [ordered, 0, 0, 0, 0, ''],
    [pays(0), 0, 0, 0, 0, '口才10课时'],
  ],
  'a recharge can be taken back': [
    { wallet: 20, recharge: 500 },
    [ordered, 500, 500, 0, 0, '钱包20元'],
    [pays(500), 500, 0, 500, 500, '钱包520元'],
    [cancels, 500, 0, 0, 0, '钱包20元'],
  ],
};

/**
 * The student and the card types are both looked up in org 3, where the orders are placed as well.
 * Points, wallet and painting hours must be there before `place` is called, since placing already
 * spends points and moves hours.
 */
function begin({ wallet = 0, points = 0, painting = 0, ...sale }: Sale) {
  const school = emptyBooks();
  const student = school.students.find(({ org_id }) => org_id === 3)!;
  const itemOf = ([name, count, price, more]: NonNullable<Sale['sells']>[0]): CardItem => {
    const card_type = school.cardTypes.find((one) => one.org_id === 3 && one.name === name)!;
    return { card_type, count, origin_amount: fen(price), ...more };
  };
  const { sells = [], goods, recharge, offset, moves } = sale;
  // Money is turned into fen here, but points and counts stay as they are. What a sale leaves out
  // remains undefined, so the order has no such part.
  const wish: Enrolment = {
    cards: sells.map(itemOf),
    recharge: recharge && fen(recharge),
    sundries: goods && {
      items: [{ instance: school.sundries[0], count: 1 }],
      origin_amount: fen(goods[0]),
      discount: goods[1],
    },
    offset: offset && { points: offset[0], amount: fen(offset[1]) },
  };

  if (points) addPoints(school, { ...act, student, point: points });
  if (wallet) {
    // The wallet is filled by a paid recharge, not by setting a number, because the balance is
    // worked out from the payments.
    const order = placeOrder(school, 3, student, { cards: [], recharge: fen(wallet) }, act);
    pay(school, order, { amount: fen(wallet) }, act);
  }
  const cards = [itemOf(['书法课卡', painting, painting * 150])];
  const before = painting ? placeOrder(school, 3, student, { cards }, act) : undefined;
  // What is due is already in fen, so it doesn't go through `fen`.
  if (before) pay(school, before, { amount: dueOf(before) }, act);

  // Left to the caller, so that a test can catch the refusal. A sale with `moves` needs `painting`
  // too, or there is no purchase to take from. A surplus goes to the wallet: 1400 moved into an
  // order of 1200 leaves 200 there.
  const place = () => {
    if (!moves) return placeOrder(school, 3, student, wish, act);
    const part = { purchase: before!.cards[0].purchase!, count: moves[0], amount: fen(moves[1]) };
    return moveInto(school, { org_id: 3, student, way: { way: 'wallet' } }, wish, [part], act);
  };
  /** "口才10课时，钱包300元，50积分" */
  const has = () => {
    // Used-up cards are left out, but one in debt would show, as its number isn't zero.
    const cards = openCards(school, student).filter((card) => left(card));
    const names = cards.map((card) => {
      return card.card_type.name.replace(/课?卡$/, '') + countText(card, left(card));
    });
    const [money, own] = [balanceOf(school, student) / 100, pointsOf(school, student)];
    // A zero balance or zero points are falsy and dropped by the filter, so a student with nothing
    // gives an empty string.
    return [...names, money && `钱包${money}元`, own && `${own}积分`].filter(Boolean).join('，');
  };
  return { school, student, place, has };
}

test.for(Object.entries(CASES))('%s', ([, [sale, ...rows]]) => {
  const { school, place, has } = begin(sale);
  const order = place();
  // `place` is the row's index here and hides the function above, which has been called by now.
  for (const [place, [step, ...wanted]] of rows.entries()) {
    step({ school, order });
    const sums = [totalOf(order), dueOf(order), paidOf(order), amountOf(paybacksOf(order))];
    expect([...sums.map((one) => one / 100), has()], `row ${place + 1}`).toEqual(wanted);
    // Checked after each step, not just at the end, so a failure points to the step that caused
    // it.
    expectBalance(school);
  }
});

// The message need only be a part of what is thrown. None of these sales has a wallet or painting
// hours, because `begin` would place orders for them and the list of orders would no longer be
// empty.
test.for<[name: string, Sale, message: string]>([
  ['a cut above the price', { sells: [['口才课卡', 1, 100, { discount: cut(101) }]] }, '优惠金额'],
  ['a part of a fen', { sells: [['口才课卡', 1, 0.005]] }, '金额不正确'],
  ['a gift below zero', { sells: [['口才课卡', 9, 100, { free_count: -5 }]] }, '数量不正确'],
  ['hours not used before', { sells: [['口才课卡', 9, 100, { used_count: -5 }]] }, '数量不正确'],
  ['half a day', { sells: [['舞蹈季卡', 1.5, 100]] }, '数量不正确'],
  ['points out of nowhere', { sells: [['口才课卡', 1, 100]], offset: [-5, 0] }, '积分抵扣'],
  ['points that nobody has', { points: 4, sells: [['口才课卡', 1, 100]], offset: [5, 1] }, '积分'],
  ['points for more than the price', { points: 9, goods: [5], offset: [9, 6] }, '优惠金额'],
  ['nothing', {}, '请选择课卡或杂费'],
])('no order for %s', ([, sale, message]) => {
  const { school, place } = begin(sale);
  expect(place).toThrow(message);
  expect(school.orders).toEqual([]);
});
