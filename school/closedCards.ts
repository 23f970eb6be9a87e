/*
 * Answers with a student's closed cards and the classes that each was used for. Every membership
 * becomes a row through streamOf, whether a card paid for it or not. Those without a card are
 * gathered separately, as no card would lead to them.
 */
import type { getStudentClosedCards } from '../src/students/StudentApi/cards';
import type { CardStream } from '../src/students/StudentStream';
import { isClosed } from './cards';
import { membershipsOf } from './cardUses';
import { campusFrom } from './family';
import { find } from './find';
import { answer, type Routes } from './routes';
import type { Org, School } from './School';
import { progressText, studentCard } from './studentCards';
import { hasLeft } from './timetable/roll';
import type { ClassMember } from './timetable/Timetable';

/**
 * Any leave set on the membership reads as 'quit' here, a transfer or one dated ahead included.
 */
export function streamOf(school: School, org: Org, member: ClassMember): CardStream {
  const { name, closed } = member.class;
  return {
    id: member.id,
    current_class: { name, closed },
    last_action_type: member.left && 'quit',
    org_name: campusFrom(school, org, member.class),
    progress_desc: progressText(school, member),
  };
}

export const closedCardRoutes: Routes = {
  'GET /students/closed_cards': answer<typeof getStudentClosedCards>(
    (school, { student_id }, caller) => {
      const student = find(school, caller, 'students', student_id);
      const rows = (members: ClassMember[]) =>
        members.map((member) => streamOf(school, caller.org, member));
      const cards = school.cards.filter((card) => card.student === student && isClosed(card));
      // Without a card, a membership counts as past once the student has left or the class is
      // closed.
      const unpaid = school.classes
        .flatMap(({ members }) => members)
        .filter((one) => one.student === student && !one.card)
        .filter((one) => hasLeft(one) || one.class.closed);
      // The cardless rows share one last entry that has bind_streams but no card fields, and it is
      // left out when there are none.
      return {
        student_cards: [
          ...cards.map((card) => ({
            ...studentCard(school, card),
            bind_streams: rows(membershipsOf(school, card)),
          })),
          ...(unpaid.length ? [{ bind_streams: rows(unpaid) }] : []),
        ],
      };
    },
  ),
};
