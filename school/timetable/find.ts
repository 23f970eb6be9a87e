import { find, heldBy, wholeOf } from '../common/find';
import type { Caller } from '../common/routes';
import type { Org, School, StudentRecord } from '../School';

export const classOf = (school: School, org: Org, id: number) => find(school, org, 'classes', id);

/** A step into a class or out of it: the app's `action_id`. */
export const moveOf = (school: School, org: Org, id: number) => find(school, org, 'moves', id);

/** A membership: the app's `stream_id`. */
export const memberOf = (school: School, org: Org, id: number) => moveOf(school, org, id).member;

/** How lessons of a class repeat: the app's `lesson_recurrence_id`. */
export const ruleOf = (school: School, org: Org, id: number) => find(school, org, 'rules', id);

/** A student who may go elsewhere: whoever looks after a lesson or class where they are sends them, too. */
export function studentToMove(school: School, caller: Caller, id: number) {
  const isHeld = heldBy(school, caller.org);
  const isMeant = ({ student }: { student: StudentRecord }) => student.id === id;
  const isThere =
    school.classes.some(({ members }) => members.some((one) => isMeant(one) && isHeld(one))) ||
    school.lessons.some((lesson) => {
      const entry = lesson.students.find(isMeant);
      return entry && isHeld({ lesson, student: entry.student });
    });
  return find(school, isThere ? wholeOf(caller) : caller, 'students', id);
}

interface Chosen {
  teacher_ids?: number[];
  assistant_ids?: number[];
  classroom_id?: number;
}

/** Who teaches and where, by a form that starts from the whole record: what it doesn't name is none. */
export function chosenIn(school: School, caller: Caller, chosen: Chosen) {
  const { teacher_ids = [], assistant_ids = [], classroom_id } = chosen;
  const isHeld = heldBy(school, caller);
  const staff = school.staff.filter(isHeld);
  const staffOf = (ids: number[]) => ids.flatMap((id) => staff.filter((one) => one.id === id));
  return {
    teachers: staffOf(teacher_ids),
    assistants: staffOf(assistant_ids),
    classroom: school.classrooms.find((one) => one.id === classroom_id && isHeld(one)),
  };
}
