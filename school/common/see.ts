import type { CardRecord, Org, School, StudentRecord } from '../School';
import { find, type Kind } from './find';
import { isSeen, isTheirs, lookAt } from './parts';
import type { Caller } from './routes';

/*
 * What may be looked at, but not changed: beside what the caller's orgs hold, whatever a student of
 * the org has elsewhere, and the card that a guest pays for its lessons with.
 */

/** Whether somebody may change a record that they look at, as far as that hangs on where it is. */
export const isToChange = (org: Org, record: { org_id: number }) =>
  record.org_id === org.id && isTheirs(org, record);

/** Whether a student is at another campus: what is written of them as a whole is written there. */
export const isElsewhere = ({ students }: School, { id }: Org, student_id: number) =>
  students.some((one) => one.id === student_id && one.org_id !== id);

function see<Name extends Kind>(
  school: School,
  caller: Caller,
  kind: Name,
  id: number,
  isShown: (record: School[Name][number]) => boolean,
  about: (record: School[Name][number]) => object = (record) => record,
) {
  const records: School[Name][number][] = school[kind];
  const record = records.find((one) => one.id === id);
  if (!record || !isShown(record)) return find(school, caller, kind, id);
  lookAt(caller.org, about(record));
  return record;
}

export const isOwn = ({ org }: Caller, student?: StudentRecord) =>
  student?.org_id === org.id && isSeen(org, student);

/** Whether a card pays for somebody in lessons that the caller looks after. */
const paysIn = ({ lessons }: School, { org }: Caller, card: CardRecord) =>
  lessons.some(
    (one) =>
      one.org_id === org.id &&
      isTheirs(org, one) &&
      one.students.some((entry) => entry.card === card),
  );

const showsCard = (school: School, caller: Caller, card: CardRecord) =>
  isOwn(caller, card.student) || paysIn(school, caller, card);

export const cardToSee = (school: School, caller: Caller, id: number) =>
  see(school, caller, 'cards', id, (card) => showsCard(school, caller, card));

export const purchaseToSee = (school: School, caller: Caller, id: number) =>
  see(school, caller, 'purchases', id, ({ card }) => showsCard(school, caller, card));

export const deductionToSee = (school: School, caller: Caller, id: number) =>
  see(school, caller, 'deductions', id, ({ card }) => isOwn(caller, card.student));

export const moveToSee = (school: School, caller: Caller, id: number) =>
  see(school, caller, 'moves', id, ({ member }) => isOwn(caller, member.student));

/** One that began here, wherever the student is now. */
export const pauseToSee = (school: School, caller: Caller, id: number) =>
  see(
    school,
    caller,
    'pauses',
    id,
    (pause) => pause.campus_id === caller.org.id && isSeen(caller.org, pause),
  );

/** The lesson of a student's sign. */
export function lessonToSee(school: School, caller: Caller, id: number, student_id: number) {
  const student = school.students.find((one) => one.id === student_id);
  return see(
    school,
    caller,
    'lessons',
    id,
    () => isOwn(caller, student),
    (lesson) => ({ lesson, student }),
  );
}
