import { notEnrolled } from '../common/enrolled';
import type { CardRecord, PlaceAside, School, StudentRecord } from '../School';
import { excuse, expectAgain } from '../timetable/guests';
import { placeOf } from '../timetable/lessons';
import { dismiss, readmit, takeBack } from '../timetable/members';
import { isOngoing, membershipsOf } from '../timetable/roll';
import type { Act } from './Books';
import { purchasesOf } from './card';
import { isClosed, isTakenBack } from './cards';
import { cardsOf } from './fill';

declare module '../School' {
  interface CardRecord {
    /** The places as a guest, such as to make up for a lesson, that ended with it. */
    guests?: PlaceAside[];
  }
}

/**
 * Does something that may close cards or open them. The student leaves the classes that a closed card
 * paid, needn't come as a guest with it, and is back once it runs again.
 */
export function withClasses<Result>(
  school: School,
  cards: CardRecord[],
  act: Act,
  change: () => Result,
) {
  const before = new Map(
    cards.map((card) => [card, { wasClosed: isClosed(card), known: card.entries.length }]),
  );
  const result = change();
  for (const [card, { wasClosed, known }] of before) {
    if (isClosed(card) === wasClosed) continue;
    if (wasClosed) {
      expectGuest(school, card, act);
      readmit(school, card.places ?? []);
    } else {
      card.guests = excuse(school, card.student, visitsPaidBy(school, card, act));
      // What was refunded before has nothing to do with it.
      const changed = card.entries.slice(known);
      const isMistake = changed.some(({ purchase }) => purchase && isTakenBack(purchase));
      card.places = (isMistake ? takeBack : dismiss)(school, membersPaidBy(school, card), act);
    }
  }
  for (const student of new Set(cards.map((card) => card.student))) {
    if (!isStudent(school, student)) notEnrolled(student);
  }
  return result;
}

/** Whoever was to come as a guest with a card that runs again is expected again. */
export function expectGuest(school: School, card: CardRecord, { time }: Act) {
  if (!card.guests || card.student.gone) return;
  expectAgain(school, card.guests, time);
  card.guests = undefined;
}

const membersPaidBy = (school: School, card: CardRecord) =>
  membershipsOf(school, card.student).filter((one) => one.card === card);

const visitsPaidBy = ({ lessons }: School, card: CardRecord, { time }: Act) =>
  lessons.filter((one) => one.start_time > time && placeOf(one, card.student)?.card === card);

/** Whether something stands that they have bought since they came, or a class waits for them. */
function isStudent(school: School, student: StudentRecord) {
  const { since = 0 } = student;
  const bought = cardsOf(school, student).flatMap(purchasesOf);
  return (
    bought.some((one) => one.time >= since && !isTakenBack(one)) ||
    membershipsOf(school, student).some((one) => isOngoing(one))
  );
}
