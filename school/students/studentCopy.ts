import isEqual from 'fast-deep-equal';
import type { Student } from '../../src/students/Student';
import type * as Api from '../../src/students/StudentApi/copy';
import { heldBy } from '../common/find';
import { answer, type Caller, type Routes } from '../common/routes';
import { rowsToOpen } from '../common/studentRow';
import type { School, Staff } from '../School';

interface Told {
  /** None is left of whoever is gone. */
  student?: Student;
  time: number;
}
/** How the students that somebody looks after were when the school last looked, and since when. */
const seen = new WeakMap<Staff, Map<number, Told>>();

let last = 0;
/** Later than any time before it. */
const nextTime = () => {
  last = Math.max(last + 1, Date.now());
  return last;
};

/** Looks for what has changed since the last call: anybody may change a record without a word. */
function look(school: School, caller: Caller) {
  const { org, staff } = caller;
  const rowOf = rowsToOpen(school, caller);
  const time = nextTime();
  const told = seen.get(staff) ?? new Map<number, Told>();
  seen.set(staff, told);
  const records = school.students.filter(heldBy(school, org));
  for (const record of records) {
    const student = rowOf(record);
    if (isEqual(told.get(student.id)?.student, student)) continue;
    told.set(student.id, { student: structuredClone(student), time });
  }
  if (told.size > records.length) {
    const ids = new Set(records.map(({ id }) => id));
    for (const [id, one] of told) if (!ids.has(id) && one.student) told.set(id, { time });
  }
  return { time, told, records };
}

export const studentCopyRoutes: Routes = {
  'GET /students/all_in_org': answer<typeof Api.getOrgStudents>(
    (school, { cpp, cursor }, caller) => {
      const { time, records } = look(school, caller);
      const rest = records.filter(({ id }) => id > cursor);
      const students = rest.slice(0, cpp).map(rowsToOpen(school, caller));
      return { ts: time, students, next_cursor: rest.length > cpp ? students[cpp - 1].id : 0 };
    },
  ),
  'GET /students/incremental_list': answer<typeof Api.getOrgStudentsIncrementalList>(
    (school, { last_update_ts }, caller) => {
      const { time, told } = look(school, caller);
      const changed = [...told].filter(([, one]) => one.time > last_update_ts);
      return {
        update_ts: time,
        update_students: changed.flatMap(([, { student }]) => student ?? []),
        delete_ids: changed.flatMap(([id, { student }]) => (student ? [] : id)),
      };
    },
  ),
};
