import { sortBy } from 'es-toolkit';
import type { CardCategory } from '../../src/common/CardCategory';
import type { CardItem, Purchase } from '../books/Books';
import { inTurn, left, leftOf, purchasesOf, put } from '../books/card';
import { pay, placeOrder } from '../books/enrol';
import { changesOf, linesOf } from '../books/fill';
import { give } from '../books/handling';
import { exact } from '../books/sums';
import { dayAt } from '../common/clock';
import type { CardRecord, CardTypeRecord, School, StudentRecord } from '../School';
import { dayOf, timeOf } from './dates';
import type { Random } from './random';

/** When this term's cards begin: its lessons do a week later, or some more if there were holidays. */
export const FIRST_DAY = -100;
/** What the lessons since then take off a card, about. */
const USED = { class_hour: 12, duration: -FIRST_DAY, fee: 12 * 80 };

/** What is sold at a time, the smallest first, each with its price in fen. */
const PACKAGES: Record<CardCategory, [count: number, price: number][]> = {
  class_hour: [
    [10, 160_000],
    [24, 360_000],
    [48, 696_000],
    [72, 1_044_000],
  ],
  duration: [
    [90, 128_000],
    [180, 243_000],
    [365, 438_000],
    [730, 803_000],
  ],
  fee: [
    [1000, 100_000],
    [2000, 200_000],
    [3000, 300_000],
    [5000, 500_000],
    [8000, 800_000],
  ],
};

/** Since when the school keeps its books. Of what was used before there is only a count. */
const FIRST_BOOKS = -400;

/** A student's card with something left on it; now and then it is nearly used up. */
export function sampleCard(
  school: School,
  student: StudentRecord,
  card_type: CardTypeRecord,
  random: Random,
  renews: boolean,
) {
  const { between, chance } = random;
  const { category } = card_type;
  const low = !student.since && chance(0.1);
  const days = low ? between(3, 20) : between(40, 300);
  const wanted = {
    class_hour: low ? between(1, 2) : between(4, 48),
    duration: days + 1,
    fee: 100 * (low ? 1 : between(4, 40)),
  };
  const total = USED[category] + wanted[category];
  const isNew = !!student.since && student.since > timeOf(FIRST_DAY);
  const more = renews && !low && !isNew && category === 'class_hour' && total > 34 ? 24 : 0;
  const card = buy(school, student, card_type, random, {
    day: low || !renews ? between(-600, FIRST_BOOKS - 1) : undefined,
    wanted: total - more,
    expire_date: category !== 'duration' && low ? dayOf(days) : undefined,
  });
  if (more) buy(school, student, card_type, random, { day: between(FIRST_DAY, -2), wanted: more });
  return card;
}

/** Another class for the same card, which may have enough for it. */
export function renewCard(school: School, card: CardRecord, random: Random) {
  const wanted = USED[card.card_type.category];
  return left(card) < 2 * wanted
    ? buy(school, card.student, card.card_type, random, { wanted })
    : card;
}

interface Wish {
  /** Days from today; before this term, if it isn't given. Nobody buys anything before they came. */
  day?: number;
  /** How much of it is for this term and later, at least. */
  wanted: number;
  expire_date?: string;
}

/** Students pay ahead all the year round, and more of them when the term is about to begin. */
const dayBefore = ({ between, chance }: Random) =>
  between(chance(0.3) ? -165 : -365, FIRST_DAY - 1);

export function buy(
  school: School,
  student: StudentRecord,
  card_type: CardTypeRecord,
  random: Random,
  { day = dayBefore(random), wanted, expire_date }: Wish,
) {
  const { between, pick } = random;
  const { org_id } = student;
  const { category } = card_type;
  const [count, origin_amount] = PACKAGES[category].find(([size]) => size >= wanted)!;
  const time = Math.max(student.since ?? 0, timeOf(day, '10:00') + 60 * between(0, 600));
  const item: CardItem = {
    card_type,
    count,
    used_count: time < timeOf(FIRST_BOOKS) ? exact(count - wanted) : 0,
    origin_amount,
    expire_date,
    start_date: dayAt(Math.max(time, timeOf(FIRST_DAY))),
    achievement_type: 'renew',
  };
  const advisers = school.staff.filter(
    (one) => one.org_id === org_id && one.roles.includes('课程顾问'),
  );
  const accounts = school.accounts.filter((one) => one.org_id === org_id);
  const act = { time, by: pick(advisers.slice(0, 3)) };
  const order = placeOrder(school, org_id, student, { cards: [item] }, act);
  pay(school, order, { amount: origin_amount, account: pick(accounts) }, act);
  return item.card!;
}

/** The first order of whoever came since there are books has won them. Later ones go on, or take up more. */
export function tellSales({ orders }: School) {
  for (const own of Map.groupBy(orders, ({ student }) => student).values()) {
    const known = new Set<CardTypeRecord>();
    for (const [place, { student, cards }] of sortBy(own, ['time']).entries()) {
      const [item] = cards;
      const goesOn = item.card_type.deleted || !known.size || known.has(item.card_type);
      item.achievement_type = !place && student?.since ? 'reg' : goesOn ? 'renew' : 'cross';
      if (!item.card_type.deleted) known.add(item.card_type);
    }
  }
}

/**
 * Makes so much be left on a card, which can be used up to this day. More of it was used before this
 * term, or somebody who came by the student's word has brought a gift.
 */
export function leave(school: School, card: CardRecord, count: number, expire_date?: string) {
  const missing = exact(count - left(card));
  const time = timeOf(-3 - (card.student.id % 60), '18:00');
  if (missing > 0) give(school, card, { count: missing }, { time, note: '转介绍赠课' });
  let surplus = Math.max(0, -missing);
  for (const purchase of inTurn(card)) {
    const part = Math.min(surplus, leftOf(purchase));
    surplus = exact(surplus - part);
    spend(purchase, part);
  }
  for (const purchase of purchasesOf(card)) purchase.expire_date = expire_date;
}

function spend(purchase: Purchase, count: number) {
  const { time, by } = purchase;
  const line =
    purchase.order && linesOf(purchase.order).find(({ item }) => item.purchase === purchase);
  if (line) line.item.used_count = exact((line.item.used_count ?? 0) + count);
  put(purchase, line ? changesOf(line) : [{ type: 'free', count: -count }], { time, by });
}
