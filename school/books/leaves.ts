import { sumBy } from 'es-toolkit';
import type { CardRecord, LessonRecord } from '../School';
import type { Purchase } from './Books';
import { purchasesOf } from './card';

const remaining = ({ free_leaves = 0, leaves }: Purchase) =>
  Math.max(0, free_leaves - leaves.length);

/** How often the student can still ask for leave at no cost. */
export const freeLeaves = (card: CardRecord) => sumBy(purchasesOf(card), remaining);

export const takeLeave = (card: CardRecord, lesson: LessonRecord) =>
  purchasesOf(card).find(remaining)?.leaves.push(lesson);

export function undoLeave(card: CardRecord, lesson: LessonRecord) {
  for (const one of purchasesOf(card)) one.leaves = one.leaves.filter((taken) => taken !== lesson);
}
