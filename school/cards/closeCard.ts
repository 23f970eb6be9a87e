import type { Act } from '../books/Books';
import { isClosed } from '../books/cards';
import { reopen, terminate } from '../books/handling';
import type { CardRecord, School } from '../School';
import { dismiss, readmit } from '../timetable/members';
import { hasLeft } from '../timetable/roll';
import { membershipsPaidBy } from './cardUses';

/** Once a card is closed or refunded, the student leaves the classes that it pays. */
export function leaveWith(school: School, card: CardRecord, act: Act) {
  const members = membershipsPaidBy(school, card).filter((one) => !hasLeft(one, act.time));
  card.places = members.map((member) => ({ member, until: member.left?.from }));
  dismiss(school, members, act);
}

/** What was closed or refunded runs again, and so do the places that it had paid. */
export function comeBackWith(school: School, card: CardRecord) {
  if (isClosed(card)) return;
  readmit(school, card.places ?? []);
  card.places = undefined;
}

export function closeCard(school: School, card: CardRecord, act: Act) {
  leaveWith(school, card, act);
  terminate(card, act);
}

export function reopenCard(school: School, card: CardRecord, act: Act) {
  reopen(card, act);
  comeBackWith(school, card);
}
