import { dayjs } from '../../src/common/CommonUtils/dayjs';
import { dayAt, today } from '../common/clock';
import { Refusal } from '../common/routes';
import type { CardRecord } from '../School';
import type { Act, Purchase } from './Books';
import {
  daysGone,
  entriesBy,
  entriesOf,
  expire,
  inTurn,
  purchasesOf,
  squareUp,
  startOf,
  strike,
  takeFrom,
} from './card';
import { checkDay, type Day, daysBetween } from './periods';

/** Purchases lose their days one after the other. */
export function passDay(card: CardRecord, day: Day) {
  const [current] = inTurn(card);
  if (!current || (current.start_date ?? '') > day.date) return;
  takeFrom(current, 1, { type: 'amortization' }, { time: day.end });
}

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
  if (expire_date) checkDay(expire_date);
  const [before, after] = [purchase.expire_date, expire_date].map((day) => day ?? '不限');
  purchase.changes.push({ ...act, log: `有效期由${before}改为${after}` });
  const { card } = purchase;
  strike(card, entriesBy(card, purchase), act);
  purchase.expire_date = expire_date;
  squareUp(card, act);
}

/** Counts the days of a purchase from another day on. What another one has paid for stays paid. */
export function changeStart(purchase: Purchase, start_date: string, act: Act) {
  if (!start_date) throw new Refusal('请选择开始时间');
  checkDay(start_date);
  const { card } = purchase;
  const before = startOf(purchase) ?? today();
  const [first, until] = [before, start_date].sort().map((day) => dayjs(day).unix());
  const between = daysBetween(first, Math.min(until, dayjs().startOf('day').unix()));
  if (start_date === before) return;
  purchase.changes.push({ ...act, log: `开始时间由${before}改为${start_date}` });
  purchase.start_date = start_date;
  const early = entriesOf(purchase, 'amortization').filter(({ time }) => dayAt(time) < start_date);
  strike(card, early, act);
  const paid = new Set(purchasesOf(card).flatMap(daysGone));
  for (const day of between) if (!paid.has(day.date)) passDay(card, day);
  squareUp(card, act);
}
