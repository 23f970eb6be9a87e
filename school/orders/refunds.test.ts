/*
 * Checks that money goes back correctly from orders, cards and wallets, whatever the order of the
 * steps. Its base is open, which builds a desk: a school with empty books, a student, and an order
 * of ten class hours for 1000 yuan paid in the ways asked for. Steps such as refunds, cancels,
 * paysOut and takesBack are functions that act on a desk through the routes. The table runs them
 * row by row and compares refusal, refundable payments, cash and wallet; the tests after it use
 * the same steps for receipts, rights, transfers and card status.
 */
import { expect, test } from 'vitest';
import type { PaymentToReturn, SentRefund } from '../../src/orders/StudentOrderApi/cancelling';
import type { OrderReceipt } from '../../src/orders/StudentOrderApi/receipt';
import { askSchool } from '../../test/askSchool';
import { emptyBooks } from '../../test/emptyBooks';
import { expectBalance } from '../../test/expectBalance';
import { actOf } from '../books/act';
import type { Way } from '../books/Books';
import { take, undo } from '../books/card';
import { changeOrder } from '../books/change';
import { pay, placeOrder } from '../books/enrol';
import { flows } from '../books/figures';
import { balanceOf } from '../books/money';
import { moveInto } from '../books/move';
import { bindOrder } from '../books/payFirst';
import { amountOf } from '../books/sums';

/*
 * Whatever is paid back never exceeds what came in. Ten class hours cost 1000 yuan, paid by some ways;
 * then people ask for their money in every order. Worked out by hand; all money is yuan.
 */
type Step = (desk: Desk) => Promise<{ msg?: string }>;
/** What is said if it is refused, what could go back then, and where the money is. */
type Row = [step: Step, refusal: string, canGoBack: string, cash: number, wallet: number];
/**
 * Amounts here and in the steps are yuan, while the books count hundredths, hence the factors of
 * 100.
 */
type Paid = [way: Way['way'], amount: number][];

async function open(paid: Paid, recharge = 0) {
  const school = askSchool(emptyBooks());
  school.logIn(1, 3);
  const { records } = school;
  const act = actOf(records.staff[0]);
  const own = ({ org_id }: { org_id: number }) => org_id === 3;
  const student = records.students.find(own)!;
  const account = records.accounts.find(own)!;
  const card_type = records.cardTypes.find((one) => own(one) && one.name === '口才课卡')!;

  // Calls the books directly instead of a route, with no cards unless the wish names some.
  const place = (wish: object) => placeOrder(records, 3, student, { cards: [], ...wish }, act);
  const filling = recharge ? place({ recharge: recharge * 100 }) : undefined;
  // The filling has to be paid before the order, because the wallet can't pay with money it hasn't
  // got yet.
  if (filling) pay(records, filling, { amount: recharge * 100, account }, act);
  // One hour costs 100 yuan, which makes the rows easy to work out: 4 hours are worth 400.
  const order = place({ cards: [{ card_type, count: 10, origin_amount: 100_000 }] });
  for (const [way, yuan] of paid) {
    const amount = yuan * 100;
    const isWallet = way === 'wallet';
    // The wallet's part goes in a field of its own, not as a way; of the ways, self alone names an
    // account.
    const money = isWallet ? { from_wallet: amount } : { way, amount };
    pay(records, order, { ...money, account: way === 'self' ? account : undefined }, act);
  }
  /** What the form for cancelling begins with. */
  const form = (
    student_order_id = order.id,
  ): Promise<{ payments?: PaymentToReturn[]; msg?: string }> =>
    school.get('/student_orders/payments', { student_order_id });
  // A refused form has no payments and gives an empty list, so a row can expect nothing to go back
  // even when the order is already cancelled.
  const payments = async (id?: number) => (await form(id)).payments ?? [];
  return { ...school, student, account, order, filling, form, payments };
}
type Desk = Awaited<ReturnType<typeof open>>;

