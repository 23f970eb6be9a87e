/*
 * Puts students into lessons they don't otherwise belong to: as guests, by booking, or shifted
 * from another lesson. A route first looks up the lesson and turns the request into roll call
 * entries or moves, and a Refusal thrown there stops it before anything is changed. askIfFull then
 * decides whether the user has to confirm, and only without a question do invite or shift change
 * the records. A question goes back as need_more_info, and the client sends the request again with
 * confirm_add. The remaining routes only read: clashes, nearby lessons of a class, and the limit
 * ahead of a trial lesson.
 */
import { DAY } from '../../src/common/time/Day';
import type * as Api from '../../src/lessons/LessonApi/adding';
import type { AddReply } from '../../src/lessons/LessonApi/adding';
import type { preAddFollowTrialLessons } from '../../src/lessons/LessonApi/trials';
import { now, timeText } from '../common/clock';
import { find, heldBy, wholeOf } from '../common/find';
import { answer, type Caller, offer, Refusal, type Routes } from '../common/routes';
import { signByScan } from '../face/scans';
import type { CardRecord, LessonRecord, RollCallEntry, School } from '../School';
import { clashesAt } from '../timetable/clashes';
import { studentToMove } from '../timetable/find';
import { invite, shift } from '../timetable/guests';
import { lessonOf, placeIn, placeOf } from '../timetable/lessons';
import { canBook, pays } from './lessonGuests';

/** A student who comes with this card. */
function holderOf(lesson: LessonRecord, card: CardRecord, accepts = pays) {
  const { student, card_type } = card;
  // Callers go through their whole list here before they add anyone, so one unfit card refuses the
  // entire request. accepts is pays unless a booking passes canBook.
  if (!accepts(lesson, card)) {
    throw new Refusal(`${student.name}的「${card_type.name}」不能用于此课节`);
  }
  return { student, card };
}

/** A student who pays with the card of a class, or else with one that fits. */
function guestOf(
  school: School,
  caller: Caller,
  lesson: LessonRecord,
  { student_id, class_id }: { student_id: number; class_id?: number },
) {
  const student = find(school, caller, 'students', student_id);
  // The class is looked up in a wider circle than the student: through wholeOf(caller) instead of
  // the caller alone. Without a class_id the search for a member is skipped.
  const of = class_id ? find(school, wholeOf(caller), 'classes', class_id) : undefined;
  const member = of?.members.find((one) => one.student === student);
  // The card the student has in that class takes precedence, and it has to fit: holderOf refuses
  // it here instead of falling back to another card.
  if (member?.card) return holderOf(lesson, member.card);
  // Takes the first fitting card in the order of school.cards. There may be none, and then the
  // guest comes without a card and is not refused.
  const card = school.cards.find((one) => one.student === student && pays(lesson, one));
  return { student, card };
}

/** Too many students come to a lesson only when the user says so. */
export function askIfFull(
  { class: of, students }: LessonRecord,
  added: number,
  isConfirmed = false,
): AddReply {
  const { max_student_count: max } = of;
  // A class with no maximum, or with 0, has no limit, and reaching the maximum exactly is allowed.
  // With a maximum of 12, 11 students and one more pass, while 12 and one more make 13 and bring
  // up the question.
  const count = students.length + added;
  if (isConfirmed || !max || count <= max) return {};
  const content = `此课节最多${max}人，加入后将有${count}人`;
  return { need_more_info: { title: '课节人数超出上限', content } };
}

function add(_school: School, lesson: LessonRecord, guests: RollCallEntry[], isConfirmed: boolean) {
  const reply = askIfFull(lesson, guests.length, isConfirmed);
  // Nobody is invited while the question is open, so the confirmed request starts from an
  // unchanged lesson and can send the same guests again.
  if (!reply.need_more_info) invite(lesson, guests);
  return reply;
}

/**
 * origin_lesson_id is optional because requests may lack it, but shiftHere refuses a shift without
 * one.
 */
interface Shift {
  student_id: number;
  origin_lesson_id?: number;
}

function shiftHere(
  school: School,
  { org }: Caller,
  to: LessonRecord,
  students: Shift[],
  isConfirmed: boolean,
) {
  // Collects the moves of all students before the first is carried out. A missing origin or an
  // unfit card in the last one therefore leaves the earlier ones where they were.
  const moves = students.map(({ student_id, origin_lesson_id }) => {
    if (!origin_lesson_id) throw new Refusal('请选择从哪节课调出');
    const { lesson: from, entry } = placeIn(school, org, origin_lesson_id, student_id);
    // The card in the original lesson goes along, so it must also pay for the new one. An entry
    // without a card has nothing to check and passes.
    if (entry.card) holderOf(to, entry.card);
    return { from, student: entry.student };
  });
  // The students are counted together: three moves into a lesson of 10 with a maximum of 12 make
  // 13 and bring up one question for the whole group.
  const reply = askIfFull(to, moves.length, isConfirmed);
  if (!reply.need_more_info) shift(school, to, moves);
  return reply;
}

/**
 * Used in both directions from now, and a lesson exactly this far away is already left out.
 */
const WEEK = 7 * DAY;

