import { dayjs } from '../../src/common/CommonUtils/dayjs';
import { dayAt, today } from '../common/clock';
import { Refusal } from '../common/routes';
import type { CardRecord, School } from '../School';
import type { Act, Purchase } from './Books';
import {
  daysGone,
  entriesBy,
  entriesOf,
  expire,
  inTurn,
  left,
  leftOf,
  purchasesOf,
  squareUp,
  startOf,
  strike,
  takeFrom,
} from './card';
import { checkDay, type Day, daysBetween } from './periods';
import { countOf, exact } from './sums';

/** Purchases lose their days one after the other. */
export function passDay(card: CardRecord, day: Day) {
  const [current] = inTurn(card);
  if (!current || (current.start_date ?? '') > day.date) return;
  takeFrom(current, 1, { type: 'amortization' }, { time: day.end });
}

const endedSince = (card: CardRecord, day: string) =>
  purchasesOf(card).filter(
    ({ expire_date }) => expire_date && expire_date >= day && expire_date < today(),
  );

/** What is left for a lesson on a day, with what has expired since. */
export const leftFor = (card: CardRecord, day: string) =>
  exact(left(card) - countOf(endedSince(card, day).flatMap((one) => entriesBy(card, one))));

/** Changes a card as it was on a day: what has expired since is there again for as long. */
export function asOf(card: CardRecord, day: string, act: Act, change: () => void) {
  const ended = endedSince(card, day);
  for (const purchase of ended) strike(card, entriesBy(card, purchase), act);
  change();
  for (const purchase of ended) expire(purchase);
}

/** Gives a purchase another last day, or none. What had expired may come back. */
export function changeEnd(purchase: Purchase, expire_date: string | undefined, act: Act) {
  if (expire_date) checkDay(expire_date);
  const [before, after] = [purchase.expire_date, expire_date].map((day) => day ?? '不限');
  purchase.changes.push({ ...act, log: `有效期由${before}改为${after}` });
  const { card } = purchase;
  strike(card, entriesBy(card, purchase), act);
  purchase.expire_date = expire_date;
  squareUp(card, act);
}

/** Gives a purchase of days another first day, and its order as well. */
export function changeStart(school: School, purchase: Purchase, start_date: string, act: Act) {
  if (!start_date) throw new Refusal('请选择开始时间');
  checkDay(start_date);
  const before = startOf(purchase) ?? today();
  if (start_date === before) return;
  startOn(school, purchase, start_date, act);
  const ordered = purchase.order?.cards.find((one) => one.purchase === purchase);
  if (ordered) ordered.start_date = start_date;
  purchase.changes.push({ ...act, log: `开始时间由${before}改为${start_date}` });
}

/** Counts the days of a purchase from another day on. What another one has paid for stays paid. */
export function startOn(
  { closed_until }: School,
  purchase: Purchase,
  start_date: string,
  act: Act,
) {
  const { card } = purchase;
  const before = startOf(purchase) ?? today();
  const [first, second] = [before, start_date].sort().map((day) => dayjs(day).unix());
  // Later days have passed already, unless nothing was left for them.
  const until = leftOf(purchase) ? Math.min(second, closed_until) : closed_until;
  const between = daysBetween(first, until);
  purchase.start_date = start_date;
  const early = entriesOf(purchase, 'amortization').filter(({ time }) => dayAt(time) < start_date);
  strike(card, early, act);
  const paid = new Set(purchasesOf(card).flatMap(daysGone));
  for (const day of between) if (!paid.has(day.date)) passDay(card, day);
  squareUp(card, act);
}
