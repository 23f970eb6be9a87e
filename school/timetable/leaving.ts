import type { Act } from '../books/Books';
import type { School, StudentRecord } from '../School';
import { excuse } from './guests';
import { dismiss } from './members';
import { membershipsOf } from './roll';

/** From now on nobody waits for a student, in a class or for once; of one campus, if that is named. */
export function leaveAll(school: School, student: StudentRecord, act: Act, org_id?: number) {
  const isMeant = (one: { org_id: number }) => !org_id || one.org_id === org_id;
  const coming = school.lessons.filter((one) => one.start_time > act.time && isMeant(one));
  excuse(school, student, coming);
  dismiss(
    school,
    membershipsOf(school, student).filter((one) => isMeant(one.class)),
    act,
  );
}
