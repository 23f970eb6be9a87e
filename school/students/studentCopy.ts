import isEqual from 'fast-deep-equal';
import type { Student } from '../../src/students/Student';
import type * as Api from '../../src/students/StudentApi/copy';
import { heldBy } from '../common/find';
import { answer, type Routes } from '../common/routes';
import { studentRow } from '../common/studentRow';
import type { Org, School } from '../School';

interface Told {
  /** None is left of whoever is gone. */
  student?: Student;
  time: number;
}
/** How each student of an org, or of an admin's scope, was when the school last looked, and since when. */
const seen = new WeakMap<object, Map<number, Told>>();

let last = 0;
/** Later than any time before it. */
const nextTime = () => {
  last = Math.max(last + 1, Date.now());
  return last;
};

/** Looks for what has changed since the last call: anybody may change a record without a word. */
function look(school: School, org: Org) {
  const time = nextTime();
  const whose = org.part?.scope ?? org;
  const told = seen.get(whose) ?? new Map<number, Told>();
  seen.set(whose, told);
  const records = school.students.filter(heldBy(school, org));
  for (const record of records) {
    const student = studentRow(school, org, record);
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
    (school, { cpp, cursor }, { org }) => {
      const { time, records } = look(school, org);
      const rest = records.filter(({ id }) => id > cursor);
      const students = rest.slice(0, cpp).map((one) => studentRow(school, org, one));
      return { ts: time, students, next_cursor: rest.length > cpp ? students[cpp - 1].id : 0 };
    },
  ),
  'GET /students/incremental_list': answer<typeof Api.getOrgStudentsIncrementalList>(
    (school, { last_update_ts }, { org }) => {
      const { time, told } = look(school, org);
      const changed = [...told].filter(([, one]) => one.time > last_update_ts);
      return {
        update_ts: time,
        update_students: changed.flatMap(([, { student }]) => student ?? []),
        delete_ids: changed.flatMap(([id, { student }]) => (student ? [] : id)),
      };
    },
  ),
};
