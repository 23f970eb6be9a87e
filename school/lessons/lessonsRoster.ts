/*
 * Changes and shows who is on a lesson's roll. Removals run through removeGuest, which moves the
 * entry to lesson.removed, from where the cancel request takes it back. Temporary shifts are found
 * by shiftBy from either of their two lessons and undone by cancelShift. Members who join the
 * class after a lesson can be listed, and their joining moved to that lesson. After a removal or
 * its reversal the class is settled again.
 */
import { pull } from 'es-toolkit';
import type * as Api from '../../src/lessons/LessonApi/roster';
import { placeToChange } from '../attendance/signs';
import { actOf } from '../books/act';
import { mayCorrect } from '../classes/memberships';
import { now, timeText } from '../common/clock';
import { checkTheirs, wholeOf } from '../common/find';
import { isTheirs } from '../common/parts';
import { answer, checkRight, Refusal, type Routes } from '../common/routes';
import { namedOf } from '../common/studentRow';
import type { LessonRecord, RollCallEntry, School, Staff } from '../School';
import { cancelShift } from '../timetable/guests';
import { joinLater, lessonOf, placeIn } from '../timetable/lessons';
import { changeMoves } from '../timetable/members';
import { endIfEmpty } from '../timetable/plan';
import { isGuest, reasonOf } from '../timetable/roll';
import { drop, putBack, settle } from '../timetable/settle';
import { clear } from '../timetable/signsBooks';

/** Takes somebody off a roll call, and notes who did it. */
export function removeGuest(
  school: School,
  lesson: LessonRecord,
  entry: RollCallEntry,
  { name }: Staff,
  action: string,
  note?: string,
) {
  // Taken once, so the stored time and the time in the description agree.
  const time = now();
  // Name, 于, time and action form one sentence, so the action has to be a phrase that can end it,
  // such as 取消约课.
  const desc = `${name}于${timeText(time)}${action}`;
  // What drop returns is kept whole, since putBack later needs it to restore the entry. The note
  // is there only if the caller gave one.
  lesson.removed.push({ ...drop(school, lesson, entry), time, desc, note });
  // Follows the drop, so that the class is settled without the entry; whether the lesson has
  // become empty is asked last.
  settle(school, lesson.class);
  endIfEmpty(school, [lesson]);
}

/**
 * Finds a student's shift by the lesson left ('from') or the lesson gone to ('to'). It throws when
 * there is none, so callers can use the result without a test.
 */
const shiftBy = (
  { shifts }: School,
  side: 'from' | 'to',
  lesson: LessonRecord,
  student_id: number,
) => {
  const shift = shifts.find((one) => one[side] === lesson && one.student.id === student_id);
  if (!shift) throw new Refusal('此学员没有临时调课');
  return shift;
};

