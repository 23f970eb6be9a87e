import { notEnrolled } from '../common/enrolled';
import type { CardRecord, School, StudentRecord } from '../School';
import { dismiss, readmit } from '../timetable/members';
import { isOngoing, membershipsOf } from '../timetable/roll';
import type { Act } from './Books';
import { purchasesOf } from './card';
import { isClosed, isTakenBack } from './cards';
import { cardsOf } from './fill';

/**
 * Does something that may close cards or open them. The student leaves the classes that a closed card
 * paid, and is back in them once it runs again.
 */
export function withClasses<Result>(
  school: School,
  cards: CardRecord[],
  act: Act,
  change: () => Result,
) {
  const before = new Map(cards.map((card) => [card, isClosed(card)]));
  const result = change();
  for (const [card, wasClosed] of before) {
    if (isClosed(card) === wasClosed) continue;
    if (wasClosed) readmit(school, card.places ?? []);
    else card.places = dismiss(school, membersPaidBy(school, card), act);
  }
  for (const student of new Set(cards.map((card) => card.student))) {
    if (!isStudent(school, student)) notEnrolled(student);
  }
  return result;
}

const membersPaidBy = (school: School, card: CardRecord) =>
  membershipsOf(school, card.student).filter((one) => one.card === card);

/** Whether something that they have bought stands, or a class waits for them. */
const isStudent = (school: School, student: StudentRecord) =>
  cardsOf(school, student).some((card) => purchasesOf(card).some((one) => !isTakenBack(one))) ||
  membershipsOf(school, student).some((one) => isOngoing(one));
