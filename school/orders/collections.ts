/*
 * Takes money for orders, either at once or by asking somebody who has yet to pay. The routes for
 * a scanned code, a QR code, a remote request and a POS payment go through `collect`, which checks
 * the request, closes the order's open one and stores the new one without touching the books.
 * `settle` books it later, when the payer agrees. Money on the school's own accounts skips this
 * and is booked directly, after which open requests are closed. Asking for a payment's detail also
 * closes requests that have become too high.
 */
import type * as Api from '../../src/orders/StudentOrderApi';
import { actOf } from '../books/act';
import type { Act, OrderRecord, Way } from '../books/Books';
import { checkMoney, pay } from '../books/enrol';
import { orderOf } from '../books/find';
import { balanceOf, snOf } from '../books/money';
import { dueOf, subjectOf } from '../books/order';
import { keptAttachments } from '../common/attachments';
import { now } from '../common/clock';
import { find } from '../common/find';
import { nextId } from '../common/lists';
import { asSeenBy } from '../common/parts';
import { answer, type Caller, Refusal, type Routes } from '../common/routes';
import { namedOf } from '../common/studentRow';
import { accountRow } from '../finance/accounts';
import type { School } from '../School';
import { tellOfOrder } from './orderNews';

/**
 * Adds the list to the school's type, so that `find` and `nextId` can be given its name like that
 * of the other lists.
 */
declare module '../School' {
  interface School {
    collections: Collection[];
  }
}

/**
 * Money that somebody without the app was asked for. Neither it nor the wallet's part stands in the
 * books before they have paid. An order has one that is open; the next one takes its place.
 */
export interface Collection extends Act {
  id: number;
  org_id: number;
  order: OrderRecord;
  /**
   * The two left out need no payer to be asked: "self" is booked at once by its route, and the
   * wallet's part travels along in `from_wallet`.
   */
  way: Exclude<Way['way'], 'self' | 'wallet'>;
  /**
   * In fen and without the wallet's part. A bill of 100_000 may be 70_000 here and 30_000 in
   * `from_wallet`.
   */
  amount: number;
  from_wallet: number;
  client_sn: string;
  /** "CREATED" while the payer is at it. */
  status: 'NONE' | 'CREATED' | 'PAID' | 'CLOSED';
  /** Why it was closed. */
  status_msg?: string;
}

/**
 * Nothing here moves a request on from these two states, so they guard against paying twice.
 */
const isEnded = ({ status }: Collection) => status === 'PAID' || status === 'CLOSED';

/**
 * Overwrites whatever status it finds. Callers make sure first that the request has not ended, or
 * a paid one would read as closed.
 */
export function close(collection: Collection, status_msg: string) {
  Object.assign(collection, { status: 'CLOSED', status_msg });
}

/** Whoever was asked to pay an order can't any more: it is paid or changed in another way. */
export function closeCollections({ collections }: School, order: OrderRecord) {
  for (const one of collections) {
    if (one.order === order && !isEnded(one)) close(one, '此收款已失效，请重新收款');
  }
}

/** Those that can still be paid: what an order is still to cost may have changed meanwhile. */
export function openCollections({ collections }: School, org_id: number) {
  const open = collections.filter((one) => one.org_id === org_id && !isEnded(one));
  for (const one of open) {
    // Both parts count. 60_000 asked is closed once 50_000 is due, but stays open as long as
    // exactly 60_000 is.
    if (one.amount + one.from_wallet > dueOf(one.order)) close(one, '订单已变更，请重新收款');
  }
  // Filtered a second time because the loop may just have closed some of them.
  return open.filter((one) => !isEnded(one));
}