export const lessonRosterRoutes: Routes = {
  'POST /lesson/remove_student.json': answer<typeof Api.requestRemoveLessonStudent>(
    (school, { lesson_id, student_id }, { org, staff }) => {
      const { lesson, entry } = placeIn(school, org, lesson_id, student_id);
      // Anyone there for another reason is refused. Bookings, shifts and the class's own students
      // have their own requests below, with other rules.
      if (!['temp', 'trial', 'makeup'].includes(reasonOf(school, lesson, entry))) {
        throw new Refusal('只能删除临时、补课或试听学员');
      }
      removeGuest(school, lesson, entry, staff, '移除');
    },
  ),
  'POST /lessons/cancel_appointment.json': answer<typeof Api.requestLessonCancelAppointment>(
    (school, { lesson_id, student_id }, { org, staff }) => {
      const { lesson, entry } = placeIn(school, org, lesson_id, student_id);
      // Read from the entry's own mark, not from reasonOf as in the removal above.
      if (!entry.appointment_student) throw new Refusal('此学员没有约这节课');
      removeGuest(school, lesson, entry, staff, '取消约课');
    },
  ),
  'POST /lesson/remove_student/from_lesson.json': answer<typeof Api.lessonRemoveStudentFromLesson>(
    (school, { lesson_id, student_id, note }, { org, staff }) => {
      const { lesson, entry } = placeToChange(school, org, { lesson_id, student_id });
      // Nothing is cleared on the way: a signed student stays until the sign is withdrawn. The
      // request for shifted students below does clear it.
      if (entry.signed) throw new Refusal('此学员已签到，请先撤销签到');
      // Required for the class's own students alone. It is stored with the removal and shown in
      // the list of removed students.
      if (!note) throw new Refusal('请输入移除学员原因');
      // The counterpart of the first request here: guests are turned away and members accepted.
      if (isGuest(entry)) throw new Refusal('只能移除本班学员');
      removeGuest(school, lesson, entry, staff, '移除', note);
    },
  ),
  'POST /lesson/remove_temp_shift_student.json': answer<typeof Api.lessonRemoveTempShiftStudent>(
    (school, { lesson_id, student_id }, { org, staff }) => {
      // Proves that the student has a place in this lesson and gives the entry that clear needs.
      const { lesson, entry } = placeIn(school, org, lesson_id, student_id);
      const shift = shiftBy(school, 'to', lesson, student_id);
      // Done while the entry's shift still stands, and after shiftBy has made sure that there is
      // one to cancel.
      clear(school, lesson, entry, actOf(staff)); // even a sign, as for other guests
      cancelShift(school, shift);
    },
  ),
  'POST /temp_shift/remove_for_sign.json': answer<typeof Api.tempShiftRemoveForSign>(
    (school, { lesson_id, student_id }, { org }) => {
      // This is the lesson the student left. It is looked up in the whole organisation, and the
      // check below then decides on lesson and student together.
      const lesson = lessonOf(school, wholeOf(org), lesson_id);
      const shift = shiftBy(school, 'from', lesson, student_id);
      // Has to wait for the shift, which supplies the student, but comes before anything is
      // cancelled.
      checkTheirs(org, { lesson, student: shift.student });
      cancelShift(school, shift);
    },
  ),

  'GET /lesson/remove_student/from_lesson/list': answer<
    typeof Api.getLessonRemoveStudentFromLessonList
  >((school, { lesson_id }, { org }) => {
    const lesson = lessonOf(school, org, lesson_id);
    // Whether a row is read-only is decided student by student, so one list may mix both kinds.
    return {
      students: lesson.removed.map(({ entry: { student }, desc, note }) => ({
        student: namedOf(student),
        desc,
        note,
        read_only: !isTheirs(org, { lesson, student }),
      })),
    };
  }),
  'POST /lesson/remove_student/cancel.json': answer<typeof Api.lessonRemoveStudentCancel>(
    (school, { lesson_id, student_id }, { org }) => {
      const lesson = lessonOf(school, wholeOf(org), lesson_id);
      // The student is no longer on the roll, so the entry is looked for among the removed ones.
      const removed = lesson.removed.find(({ entry }) => entry.student.id === student_id);
      if (!removed) throw new Refusal('此学员没有被移除');
      checkTheirs(org, { lesson, student: removed.entry.student });
      // Takes the record out of the array in place, by identity. Left there, the student would be
      // listed as removed while back on the roll.
      pull(lesson.removed, [removed]);
      putBack(school, removed);
      // Settles the class again, as after a removal, now with the entry back.
      settle(school, lesson.class);
    },
  ),

  'GET /lessons/will_join_students': answer<typeof Api.getLessonWillJoinStudentFromLessonList>(
    (school, { lesson_id }, caller) => ({
      list: joinLater(lessonOf(school, caller.org, lesson_id)).map((member) => ({
        student: namedOf(member.student),
        action_time: member.joined.from,
        read_only: !isTheirs(caller.org, member) || !mayCorrect(caller)(member.joined),
      })),
    }),
  ),
  'POST /lessons/bring_students.json': answer<typeof Api.lessonJoinStudent>(
    (school, { lesson_id, student_ids }, caller) => {
      const from = lessonOf(school, wholeOf(caller.org), lesson_id);
      // Only students who join after this lesson are taken; other ids are passed over without an
      // error.
      const brought = joinLater(from).filter(({ student }) => student_ids.includes(student.id));
      // Both checks cover everybody before anything moves, so one student out of reach stops the
      // whole group.
      for (const member of brought) checkTheirs(caller.org, member);
      // With nobody found, every gives true, and changeMoves gets an empty list.
      checkRight(brought.every(({ joined }) => mayCorrect(caller)(joined)));
      // All the joins are moved in one call, to the start of this lesson.
      changeMoves(
        school,
        brought.map(({ joined }) => joined),
        from.start_time,
      );
    },
  ),

  'GET /lesson/temp_shift/student_list': answer<typeof Api.getLessonTempShiftStudentFromLessonList>(
    (school, { lesson_id }, { org }) => {
      const lesson = lessonOf(school, org, lesson_id);
      // Read from the school's shifts, because these students are on the roll of the other lesson;
      // each row names that lesson's class.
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
