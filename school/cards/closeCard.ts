import type { Act } from '../books/Books';
import { isClosed } from '../books/cards';
import { reopen, terminate } from '../books/handling';
import type { CardRecord, School } from '../School';
import { dismiss, readmit } from '../timetable/members';
import { hasLeft } from '../timetable/roll';
import { membershipsPaidBy } from './cardUses';

function leaveWith(school: School, card: CardRecord, act: Act) {
  const members = membershipsPaidBy(school, card).filter((one) => !hasLeft(one, act.time));
  card.places = dismiss(school, members, act);
}

/**
 * Does something that may close cards or open them, such as a refund. The student leaves the classes that
 * a closed card paid, and is back in them once it runs again.
 */
export function withClasses(school: School, cards: CardRecord[], act: Act, change: () => void) {
  const before = new Map(cards.map((card) => [card, isClosed(card)]));
  change();
  for (const [card, wasClosed] of before) {
    if (isClosed(card) === wasClosed) continue;
    if (wasClosed) readmit(school, card.places ?? []);
    else leaveWith(school, card, act);
  }
}

export const closeCard = (school: School, card: CardRecord, act: Act) =>
  withClasses(school, [card], act, () => terminate(card, act));

export const reopenCard = (school: School, card: CardRecord, act: Act) =>
  withClasses(school, [card], act, () => reopen(card, act));
