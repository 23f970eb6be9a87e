import type { Act } from '../books/Books';
import type { School, StudentRecord } from '../School';
import { excuse, expectAgain } from './guests';
import { dismiss, readmit } from './members';
import { membershipsOf } from './roll';

/**
 * From now on nobody waits for a student, in a class or for once; of one campus, if that is named. Answers
 * with what `returnAll` takes back.
 */
export function leaveAll(school: School, student: StudentRecord, act: Act, org_id?: number) {
  const isMeant = (one: { org_id: number }) => !org_id || one.org_id === org_id;
  const coming = school.lessons.filter((one) => one.start_time > act.time && isMeant(one));
  const guests = excuse(school, student, coming);
  const members = membershipsOf(school, student).filter((one) => isMeant(one.class));
  return { guests, places: dismiss(school, members, act) };
}

/** As if the student had never left. */
export function returnAll(
  school: School,
  { guests, places }: ReturnType<typeof leaveAll>,
  time: number,
) {
  expectAgain(school, guests, time);
  readmit(school, places);
}
