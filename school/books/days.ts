import { dayjs } from '../../src/common/CommonUtils/dayjs';
import { Refusal } from '../routes';
import type { CardRecord, School } from '../School';
import type { Act, OrderRecord, Purchase } from './Books';
import { cancelOrder } from './cancel';
import {
  entriesBy,
  entriesOf,
  expire,
  inTurn,
  leftOf,
  purchasesOf,
  squareUp,
  strike,
  takeFrom,
  today,
} from './card';
import { type Day, daysBetween } from './periods';

/** An order that nobody has paid by then is cancelled. */
export const deadlineOf = ({ time }: OrderRecord) =>
  dayjs.unix(time).add(7, 'day').endOf('day').unix();

/** Closes the days that are over: each card for a time has used them, and what has ended expires. */
export function closeDays(school: School) {
  const midnight = dayjs().startOf('day').unix();
  const days = daysBetween(school.closed_until, midnight);
  if (!days.length) return;
  for (const order of school.orders) {
    if (order.delivered || order.cancelled || deadlineOf(order) >= midnight) continue;
    cancelOrder(school, order, {}, { time: deadlineOf(order), note: '逾期未支付' });
  }
  for (const card of school.cards) {
    if (card.card_type.category === 'duration') {
      for (const day of days) passDay(card, day);
    } else for (const purchase of purchasesOf(card)) expire(purchase);
  }
  school.closed_until = midnight;
}

/** Purchases lose their days one after the other. */
function passDay(card: CardRecord, day: Day) {
  const [current] = inTurn(card);
  if (current && (current.start_date ?? '') <= day.date) spendDay(current, day);
}

const spendDay = (purchase: Purchase, { end }: Day) =>
  takeFrom(purchase, 1, { type: 'amortization' }, { time: end });

/** Changes a card as it was on a day: what has expired since is there again for as long. */
export function asOf(card: CardRecord, day: string, act: Act, change: () => void) {
  const ended = purchasesOf(card).filter(
    ({ expire_date }) => expire_date && expire_date >= day && expire_date < today(),
  );
  for (const purchase of ended) strike(card, entriesBy(card, purchase), act);
  change();
  for (const purchase of ended) expire(purchase);
}

/** Gives a purchase another last day, or none. What had expired may come back. */
export function changeEnd(purchase: Purchase, expire_date: string | undefined, act: Act) {
  const [before, after] = [purchase.expire_date, expire_date].map((day) => day ?? '不限');
  purchase.changes.push({ ...act, log: `有效期由${before}改为${after}` });
  const { card } = purchase;
  strike(card, entriesBy(card, purchase), act);
  purchase.expire_date = expire_date;
  squareUp(card, act);
}

/** Counts the days of a purchase from another day on. */
export function changeStart(purchase: Purchase, start_date: string, act: Act) {
  if (!start_date) throw new Refusal('请选择开始时间');
  const past = daysBetween(dayjs(start_date).unix(), dayjs().startOf('day').unix());
  purchase.changes.push({ ...act, log: `开始时间由${purchase.start_date}改为${start_date}` });
  strike(purchase.card, entriesOf(purchase, 'amortization'), act);
  purchase.start_date = start_date;
  for (const day of past.slice(0, leftOf(purchase))) spendDay(purchase, day);
  squareUp(purchase.card, act);
}
