/*
 * Answers requests about who leaves a lesson's roll call, who returns to it and who is to join
 * later. A removed entry is not lost: `remove` files it in `lesson.removed` with a line of text,
 * the list route shows it from there, and the cancelling route puts the same entry back. Students
 * who join later are brought forward through `changeMove`, not by writing to the roll call here.
 */
import type * as Api from '../src/lessons/LessonApi/roster';
import { entryOf, joinLater, lessonOf, namedOf, placeOf, timeText } from './lessons';
import { answer, Refusal, type Routes } from './routes';
import type { LessonRecord, RollCallEntry, Staff } from './School';
import { changeMove } from './timetable/members';
import { reasonOf } from './timetable/roll';
import { drop, settle } from './timetable/settle';

/**
 * The entry itself is kept, so its card and marks are still there if the student is put back. The
 * text is made once, with the name and time of the removal.
 */
const remove = (lesson: LessonRecord, entry: RollCallEntry, action: string, { name }: Staff) => {
  drop(lesson, entry);
  lesson.removed.push({ entry, desc: `${name}于${timeText(Date.now() / 1000)}${action}` });
};

export const lessonRosterRoutes: Routes = {
  'POST /lesson/remove_student.json': answer<typeof Api.requestRemoveLessonStudent>(
    (school, { lesson_id, student_id }, { org, staff }) => {
      const lesson = lessonOf(school, org, lesson_id);
      const entry = entryOf(lesson, student_id);
      // The reason is worked out from the records, not taken from the request. Anyone here for
      // another reason is refused before the roll call changes.
      if (!['temp', 'trial', 'makeup'].includes(reasonOf(school, lesson, entry))) {
        throw new Refusal('只能删除临时、补课或试听学员');
      }
      remove(lesson, entry, '移除', staff);
    },
  ),
  'POST /lessons/cancel_appointment.json': answer<typeof Api.requestLessonCancelAppointment>(
    (school, { lesson_id, student_id }, { org, staff }) => {
      const lesson = lessonOf(school, org, lesson_id);
      const entry = entryOf(lesson, student_id);
      if (!entry.appointment_student) throw new Refusal('此学员没有约这节课');
      remove(lesson, entry, '取消约课', staff);
    },
  ),

  'GET /lesson/remove_student/from_lesson/list': answer<
    typeof Api.getLessonRemoveStudentFromLessonList
  >((school, { lesson_id }, { org }) => ({
    students: lessonOf(school, org, lesson_id).removed.map(({ entry, desc, note }) => ({
      student: namedOf(entry.student),
      desc,
      note,
    })),
  })),
  'POST /lesson/remove_student/cancel.json': answer<typeof Api.lessonRemoveStudentCancel>(
    (school, { lesson_id, student_id }, { org }) => {
      const lesson = lessonOf(school, org, lesson_id);
      const place = lesson.removed.findIndex(({ entry }) => entry.student.id === student_id);
      // This must come before the splice: for nobody found `place` is -1, and `splice(-1, 1)`
      // would take out the last entry, which is another student's.
      if (place < 0) throw new Refusal('此学员没有被移除');
      const [{ entry }] = lesson.removed.splice(place, 1);
      // A student who has come back some other way keeps the newer entry, and the old one is let
      // go.
      if (!placeOf(lesson, entry.student)) lesson.students.push(entry);
      // Runs for the whole class once the entry is back, so it works on the roll call as it now
      // stands.
      settle(school, lesson.class);
    },
  ),

  'GET /lessons/will_join_students': answer<typeof Api.getLessonWillJoinStudentFromLessonList>(
    (school, { lesson_id }, { org }) => ({
      list: joinLater(lessonOf(school, org, lesson_id)).map(({ student, joined }) => ({
        student: namedOf(student),
        action_time: joined.from,
      })),
    }),
  ),
  'POST /lessons/bring_students.json': answer<typeof Api.lessonJoinStudent>(
    (school, { lesson_id, student_ids }, { org }) => {
      const from = lessonOf(school, org, lesson_id);
      // Goes through those who join later, not through the ids sent, so an id that isn't among
      // them is passed over without a refusal.
      for (const { student, joined } of joinLater(from)) {
        if (student_ids.includes(student.id)) changeMove(school, joined, from.start_time);
      }
    },
  ),

  'GET /lesson/temp_shift/student_list': answer<typeof Api.getLessonTempShiftStudentFromLessonList>(
    (school, { lesson_id }, { org }) => {
      const lesson = lessonOf(school, org, lesson_id);
      // Shifts hold the lesson records themselves, so identity finds those that left this one.
      // `lesson` in each row is where the student went, and `origin_lesson` is the one asked
      // about.
      return {
        students: school.shifts
          .filter(({ from }) => from === lesson)
          .map(({ student, to }) => ({
            student: namedOf(student),
            lesson: { class_name: to.class.name },
            origin_lesson: { id: lesson.id },
          })),
      };
    },
  ),
};
