/*
 * Offers the cards that can pay for a student's place in a class, adds students with their cards,
 * and binds another card to an existing place. The lists and the reasons against a card come from
 * the same objectionTo check. Adding gathers all students and cards first and joins them in one
 * call.
 */
import type * as Api from '../../src/classes/MembershipApi';
import { actOf } from '../books/act';
import { openCards } from '../books/cards';
import { cardOf } from '../books/find';
import { studentCard } from '../cards/studentCards';
import { now } from '../common/clock';
import { arranged } from '../common/family';
import { find, wholeOf } from '../common/find';
import { namesOf } from '../common/lists';
import { answer, Refusal, type Routes } from '../common/routes';
import type { CardRecord, School } from '../School';
import { askIfCrowded } from '../timetable/figures';
import { classOf, memberOf } from '../timetable/find';
import { bindCard, join, objectionTo } from '../timetable/members';
import { membersOf } from '../timetable/roll';

/** The classes that a card pays at the moment. */
export const classesOn = ({ classes }: School, card: CardRecord) =>
  classes.filter((of) => !of.closed && membersOf(of).some((one) => one.card === card));
/**
 * Closed classes are left out, as are places that another card pays by now.
 */
export const classesPaidBy = (school: School, card: CardRecord) => namesOf(classesOn(school, card));

/** What students join a class with, and what pays for those who are in it. */
export const classCardRoutes: Routes = {
  'GET /student_cards/cards_for_class': answer<typeof Api.getStudentCardsForClass>(
    (school, { class_id, student_id }, caller) => {
      const of = classOf(school, wholeOf(caller.org), class_id);
      const student = find(school, caller, 'students', student_id);
      const cards = openCards(school, student);
      if (!cards.length) return { can_not_bind_msg: `${student.name}还没有课卡，请先办卡` };
      return {
        student_cards: cards.map((card) => {
          // No objection means that the card can be bound. Cards with one are still listed, so
          // that the user sees the reason.
          const error_msg = objectionTo(card, of);
          return { ...studentCard(school, card), can_bind: !error_msg, error_msg };
        }),
      };
    },
  ),
  'POST /classes/add_students.json': answer<typeof Api.requestClassAddStudents>(
    (school, { class_id, student_ids, bind_card, confirm_add }, caller) => {
      const of = classOf(school, wholeOf(caller.org), class_id);
      const entries = student_ids.map((id) => ({
        student: find(school, caller, 'students', id),
        card: bind_card[id] ? find(school, caller, 'cards', bind_card[id]) : undefined,
      }));
      // A student without an id in bind_card has no card. Unless the org allows that, one such
      // student refuses the whole request, before anyone has joined.
      const other = entries.find(({ card }) => !card);
      if (other && !caller.org.no_card_before_class) {
        throw new Refusal(`请选择${other.student.name}的课卡`);
      }
      const time = now();
      const reply = askIfCrowded(of, entries.length, time, confirm_add);
      // Nobody joins while a question is open; the request has to come again with confirm_add. The
      // crowding check and the joining use the same time, so they speak of the same moment.
      if (!reply.need_more_info) join(school, of, entries, time, actOf(caller.staff));
      return reply;
    },
  ),

  ...arranged({
    'GET /student_cards/for_stream_bind': answer<typeof Api.getStudentCardsForStreamBind>(
      (school, { stream_id }, { org }) => {
        const { student, class: of } = memberOf(school, org, stream_id);
        return {
          student_cards: openCards(school, student).map((card) => {
            // The same check as for joining, here under the name that this answer uses for the
            // reason.
            const can_not_bind_msg = objectionTo(card, of);
            return {
              ...studentCard(school, card),
              in_progress_class: classesPaidBy(school, card),
              can_bind: !can_not_bind_msg,
              can_not_bind_msg,
            };
          }),
        };
      },
    ),
    'POST /student_cards/bind_stream.json': answer<typeof Api.studentCardsBindStream>(
      (school, { stream_id, student_card_id }, { org }) => {
        // The place is looked up in the caller's own org, while the card is looked up with
        // wholeOf.
        const member = memberOf(school, org, stream_id);
        bindCard(school, member, cardOf(school, wholeOf(org), student_card_id));
      },
    ),
  }),
};
