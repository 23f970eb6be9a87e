/*
 * Works out which actions a student's menu offers, and the reason in its title when signing is
 * impossible. A terminated card or a suspended lesson leaves only the ways out of the lesson;
 * otherwise the actions depend on how the student came in and on their tag. Both paths end with
 * 更多....
 */
import type { Lesson } from '../../Lesson';
import type { LessonStudent } from '../../LessonStudent';
import { type Mark, marks } from '../../marks';

export type StudentAction =
  | '签到'
  | '完成补课'
  | `标记${Mark}`
  | '安排补课...'
  | '删除此临时学员'
  | '取消此学员的约课'
  | '更多...';

const TERMINATED = '此学员课卡已终止，无法再进行签到';
const SUSPENDED = '此课节已停课，无法签到';

/** What can be done with a student who isn't signed in yet. */
export function studentMenu(
  student: LessonStudent,
  lesson: Pick<Lesson, 'appointment_status' | 'suspended'>,
): { title?: string; actions: StudentAction[] } {
  // The card goes first: with a terminated card in a suspended lesson, the title speaks of the
  // card.
  const reason = student.card_terminated ? TERMINATED : lesson.suspended && SUSPENDED;
  return reason
    ? { title: reason, actions: [...waysOut(student), '更多...'] }
    : { actions: [...actionsFor(student, !!lesson.appointment_status), '更多...'] };
}

function waysOut({ have_temp_class, appointment_student }: LessonStudent): StudentAction[] {
  if (have_temp_class) return ['删除此临时学员'];
  return appointment_student ? ['取消此学员的约课'] : [];
}

function actionsFor(student: LessonStudent, isBooked: boolean): StudentAction[] {
  const { tag, have_temp_shift, use_type } = student;
  // Asked before have_temp_class, as a student can have both and then may only complete the
  // makeup.
  if (student.have_makeup_origins) return ['完成补课'];
  if (student.have_temp_class) return ['签到', '删除此临时学员'];

  // The filter makes a new array, so reverse leaves the shared marks as they are.
  const others = marks.filter((mark) => mark !== tag).reverse();
  const tags = others.map((mark) => `标记${mark}` as const);
  if (student.have_trial_lesson) return ['签到', ...tags];

  const canMakeUp = !!tag && !have_temp_shift && !isBooked && use_type !== 'duration';
  return [
    '签到',
    ...(isBooked ? waysOut(student) : []),
    ...tags,
    ...(canMakeUp ? (['安排补课...'] as const) : []),
  ];
}