const refunds =
  (lesson_count: number, yuan: number, channel = 'wallet'): Step =>
  ({ post, order, account }) =>
    post('/order_rights/v2/refund.json', {
      rights_id: order.cards[0].purchase!.id,
      reason: '搬家',
      service_charge: 0,
      amount: yuan * 100,
      channel: channel === 'self' ? `self_${account.id}` : channel,
      lesson_count,
    });
/** Each payment goes back by the first of its ways, and stays in the books. */
const cancels =
  (more: Partial<SentRefund> = {}, which: 'order' | 'filling' = 'order'): Step =>
  async ({ post, form, [which]: order }) => {
    // Both the form and the order come from the desk handed in, so a test can put in an older form
    // or another order.
    const { payments = [], msg } = await form(order!.id);
    if (msg) return { msg }; // nobody fills it in for nothing
    // Values in more come last and replace those of the form in all payments alike, so a changed
    // amount suits an order with one payment. A payment without any way back would throw here.
    const sent = payments.map(({ payment, refund_method_box: [way] = [] }) => ({
      id: payment.id,
      amount: payment.amount,
      channel: way.channel,
      save_payment: true,
      ...more,
    }));
    const body = { student_order_id: order!.id, reason: '不学了', refunds: sent };
    return post('/student_orders/cancel_v2.json', body);
  };
/** Something else is done while the form is open. */
const cancelsAfter =
  (other: Step): Step =>
  async (desk) => {
    // The form is read first, then the other step runs, and the cancelling is sent with the old
    // figures. After 400 of 1000 went back, it still asks for 1000 where 600 are left, and must be
    // refused.
    const seen = await desk.form();
    await other(desk);
    return cancels()({ ...desk, form: async () => seen });
  };
/**
 * Pays cash out of the wallet, which is addressed by the student's id, so both the wallet and the
 * account go down.
 */
const paysOut =
  (yuan: number): Step =>
  ({ post, student, account }) =>
    post('/student_wallet/refund.json', {
      student_wallet_id: student.id,
      amount: yuan * 100,
      account_id: account.id,
      reason: '退款',
    });
/**
 * Takes the latest refund in the books. With 400 given to the wallet and then 100 in cash, it is
 * the 100 that is taken back.
 */
const takesBack: Step = ({ post, records }) =>
  post('/order_rights/refund/cancel.json', { rights_refund_id: records.refunds.at(-1)!.id });

/**
 * Rows build on each other, and a refused one must repeat the figures before it. In the case about
 * taking back, 400 go to the wallet and 150 are paid out, leaving 850 cash and 250 in the wallet.
 * Taking back the 400 then fails, since 250 don't cover it; a later refund of 100 in cash can be
 * undone, which brings the cash from 750 to 850 again.
 */
