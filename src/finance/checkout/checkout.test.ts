/*
 * Drives the checkout page as a user would and compares what the page shows and requests with what
 * the test school has booked. The hook picks the shared `order` and logs in before each test. The
 * cases then choose a sum and a way, while money arrives elsewhere, a reply gets lost or a load
 * fails. Sums typed and shown are yuan; those in the school and in requests are fen.
 */
import { useNavigation } from '@react-navigation/native';
import { createElement } from 'react';
import { Text } from 'react-native';
import { BackHandler } from 'rn-host';
import { beforeEach, expect, test } from 'vitest';
import type { OrderRecord } from '../../../school/books/Books';
import { pay } from '../../../school/books/enrol';
import { balanceOf } from '../../../school/books/money';
import { dueOf } from '../../../school/books/order';
import { expectBalance } from '../../../test/expectBalance';
import { app, loadApp, logIn, openPage, school } from '../../../test/openPage';
import { jumpPage } from '../../app/navigation';

/**
 * An empty list of these requests proves that the page itself recorded nothing, neither a payment
 * nor a handover.
 */
const SELF_PAY = 'POST /student_orders/self_pay.json';
/**
 * Tests that have to end on the checkout or on the order's page expect no request to this one.
 */
const OPENED = 'GET /student_orders/v2/allocate_class_info';

/** 2246.85 yuan for a student with 320.50 in the wallet. */
let order: OrderRecord;

// Vitest calls the function that the hook returns once the test is over, so the balance is checked
// after whatever the test has booked.
beforeEach(async () => {
  // Found by its due alone, so an earlier order that owes the same sum would be taken instead.
  order = school.orders.find((one) => dueOf(one) === 224_685)!;
  logIn();
  return () => expectBalance(school);
});
const open = () => openPage('select_payment_method', { student_order_id: order.id });
/**
 * School times are whole seconds, hence the division of the milliseconds.
 */
const act = () => ({ time: Math.floor(Date.now() / 1000) });

test('a part is recorded on an own account, with some of it from the wallet', async () => {
  await open();
  await app.sees('2246.85');
  await app.tap('部分收款');
  // 5000 exceeds the 2246.85 that is due, so the field answers with the most it takes.
  await app.type('输入本次收款金额', '5000');
  expect(app.toasts).toEqual(['最大输入2246.85']);
  await app.type('输入本次收款金额', '1500');
  await app.tap('确定');
  await app.sees('欠费¥746.85');
  // The wallet gives 320.50 of the 1500, so 1179.50 still needs another way and submitting without
  // one brings the toast.
  await app.tap('使用电子钱包');
  await app.tap('立即收款');
  expect(app.toasts).toContain('请选择收款方式');
  await app.tap('自有方式');
  await app.tap('招商银行');
  await app.sees('¥1179.50');
  await app.tap('立即收款');
  await app.sees('打印支付凭证');
  // The submit without a way has sent nothing, so one request is listed. Its two amounts make up
  // the part: 32_050 + 117_950 = 150_000.
  expect(app.requests(SELF_PAY)).toEqual([
    {
      student_order_id: order.id,
      method: '招商银行',
      will_use_wallet_amount: 32_050,
      pay_amount: 117_950,
    },
  ]);
  // 224_685 - 150_000 = 74_685.
  expect(dueOf(order)).toBe(74_685);
  await app.back();
  await app.windowClosed();
});

test('a wallet that covers everything leaves no other way, and pays alone', async () => {
  const { student } = order;
  // Paying a recharge order in the student's name fills the wallet: 32_050 + 300_000 = 332_050,
  // more than the 224_685 due.
  const recharge = school.orders.find((one) => one.recharge && !one.delivered)!;
  recharge.student = student;
  recharge.recharge = 300_000;
  pay(school, recharge, { amount: 300_000 }, act());
  await open();
  // A way is chosen first to show that it no longer counts once the wallet leaves a rest of 0:
  // `submit` then records the wallet alone.
  await app.tap('远程微信收款');
  await app.sees('分享给微信好友付款');
  await app.tap('使用电子钱包');
  await app.misses('选择收款方式');
  await app.tap('立即收款');
  await app.sees('报名成功');
  expect([dueOf(order), balanceOf(school, student)]).toEqual([0, 332_050 - 224_685]);
});

test('an order is handed over before it is paid', async () => {
  await open();
  await app.tap('先上课后付款');
  await app.tap('确定');
  await app.sees('报名成功');
  // No wallet amount is listed, because a zero is left out of the request, while `pay_amount` is
  // sent even as 0.
  expect(app.requests(SELF_PAY)).toEqual([{ student_order_id: order.id, pay_amount: 0 }]);
  expect([order.delivered, dueOf(order)]).toEqual([true, 224_685]);
});

test('an order that was handed over, though the reply got lost, leads on all the same', async () => {
  await open();
  // The school acts on the request but the page sees a failure, so `take` has to find the handover
  // by loading the order again.
  app.lose(SELF_PAY);
  await app.tap('先上课后付款');
  await app.tap('确定');
  await app.sees('报名成功');
  expect(order.delivered).toBe(true);
});

