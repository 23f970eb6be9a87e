import { sumBy } from 'es-toolkit';
import type { Deduction } from '../books/Books';
import { entriesBy, isForTime } from '../books/card';
import { countOf, exact } from '../books/sums';
import { isSeen } from '../common/parts';
import type { CardRecord, LessonRecord, Org, RollCallEntry, School } from '../School';
import { placeOf } from '../timetable/lessons';
import { entriesOf } from '../timetable/members';
import { membershipsOf, reasonOf } from '../timetable/roll';
import { usedCount } from '../timetable/signsBooks';

export interface Use {
  lesson: LessonRecord;
  entry: RollCallEntry;
  count: number;
}

/**
 * The lessons that a card has paid, or would have: nothing is taken off a card for a time. If the student is
 * somebody else's, the caller is told of their own lessons alone.
 */
export const usesOf = ({ lessons }: School, org: Org, card: CardRecord) =>
  lessons.flatMap((lesson): Use[] => {
    const { student } = card;
    const entry = placeOf(lesson, student);
    if (entry?.card !== card || !isSeen(org, { lesson, student })) return [];
    const count = usedCount(lesson, entry);
    return entry.signed || count ? [{ lesson, entry, count }] : [];
  });

/** The places in classes that a card pays. */
export const membershipsPaidBy = (school: School, card: CardRecord) =>
  membershipsOf(school, card.student).filter((member) => member.card === card);

/**
 * What each place in a class has cost the card, also before another one paid for it; the rest are
 * lessons booked or visited for once.
 */
export function usesByPlace(school: School, org: Org, card: CardRecord) {
  const uses = new Set(usesOf(school, org, card));
  const places = membershipsOf(school, card.student).flatMap((member) => {
    const own = new Set(entriesOf(school, member).map(({ entry }) => entry));
    const paid = [...uses].filter(({ entry }) => own.has(entry));
    for (const use of paid) uses.delete(use);
    const isBound = member.card === card || paid.length > 0;
    return isBound ? [{ member, used: totalOf(card, paid) }] : [];
  });
  const visits = [...uses].map((use) => ({
    ...use,
    isBooked: reasonOf(school, use.lesson, use.entry) === 'booking',
  }));
  return { places, visits };
}

export const totalOf = (card: CardRecord, uses: Use[]) =>
  isForTime(card)
    ? uses.filter(({ entry }) => entry.signed).length
    : exact(sumBy(uses, ({ count }) => count));

/** What a free deduction or a booking took off its card. */
export const usedFor = (deduction: Deduction) => 0 - countOf(entriesBy(deduction.card, deduction));

/** What was taken off a card without a lesson, and stands. */
const takenOff = ({ deductions }: School, org: Org, card: CardRecord) =>
  deductions
    .filter((one) => one.card === card && isSeen(org, one))
    .map((one) => ({ ...one, count: usedFor(one), changed: one.log?.at(-1)?.time ?? one.time }));

export const deductionsOf = (school: School, org: Org, card: CardRecord) =>
  takenOff(school, org, card).filter(({ booking }) => !booking);
export const bookingsOf = (school: School, org: Org, card: CardRecord) =>
  takenOff(school, org, card).filter(({ booking }) => booking);
