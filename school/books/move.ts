import { sumBy, uniqBy } from 'es-toolkit';
import { sold } from '../cards/cardTypes';
import { today } from '../common/clock';
import { Refusal } from '../common/routes';
import type { CardRecord, Org, School, StudentRecord } from '../School';
import type { Act, CardItem, Enrolment, Way } from './Books';
import { giftOf, left, leftOf, purchasesOf, tuitionOf } from './card';
import { deliverUnlessDue, placeOrder } from './enrol';
import { book } from './money';
import { totalOf } from './order';
import { checkPaid, checkPart, giveUp, type Part } from './refund';
import { exact } from './sums';

interface Target {
  org_id: number;
  student: StudentRecord;
  /** How a surplus goes back. */
  way?: Way;
}

/** An order that is paid, all or in part, with what comes off other cards. */
export function moveInto(
  school: School,
  { org_id, student, way }: Target,
  wish: Enrolment,
  parts: Part[],
  act: Act,
) {
  for (const part of parts) checkPart(part);
  if (uniqBy(parts, ({ purchase }) => purchase).length < parts.length) {
    throw new Refusal('同一课时包只能转出一次');
  }
  const surplus = sumBy(parts, ({ amount }) => amount) - totalOf(wish);
  if (surplus > 0 && !way) throw new Refusal('请选择退款方式');

  const order = placeOrder(school, org_id, student, wish, act);
  order.moved_in = parts.map((part) => giveUp(part, { type: 'move_out', cause: order }, act));
  if (surplus > 0) {
    const giver = parts[0].purchase.card.student;
    const payment = { ...act, ...way!, org_id, student: giver, order, type: 'order' as const };
    book(school, { ...payment, amount: -surplus });
  }
  deliverUnlessDue(school, order, act);
  return order;
}

/** What a card is at another campus, if that has such a type. */
export function cardTypeAt(school: School, org: Org, { card_type }: CardRecord) {
  const offered = sold(school, org);
  const { name, category } = card_type;
  return offered.includes(card_type)
    ? card_type
    : offered.find((one) => one.name === name && one.category === category);
}

/** The cards that go along to another campus, and what their purchases are there. All must be paid. */
export function movesTo(school: School, student: StudentRecord, org: Org) {
  const cards = school.cards.filter(
    (one) => one.student === student && one.org_id !== org.id && one.status === 'in_progress',
  );
  return cards.flatMap((card) => {
    const { name } = card.card_type;
    const card_type = cardTypeAt(school, org, card);
    if (!card_type) throw new Refusal(`新校区没有「${name}」`);
    if (left(card) < 0) throw new Refusal(`「${name}」已欠费，请先补足`);
    const purchases = purchasesOf(card).filter((one) => leftOf(one));
    purchases.forEach(checkPaid);
    return purchases.map((purchase) => ({ purchase, card_type }));
  });
}

/**
 * Everything on a student's cards moves to the same card types of another campus. Answers with the
 * card there for each that had something left.
 */
export function moveCampus(school: School, student: StudentRecord, org: Org, act: Act) {
  const { id: org_id } = org;
  const moves = movesTo(school, student, org);
  const parts = moves.map(({ purchase }) => ({
    purchase,
    count: leftOf(purchase),
    amount: tuitionOf(purchase),
  }));
  const items = moves.map(({ purchase, card_type }): CardItem => {
    const { start_date, expire_date, free_leaves = 0, leaves } = purchase;
    return {
      card_type,
      count: exact(leftOf(purchase) - giftOf(purchase)),
      free_count: giftOf(purchase),
      origin_amount: tuitionOf(purchase),
      start_date: [start_date ?? '', today()].sort()[1], // its first days stay behind
      expire_date,
      free_leaves: Math.max(0, free_leaves - leaves.length),
    };
  });
  const order = parts.length
    ? moveInto(school, { org_id, student }, { cards: items }, parts, act)
    : undefined;
  const moved = new Map(order?.cards.map(({ card }, place) => [moves[place].purchase.card, card!]));
  for (const [from, to] of moved) to.unreminded = from.unreminded;
  student.org_id = org_id;
  return moved;
}