const CASES: Record<string, [Paid, ...Row[]]> = {
  'a part first, then the rest, and nothing twice': [
    [['self', 1000]],
    [refunds(0, 0, 'self'), '退费数量必须大于0', 'self1000', 1000, 0],
    [refunds(4, 400, 'self'), '', 'self600', 600, 0],
    [refunds(7, 600, 'self'), '超出剩余数量', 'self600', 600, 0],
    [refunds(6, 601, 'self'), '超出可退金额', 'self600', 600, 0],
    [cancels({ amount: 100_000 }), '可退金额已变化', 'self600', 600, 0],
    [cancels(), '', '', 0, 0],
    [cancels(), '订单已取消', '', 0, 0],
    [refunds(1, 100, 'self'), '超出剩余数量', '', 0, 0],
  ],
  'what a colleague has given back meanwhile is promised to nobody': [
    [['self', 1000]],
    [cancelsAfter(refunds(4, 400, 'self')), '可退金额已变化', 'self600', 600, 0],
    [cancelsAfter(refunds(6, 600, 'self')), '可退金额已变化', '', 0, 0],
    [cancels(), '', '', 0, 0],
  ],
  'what the school keeps of a part stays there': [
    [['self', 1000]],
    [refunds(10, 900, 'self'), '', '', 100, 0],
    [cancels(), '', '', 100, 0],
  ],
  'no more goes back to whoever paid online than they paid': [
    [
      ['scan', 400],
      ['self', 600],
    ],
    [refunds(5, 500, 'scan'), '最多可原路退回400元', 'scan400，self600', 1000, 0],
    [refunds(3, 300, 'scan'), '', 'scan100，self600', 700, 0],
    [refunds(2, 200, 'scan'), '最多可原路退回100元', 'scan100，self600', 700, 0],
    [cancels(), '', '', 0, 0],
  ],
  'the wallet gets back what it paid, once, and pays out what it has': [
    [
      ['wallet', 300],
      ['self', 700],
    ],
    [paysOut(1), '电子钱包余额不足', 'wallet300，self700', 1000, 0],
    [cancels(), '', '', 300, 300],
    [paysOut(300), '', '', 0, 0],
    [paysOut(1), '电子钱包余额不足', '', 0, 0],
    [cancels({}, 'filling'), '电子钱包余额不足', '', 0, 0],
  ],
  'a refund is taken back as long as the wallet still has it': [
    [['self', 1000]],
    [refunds(4, 400), '', 'self600', 1000, 400],
    [paysOut(150), '', 'self600', 850, 250],
    [takesBack, '电子钱包余额不足', 'self600', 850, 250],
    [refunds(1, 100, 'self'), '', 'self500', 750, 250],
    [takesBack, '', 'self600', 850, 250],
    [cancels(), '', '', 250, 250],
  ],
  'what went back to whoever paid online stays there': [
    [['scan', 1000]],
    [refunds(5, 500, 'scan'), '', 'scan500', 500, 0],
    [takesBack, '已原路退回', 'scan500', 500, 0],
    [refunds(6, 600, 'scan'), '超出剩余数量', 'scan500', 500, 0],
  ],
  'a refund stays once its order is cancelled': [
    [['self', 1000]],
    [refunds(4, 400, 'self'), '', 'self600', 600, 0],
    [cancels(), '', '', 0, 0],
    [takesBack, '订单已取消', '', 0, 0],
  ],
  'a payment that is struck has never come': [
    [['self', 1000]],
    [refunds(4, 400), '', 'self600', 1000, 400],
    [cancels({ save_payment: false }), '', '', 400, 400],
  ],
};

// One desk serves all rows of a case, so the state passes from row to row; the place in the
// message tells which row failed.
test.for(Object.entries(CASES))('%s', async ([, [paid, ...rows]]) => {
  // The wallet is filled with just what it will pay. With 300 from the wallet and 700 in cash,
  // 1000 yuan have come in and the wallet stands at 0 when the rows begin.
  const fromWallet = paid.find(([way]) => way === 'wallet')?.[1];
  const desk = await open(paid, fromWallet);
  const { records, student, payments } = desk;
  for (const [place, [step, refusal, ...wanted]] of rows.entries()) {
    const { msg = '' } = await step(desk);
    expect(msg, `row ${place + 1}`).toContain(refusal);
    // A row that expects success would accept any message in the check above, so this one asks
    // that there is none.
    if (!refusal) expect(msg, `row ${place + 1}`).toBe('');
    // Asks for the form again after the step, so what can go back is what the school now says, not
    // what the step sent.
    const backs = (await payments()).map(({ payment }) => `${payment.way}${payment.amount / 100}`);
    // The sum of the money that flowed in and out, compared with the wallet beside it: a refund to
    // the wallet leaves the cash as it was.
    const cash = amountOf(flows(records.payments)) / 100;
    const is = [backs.join('，'), cash, balanceOf(records, student) / 100];
    expect(is, `row ${place + 1}`).toEqual(wanted);
    // Runs after refused steps too, so a refusal that left half a change behind can show here.
    expectBalance(records);
  }
});

test('the receipt tells what went back, until that is taken back', async () => {
  const desk = await open([['self', 1000]]);
  const printed = async () => {
    const asked = { student_order_id: desk.order.id };
    const { payments }: OrderReceipt = await desk.get('/student_orders/v2/order_receipt', asked);
    return payments?.map(({ amount = 0 }) => amount / 100);
  };
  // Two refunds by different ways, 400 in cash and 50 to the wallet; takesBack then undoes the 50,
  // being the latest, and its line must leave the receipt.
  await refunds(4, 400, 'self')(desk);
  await refunds(1, 50)(desk);
  expect(await printed()).toEqual([1000, -400, -50]);
  await takesBack(desk);
  expect(await printed()).toEqual([1000, -400]);
});

