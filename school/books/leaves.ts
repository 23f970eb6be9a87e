import { sumBy } from 'es-toolkit';
import { Refusal } from '../common/routes';
import type { CardRecord, LessonRecord } from '../School';
import type { Act, Purchase } from './Books';
import { entriesOf, leftOf, purchasesOf } from './card';
import { isTakenBack } from './cards';
import { checkCount } from './sums';

/** Nobody has to ask for leave from a lesson that is suspended. It counts again when that takes place. */
export const leavesUsed = ({ leaves }: Purchase) => leaves.filter((lesson) => !lesson.suspended);

/** Whoever gives a purchase back, or moves it on, has no free leaves of it. */
function isGone(purchase: Purchase) {
  const last = entriesOf(purchase).findLast(({ count }) => count)?.type;
  return isTakenBack(purchase) || (!leftOf(purchase) && (last === 'refund' || last === 'move_out'));
}

const remaining = (purchase: Purchase) =>
  isGone(purchase) ? 0 : Math.max(0, (purchase.free_leaves ?? 0) - leavesUsed(purchase).length);

/** Leaves are free in lessons that begin after the purchase. */
const boughtBefore = (card: CardRecord, { start_time }: LessonRecord) =>
  purchasesOf(card).filter(({ time }) => time < start_time);

/** How often the student can still ask for leave at no cost, from a lesson or at all. */
export const freeLeaves = (card: CardRecord, lesson?: LessonRecord) =>
  sumBy(lesson ? boughtBefore(card, lesson) : purchasesOf(card), remaining);

/** There were free leaves, and none is left: more are charged, whatever the school does otherwise. */
export const exceedsLeaves = (card: CardRecord, lesson: LessonRecord) =>
  !freeLeaves(card, lesson) &&
  boughtBefore(card, lesson).some((one) => one.free_leaves && leftOf(one) > 0);

export const takeLeave = (card: CardRecord, lesson: LessonRecord) =>
  boughtBefore(card, lesson).find(remaining)?.leaves.push(lesson);

/** Whether a lesson was missed at no cost, thanks to something on the card. */
export const isFreeLeave = (card: CardRecord, lesson: LessonRecord) =>
  purchasesOf(card).some(({ leaves }) => leaves.includes(lesson));

export function undoLeave(card: CardRecord, lesson: LessonRecord) {
  for (const one of purchasesOf(card)) one.leaves = one.leaves.filter((taken) => taken !== lesson);
}

/** Another number of free leaves, or none at all. Those that were taken stay free. */
export function changeLeaves(purchase: Purchase, act: Act, free_leaves?: number) {
  if (free_leaves !== undefined) checkCount('duration', free_leaves); // whole, too
  if (free_leaves !== undefined && !(free_leaves >= Math.max(1, leavesUsed(purchase).length))) {
    throw new Refusal('可请假次数不能低于已请假次数');
  }
  const [before, after] = [purchase.free_leaves, free_leaves].map((count) => count || '不限');
  purchase.changes.push({ ...act, log: `可请假次数由${before}改为${after}` });
  purchase.free_leaves = free_leaves;
}
