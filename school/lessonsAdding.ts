/*
 * Answers the requests that put students on a lesson's roll call: as temporary guests, by card, by
 * appointment or by a shift from another lesson. Each of these handlers finds the lesson, turns
 * the request into roll call entries and hands the whole batch to `join`, the one place here that
 * adds to `lesson.students`. Lookups and refusals come before that push, so a bad id leaves the
 * roll call as it was. A lesson that would be too full is no error: the reply carries
 * `need_more_info`, and the same request sent again with `confirm_add` goes through. The other
 * routes only read.
 */
import type * as Api from '../src/lessons/LessonApi/adding';
import type { AddReply } from '../src/lessons/LessonApi/adding';
import type { preAddFollowTrialLessons } from '../src/lessons/LessonApi/trials';
import { isClosed } from './cards';
import { entryOf, lessonOf, lessonRow, placeOf, timeText } from './lessons';
import { takeOff } from './lessonsRoster';
import { answer, type Caller, placeIn, Refusal, type Routes } from './routes';
import type { CardRecord, LessonRecord, RollCallEntry, School } from './School';

/** A student of this campus, or of another one that the caller works in. */
function studentOf(school: School, { org, person }: Caller, id: number) {
  const student = school.students.find((one) => one.id === id);
  if (!student) throw new Refusal('学员不存在或已删除', 404);
  // A student of the caller's current campus skips this call. For another campus its result is
  // dropped, so only a throw from it can keep the student out.
  if (student.org_id !== org.id) placeIn(school, person, student.org_id);
  return student;
}

/**
 * A lesson without `support_card_categories` accepts no card, because the default `{}` has no such
 * keys. The test looks for the key alone, whatever is stored under it.
 */
const pays = ({ support_card_categories = {} }: LessonRecord, card: CardRecord) =>
  !isClosed(card) && card.card_type.category in support_card_categories;

