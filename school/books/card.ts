import { sortBy } from 'es-toolkit';
import { dayjs } from '../../src/common/CommonUtils/dayjs';
import { moveDay } from '../../src/common/time/Day';
import { dayAt, today } from '../common/clock';
import { grouped } from '../common/grouped';
import { Refusal } from '../common/routes';
import type { CardRecord } from '../School';
import type { Act, CardEntry, Purchase, Reason } from './Books';
import { amountOf, countOf, exact, share } from './sums';

export const DAY_PATTERN = 'YYYY-MM-DD';

/** A card for a time: its days pass, whatever lessons it pays. */
export const isForTime = ({ card_type }: CardRecord) => card_type.category === 'duration';

/** What is left on a card. Below zero the student owes it. */
export const left = ({ entries }: CardRecord) => countOf(entries);

const byPurchase = grouped(({ purchase }: CardEntry) => purchase);
const allOf = (purchase: Purchase) => byPurchase(purchase.card.entries).get(purchase) ?? [];

/** In the order they came. */
export const purchasesOf = ({ entries }: CardRecord) =>
  [...byPurchase(entries).keys()].filter((purchase) => purchase !== undefined);

export const entriesOf = (purchase: Purchase, ...types: Reason['type'][]) =>
  allOf(purchase).filter(({ type }) => !types.length || types.includes(type));

export const leftOf = (purchase: Purchase) => countOf(allOf(purchase));

/** The tuition in a purchase that hasn't been earned yet. */
export const tuitionOf = (purchase: Purchase) => amountOf(allOf(purchase));

/** How much of what is left was a gift: that goes last. */
export const giftOf = (purchase: Purchase) =>
  Math.min(Math.max(0, countOf(entriesOf(purchase, 'free', 'adjust'))), leftOf(purchase));

/** The tuition in a part of what is left. Whoever takes the last of it takes every fen. */
export function worth(purchase: Purchase, count: number) {
  const paid = exact(leftOf(purchase) - giftOf(purchase));
  return share(tuitionOf(purchase), count, paid);
}

/** What a unit costs, with its fractions of a fen. */
export function unitPrice(purchase: Purchase) {
  const paid = exact(leftOf(purchase) - giftOf(purchase));
  return paid && tuitionOf(purchase) / paid;
}

const isGift = (purchase: Purchase) => !countOf(entriesOf(purchase, 'buy'));

/** Purchases run out one after the other, days as they begin, the others as they end, and gifts last. */
export const inTurn = (card: CardRecord) =>
  sortBy(
    purchasesOf(card).filter((one) => leftOf(one) > 0),
    [
      ({ start_date = '', expire_date = '9999' }) => (isForTime(card) ? start_date : expire_date),
      isGift,
    ],
  );

/** The first and the last of the days that a purchase still has. */
function daysToCome(purchase: Purchase) {
  let next = today();
  for (const one of inTurn(purchase.card)) {
    const [, first] = [one.start_date ?? '', next].sort();
    const last = dayjs(first).add(leftOf(one) - 1, 'day');
    if (one === purchase) return [first, last.format(DAY_PATTERN)];
    next = last.add(1, 'day').format(DAY_PATTERN);
  }
}

/** The days that a purchase has paid for, "YYYY-MM-DD". */
export const daysGone = (purchase: Purchase) =>
  netOf(entriesOf(purchase, 'amortization'))
    .map(({ time }) => dayAt(time))
    .sort();

/** The first day of a purchase of days; they wait until those before them are over. */
export const startOf = (purchase: Purchase) =>
  (!daysGone(purchase).length && daysToCome(purchase)?.[0]) || purchase.start_date;

/** What starts on this day comes after all that is on the card. */
export const lastStart = (card: CardRecord) =>
  [today(), inTurn(card).at(-1)?.start_date ?? ''].sort()[1];

/** The last day of a purchase, gone or to come; nothing if it never ends. */
export function endOf(purchase: Purchase) {
  const { card, expire_date } = purchase;
  if (!isForTime(card)) return expire_date;
  return daysToCome(purchase)?.[1] ?? daysGone(purchase).at(-1);
}

/**
 * Whether a card for a time has a day, gone or to come. The day before its first one is meant, too: cards begin
 * on the day after they are bought, and whoever buys one before a lesson comes to that.
 */
export const hasDay = (card: CardRecord, day: string) =>
  purchasesOf(card).some(
    (one) => moveDay(startOf(one) ?? day, -1) <= day && day <= (endOf(one) ?? ''),
  );

/** What has an end, and could still be used on a day, "YYYY-MM-DD". */
export const endingFrom = (card: CardRecord, day: string) =>
  purchasesOf(card).filter(
    (one) =>
      (endOf(one) ?? '') >= day &&
      (leftOf(one) > 0 || entriesOf(one, 'expire', 'amortization').length > 0),
  );

