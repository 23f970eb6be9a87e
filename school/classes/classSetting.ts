/*
 * Reads and changes the settings of one class, and closes, reopens or deletes it. Room, teachers
 * and the charge per lesson go through changeDefault, which may return a question instead of
 * changing anything; the choice then arrives as change_lesson. Name, course, booking,
 * distributable rooms and card types are written straight to the class record. Closing has a
 * question of its own, from askToClose.
 */
import { pull, remove, uniq } from 'es-toolkit';
import type * as Api from '../../src/classes/ClassSettingApi';
import { actOf } from '../books/act';
import { sold } from '../cards/cardTypes';
import { now } from '../common/clock';
import { arranged } from '../common/family';
import { answer, Refusal, type Sending } from '../common/routes';
import { areaOf, teachersOf } from '../lessons/lessonRows';
import type { ClassRecord, School, Teaching } from '../School';
import { allocatesRoomsOf, bookingRulesOf } from '../scheduling/bookingRules';
import { changeTeaching, changeTeachingFrom } from '../timetable/change';
import { closeClass, reopenClass } from '../timetable/closing';
import { takesPlace } from '../timetable/figures';
import { chosenIn, classOf } from '../timetable/find';
import { erase } from '../timetable/members';
import { checkCards, deleteLessons } from '../timetable/plan';
import { hasLeft } from '../timetable/roll';
import { isHeld, lessonsOf, openLessons } from '../timetable/settle';
import { askToClose, categoriesOf, courseOf, roomsIn } from './classCreating';
import { classRow } from './classes';

/** Gives a class another default. Where lessons are still to come, the user says whether they follow. */
function changeDefault(
  school: School,
  of: ClassRecord,
  change: Partial<Teaching>,
  withLessons?: boolean,
) {
  // Taken once, so that the lessons asked about and the lessons changed are measured from the same
  // moment.
  const time = now();
  const later = openLessons(school, of, time).some((one) => takesPlace(school, one));
  // Returns before anything is written, so asking leaves the class as it was. Only undefined means
  // that no choice was made; false is an answer and changes the default alone.
  if (later && withLessons === undefined) return { need_more_info: true };
  changeTeaching([of], change);
  // A closed class passes the change on to its lessons whatever the answer was.
  if (withLessons || of.closed) changeTeachingFrom(school, of, time, change);
  return {};
}

/** Some endpoints answer the question with 0 and 1. */
const asked = (answer?: 0 | 1) => (answer === undefined ? undefined : answer === 1);

/** A class that nobody was ever charged for goes with all that was arranged in it. */
function deleteClass(school: School, of: ClassRecord) {
  const lessons = school.lessons.filter((one) => one.class === of);
  // Has to stand before the first removal: a single held lesson refuses the request while the
  // class is still whole.
  if (lessons.some(isHeld)) throw new Refusal('班级已有课消，无法删除，请使用完结班级功能');
  deleteLessons(school, lessons);
  remove(school.rules, (rule) => rule.class === of);
  // Loops over a copy, because taking a member out of the array being walked would make the loop
  // skip the next one.
  for (const member of [...of.members]) erase(school, member);
  remove(school.orgRules, (rules) => rules.class === of);
  // The class goes last, after the lessons, rules and memberships that refer to it. The array is
  // changed in place, so whoever holds school.classes sees it gone.
  pull(school.classes, [of]);
}

