import type { Act } from '../books/Books';
import { isClosed } from '../books/cards';
import type { ClassRecord, School } from '../School';
import { dismiss } from './members';
import { checkOpen, deleteLessons, restoreLessons } from './plan';
import { openLessons, settle } from './settle';
import type { ClassMember } from './Timetable';

/** Closes a class. Its lessons to come are set aside: there may have been no reason to close it. */
export function closeClass(school: School, of: ClassRecord, { time, by }: Act) {
  checkOpen(of);
  const open = openLessons(school, of, time);
  deleteLessons(school, open);
  of.closed = true;
  of.close_time = time;
  of.close_op_user = by;
  of.set_aside = open;
}

/** Opens it again, with the lessons that aren't over yet. Whoever has left the school meanwhile isn't in it. */
export function reopenClass(school: School, of: ClassRecord, act: Act) {
  const { set_aside = [] } = of;
  of.closed = false;
  of.close_time = undefined;
  of.close_op_user = undefined;
  of.set_aside = undefined;
  const hasGone = ({ student, card }: ClassMember) =>
    !!student.gone || !school.students.includes(student) || (!!card && isClosed(card));
  for (const member of of.members.filter(hasGone)) {
    const places = dismiss(school, [member], act);
    const { card, student } = member;
    // They are back if that is taken back.
    const left = school.deletedStudents.find((one) => one.student === student)?.left;
    if (left) left.places.push(...places);
    else if (card) card.places = [...(card.places ?? []), ...places];
  }
  restoreLessons(
    school,
    set_aside.filter((one) => one.end_time > act.time),
  );
  settle(school, of);
}