test('a sum above what is due leaves the field as it was', async () => {
  await open();
  await app.tap('部分收款');
  await app.type('输入本次收款金额', '15');
  // The refused 9999 must not replace the 15 typed before, which is then confirmed as 15.00.
  await app.type('输入本次收款金额', '9999');
  await app.tap('确定');
  await app.sees('15.00');
  expect(app.toasts).toContain('最大输入2246.85');
});

test('what comes in elsewhere is seen within seconds, and never asked for again', async () => {
  await open();
  await app.sees('2246.85');
  // Booked behind the page's back: its poll, which runs every two seconds, finds 224_685 - 200_000
  // = 24_685 left.
  pay(school, order, { amount: 200_000 }, act());
  await app.sees('246.85');
  expect(app.count('订单已支付')).toBe(0); // the rest is still owed
  // One failed look must not end the polling, since the second payment can be noticed only by a
  // later one.
  app.fail('GET /student_orders/v3/detail');
  await app.tap('自有方式');
  await app.tap('现金');
  pay(school, order, { amount: 24_685 }, act());
  await app.sees('订单已支付');
  await app.tap('确定');
  await app.sees('打印小票');
  expect(app.requests(SELF_PAY)).toEqual([]);
});

async function choosePart(yuan: string) {
  await app.tap('部分收款');
  await app.type('输入本次收款金额', yuan);
  await app.tap('确定');
}
async function chooseCash() {
  await app.tap('自有方式');
  await app.tap('现金');
}

// In the last case the part of 1000 is made of 320.50 from the wallet and 679.50 in cash, and the
// message still reports 1000 as received.
test.for([
  { part: '1500', left: '746.85' },
  { part: '1000', left: '1246.85', isToday: true },
  { part: '1000', left: '1246.85', usesWallet: true },
])('a payment whose reply got lost is not taken twice: $part', async (payment) => {
  const { part, left, isToday, usesWallet } = payment;
  await open();
  await app.sees('2246.85');
  await choosePart(part);
  if (usesWallet) await app.tap('使用电子钱包');
  await chooseCash();
  if (isToday) {
    await app.tap('交易时间');
    await app.tap('确定');
  }
  app.lose(SELF_PAY);
  await app.tap('立即收款');
  await app.sees(`已收到¥${part}.00，还需¥${left}`);
  await app.tap('确定');
  // The choice went void together with the sums it was made for, so this tap finds no way and
  // sends nothing.
  await app.tap('立即收款');
  await expect.poll(() => app.toasts).toContain('请选择收款方式');
  expect(app.requests(SELF_PAY)).toHaveLength(1);
  // Yuan times 100 can miss the whole number in floating point, hence the rounding.
  expect(dueOf(order)).toBe(Math.round(Number(left) * 100));
});

test('a payment of today is the same one when it is tried again', async () => {
  // The request fails before anything is booked, so the sums stay equal and the choice survives
  // for a second try.
  app.answer(SELF_PAY, () => {
    throw new TypeError('Failed to fetch');
  });
  await open();
  await chooseCash();
  await app.tap('交易时间');
  await app.tap('确定');
  await app.tap('立即收款');
  await expect.poll(() => app.requests(SELF_PAY)).toHaveLength(1);
  // Without crossing into another second, a time that is taken anew for each try would go
  // unnoticed.
  await new Promise((over) => setTimeout(over, 1100)); // to the next second
  await app.tap('立即收款');
  await expect.poll(() => app.requests(SELF_PAY)).toHaveLength(2);
  const [first, second] = app.requests(SELF_PAY);
  expect(first.pay_ts).toBeTypeOf('number');
  expect(second).toEqual(first);
});

test('nothing is taken before the order has been seen as it is now', async () => {
  await open();
  await chooseCash();
  // The poll asks the same endpoint as `submit` does, so a single failure could be used up before
  // the tap.
  for (let time = 0; time < 20; time++) app.fail('GET /student_orders/v3/detail', '网络繁忙');
  await app.tap('立即收款');
  await expect.poll(() => app.toasts).toContain('网络繁忙');
  expect(app.requests(SELF_PAY)).toEqual([]);
});

test('a part that is paid after its code was left is not asked for again', async () => {
  await open();
  await app.sees('2246.85');
  await choosePart('1000');
  await app.tap('二维码收款');
  await app.tap('立即收款');
  await app.sees('商品描述');
  await app.back();
  await app.sees('欠费¥1246.85');
  await app.asOther('扫码');
  await app.asOther('付款');
  await app.tap('立即收款'); // at once, or over what is told
  await app.sees('已收到¥1000.00，还需¥1246.85');
  await app.tap('确定');
  // The part was dropped with the old sums, so the page shows no arrears although 1246.85 is still
  // due.
  expect([dueOf(order), app.count('欠费¥')]).toEqual([124_685, 0]);
  expect(app.requests('GET /student_orders/qrcode_pay')).toHaveLength(1);
});