/** Something is left of it, or was used. What was given back whole has no part in when a card ends. */
const isKept = (purchase: Purchase) =>
  countOf(entriesOf(purchase, 'buy', 'free', 'adjust', 'cancel', 'refund', 'move_out')) > 0;

/** The last day of what is on a card, or was; nothing if a part of it never ends. */
export function lastDay(card: CardRecord) {
  const purchases = purchasesOf(card);
  const open = purchases.filter((one) => leftOf(one) > 0);
  const ends = (open.length ? open : purchases.filter(isKept)).map(endOf);
  return ends.every(Boolean) ? ends.sort().at(-1) : undefined;
}

export function takeFrom(
  purchase: Purchase,
  count: number,
  reason: Reason,
  act: Act,
  amount = worth(purchase, count),
) {
  if (count > leftOf(purchase) || amount > tuitionOf(purchase)) throw new Refusal('超出剩余数量');
  const entry: CardEntry = { ...reason, ...act, purchase, count: 0 - count, amount: 0 - amount };
  purchase.card.entries.push(entry);
  return entry;
}

/** Takes something off a card, even what isn't there: the card owes that. Days pass by themselves. */
export function take(card: CardRecord, count: number, reason: Reason, act: Act) {
  let missing = isForTime(card) ? 0 : count;
  for (const purchase of inTurn(card)) {
    const part = Math.min(leftOf(purchase), missing);
    if (part) takeFrom(purchase, part, reason, act);
    missing = exact(missing - part);
  }
  if (missing) card.entries.push({ ...reason, ...act, count: -missing, amount: 0 });
}

interface Change {
  type: Extract<Reason, { cause?: undefined }>['type'];
  count: number;
  amount?: number;
}

/** Makes a purchase more, or less. */
export function put(purchase: Purchase, changes: Change[], act: Act) {
  const { card } = purchase;
  card.entries.push(...changes.map((change) => ({ amount: 0, ...change, ...act, purchase })));
  squareUp(card, act);
}

/** Takes entries back as if they had never been: each counts on its own day. */
export function strike(card: CardRecord, entries: CardEntry[], act: Act) {
  for (const { time, count, amount, ...done } of netOf(entries)) {
    card.entries.push({ ...done, ...act, time, count: -count, amount: -amount });
  }
}

export const entriesBy = ({ entries }: CardRecord, cause: Reason['cause']) =>
  entries.filter((one) => one.cause === cause);

/** Takes back all that something did to a card. */
export function undo(card: CardRecord, cause: Reason['cause'], act: Act) {
  strike(card, entriesBy(card, cause), act);
  squareUp(card, act);
}

/** Ends what has ended, pays what the card owes with the rest, and leaves nothing on a closed card. */
export function squareUp(card: CardRecord, act: Act) {
  for (const purchase of purchasesOf(card)) expire(purchase);
  payDebts(card, act);
  if (card.status !== 'terminated') return;
  for (const purchase of inTurn(card)) {
    takeFrom(purchase, leftOf(purchase), { type: 'terminated', cause: card }, act);
  }
}

/** Days don't expire: they pass. */
export const hasEnded = ({ card, expire_date }: Pick<Purchase, 'card' | 'expire_date'>) =>
  !isForTime(card) && !!expire_date && expire_date < today();

/** On its last day, whenever that is noticed. */
export function expire(purchase: Purchase) {
  if (!hasEnded(purchase)) return;
  const { expire_date } = purchase;
  const act = { time: dayjs(expire_date).endOf('day').unix() };
  const rest = leftOf(purchase);
  if (rest) takeFrom(purchase, rest, { type: 'expire', cause: purchase }, act);
}

function payDebts(card: CardRecord, act: Act) {
  for (const { time, count, amount, ...debt } of netOf(
    card.entries.filter((one) => !one.purchase),
  )) {
    const part = Math.min(-count, countOf(inTurn(card).map((one) => ({ count: leftOf(one) }))));
    if (!part) return;
    card.entries.push({ ...debt, ...act, time, count: part, amount });
    take(card, part, debt, { ...act, time }); // it still counts on its own day
  }
}

/** Entries of one moment for the same reason as one, unless they cancel each other out. */
function netOf(entries: CardEntry[]) {
  const sums: CardEntry[] = [];
  for (const entry of entries) {
    const sum = sums.find(
      ({ purchase, type, cause, time }) =>
        purchase === entry.purchase &&
        type === entry.type &&
        cause === entry.cause &&
        time === entry.time,
    );
    if (!sum) sums.push({ ...entry });
    else {
      sum.count = exact(sum.count + entry.count);
      sum.amount += entry.amount;
    }
  }
  return sums.filter(({ count, amount }) => count || amount);
}