export const classSettingRoutes = arranged({
  'GET /classes/setting': answer<typeof Api.getClassesSetting>((school, { class_id }, { org }) => {
    const of = classOf(school, org, class_id);
    // Later entries win: the booking rules override fields of the same name from classRow, and
    // course and teachers override both.
    return {
      class: {
        ...classRow(of),
        ...bookingRulesOf(school, of),
        course: of.course,
        teachers: teachersOf(school, of),
      },
      view_config: {
        area_type: areaOf(of),
        appointment_system: true,
        show_teacher_assistant: true,
        show_distributable_court: allocatesRoomsOf(school, of),
      },
      org_support_card_categories: categoriesOf(school, org),
      homework_score_setting: of.scoring,
    };
  }),
  'POST /class/update/group': answer<typeof Api.requestUpdateGroupClassSetting>(
    (school, { id, name, course_id, max_student_count = 0, note }, { org }) => {
      const of = classOf(school, org, id);
      // trim serves the test only: a name of nothing but blanks is refused, while any other is
      // stored as it was sent, outer blanks included.
      if (!name.trim()) throw new Refusal('请输入班级名');
      // courseOf runs while the new values are being gathered, so if it throws, no field has been
      // written. A missing max_student_count is stored as 0.
      Object.assign(of, {
        name,
        note,
        max_student_count,
        course: courseOf(school, org, course_id),
      });
    },
  ),
  'POST /class/update/1v1': answer<typeof Api.requestUpdate1v1ClassSetting>(
    (school, { id, course_id, note }, { org }) => {
      const of = classOf(school, org, id);
      const course = courseOf(school, org, course_id);
      // A one-to-one class cannot do without a course, since its name is built on it; the group
      // request has no such check.
      if (!course) throw new Refusal('请选择授课课程');
      // Swaps only the course part of the name: with 钢琴 changed to 吉他, 钢琴一对一 becomes 吉他一对一 and the
      // rest stays. A name without that part is kept as it is. This must come before the
      // assignment below, which overwrites the old course.
      const name = of.name.replace(`${of.course?.name}一对一`, `${course.name}一对一`);
      Object.assign(of, { name, note, course });
    },
  ),
  'POST /class/update_closed.json': answer<typeof Api.requestUpdateClassClosed>(
    (school, { id, closed, confirm_closed }, { org, staff }) => {
      const of = classOf(school, org, id);
      if (!closed) {
        // Reopening a class that is already open does nothing and still succeeds.
        if (of.closed) reopenClass(school, of, actOf(staff));
        return {};
      }
      const question = askToClose(school, of, confirm_closed);
      // The question is itself the answer to the request, and the class stays open until
      // askToClose has nothing more to ask, given confirm_closed.
      if (question) return question;
      closeClass(school, of, actOf(staff));
      return {};
    },
  ),
  'POST /class/delete': answer<Sending<{ id: number }, typeof Api.requestDeleteClass>>(
    (school, { id }, { org }) => deleteClass(school, classOf(school, org, id)),
  ),
  'POST /classes/change_appointment_setting/enabled.json': answer<
    typeof Api.requestChangeClassAppointment
  >((school, { class_id, enabled }, { org }) => {
    const of = classOf(school, org, class_id);
    of.appointment_enable = enabled;
    const time = now();
    for (const lesson of lessonsOf(school, of)) {
      // Lessons from this moment on take the new setting at once, over any value of their own;
      // those already begun keep theirs.
      if (lesson.start_time >= time) lesson.bookable = enabled;
    }
  }),
  'POST /class/classroom/change.json': answer<typeof Api.requestUpdateClassClassroom>(
    (school, { class_id, change_lesson, classroom_id }, caller) => {
      const { classroom } = chosenIn(school, caller, { classroom_id });
      const of = classOf(school, caller.org, class_id);
      // asked turns 0 and 1 into false and true but leaves a missing value undefined, which
      // changeDefault needs to tell "no" from "not asked yet".
      return changeDefault(school, of, { classroom }, asked(change_lesson));
    },
  ),
  'POST /classes/distributable_court/change.json': answer<
    typeof Api.requestUpdateClassDistributableClassroom
  >((school, { class_id, distributable_court_ids }, caller) => {
    const of = classOf(school, caller.org, class_id);
    // Stored on the class without the question about coming lessons that a change of the classroom
    // brings up.
    of.distributable_courts = roomsIn(school, caller, distributable_court_ids);
  }),
  'POST /class/sign_use_count': answer<typeof Api.requestUpdateClassConsume>(
    (school, { class_id, change_lesson, category_type, sign_use_count: count }, { org }) => {
      const of = classOf(school, org, class_id);
      // A new object with one category replaced and the others kept. The record's own object must
      // not be altered here, because changeDefault may still return its question and leave the
      // class unchanged.
      const support_card_categories = {
        ...of.support_card_categories,
        [category_type]: { count },
      };
      return changeDefault(school, of, { support_card_categories }, asked(change_lesson));
    },
  ),
  'POST /classes/sign_use_count/update.json': answer<typeof Api.requestUpdateClassMultiConsume>(
    (school, { class_id, change_lesson, support_card_categories }, { org }) => {
      const of = classOf(school, org, class_id);
      // Those who have left are not passed to checkCards, so their cards play no part in it.
      const members = of.members.filter((one) => !hasLeft(one));
      checkCards(of, members, support_card_categories);
      // Replaces the categories as a whole, so one that the request leaves out is gone.
      // change_lesson goes in as it is, without asked.
      return changeDefault(school, of, { support_card_categories }, change_lesson);
    },
  ),
  'POST /classes/teachers/update.json': answer<typeof Api.requestUpdateClassTeachers>(
    (school, { class_id, change_lesson, main_teacher_ids, assistant_ids }, caller) => {
      const chosen = chosenIn(school, caller, { teacher_ids: main_teacher_ids, assistant_ids });
      const { teachers, assistants } = chosen;
      const of = classOf(school, caller.org, class_id);
      return changeDefault(school, of, { teachers, assistants }, change_lesson);
    },
  ),
  'POST /classes/change_usable_card_types.json': answer<
    typeof Api.requestChangeAppointmentCardTypes
  >((school, { class_id, card_type_ids }, { org }) => {
    const of = classOf(school, org, class_id);
    // Card types the class already accepts stay selectable even if sold no longer lists them;
    // otherwise saving the page would silently drop them.
    const known = uniq([...sold(school, org), ...(of.usable_card_types ?? [])]);
    // The order comes from known, not from the request, and ids that are not in known are ignored.
    of.usable_card_types = known.filter(({ id }) => card_type_ids.includes(id));
  }),
});
