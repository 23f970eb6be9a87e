import { Refusal } from '../routes';
import type { Org, School } from '../School';

/** A class of the org that the caller works in. */
export function classOf({ classes }: School, { id: org_id }: Org, id: number) {
  const found = classes.find((one) => one.id === id && one.org_id === org_id);
  if (!found) throw new Refusal('班级不存在或已删除', 404);
  return found;
}

/** A step into one of its classes or out of it: the app's `action_id`. */
export function moveOf({ moves }: School, { id: org_id }: Org, id: number) {
  const found = moves.find((one) => one.id === id && one.member.class.org_id === org_id);
  if (!found) throw new Refusal('此记录不存在或已取消', 404);
  return found;
}

/** A membership: the app's `stream_id`. */
export const memberOf = (school: School, org: Org, id: number) => moveOf(school, org, id).member;

/** How lessons of one of its classes repeat: the app's `lesson_recurrence_id`. */
export function ruleOf({ rules }: School, { id: org_id }: Org, id: number) {
  const found = rules.find((one) => one.id === id && one.class.org_id === org_id);
  if (!found) throw new Refusal('重复规则不存在或已删除', 404);
  return found;
}

interface Chosen {
  teacher_ids?: number[];
  assistant_ids?: number[];
  classroom_id?: number;
}

/** Who teaches and where, by a form that starts from the whole record: what it doesn't name is none. */
export function chosenIn({ staff, classrooms }: School, chosen: Chosen) {
  const { teacher_ids = [], assistant_ids = [], classroom_id } = chosen;
  const staffOf = (ids: number[]) => ids.flatMap((id) => staff.filter((one) => one.id === id));
  return {
    teachers: staffOf(teacher_ids),
    assistants: staffOf(assistant_ids),
    classroom: classrooms.find(({ id }) => id === classroom_id),
  };
}