/** The payer has paid. */
export function settle(school: School, collection: Collection) {
  // Needed although ended requests are not listed: a payer's answer may have been handed out
  // before the request ended.
  if (isEnded(collection)) throw new Refusal('此收款已失效');
  const { order, way, amount, from_wallet, client_sn, by } = collection;
  try {
    // Booked before the status changes, so a payment that throws does not leave the request marked
    // as paid. It is put down to whoever asked for the money.
    pay(school, order, { way, amount, from_wallet, client_sn }, actOf(by));
    collection.status = 'PAID';
    tellOfOrder(school, order, amount + from_wallet);
  } catch (error) {
    // A refusal ends the request, and its message becomes the reason shown for it. The error is
    // thrown on in either case, so the caller hears of it.
    if (error instanceof Refusal) close(collection, error.message); // nothing was taken
    throw error;
  }
}

interface Asked {
  student_order_id: number;
  will_use_wallet_amount?: number;
}

function collect(
  school: School,
  { org, staff }: Caller,
  { student_order_id, will_use_wallet_amount: from_wallet = 0 }: Asked,
  money: Pick<Collection, 'way' | 'amount'>,
) {
  const own = asSeenBy(school, org, staff); // a code is shown by a GET, but asks for money
  const order = orderOf(school, own, student_order_id);
  checkMoney(school, order, { ...money, from_wallet });
  // The payer has to be asked for something. An amount of 0 with a part from the wallet is refused
  // here, while `self_pay` has no such check.
  if (!money.amount) throw new Refusal('请输入收款金额');
  if (from_wallet > balanceOf(school, order.student)) throw new Refusal('电子钱包余额不足');
  // Comes after all the checks, so a request that is refused leaves the earlier one open and
  // payable.
  closeCollections(school, order);
  // The serial number is made from this id, filled up to 11 digits behind a 9: id 12 gives
  // 900000000012.
  const id = nextId(school, 'collections');
  const collection: Collection = {
    ...actOf(staff),
    ...money,
    id,
    org_id: org.id,
    order,
    from_wallet,
    client_sn: `9${`${id}`.padStart(11, '0')}`,
    status: 'NONE',
  };
  school.collections.push(collection);
  return collection;
}

/**
 * An order sold online may not have a student yet, so `student` can be undefined.
 */
const asked = ({ order }: Collection) => ({
  subject: subjectOf(order),
  student: order.student && namedOf(order.student),
});

/** What WeChat and Alipay show to be scanned. */
const PAYMENT_CODE = /^(1[0-5]\d{16}|(2[5-9]|30)\d{14,22})$/;

/** What a payer could hold up, new each time as in life. */
export function paymentCodes() {
  // The time in milliseconds has 13 digits and is filled up to 16. With two digits in front that
  // makes 18, a length `PAYMENT_CODE` accepts for both prefixes.
  const digits = `${Date.now()}`.slice(-13).padStart(16, '0');
  return [
    { name: '微信付款码', value: `13${digits}` },
    { name: '支付宝付款码', value: `28${digits}` },
  ];
}

