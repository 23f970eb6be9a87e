import type { CardCategory } from '../../src/common/CardCategory';
import type { CardItem, Purchase } from '../books/Books';
import { inTurn, left, leftOf, purchasesOf, put } from '../books/card';
import { pay, placeOrder } from '../books/enrol';
import { cardsOf, changesOf, linesOf } from '../books/fill';
import { give } from '../books/handling';
import { exact } from '../books/sums';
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

/** Whether a student had been there for long when this term began. */
export const isRegular = ({ id }: StudentRecord) => id % 4 > 0;

interface Habits {
  /** How many days from today the student came to the school, if that was in this term. */
  since?: number;
  /** They may have bought more in this term. */
  renews?: boolean;
}

/** A student's card with something left on it; now and then it is nearly used up. */
export function sampleCard(
  school: School,
  student: StudentRecord,
  card_type: CardTypeRecord,
  random: Random,
  { since, renews }: Habits,
) {
  const { between, chance } = random;
  const { category } = card_type;
  const low = chance(0.08);
  const days = low ? between(3, 20) : between(40, 300);
  const wanted = {
    class_hour: low ? between(1, 2) : between(4, 48),
    duration: days + 1,
    fee: 100 * (low ? 1 : between(4, 40)),
  };
  const total = USED[category] + wanted[category];
  const isNew = since !== undefined;
  const more = renews && !low && !isNew && category === 'class_hour' && total > 34 ? 24 : 0;
  const card = buy(school, student, card_type, random, {
    day: isNew ? since - between(0, 3) : undefined,
    wanted: total - more,
    expire_date: category !== 'duration' && low ? dayOf(days) : undefined,
  });
  if (more) buy(school, student, card_type, random, { day: between(-80, -2), wanted: more });
  return card;
}

/** Another class for the same card. */
export const renewCard = (school: School, { student, card_type }: CardRecord, random: Random) =>
  buy(school, student, card_type, random, { wanted: USED[card_type.category] });

interface Wish {
  /** Days from today; before this term, if it isn't given. */
  day?: number;
  /** How much of it is for this term and later: the rest was used before. */
  wanted: number;
  expire_date?: string;
}

/** Students enrol all the year round. Regular ones pay ahead, or when the term is about to begin. */
function dayBefore(student: StudentRecord, { between, chance }: Random) {
  const first = isRegular(student) ? (chance(0.2) ? -165 : -600) : -365;
  return between(first, FIRST_DAY - 1);
}

export function buy(
  school: School,
  student: StudentRecord,
  card_type: CardTypeRecord,
  random: Random,
  { day = dayBefore(student, random), wanted, expire_date }: Wish,
) {
  const { between, pick } = random;
  const { org_id } = student;
  const { category } = card_type;
  const [count, origin_amount] = PACKAGES[category].find(([size]) => size >= wanted)!;
  const own = cardsOf(school, student);
  const isFirst = !own.length && (day >= FIRST_DAY || !isRegular(student));
  const isKnown = own.some((one) => one.card_type === card_type);
  const item: CardItem = {
    card_type,
    count,
    used_count: day < FIRST_DAY ? exact(count - wanted) : 0,
    origin_amount,
    expire_date,
    start_date: dayOf(Math.max(day, FIRST_DAY)),
    achievement_type: isFirst ? 'reg' : isKnown || !own.length ? 'renew' : 'cross',
  };
  const advisers = school.staff.filter(
    (one) => one.org_id === org_id && one.roles.includes('课程顾问'),
  );
  const accounts = school.accounts.filter((one) => one.org_id === org_id);
  const act = { time: timeOf(day, '10:00') + 60 * between(0, 600), by: pick(advisers.slice(0, 3)) };
  const order = placeOrder(school, org_id, student, { cards: [item] }, act);
  pay(school, order, { amount: origin_amount, account: pick(accounts) }, act);
  return item.card!;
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
