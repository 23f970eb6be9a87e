/*
 * Ends a card or brings it back, both inside withClasses, which is given the card and the same act
 * as the change.
 */
import type { Act } from '../books/Books';
import { reopen, terminate } from '../books/handling';
import { withClasses } from '../books/withClasses';
import type { CardRecord, School } from '../School';

export const closeCard = (school: School, card: CardRecord, act: Act) =>
  withClasses(school, [card], act, () => terminate(card, act));

export const reopenCard = (school: School, card: CardRecord, act: Act) =>
  withClasses(school, [card], act, () => reopen(card, act));
