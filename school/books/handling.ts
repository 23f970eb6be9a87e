import { pull } from 'es-toolkit';
import { moveDay } from '../../src/common/time/Day';
import { dayAt } from '../common/clock';
import { nextId } from '../common/lists';
import { Refusal } from '../common/routes';
import type { CardRecord, School } from '../School';
import type { Act, Deduction, Purchase } from './Books';
import {
  endingFrom,
  entriesBy,
  hasEnded,
  isForTime,
  lastStart,
  leftOf,
  put,
  squareUp,
  strike,
  take,
  tuitionOf,
  undo,
} from './card';
import { countText, isTakenBack, withoutDebt } from './cards';
import { asOf, changeEnd } from './days';
import { addPurchase } from './fill';
import { checkDay } from './periods';
import { checkCount, countOf } from './sums';

/** Takes something off a card without a lesson. `undo` takes it back. */
export function deduct(school: School, card: CardRecord, count: number, act: Act) {
  const deduction: Deduction = { ...act, id: nextId(school, 'deductions'), card };
  school.deductions.push(deduction);
  take(card, count, { type: 'simple_consume', cause: deduction }, act);
  return deduction;
}

/** Takes off another number, or on another day. */
export function changeDeduction(
  deduction: Deduction,
  { count = 0 - countOf(entriesBy(deduction.card, deduction)), time = deduction.time },
  act: Act,
) {
  const { card } = deduction;
  const reason = { type: 'simple_consume', cause: deduction } as const;
  withoutDebt(card, () => {
    undo(card, deduction, act);
    asOf(card, dayAt(time), act, () => take(card, count, reason, { ...act, time }));
  });
  deduction.time = time;
  deduction.log = [...(deduction.log ?? []), act];
}

export function cancelDeduction(school: School, deduction: Deduction, act: Act) {
  undo(deduction.card, deduction, act);
  pull(school.deductions, [deduction]);
}

/** What has ended would be gone at once. */
export function checkEnd(card: CardRecord, expire_date?: string) {
  if (expire_date) checkDay(expire_date);
  if (hasEnded({ card, expire_date })) throw new Refusal('有效期不能早于今天');
}

export function give(
  school: School,
  card: CardRecord,
  { count, expire_date }: { count: number; expire_date?: string },
  act: Act,
) {
  checkCount(card.card_type.category, count);
  if (!(count > 0)) throw new Refusal('请输入赠送数量');
  checkEnd(card, expire_date);
  const given = { card, source_type: 'free' as const, start_date: lastStart(card), expire_date };
  const purchase = addPurchase(school, given, act);
  put(purchase, [{ type: 'free', count }], act);
  return purchase;
}

/** Makes a purchase longer or shorter at the same price. */
export function adjust(purchase: Purchase, count: number, act: Act) {
  checkCount(purchase.card.card_type.category, count);
  if (count > 0 && hasEnded(purchase)) {
    throw new Refusal(`已于${purchase.expire_date}到期，请先调整有效期`);
  }
  const rest = leftOf(purchase) + count;
  if (rest < 0) throw new Refusal('超出剩余数量');
  if (!rest && tuitionOf(purchase)) throw new Refusal('还有未消耗的学费，请办理退费');
  const change = countText(purchase.card, Math.abs(count));
  purchase.changes.push({ ...act, log: `${count < 0 ? '减少' : '增加'}${change}` });
  put(purchase, [{ type: 'adjust', count }], act);
}

/** What could still be used on a day lasts longer. A card for a time gets the days as a gift. */
export function extend(card: CardRecord, more: number, since: string, act: Act) {
  const days = Math.max(0, more); // counted by a phone whose clock may be behind
  checkCount('duration', days);
  const present = endingFrom(card, since);
  if (!days || !present.length) return;
  if (isForTime(card)) adjust(present.at(-1)!, days, act);
  else for (const one of present) changeEnd(one, moveDay(one.expire_date!, days), act);
}

/** Closes a card. What was on it stays with the school, until the card is opened again. */
export function terminate(card: CardRecord, act: Act) {
  card.status = 'terminated';
  squareUp(card, act);
}

/** What an order had sold that was cancelled meanwhile doesn't come back. */
export function reopen(card: CardRecord, act: Act) {
  card.status = 'in_progress';
  const dropped = entriesBy(card, card);
  strike(
    card,
    dropped.filter(({ purchase }) => !purchase || !isTakenBack(purchase)),
    act,
  );
  squareUp(card, act);
}
