/*
 * Books income and expenses that staff type in, corrects them and takes them out again. Entering
 * and correcting share one path: check refuses bad input, then paymentOf turns the positive amount
 * into a signed payment with the descriptive fields kept under its entry. Payments of other types
 * can't be corrected or removed here.
 */
import { sumBy } from 'es-toolkit';
import { dayAt } from '../common/clock';
import { Refusal } from '../common/routes';
import type { School } from '../School';
import type { Account, Act, FlowEntry, Payment } from './Books';
import { book, checkAccount, rebook, unbook } from './money';
import { checkFen } from './sums';

/** What staff enter by hand. */
interface Entered extends FlowEntry, Pick<Payment, 'time' | 'note' | 'attachments'> {
  type: 'income' | 'expense';
  /** Above zero either way. */
  amount: number;
  account: Account;
}

const isEntry = ({ type }: Payment) => type === 'income' || type === 'expense';

function check({ amount, time, subject, category, ledgers, ...entry }: Entered) {
  checkFen(amount, time, ...ledgers.flatMap((one) => [one.amount, one.recg_time]));
  if (!(amount > 0)) throw new Refusal('流水金额不能为0');
  if (!subject.trim()) throw new Refusal('请输入描述');
  if (category.type !== entry.type) throw new Refusal('请选择流水类别');
  // Compared by day, so 09:00 and 18:00 of one date count as the same.
  const days = ledgers.map(({ recg_time }) => dayAt(recg_time));
  if (new Set(days).size < days.length) throw new Refusal('同一天只能有一笔确认金额');
  // An amount of 30000 may be split into 10000 and 20000. No ledgers at all add up to 0 and are
  // refused as well.
  if (ledgers.some((one) => !(one.amount > 0)) || sumBy(ledgers, (one) => one.amount) !== amount) {
    throw new Refusal('分批确认的金额之和须等于流水金额');
  }
  if (category.instant && days.some((day) => day > dayAt(time))) {
    throw new Refusal('此类别的确认日期不能晚于交易日期');
  }
}

function paymentOf(entered: Entered) {
  const { type, amount, account, time, note, attachments, ...entry } = entered;
  // An expense of 500 is booked as -500.
  const signed = type === 'income' ? amount : -amount;
  return { type, amount: signed, way: 'self' as const, account, time, note, attachments, entry };
}

export function enter(school: School, org_id: number, entered: Entered, act: Act) {
  check(entered);
  checkAccount(entered.account);
  // The entered time and note replace those of the act, whose time is kept as written.
  return book(school, { ...act, ...paymentOf(entered), org_id, written: act.time });
}

/** Puts an entry right. It is to be found on its account again if that isn't where or what it was. */
export function correct(school: School, payment: Payment, entered: Entered, act: Act) {
  if (!isEntry(payment)) throw new Refusal('此流水不能修改');
  check(entered);
  // An account that stays isn't checked again, so its entry can be corrected even if it would be
  // refused for a new one.
  if (entered.account !== payment.account) checkAccount(entered.account);
  const right = paymentOf(entered);
  // Amounts are compared with their sign, so turning an income into an expense also clears the
  // reconciled mark.
  const isSame = right.amount === payment.amount && right.account === payment.account;
  const reconciled = isSame ? payment.reconciled : undefined;
  return rebook(school, payment, { ...right, reconciled }, act);
}

/** As if it had never been entered. */
export function removeEntry(school: School, payment: Payment, act: Act) {
  if (!isEntry(payment)) throw new Refusal('此流水不能删除');
  unbook(school, payment, act);
}
