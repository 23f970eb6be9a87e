import type { CardItem } from '../books/Books';
import { left, purchasesOf } from '../books/card';
import { pay, placeOrder } from '../books/enrol';
import { deduct, give } from '../books/handling';
import type { CardRecord, CardTypeRecord, School, StudentRecord } from '../School';
import { dayOf, timeOf } from './dates';
import type { Random } from './random';

/** When the students of today enrolled, and the school's books begin. */
export const FIRST_DAY = -85;
/** What the lessons since then take off a card, about. */
const USED = { class_hour: 12, duration: -FIRST_DAY, fee: 12 * 80 };
/** The price of a class hour, a day or a yuan, in fen. */
const PRICE = { class_hour: 15_000, duration: 1_200, fee: 100 };

/** A student's card with something left on it; now and then it is nearly used up. */
export function sampleCard(
  school: School,
  student: StudentRecord,
  card_type: CardTypeRecord,
  { between, chance }: Random,
) {
  const { category } = card_type;
  const low = chance(0.08);
  const days = low ? between(3, 20) : between(40, 300);
  const wanted = {
    class_hour: low ? between(1, 2) : between(4, 48),
    duration: days + 1,
    fee: 100 * (low ? 1 : between(4, 40)),
  };
  const expire_date = category !== 'duration' && low ? dayOf(days) : undefined;
  return enrol(school, student, {
    card_type,
    count: USED[category] + wanted[category],
    expire_date,
  });
}

/** Another class for the same card. */
export const renewCard = (school: School, { student, card_type }: CardRecord) =>
  enrol(school, student, { card_type, count: USED[card_type.category] });

function enrol(school: School, student: StudentRecord, item: Omit<CardItem, 'origin_amount'>) {
  const { org_id } = student;
  const account = school.accounts.find((one) => one.org_id === org_id);
  const act = {
    time: timeOf(FIRST_DAY, '10:00'),
    by: school.staff.find((one) => one.org_id === org_id && one.roles.includes('课程顾问')),
  };
  const bought: CardItem = {
    ...item,
    origin_amount: item.count * PRICE[item.card_type.category],
    start_date: dayOf(FIRST_DAY),
    achievement_type: 'reg',
  };
  const order = placeOrder(school, org_id, student, { cards: [bought] }, act);
  pay(school, order, { amount: bought.origin_amount, account }, act);
  return bought.card!;
}

/** Gives or takes until this much is left, which can be used up to this day. */
export function leave(school: School, card: CardRecord, count: number, expire_date?: string) {
  const act = { time: timeOf(-1, '18:00') };
  const missing = count - left(card);
  if (missing > 0) give(school, card, { count: missing }, { ...act, note: '转介绍赠课' });
  if (missing < 0) deduct(school, card, -missing, { ...act, note: '假期集训' });
  for (const purchase of purchasesOf(card)) purchase.expire_date = expire_date;
}