export const lessonAddingRoutes: Routes = {
  'POST /lessons/add_students/check_lesson_conflict.json': answer<
    typeof Api.requestLessonsAddStudentConfilict
  >((school, { lesson_id, student_ids, exclude_lesson_id }, caller) => {
    const lesson = find(school, wholeOf(caller), 'lessons', lesson_id);
    // Stays empty when no exclude_lesson_id is given, since no lesson has an undefined id. Then
    // the lesson itself is the only one passed on at the end.
    const left = school.lessons.filter(({ id }) => id === exclude_lesson_id);
    const students = student_ids.map((id) => studentToMove(school, caller, id));
    return { conflicts: clashesAt(school, [lesson], { students }, [lesson, ...left], caller.org) };
  }),

  'POST /lesson/v2/add_temp_student.json': answer<typeof Api.requestLessonAddTempStudent>(
    (school, { lesson_id, students, confirm_add, face_scan_record_id }, caller) => {
      const lesson = lessonOf(school, wholeOf(caller.org), lesson_id);
      // have_temp_class marks the entry as a guest's. isLeaving relies on it: a guest whose card
      // is used up is not hidden from the roll call.
      const guests = students.map((one) => ({
        ...guestOf(school, caller, lesson, one),
        have_temp_class: true,
      }));
      const reply = add(school, lesson, guests, confirm_add);
      // Follows add because the guest has an entry in the lesson only after being invited.
      signByScan(school, caller, lesson, face_scan_record_id);
      return reply;
    },
  ),
  'POST /lesson/add_temp_student/by_card.json': answer<
    typeof Api.requestLessonAddTempStudentByCard
  >((school, { lesson_id, student_card_ids, confirm_add, face_scan_record_id }, caller) => {
    const lesson = lessonOf(school, wholeOf(caller.org), lesson_id);
    // The cards are named outright here, so there is no search for a fitting one as in guestOf: a
    // card that doesn't pay is refused.
    const guests = student_card_ids.map((id) => ({
      ...holderOf(lesson, find(school, caller, 'cards', id)),
      have_temp_class: true,
    }));
    const reply = add(school, lesson, guests, confirm_add);
    signByScan(school, caller, lesson, face_scan_record_id);
    return reply;
  }),
  'POST /lessons/v2/add_appointment.json': answer<typeof Api.requestLessonAddAppointmentStudent>(
    (school, { lesson_id, student_card_ids, confirm_add }, caller) => {
      const lesson = lessonOf(school, wholeOf(caller.org), lesson_id);
      // Checked before the cards, so a lesson that isn't open for booking gives this reason and
      // not one about a card.
      if (!lesson.bookable) throw new Refusal('此课节不能约课');
      // Bookings are held to canBook instead of pays, and carry the time of booking instead of the
      // mark of a guest.
      const guests = student_card_ids.map((id) => ({
        ...holderOf(lesson, find(school, caller, 'cards', id), canBook),
        appointment_student: { arrange_time: now() },
      }));
      return add(school, lesson, guests, confirm_add);
    },
  ),

  'POST /lesson/v2/add_temp_shift_student.json': answer<
    typeof Api.requestLessonAddTempShiftStudent
  >((school, { lesson_id, students, confirm_add }, caller) =>
    shiftHere(
      school,
      caller,
      lessonOf(school, wholeOf(caller.org), lesson_id),
      students,
      confirm_add,
    ),
  ),
  'POST /temp_shift/add.json': answer<typeof Api.requestAddTempShift>(
    (school, { lesson_id, confirm_add, face_scan_record_id, ...student }, caller) => {
      const lesson = find(school, wholeOf(caller), 'lessons', lesson_id);
      // What remains of the parameters is a single Shift, so this route shares the checks and the
      // question with the one for several students.
      const reply = shiftHere(school, caller, lesson, [student], confirm_add);
      signByScan(school, caller, lesson, face_scan_record_id);
      return reply;
    },
  ),
  'GET /temp_shift/lessons_by_class': offer<typeof Api.getTempShiftLessonByClass>(
    (school, { class_id, student_id }, caller) => {
      const student = find(school, caller, 'students', student_id);
      // Looks at past lessons as well as coming ones, since a student can also be shifted out of a
      // lesson that is already signed.
      const isNear = ({ start_time }: LessonRecord) => Math.abs(start_time - now()) < WEEK;
      return {
        list: school.lessons
          .filter(heldBy(school, wholeOf(caller.org)))
          .filter((one) => one.class.id === class_id && isNear(one))
          .flatMap((one) => {
            // A lesson in which the student has no place gives an empty list, which flatMap drops.
            // What is left are the lessons a shift can start from.
            const entry = placeOf(one, student);
            const desc = `第${one.lesson_no}节 ${timeText(one.start_time)}`;
            return entry ? [{ id: one.id, desc, signed: entry.signed }] : [];
          }),
      };
    },
  ),

  'POST /trial_lessons/v2/pre_add_follow.json': answer<typeof preAddFollowTrialLessons>(
    (school, { lesson_id }, caller) =>
      askIfFull(find(school, wholeOf(caller), 'lessons', lesson_id), 1),
  ),
};
