import { uniq } from 'es-toolkit';
import { unitOf } from '../../src/common/CardCategory';
import { today } from '../common/clock';
import { Refusal } from '../common/routes';
import type { CardRecord, School, StudentRecord } from '../School';
import type { Purchase } from './Books';
import { endOf, inTurn, isForTime, lastDay, left, leftOf } from './card';
import { countOf } from './sums';

/** Its order was cancelled, or brings something else now: it has never been. */
export const isTakenBack = (purchase: Purchase) => {
  const { order } = purchase;
  return !!order && (!!order.cancelled || !order.cards.some((one) => one.purchase === purchase));
};

/** What came last, or went, of what stands. */
const lastOf = ({ entries }: CardRecord) =>
  entries.findLast(({ count, purchase }) => count && !(purchase && isTakenBack(purchase)));

/** All that was left went along to another campus. */
export function hasMovedOn(card: CardRecord) {
  const last = lastOf(card);
  return !left(card) && last?.type === 'move_out' && last.cause.org_id !== card.org_id;
}

/** Nothing is left because it was given back, or went along to another campus. */
function isGivenBack(card: CardRecord) {
  if (left(card)) return false;
  const last = lastOf(card);
  return last ? last.type === 'refund' || hasMovedOn(card) : card.entries.length > 0;
}

/** What is bought anew opens a card again that was refunded. */
export const statusOf = (card: CardRecord) =>
  card.status !== 'terminated' && isGivenBack(card) ? 'refunded' : card.status;

export const isClosed = (card: CardRecord) =>
  ['terminated', 'refunded'].includes(statusOf(card) ?? '');

/** Those of campuses that are still there. */
export function standingCards({ cards, orgs }: School) {
  const ids = new Set(orgs.map(({ id }) => id));
  return cards.filter(({ org_id }) => ids.has(org_id));
}

/** A student's. */
export const openCards = ({ cards }: School, student: StudentRecord) =>
  cards.filter((card) => card.student === student && !isClosed(card));

export const endsBefore = (card: CardRecord, day: string) => (lastDay(card) ?? day) < day;
/** There is nothing on it for a lesson on a day. */
export const isUsedUp = (card: CardRecord, day = today()) =>
  lacks(card, 0.01) || endsBefore(card, day);
/** It can pay for a class that the student joins. */
export const paysClasses = (card: CardRecord) => !isClosed(card) && !isUsedUp(card);
/** There is less on the card than this. Cards for a time only end. */
export const lacks = (card: CardRecord, count: number) => !isForTime(card) && left(card) < count;

export const countText = ({ card_type }: CardRecord, count: number) =>
  count + unitOf(card_type.category);

/** "剩余2课时", or what the student owes. */
export function restText(card: CardRecord) {
  const count = left(card);
  return `${count < 0 ? '欠' : '剩余'}${countText(card, Math.abs(count))}`;
}

/**
 * "有效期至2026-10-08", or which part ends first if not all does then; nothing for a card that never
 * ends. Days pass one after the other, so they have one end.
 */
export function endText(card: CardRecord) {
  const open = isForTime(card) ? [] : inTurn(card);
  const [first, ...later] = uniq(open.map(endOf));
  if (first && later.length) {
    const ending = open.filter((one) => endOf(one) === first);
    const count = countOf(ending.map((one) => ({ count: leftOf(one) })));
    return `其中${countText(card, count)}有效期至${first}`;
  }
  const day = lastDay(card);
  if (!day) return '';
  return day < today() ? `已于${day}到期` : `有效期至${day}`;
}

/** Both; of a card for a time only its end. */
export const remainOf = (card: CardRecord) =>
  [!isForTime(card) && restText(card), endText(card)].filter(Boolean).join('，');

/** Changes what is on a card, unless it would owe more than before: then nothing has happened. */
export function withoutDebt(card: CardRecord, change: () => void) {
  const [rest, known] = [left(card), card.entries.length];
  change();
  if (left(card) >= Math.min(rest, 0)) return;
  card.entries.length = known;
  throw new Refusal(`课卡${remainOf(card)}，不够扣除`);
}
