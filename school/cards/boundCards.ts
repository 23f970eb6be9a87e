/*
 * Shows cards together with the class memberships that they pay, and tells whether a card can be
 * allocated to classes. boundCards looks up the paid memberships itself, but takes the unpaid ones
 * from its caller, who decides which of them belong in the list. streamOf makes a row of each
 * membership either way. Nothing here changes the school.
 */
import type { getStudentCardAlreadyAllocationClass } from '../../src/cards/StudentCardApi/card';
import type { getStudentClosedCards } from '../../src/students/StudentApi/cards';
import type { BoundCard } from '../../src/students/StudentDetailInfo';
import type { CardStream } from '../../src/students/StudentStream';
import { isClosed, paysClasses } from '../books/cards';
import { cardOf } from '../books/find';
import { campusFrom } from '../common/family';
import { find } from '../common/find';
import { isTheirs } from '../common/parts';
import { answer, type Routes } from '../common/routes';
import type { CardRecord, Org, School } from '../School';
import { hasLeft, membershipsOf } from '../timetable/roll';
import type { ClassMember } from '../timetable/Timetable';
import { membershipsPaidBy } from './cardUses';
import { progressText, studentCard } from './studentCards';

function streamOf(school: School, org: Org, member: ClassMember): CardStream {
  const { name, closed } = member.class;
  // Leaving and closing are told apart: a class that has closed shows in its own flag, and 'quit'
  // stands only for a member who has left.
  return {
    id: member.id,
    current_class: { name, closed },
    last_action_type: hasLeft(member) ? 'quit' : undefined,
    org_name: campusFrom(school, org, member.class),
    progress_desc: progressText(school, member),
  };
}

/** Cards with the classes that they pay. Classes without a card stand on one of no type. */
export function boundCards(
  school: School,
  org: Org,
  cards: CardRecord[],
  unpaid: ClassMember[],
): BoundCard[] {
  const rows = (members: ClassMember[]) => members.map((one) => streamOf(school, org, one));
  // The row for unpaid classes comes last, and only if there are some: two cards and three unpaid
  // classes make three rows, two cards alone make two.
  return [
    ...cards.map((card) => ({
      ...studentCard(school, card),
      bind_streams: rows(membershipsPaidBy(school, card)),
    })),
    ...(unpaid.length ? [{ bind_streams: rows(unpaid) }] : []),
  ];
}

export const boundCardRoutes: Routes = {
  'GET /student_cards/allocation_info': answer<typeof getStudentCardAlreadyAllocationClass>(
    (school, { student_card_id }, { org }) => {
      const card = cardOf(school, org, student_card_id);
      const { id, name } = card.student;
      return {
        student: { id, name },
        can_allocation: paysClasses(card) && isTheirs(org, card),
        classes: membershipsPaidBy(school, card).map((member) => ({
          name: member.class.name,
          closed: member.class.closed,
          last_action_type: hasLeft(member) ? 'quit' : undefined,
          create_time: member.joined.from,
        })),
      };
    },
  ),
  'GET /students/closed_cards': answer<typeof getStudentClosedCards>(
    (school, { student_id }, caller) => {
      const student = find(school, caller, 'students', student_id);
      // There is no filter by org here, so closed cards from the student's other campuses are
      // listed too.
      const cards = school.cards.filter((card) => card.student === student && isClosed(card));
      // Only memberships that are over go beside closed cards. A running class that the student
      // still attends without a card is left out.
      const unpaid = membershipsOf(school, student).filter(
        (one) => !one.card && (hasLeft(one) || one.class.closed),
      );
      return { student_cards: boundCards(school, caller.org, cards, unpaid) };
    },
  ),
};