test('a wallet that was spent elsewhere pays nothing here', async () => {
  await open();
  await app.tap('使用电子钱包');
  await chooseCash();
  const { student } = order;
  // The other order must owe at least 320.50 to empty the wallet, and is given to the same student
  // so that both draw on one wallet.
  const other = school.orders.find(
    (one) => one !== order && dueOf(one) >= 32_050 && !one.recharge,
  )!;
  other.student = student;
  pay(school, other, { from_wallet: 32_050 }, act());
  // The paid amount of this order hasn't grown, so the message names no sum received.
  await app.sees('订单金额或钱包余额已变化，请重新收款');
  await app.tap('确定');
  await app.sees('暂无余额');
});

test('a code is shown, scanned and paid', async () => {
  await open();
  await app.tap('二维码收款');
  await app.tap('立即收款');
  await app.sees('商品描述');
  await app.asOther('扫码');
  // Scanning moves the payment to the status that brings up the box; paying then replaces both the
  // code and the checkout.
  await app.sees('顾客支付中，请勿关闭该页面');
  await app.asOther('付款');
  await app.sees('报名成功');
  await app.back();
  await app.windowClosed(); // neither the code nor the checkout is left
  expect([dueOf(order), app.requests('GET /student_orders/qrcode_pay').length]).toEqual([0, 1]);
});

test('whoever refuses at the terminal leads back to the checkout', async () => {
  await open();
  await app.tap('POS机刷卡');
  await app.tap('将订单同步到POS机收款');
  await app.sees('打开POS机，找到以下订单号进行刷银行卡');
  await app.sees(school.collections[0].client_sn);
  // A refusal is neither under way nor paid, so the terminal's page tells of it and goes back by
  // one page.
  await app.asOther('拒绝');
  await app.tap('确定');
  await app.sees('选择收款方式');
  expect(app.requests(OPENED)).toEqual([]);
});

test('a request to pay is shared in WeChat, and can be paid after the page is left', async () => {
  await open();
  await app.tap('远程微信收款');
  await app.tap('分享给微信好友付款');
  await app.tap('微信');
  await app.sees('分享到微信好友');
  await app.tap('成功');
  // Sharing closes the checkout without waiting for the money, which comes in afterwards.
  await app.windowClosed();
  await app.asOther('付款');
  expect(dueOf(order)).toBe(0);
});

test('a cancelled order is left', async () => {
  order.cancelled = act();
  await open();
  await app.sees('订单已取消');
  await app.tap('确定');
  await app.windowClosed();
});

/** Stands in for the page of the order. */
function Detail({ student_order_id }: { student_order_id: number }) {
  const navigation = useNavigation();
  // This value makes a paid checkout return to the page below instead of opening the paid page.
  const from = 'student_order_detail';
  const collect = () => jumpPage(navigation, 'select_payment_method', { student_order_id, from });
  return createElement(Text, { onPress: collect }, '去收款');
}

test('opened by the order, it leads back there once somebody has paid', async () => {
  await loadApp();
  const { allPages } = await import('../../app/pageTable');
  const entry = { title: '', load: async () => ({ default: Detail }) };
  // The page is put into the very object that `allPages` resolves with, so navigation finds it
  // only if that object is handed out again.
  Object.assign(await allPages(), { student_order_detail: entry });
  await openPage('student_order_detail', { student_order_id: order.id });
  await app.tap('去收款');
  await app.tap('二维码收款');
  await app.tap('立即收款');
  await app.asOther('扫码');
  await app.asOther('付款');
  // With the order, the checkout and the code stacked, two pages are left to get back here.
  await app.sees('去收款');
  expect(app.requests(OPENED)).toEqual([]);
});

test('a second part of the same sum counts, though the first got no reply', async () => {
  await open();
  const take = async () => {
    await app.tap('部分收款');
    await app.type('输入本次收款金额', '1000');
    await app.tap('确定');
    await app.tap('自有方式');
    await app.tap('招商银行');
    await app.tap('立即收款');
  };
  app.lose(SELF_PAY);
  await take();
  await app.sees('已收到¥1000.00，还需¥1246.85');
  await app.tap('确定');
  // Both parts are 1000, yet the second is chosen for the new sums and so counts as a payment of
  // its own: 224_685 - 200_000 = 24_685.
  await take();
  await app.sees('报名成功');
  expect(dueOf(order)).toBe(24_685);
});

test('a payment whose look at the order fails keeps the page, though the user has gone back', async () => {
  logIn();
  const order = school.orders.find((one) => dueOf(one) === 224_685)!;
  await openPage('select_payment_method', { student_order_id: order.id });
  await app.sees('2246.85');
  await app.tap('自有方式');
  await app.tap('招商银行');
  await app.sees('招商银行');
  app.fail('GET /student_orders/v3/detail');
  await app.tap('立即收款');
  // Back is pressed while `submit` still waits for its look at the order.
  BackHandler.press();
  await expect.poll(() => app.toasts).toHaveLength(1);
  // A departure that comes late would happen within this pause, before the page is checked.
  await new Promise((over) => setTimeout(over, 600));
  expect(dueOf(order)).toBe(224_685); // nothing was booked
  await app.sees('立即收款');
});
