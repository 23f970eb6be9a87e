import type { Act } from '../books/Books';
import type { ClassRecord, School } from '../School';
import { checkOpen, deleteLessons } from './plan';
import { isGuest } from './roll';
import { openLessons, settle } from './settle';

/** Closes a class. Its lessons to come are set aside: there may have been no reason to close it. */
export function closeClass(school: School, of: ClassRecord, { time, by }: Act) {
  checkOpen(of);
  const open = openLessons(school, of, time);
  deleteLessons(school, open);
  for (const lesson of open) lesson.students = lesson.students.filter((one) => !isGuest(one));
  of.closed = true;
  of.close_time = time;
  of.close_op_user = by;
  of.set_aside = open;
}

/** Opens it again, with the lessons that are still to come. */
export function reopenClass(school: School, of: ClassRecord, { time }: Act) {
  const { set_aside = [] } = of;
  school.lessons.push(...set_aside.filter((one) => one.start_time >= time));
  of.closed = false;
  of.close_time = undefined;
  of.close_op_user = undefined;
  of.set_aside = undefined;
  settle(school, of);
}
