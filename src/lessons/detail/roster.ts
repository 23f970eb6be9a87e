import type { Lesson } from '../Lesson';
import { hasMakeup, type LessonStudent } from '../LessonStudent';

export interface RosterStudent extends LessonStudent {
  /** Something is being done with them. */
  busy?: boolean;
}

/** There is a sign to look at. */
export const isSettled = (student: LessonStudent) => !!student.signed || hasMakeup(student);

const { compare } = new Intl.Collator();

/** Who is still to be signed in comes first; both halves go by name. */
export const inOrder = (students: LessonStudent[]) =>
  [...students].sort(
    (one, other) =>
      Number(!!one.signed_or_makeuped) - Number(!!other.signed_or_makeuped) ||
      compare(one.pinyin_name, other.pinyin_name),
  );

export const countSigned = (students: LessonStudent[]) =>
  students.filter(({ signed }) => signed).length;

/** Somebody was signed in, or paid for missing it: the lesson can't be put off any more. */
export const isTaken = ({ students = [] }: Lesson) =>
  students.some(({ signed, opsign_user }) => signed || opsign_user);

/** "共14名，签到8名（6人归周子航，2人归许安然）" */
export function summaryOf(students: LessonStudent[]) {
  const counts = new Map<string, number>();
  for (const { opsign_user } of students) {
    const name = opsign_user?.name;
    if (name) counts.set(name, (counts.get(name) ?? 0) + 1);
  }
  const shares = Array.from(counts, ([name, count]) => `${count}人归${name}`).join('，');
  return `共${students.length}名，签到${countSigned(students)}名${shares && `（${shares}）`}`;
}

/** Changes the roll call as it is by the time of the change. */
export type Edit = (students: LessonStudent[]) => LessonStudent[];

/** Changes some fields of a student's row. */
export const patch =
  (id: number, fields: Partial<LessonStudent>): Edit =>
  (students) =>
    students.map((one) => (one.id === id ? { ...one, ...fields } : one));

export const remove =
  (id: number): Edit =>
  (students) =>
    students.filter((one) => one.id !== id);

/** Tells what is left on a student's card, unless a sign has told it since it was asked for. */
export const tellRemain =
  (id: number, card: Pick<LessonStudent, 'remain_desc' | 'need_renew'>): Edit =>
  (students) =>
    students.map((one) =>
      one.id === id && one.remain_desc === undefined ? { ...one, ...card } : one,
    );