/** A student who pays with this card. */
function holderOf(school: School, caller: Caller, lesson: LessonRecord, card_id: number) {
  const card = school.cards.find(({ id }) => id === card_id);
  if (!card) throw new Refusal('课卡不存在或已删除', 404);
  // The campus is checked before the card is judged, so the refusal below names a student only
  // after `studentOf` has let the caller see them.
  const student = studentOf(school, caller, card.student.id);
  if (!pays(lesson, card)) {
    throw new Refusal(`${student.name}的「${card.card_type.name}」不能用于此课节`);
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
  const student = studentOf(school, caller, student_id);
  // Members are matched by identity, so a class must hold the same record objects as
  // `school.students`. Without a `class_id` no class is found and the student's own cards are
  // searched.
  const member = school.classes
    .find(({ id }) => id === class_id)
    ?.members.find((one) => one.student === student);
  // The card of the class goes first; `pays` is asked only of the fallback, where the first
  // fitting card wins. If there is neither, `card` is undefined and the student still comes along,
  // while `holderOf` refuses in such a case.
  const card =
    member?.card ?? school.cards.find((one) => one.student === student && pays(lesson, one));
  return { student, card };
}

/**
 * Whole seconds, the unit of a lesson's `start_time` and `end_time`; `Date.now()` counts
 * milliseconds.
 */
export const now = () => Math.floor(Date.now() / 1000);

/** Puts students on the roll call; too many only when the user says so. */
export function join(lesson: LessonRecord, entries: RollCallEntry[], isConfirmed: boolean) {
  // One student who is already there refuses the whole batch, even when the user has confirmed the
  // size.
  const known = entries.find(({ student }) => placeOf(lesson, student));
  if (known) throw new Refusal(`${known.student.name}已在此课节中`);
  const count = lesson.students.length + entries.length;
  // False once confirmed and undefined when there is room; both let the students in. With a limit
  // of 10, 9 present and 2 coming, the count of 11 gives a question and nothing is changed.
  // Confirmed, both join.
  const question = !isConfirmed && crowd(lesson, count);
  if (question) return { need_more_info: question };
  // Each entry is copied before it gets its time, so the caller's objects stay as they were.
  lesson.students.push(...entries.map((entry) => ({ ...entry, arrange_time: now() })));
  const isBack = (one: RollCallEntry) => entries.some(({ student }) => student === one.student);
  // Whoever was taken off this lesson before and now returns leaves `removed`, or they would be
  // listed as present and as removed at once.
  lesson.removed = lesson.removed.filter(({ entry }) => !isBack(entry));
  return {};
}

/**
 * `count` is the size after joining, not the number of newcomers. A limit of 0 or none means no
 * limit, and a full lesson still fits: with a limit of 6, a count of 6 passes and 7 asks.
 */
function crowd({ class: of }: LessonRecord, count: number): AddReply['need_more_info'] {
  const { max_student_count: max } = of;
  if (!max || count <= max) return;
  return { title: '课节人数超出上限', content: `此课节最多${max}人，加入后将有${count}人` };
}

/**
 * The request may lack `origin_lesson_id`, but `shift` refuses a student without it.
 */
interface Shift {
  student_id: number;
  origin_lesson_id?: number;
}

/** Students leave a lesson of their own class and come to this one instead. */
function shift(
  school: School,
  { org }: Caller,
  to: LessonRecord,
  students: Shift[],
  isConfirmed: boolean,
) {
  // Every origin lesson and entry is found before anything moves, so a refusal over the third
  // student leaves the first two where they are.
  const moves = students.map(({ student_id, origin_lesson_id }) => {
    if (!origin_lesson_id) throw new Refusal('请选择从哪节课调出');
    const from = lessonOf(school, org, origin_lesson_id);
    return { from, entry: entryOf(from, student_id) };
  });
  // Only the student and the card go along; what else the old entry says belongs to the lesson
  // being left.
  const guests = moves.map(({ entry: { student, card } }) => ({ student, card }));
  const reply = join(to, guests, isConfirmed);
  // While the question of size is open nobody may leave, or the students would be on neither roll
  // call if the user then says no.
  if (reply.need_more_info) return reply;
  for (const { from, entry } of moves) {
    takeOff(from, entry);
    const { student } = entry;
    school.shifts.push({ student, from, to, arrange_time: now() });
  }
  return reply;
}

const WEEK = 7 * 86_400;

export const lessonAddingRoutes: Routes = {
  'POST /lessons/add_students/check_lesson_conflict.json': answer<
    typeof Api.requestLessonsAddStudentConfilict
  >((school, { lesson_id, student_ids, exclude_lesson_id }, { org }) => {
    const lesson = lessonOf(school, org, lesson_id);
    // Two lessons clash only when they truly overlap: next to one from 10:00 to 11:00, a lesson
    // starting at 11:00 is fine and one starting at 10:59 is not. No campus is asked for, so
    // lessons elsewhere count too.
    const others = school.lessons.filter(
      (one) =>
        one !== lesson &&
        one.id !== exclude_lesson_id &&
        !one.suspended &&
        one.start_time < lesson.end_time &&
        one.end_time > lesson.start_time,
    );
    const conflicts = others.map((one) => ({
      type: 'student' as const,
      lesson: lessonRow(school, one),
      students: one.students
        .filter(({ student }) => student_ids.includes(student.id))
        .map(({ student }) => ({ name: student.name })),
    }));
    // A lesson that overlaps but has none of the asked students got an empty list above, and its
    // length of 0 drops it here.
    return { conflicts: conflicts.filter(({ students }) => students.length) };
  }),

  'POST /lesson/v2/add_temp_student.json': answer<typeof Api.requestLessonAddTempStudent>(
    (school, { lesson_id, students, confirm_add }, caller) => {
      const lesson = lessonOf(school, caller.org, lesson_id);
      const guests = students.map((one) => ({
        ...guestOf(school, caller, lesson, one),
        have_temp_class: true,
      }));
      return join(lesson, guests, confirm_add);
    },
  ),
  'POST /lesson/add_temp_student/by_card.json': answer<
    typeof Api.requestLessonAddTempStudentByCard
  >((school, { lesson_id, student_card_ids, confirm_add }, caller) => {
    const lesson = lessonOf(school, caller.org, lesson_id);
    const guests = student_card_ids.map((id) => ({
      ...holderOf(school, caller, lesson, id),
      have_temp_class: true,
    }));
    return join(lesson, guests, confirm_add);
  }),
  'POST /lessons/v2/add_appointment.json': answer<typeof Api.requestLessonAddAppointmentStudent>(
    (school, { lesson_id, student_card_ids, confirm_add }, caller) => {
      const lesson = lessonOf(school, caller.org, lesson_id);
      if (!lesson.appointment_status) throw new Refusal('此课节不能约课');
      // The empty object still matters: it is truthy, and cancelling an appointment tests for it.
      const guests = student_card_ids.map((id) => ({
        ...holderOf(school, caller, lesson, id),
        appointment_student: {},
      }));
      return join(lesson, guests, confirm_add);
    },
  ),

  'POST /lesson/v2/add_temp_shift_student.json': answer<
    typeof Api.requestLessonAddTempShiftStudent
  >((school, { lesson_id, students, confirm_add }, caller) =>
    shift(school, caller, lessonOf(school, caller.org, lesson_id), students, confirm_add),
  ),
  'POST /temp_shift/add.json': answer<typeof Api.requestAddTempShift>(
    (school, { lesson_id, confirm_add, ...student }, caller) =>
      shift(school, caller, lessonOf(school, caller.org, lesson_id), [student], confirm_add),
  ),
  'GET /temp_shift/lessons_by_class': answer<typeof Api.getTempShiftLessonByClass>(
    ({ lessons }, { class_id, student_id }, { org }) => {
      // A number that hides the function `now` within this handler.
      const now = Date.now() / 1000;
      const isNear = ({ start_time }: LessonRecord) => Math.abs(start_time - now) < WEEK;
      return {
        list: lessons
          .filter((one) => one.org_id === org.id && one.class.id === class_id && isNear(one))
          .flatMap((one) => {
            // Lessons without this student give an empty array, which `flatMap` drops, so the list
            // offers only lessons they can be shifted from.
            const entry = one.students.find(({ student }) => student.id === student_id);
            const desc = `第${one.lesson_no}节 ${timeText(one.start_time)}`;
            return entry ? [{ id: one.id, desc, signed: entry.signed }] : [];
          }),
      };
    },
  ),

  'POST /trial_lessons/v2/pre_add_follow.json': answer<typeof preAddFollowTrialLessons>(
    (school, { lesson_id }, { org }) => {
      const lesson = lessonOf(school, org, lesson_id);
      // Asks about one more student and adds nobody. With a limit of 8 and 8 present, 9 gives the
      // question; with room left the field is undefined.
      return { need_more_info: crowd(lesson, lesson.students.length + 1) };
    },
  ),
};