test('cash and wallet have one voucher, and come before their refund whatever account is put right', async () => {
  const desk = await open([], 300);
  const { records, order, get, post } = desk;
  const [account, other] = records.accounts.filter(({ org_id }) => org_id === 3);
  // Earlier than the refund, so that the expected order rests on the times and not on a tie.
  const act = { time: actOf().time - 60 };
  // One call pays 700 yuan in cash and 300 from the wallet, and the receipt shows it as two
  // payments.
  const { id: payment_id } = pay(
    records,
    order,
    { account, amount: 70_000, from_wallet: 30_000 },
    act,
  )!;
  await refunds(4, 400)(desk);
  // Done after the refund on purpose: correcting the account must not move the payment behind the
  // refund.
  await post('/finance/payment/change_account.json', { payment_id, account_name: other.name });
  const asked = { student_order_id: order.id };
  const { payments = [] }: OrderReceipt = await get('/student_orders/v2/order_receipt', asked);
  expect(payments.map(({ amount }) => amount)).toEqual([30_000, 70_000, -40_000]);
  const [fromWallet, cash, refunded] = payments.map(({ client_sn }) => client_sn);
  // Both parts of the one payment share a number, and the refund has a different one.
  expect([cash === fromWallet, refunded === cash]).toEqual([true, false]);
});

test('teachers see neither wallets nor receipts', async () => {
  const desk = await open([['self', 1000]]);
  const { records, order, student } = desk;
  // The roles are compared as one text, so somebody who has a second role besides teaching isn't
  // picked.
  const teacher = records.staff.find((one) => one.org_id === 3 && `${one.roles}` === '老师')!;
  desk.logIn(teacher.user_id, 3);
  // One set of parameters serves all three paths, so that the 403 comes from the role and not from
  // something left out.
  const asked = { student_id: student.id, student_order_id: order.id, pn: 0, cpp: 20 };
  for (const path of [
    '/student_wallet/detail',
    '/student_orders/v2/order_receipt',
    '/org/accounts',
  ])
    expect((await desk.get(path, { ...asked, only_self_account: 1 })).status).toBe(403);
});

test('who paid before they were known gets it back to their own wallet', async () => {
  const desk = await open([['self', 1000]]);
  const { records, student, order, payments } = desk;
  const act = actOf();
  // Copies just what was wished for, without the purchase and card that the paid order already
  // has.
  const cards = order.cards.map(({ card_type, count, origin_amount }) => ({
    card_type,
    count,
    origin_amount,
  }));
  // Placed without a student, as happens when somebody pays before it is known who they are.
  const first = placeOrder(records, 3, undefined, { cards }, act);
  pay(records, first, { way: 'remote', amount: 100_000 }, act);
  const [unknown] = await payments(first.id);
  // Without a student there is no wallet to pay into, so that way must not be offered yet.
  expect(unknown.refund_method_box?.map(({ channel }) => channel)).not.toContain('wallet');

  // From here on the order has a student, and the wallet becomes a way back for the payment made
  // earlier.
  bindOrder(records, first, student, { cards }, act);
  // The exact match also proves that no message came with the status.
  expect(await cancels({ channel: 'wallet' })({ ...desk, order: first })).toEqual({ status: 200 });
  expect(balanceOf(records, student)).toBe(100_000);
  expectBalance(records);
});

