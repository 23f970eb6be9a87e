/*
 * Lets a client keep a copy of an org's students: the whole list in pages first, then only what
 * has changed since a given time. Both routes call look, which compares the rows of now with those
 * remembered in seen and stamps the differences. The time they return is what the client sends
 * with its next question.
 */
import type * as Api from '../src/students/StudentApi/copy';
import { answer, type Routes } from './routes';
import type { Org, School } from './School';
import { studentRow } from './studentRow';

interface Told {
  /**
   * The student's row as JSON, emptied once they are gone.
   */
  text: string;
  /**
   * When the change was noticed, not when it was made.
   */
  time: number;
  gone?: boolean;
}
/** How each student of an org was when the school last looked, and since when. */
const seen = new WeakMap<Org, Map<number, Told>>();

let last = 0;
/** Later than any time before it. */
const nextTime = () => {
  // Two calls within one millisecond still differ: after 1000 comes 1001.
  last = Math.max(last + 1, Date.now());
  return last;
};

/** Looks for what has changed since the last call: anybody may change a record without a word. */
function look(school: School, org: Org) {
  // One time for all that this look finds. The route asks for later times only, so a client that
  // sends it back isn't told the same again.
  const time = nextTime();
  const told = seen.get(org) ?? new Map<number, Told>();
  seen.set(org, told);
  const students = studentsOf(school, org);
  for (const student of students) {
    const text = JSON.stringify(student);
    if (told.get(student.id)?.text !== text) told.set(student.id, { text, time });
  }
  // Nobody is ever dropped from told, so it is the longer one as soon as somebody has left. Those
  // already marked keep their time.
  if (told.size > students.length) {
    const ids = new Set(students.map(({ id }) => id));
    for (const [id, one] of told) {
      if (!ids.has(id) && !one.gone) told.set(id, { text: '', time, gone: true });
    }
  }
  return { time, told };
}

const studentsOf = (school: School, org: Org) =>
  school.students
    .filter(({ org_id }) => org_id === org.id)
    .map((student) => studentRow(school, org, student));

export const studentCopyRoutes: Routes = {
  'GET /students/all_in_org': answer<typeof Api.getOrgStudents>(
    (school, { cpp, cursor }, { org }) => {
      const { time } = look(school, org);
      const rest = studentsOf(school, org).filter(({ id }) => id > cursor);
      const students = rest.slice(0, cpp);
      // Needs the rows in rising order of id. With ids 5, 7, 9 and pages of 2, the cursor is 7,
      // then 0 for the end.
      return { ts: time, students, next_cursor: rest.length > cpp ? students[cpp - 1].id : 0 };
    },
  ),
  'GET /students/incremental_list': answer<typeof Api.getOrgStudentsIncrementalList>(
    (school, { last_update_ts }, { org }) => {
      const { time, told } = look(school, org);
      const changed = [...told].filter(([, one]) => one.time > last_update_ts);
      return {
        update_ts: time,
        update_students: changed.flatMap(([, { text, gone }]) => (gone ? [] : JSON.parse(text))),
        delete_ids: changed.flatMap(([id, { gone }]) => (gone ? id : [])),
      };
    },
  ),
};