export const collectionRoutes: Routes = {
  'GET /org/pay_setting': answer<typeof Api.getOrgPaySetting>(
    (school, { student_order_id, student_id }, { org }) => {
      const order = student_order_id ? orderOf(school, org, student_order_id) : undefined;
      // A student named in the request goes before the one of the order. With neither, the
      // wallet's fields stay empty.
      const student = student_id ? find(school, org, 'students', student_id) : order?.student;
      const { pay_ways = [] } = org;
      const own = school.accounts.filter((one) => one.org_id === org.id && !one.blocked);
      return {
        merchant_open: pay_ways.includes('merchant'),
        wechat_pay_open: pay_ways.includes('wechat'),
        pos_pay: pay_ways.includes('pos'),
        can_self_pay: true,
        change_pay_date: true,
        show_student_wallet: !!student && !order?.recharge,
        student_wallet_balance_amount: student && balanceOf(school, student),
        student_wallet_id: student?.id,
        self_accounts: own.map(accountRow),
      };
    },
  ),
  'POST /student_orders/self_pay.json': answer<typeof Api.studentOrderSelfPay>(
    (school, { student_order_id, method, pay_amount, pay_ts, note, ...more }, { org, staff }) => {
      const order = orderOf(school, org, student_order_id);
      const { will_use_wallet_amount: from_wallet, attachments } = more;
      // The account is known by its name here, which is looked up within the caller's own school.
      const account = school.accounts.find((one) => one.org_id === org.id && one.name === method);
      // Without an amount no account is needed, as when everything comes from the wallet.
      if (pay_amount && !account) throw new Refusal('请选择自有账户');
      // Leaves a margin of 60, so that a clock slightly ahead of this one does not get a payment
      // refused.
      if (pay_ts && pay_ts > now() + 60) throw new Refusal('交易时间不能晚于现在');
      const money = { amount: pay_amount, from_wallet, account, time: pay_ts, note };
      const told = { ...money, attachments: keptAttachments(attachments) };
      // Paid first and closed afterwards: if the payment is refused, a request that is still open
      // can be paid as before.
      const payment = pay(school, order, told, actOf(staff));
      closeCollections(school, order);
      // There may be no payment to tell of, and then the reply carries none either.
      if (payment) tellOfOrder(school, order, pay_amount + (from_wallet ?? 0));
      return { payment: payment && { client_sn: snOf(payment) } };
    },
  ),
  'POST /student_orders/scan_pay.json': answer<typeof Api.studentOrdersScanPay>(
    (school, { pay_amount, scan_code, ...params }, caller) => {
      // Tested before `collect`, because that would close the order's open request for the sake of
      // a code that can't be charged.
      if (!PAYMENT_CODE.test(scan_code)) throw new Refusal('付款码无效，请扫描微信或支付宝付款码');
      // Changes the very object that `collect` has stored and hands it back, so the list holds the
      // new status too.
      const { id } = Object.assign(
        collect(school, caller, params, { way: 'scan', amount: pay_amount }),
        { status: 'CREATED' }, // the payer confirms it
      );
      return { payment: { id } };
    },
  ),
  'GET /student_orders/qrcode_pay': answer<typeof Api.studentOrderQRCodePay>(
    (school, { pay_amount, ...params }, caller) => {
      const collection = collect(school, caller, params, { way: 'qrcode', amount: pay_amount });
      const { id, client_sn } = collection;
      const url = `https://pay.example/${client_sn}`;
      return { url, student_order: asked(collection), payment: { id } };
    },
  ),
  'POST /student_orders/remote_wx_prepay.json': answer<typeof Api.studentOrderRemoteWxPrepay>(
    (school, { amount, ...params }, caller) => {
      const collection = collect(school, caller, params, { way: 'remote', amount });
      const { id } = collection;
      const student_order = asked(collection);
      // The reply needs texts, so an order without a student gives empty ones.
      const { name = '', avatar_uri = '' } = student_order.student ?? {};
      return {
        pre_order: { id },
        student_order,
        shareWXMini: {
          userName: 'gh_tovrel',
          path: `pages/pay/pay?pre_order_id=${id}`,
          title: `${caller.org.name}向您发起收款`,
        },
        shareWechatWork: { student_name: name, student_avatar_uri: avatar_uri },
      };
    },
  ),
  'POST /student_orders/pos_pay.json': answer<typeof Api.studentOrderPOSPay>(
    (school, { pay_amount, ...params }, caller) => {
      const { id, client_sn } = collect(school, caller, params, { way: 'pos', amount: pay_amount });
      return { payment: { id, client_sn } };
    },
  ),
  'GET /student_orders/payment/detail': answer<typeof Api.getPaymentDetail>(
    (school, { payment_id }, { org }) => {
      openCollections(school, org.id); // closes what can't be paid any more
      // Looks among all requests and not just the open ones, so a page that keeps asking learns of
      // PAID or CLOSED and the reason.
      const { id, status, status_msg, client_sn } = find(school, org, 'collections', payment_id);
      return { payment: { id, status, status_msg, client_sn } };
    },
  ),
};
