/*
 * Finds who could join a lesson as a guest and which cards could pay for it. `pays` is the basic
 * test of a card against a lesson, and `canBook` adds the card types that the class allows. The
 * routes look up the lesson in the whole of the org but the student through the caller, then run
 * the student's cards through one of the two tests.
 */
import type * as CardApi from '../../src/students/StudentApi/cards';
import type * as Api from '../../src/students/StudentApi/lists';
import { isClosed, openCards, remainOf } from '../books/cards';
import { studentCard } from '../cards/studentCards';
import { campusFrom } from '../common/family';
import { find, wholeOf } from '../common/find';
import { answer, type Caller, offer, type Routes } from '../common/routes';
import type { CardRecord, LessonRecord, School } from '../School';
import { inProgress } from '../students/students';
import { lessonOf } from '../timetable/lessons';
import { objectionTo } from '../timetable/members';
import { membersOf } from '../timetable/roll';

export const pays = (lesson: LessonRecord, card: CardRecord) =>
  !isClosed(card) && !objectionTo(card, lesson);

/** Whether a student can book a lesson with a card. Where none are chosen, all that pay will do. */
export function canBook(lesson: LessonRecord, card: CardRecord) {
  // A class that never chose types and one with an empty list are treated alike.
  const { usable_card_types: types = [] } = lesson.class;
  // With types 1 and 2 chosen, an open card of type 3 is turned down even if nothing else speaks
  // against it.
  return pays(lesson, card) && (!types.length || types.includes(card.card_type));
}

/** Who can come to a lesson, and who does already. */
function idsForLesson(school: School, { org }: Caller, lesson_id: number) {
  const { students } = lessonOf(school, wholeOf(org), lesson_id);
  // The two lists may overlap: students already in the lesson are not taken out of `student_ids`,
  // but named again in `selected_ids`.
  return {
    student_ids: inProgress(school, org).map(({ id }) => id),
    selected_ids: students.map(({ student }) => student.id),
  };
}

/** Who could come to a lesson for once, and what would pay for it. */
export const lessonGuestRoutes: Routes = {
  'GET /students/ids_for_temp_add': offer<typeof Api.getOrgStudentsForAddLensson>(
    (school, { lesson_id }, caller) => idsForLesson(school, caller, lesson_id),
  ),
  'GET /lessons/can_appoint_student_ids': offer<typeof Api.getOrgStudentsForAddLensson>(
    (school, { lesson_id }, caller) => idsForLesson(school, caller, lesson_id),
  ),
  'GET /lessons/can_use_cards': answer<typeof CardApi.getLessonCanUseCardsWithStudent>(
    (school, { lesson_id, student_id }, caller) => {
      const lesson = lessonOf(school, wholeOf(caller.org), lesson_id);
      const cards = openCards(school, find(school, caller, 'students', student_id));
      // Uses `canBook`, so the class's choice of card types counts here.
      const usable = cards.filter((card) => canBook(lesson, card));
      return { student_cards: usable.map((card) => studentCard(school, card)) };
    },
  ),
  'GET /students/classes_for_temp_bind': answer<typeof CardApi.getStudentsClassesForTempBind>(
    (school, { lesson_id, student_id }, caller) => {
      const lesson = lessonOf(school, wholeOf(caller.org), lesson_id);
      const student = find(school, caller, 'students', student_id);
      // Where else the student is a member now. Closed classes and the lesson's own class are left
      // out.
      const members = school.classes
        .filter((one) => !one.closed && one !== lesson.class)
        .flatMap((one) => membersOf(one).filter((member) => member.student === student));
      // An empty list drops a membership without a card or with one that can't pay. Only `pays` is
      // asked, so the card types chosen for booking play no part. Two classes whose cards both pay
      // give two rows, each with what remains on its card.
      return {
        classes: members.flatMap(({ class: of, card }) =>
          card && pays(lesson, card)
            ? {
                class: { id: of.id, name: of.name },
                org_name: campusFrom(school, caller.org, of),
                remain_desc: remainOf(card),
              }
            : [],
        ),
      };
    },
  ),
};
