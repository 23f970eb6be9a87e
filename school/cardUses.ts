import { sumBy } from 'es-toolkit';
import { countOf, exact } from './books/sums';
import { placeOf } from './lessons';
import type { CardRecord, LessonRecord, RollCallEntry, School } from './School';
import { usedCount } from './signsBooks';

export interface Use {
  lesson: LessonRecord;
  entry: RollCallEntry;
  count: number;
}

/** The lessons that a card has paid, or would have: nothing is taken off a card for a time. */
export const usesOf = ({ lessons }: School, card: CardRecord) =>
  lessons.flatMap((lesson): Use[] => {
    const entry = placeOf(lesson, card.student);
    if (entry?.card !== card) return [];
    const count = usedCount(lesson, entry);
    return entry.signed || count ? [{ lesson, entry, count }] : [];
  });

export const totalOf = (card: CardRecord, uses: Use[]) =>
  card.card_type.category === 'duration'
    ? uses.filter(({ entry }) => entry.signed).length
    : exact(sumBy(uses, ({ count }) => count));

/** The deductions from a card that stand. */
export const deductionsOf = ({ deductions }: School, card: CardRecord) =>
  deductions
    .filter((one) => one.card === card)
    .map((one) => {
      const entries = card.entries.filter(({ cause }) => cause === one);
      return { ...one, count: 0 - countOf(entries), changed: entries.at(-1)?.time ?? one.time };
    })
    .filter(({ count }) => count);
