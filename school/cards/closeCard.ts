import type { Act } from '../books/Books';
import { terminate } from '../books/handling';
import type { CardRecord, School } from '../School';
import { dismiss } from '../timetable/members';
import { membershipsPaidBy } from './cardUses';

/** Closes a card. The student leaves the classes that it pays. */
export function closeCard(school: School, card: CardRecord, act: Act) {
  dismiss(school, membershipsPaidBy(school, card), act);
  terminate(card, act);
}
