/*
 * Ends a card and, as of act.time, the memberships it pays for that are still running or yet to
 * start.
 */
import type { Act } from './books/Books';
import { terminate } from './books/handling';
import type { CardRecord, School } from './School';
import { changeMove, leave, withdraw } from './timetable/members';
import { hasLeft, joinsLater } from './timetable/roll';

/** Closes a card. The student leaves the classes that it pays. */
export function closeCard(school: School, card: CardRecord, act: Act) {
  terminate(card, act);
  const bound = school.classes
    .flatMap(({ members }) => members)
    .filter((member) => member.card === card && !hasLeft(member, act.time));
  // Not yet joined means the entry is withdrawn; a leave set for later is brought forward;
  // otherwise a new leave is recorded.
  for (const member of bound) {
    if (joinsLater(member, act.time)) withdraw(school, member);
    else if (member.left) changeMove(school, member.left, act.time);
    else leave(school, [member], act.time, act);
  }
}