test('a transfer that cost more later gives back what came online, and its card before the first order goes', async () => {
  const desk = await open([['self', 1000]]);
  const { records, student, order, post, form, payments } = desk;
  const act = actOf();
  const { purchase } = order.cards[0];
  const card_type = records.cardTypes.find((one) => one.org_id === 3 && one.name === '书法课卡')!;
  const cards = [{ card_type, count: 2, origin_amount: 30_000 }];
  // Four of the ten hours, worth 400 yuan, leave the first order to pay for cards at 300.
  const part = { purchase: purchase!, count: 4, amount: 40_000 };
  const target = { org_id: 3, student, way: { way: 'wallet' as const } };
  const moved = moveInto(records, target, { cards }, [part], act);
  // The new price of 350 yuan is 50 more than before, and the next line pays those 50 online.
  changeOrder(records, moved, { cards: [{ ...cards[0], origin_amount: 35_000 }] }, act);
  pay(records, moved, { way: 'scan', amount: 5000 }, act);

  const first = { student_order_id: order.id };
  // As long as the transfer stands, the first order can't be cancelled: its form refuses and its
  // menu leaves the choice out.
  expect((await desk.get('/student_orders/payments', first)).msg).toContain('请先取消该转课');
  const menu = async () => (await desk.get('/student_orders/v3/detail', first)).top_menu;
  expect(await menu()).not.toContain('cancel');

  const [{ card }] = moved.cards;
  // One hour used on the new card blocks cancelling the transfer; undo with the same lesson as
  // cause frees it again.
  take(card!, 1, { type: 'sign', cause: records.lessons[0] }, act);
  expect((await form(moved.id)).msg).toBe('转入的课时已使用，不能取消');
  undo(card!, records.lessons[0], act);
  const ids = { student_order_id: moved.id };
  expect((await desk.get('/student_orders/v3/detail', ids)).order.total_can_refund_amount).not.toBe(
    0,
  );
  // Sent without refunds, the cancelling is refused, because the 50 yuan paid online have to go
  // back.
  expect((await post('/student_orders/cancel_v2.json', ids)).msg).toContain('请先办理退款');
  expect((await payments(moved.id)).map(({ payment }) => payment.amount)).toEqual([5000]);
  expect(await cancels()({ ...desk, order: moved })).toEqual({ status: 200 });
  expect(await menu()).toContain('cancel');
  // The 50 yuan paid online have gone back and nothing is left in the wallet, so the books hold
  // the first 1000 yuan again.
  expect([amountOf(flows(records.payments)), balanceOf(records, student)]).toEqual([100_000, 0]);
  expect(await cancels()(desk)).toEqual({ status: 200 });
  expectBalance(records);
});

test('a card is closed once it was refunded, until that is taken back or more is bought', async () => {
  const desk = await open([['self', 1000]]);
  const { records, student, order } = desk;
  const [{ card, card_type }] = order.cards;
  const status = async () =>
    (await desk.get('/student_cards/v3/detail', { student_card_id: card!.id })).student_card.status;
  // Six hours remain, so the card stays open; the next refund takes these and closes it.
  await refunds(4, 400)(desk);
  expect(await status()).toBe('in_progress');
  await refunds(6, 600)(desk);
  expect(await status()).toBe('refunded');
  await takesBack(desk);
  expect(await status()).toBe('in_progress');
  await cancels()(desk);
  expect(await status()).toBe('refunded');
  // A free hour of the same card type is enough to open the card again, though its earlier hours
  // were all refunded.
  const again = placeOrder(
    records,
    3,
    student,
    { cards: [{ card_type, count: 1, origin_amount: 0 }] },
    actOf(),
  );
  pay(records, again, {}, actOf());
  // The new purchase must land on the student's old card instead of opening a second one.
  expect([again.cards[0].card, await status()]).toEqual([card, 'in_progress']);
});

test('a payment of which a part was struck tells the rest, in its list and alone', async () => {
  const desk = await open([['self', 1000]]);
  const { records, order } = desk;
  // Four hours are used up, so 400 of the 1000 yuan remain earned when the payment is struck.
  take(order.cards[0].card!, 4, { type: 'sign', cause: records.lessons[0] }, actOf());
  await cancels({ save_payment: false })(desk);
  const [{ id: payment_id }] = order.payments;
  const { payment } = await desk.get('/finance/payment/detail', { payment_id });
  const [listed] = flows(records.payments);
  // The payment shrinks to 40000 instead of vanishing, and the detail and the list must tell the
  // same amount.
  expect([payment.amount, listed.amount]).toEqual([40_000, 40_000]);
});
