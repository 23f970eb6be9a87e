/*
 * Finds classes that a student's card can pay for and puts the student into one. For a card that
 * exists, the first route pages through what openTo allows; the next two use classesFor, which
 * also works for a card that is yet to be bought, going by its type. The conflict check only
 * reports clashes. The last route joins the class, unless it first has to ask about crowding.
 */
import type * as Api from '../../src/students/AllocationApi';
import { actOf } from '../books/act';
import { remainOf } from '../books/cards';
import { cardOf } from '../books/find';
import { typeToSell } from '../cards/cardTypes';
import { openTo, roomyRow } from '../classes/memberships';
import { now } from '../common/clock';
import { find, heldBy, wholeOf } from '../common/find';
import { answer, offer, type Routes } from '../common/routes';
import { namedOf } from '../common/studentRow';
import type { ClassRecord, Org, School } from '../School';
import { clashesOfJoining } from '../timetable/clashes';
import { askIfCrowded } from '../timetable/figures';
import { classOf } from '../timetable/find';
import { canJoin, join, objectionTo } from '../timetable/members';
import { hasLeft } from '../timetable/roll';

const PAGE = 20;

/** The classes that a card could pay, or a new one of its type, and those where the student is already. */
function classesFor(
  school: School,
  org: Org,
  { student_id, student_card_id, card_type_id = 0 }: Api.Buying,
  from = now(),
): Api.ClassToBuyFor[] {
  const student = find(school, org, 'students', student_id);
  // A card that was sent decides the type; card_type_id matters only without one, and then has to
  // be a type that can be sold.
  const card = student_card_id ? cardOf(school, org, student_card_id) : undefined;
  const card_type = card?.card_type ?? typeToSell(school, org, card_type_id);
  // Whoever has left by that time doesn't count as being in the class and is judged like any
  // newcomer.
  const isIn = ({ members }: ClassRecord) =>
    members.some((one) => one.student === student && !hasLeft(one, from));
  // The student's own classes skip canJoin, since they would otherwise drop out of the list;
  // in_progress tells them from the rest. They still have to be open and payable with this type of
  // card.
  return school.classes
    .filter(heldBy(school, wholeOf(org)))
    .filter((of) => !of.closed && !objectionTo({ card_type }, of))
    .filter((of) => isIn(of) || canJoin(of, [{ student }], from))
    .map((of) => ({ ...roomyRow(of, from), in_progress: isIn(of) }));
}

export const allocationRoutes: Routes = {
  'GET /student_cards/class_for_allocation/v3': offer<typeof Api.getStudentCardAllocationClass>(
    (school, { student_card_id, will_add_time, cursor = '0' }, { org }) => {
      const card = cardOf(school, org, student_card_id);
      const classes = openTo(school, org, [{ student: card.student, card }], will_add_time);
      // The cursor is the place of the first row, sent as text. With 45 classes, '40' gives the
      // last 5 rows, and as 60 is past the end, the next cursor is 'end'.
      const next = Number(cursor) + PAGE;
      return {
        list: classes.slice(next - PAGE, next).map((of) => roomyRow(of, will_add_time)),
        student_card: {
          id: card.id,
          card_type: card.card_type,
          student: namedOf(card.student),
          card_remain: remainOf(card),
        },
        next_cursor: next < classes.length ? String(next) : 'end',
      };
    },
  ),
  'GET /classes/type_group_for_allocate': offer<typeof Api.requestAllClass>(
    (school, { cursor, cpp, ...buying }, { org }) => {
      const classes = classesFor(school, org, buying);
      // Here the cursor is a number and the caller sets the page size. On the last page
      // next_cursor is left out altogether, because spreading false adds nothing.
      const next = cursor + cpp;
      return {
        classes: classes.slice(cursor, next),
        ...(next < classes.length && { next_cursor: next }),
      };
    },
  ),
  'GET /classes/search_for_allocation': offer<typeof Api.requestSearchForAllocation>(
    (school, { will_add_time, kw, ...buying }, { org }) => {
      // Membership and room are judged for the day of joining, not for now. The search comes last
      // and is a plain, case-sensitive match within the name.
      const classes = classesFor(school, org, buying, will_add_time);
      return { kw, classes: classes.filter(({ name }) => name.includes(kw)) };
    },
  ),
  'POST /classes/allocate_classes_for_student/check_lesson_conflict.json': answer<
    typeof Api.requestAllocateClassesCheckLessonConflict
  >((school, { student_id, class_ids }, caller) => {
    const student = find(school, caller, 'students', student_id);
    const classes = class_ids.map((id) => classOf(school, wholeOf(caller.org), id));
    // Clashes are returned and not refused, so the decision stays with the caller.
    return { conflicts: clashesOfJoining(school, classes, [student], now()) };
  }),
  'POST /student_cards/allocate_class.json': answer<typeof Api.requestStudentCardAllocateClasses>(
    (
      school,
      { class_id, student_card_id, join_timestamp = now(), confirm_add },
      { org, staff },
    ) => {
      // The student is taken from the card, so the two can't disagree.
      const card = cardOf(school, org, student_card_id);
      const of = classOf(school, wholeOf(org), class_id);
      // Asks for one more place. If the reply needs more information, nothing has been written
      // yet, and the caller can send the same again with confirm_add.
      const reply = askIfCrowded(of, 1, join_timestamp, confirm_add);
      if (!reply.need_more_info) {
        join(school, of, [{ student: card.student, card }], join_timestamp, actOf(staff));
      }
      return reply;
    },
  ),
};
