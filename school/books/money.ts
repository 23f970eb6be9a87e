import { partition, uniqBy } from 'es-toolkit';
import { nextId } from '../common/lists';
import { Refusal } from '../common/routes';
import type { Org, School, StudentRecord } from '../School';
import type { Account, Act, OrderRecord, Payment, Way } from './Books';
import { standing } from './figures';
import { amountOf, checkFen } from './sums';
import { wayTexts } from './ways';

/** Every payment of the school goes through here. */
export function book(school: School, payment: Omit<Payment, 'id'>) {
  if (payment.way === 'wallet' && payment.amount > balanceOf(school, payment.student)) {
    throw new Refusal('电子钱包余额不足');
  }
  const booked = { ...payment, id: nextId(school, 'payments') };
  school.payments.push(booked);
  booked.order?.payments.push(booked);
  return booked;
}

/** The number that receipts and terminals know a payment by. */
export const snOf = ({ client_sn, id }: Payment) => client_sn ?? `${id}`.padStart(12, '0');

/** As if a payment, or a part of it, had never been: it counts on the day of the payment. */
export const unbook = (school: School, payment: Payment, act: Act, amount = payment.amount) =>
  book(school, {
    ...payment,
    ...act,
    time: payment.time,
    written: act.time,
    amount: -amount,
    undoes: payment,
  });

/** A payment with what is left of it; nothing once all was taken back. */
export const restOf = ({ payments }: Pick<School, 'payments'>, payment: Payment) =>
  standing(payments.filter((one) => one === payment || one.undoes === payment)).at(0);

/** A payment as it is now, for whoever knew it before something was put right; nothing once it is gone. */
export function latestOf(school: School, payment: Payment): Payment | undefined {
  const next = school.payments.find(({ replaces }) => replaces === payment);
  if (next) return latestOf(school, next);
  return restOf(school, payment) && payment;
}

/** Puts something right in a payment: what is left of it is booked anew. */
export function rebook(school: School, payment: Payment, right: Partial<Payment>, act: Act) {
  const left = restOf(school, payment);
  if (!left) throw new Refusal('此流水已撤销');
  unbook(school, payment, act, left.amount);
  return book(school, { ...left, ...right, replaces: payment });
}

/** What is in a student's wallet. */
export const balanceOf = ({ payments }: School, student?: StudentRecord) =>
  0 - amountOf(payments.filter((one) => one.way === 'wallet' && one.student === student));

/** Nothing comes into an account that is out of use, or out of it. What did before can be taken back. */
export function checkAccount({ name, blocked }: Account) {
  if (blocked) throw new Refusal(`账户「${name}」已停用`);
}

/** Nobody pays an org that can't take it online, or is no more. One `way` may have to be open, or any. */
export function checkOnline({ orgs }: School, org_id: number, way?: PayWay) {
  const { pay_ways = [] } = orgs.find(({ id }) => id === org_id) ?? {};
  const isOpen = way ? pay_ways.includes(way) : pay_ways.length;
  if (!isOpen) throw new Refusal('机构还未开通收款');
}
type PayWay = NonNullable<Org['pay_ways']>[number];

/** Pays money out of a wallet. */
export function payOut(
  school: School,
  student: StudentRecord,
  amount: number,
  account: Account,
  act: Act,
) {
  checkFen(amount);
  if (!(amount > 0)) throw new Refusal('请输入退款金额');
  checkAccount(account);
  const payment = { ...act, org_id: account.org_id, student, type: 'refund' as const };
  const drawn = book(school, { ...payment, way: 'wallet', amount });
  return book(school, { ...payment, way: 'self', account, amount: -amount, drawn });
}

interface Transfer {
  amount: number;
  from: Account;
  to: Account;
}

export function checkTransfer({ amount, from, to }: Transfer) {
  checkFen(amount);
  if (!(amount > 0)) throw new Refusal('校区间转账金额需大于0');
  for (const account of [from, to]) checkAccount(account);
}

/** Money goes with a student from one campus to another. */
export function transfer(school: School, student: StudentRecord, money: Transfer, act: Act) {
  checkTransfer(money);
  const { amount, from, to } = money;
  const payment = { ...act, student, type: 'migrate' as const, way: 'self' as const };
  const [giver, taker] = [from.org_id, to.org_id];
  book(school, { ...payment, org_id: giver, campus_id: taker, account: from, amount: -amount });
  book(school, { ...payment, org_id: taker, campus_id: giver, account: to, amount });
}

/** Collected by code, from afar or at the terminal: such money can go back to whoever paid it. */
export const isOnline = ({ way }: Way) => way !== 'self' && way !== 'wallet';

type Paid = Pick<OrderRecord, 'payments'>;

/** What can go back to whoever paid online: no more than came the same way. */
export const canReturn = (order: Paid | undefined, { way }: Way) =>
  isOnline({ way }) ? amountOf(order?.payments.filter((one) => one.way === way) ?? []) : Infinity;

export function checkOrigins(order: Paid | undefined, backs: (Way & { amount: number })[]) {
  for (const [way, list] of Map.groupBy(backs, (one) => one.way)) {
    const most = canReturn(order, { way });
    if (amountOf(list) <= most) continue;
    throw new Refusal(`${wayTexts({ way }).method}最多可原路退回${most / 100}元`);
  }
}

/**
 * How money can go back, the way it came first: to whoever paid online, from one of the school's
 * accounts, or to the wallet.
 */
export function waysBack(
  { accounts }: School,
  org_id: number,
  order?: Paid,
  payments: Payment[] = order?.payments ?? [],
): Way[] {
  const came = standing(payments).filter(({ amount }) => amount > 0);
  const online = uniqBy(came.filter(isOnline), ({ way }) => way);
  const own = accounts.filter((one) => one.org_id === org_id && !one.blocked);
  const ways: Way[] = [
    ...online.filter((one) => canReturn(order, one) > 0).map(({ way }) => ({ way })),
    ...own.map((account) => ({ way: 'self' as const, account })),
    { way: 'wallet' },
  ];
  const isItsOwn = ({ way, account }: Way) =>
    came.some((one) => one.way === way && (isOnline(one) || one.account === account));
  return partition(ways, isItsOwn).flat();
}
