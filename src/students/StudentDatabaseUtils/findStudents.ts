import { chunk } from 'es-toolkit';
import { afterPaint } from '../../app/afterPaint';
import { findBy } from '../findBy';
import type { Student } from '../Student';
import { getOrgStudentIds } from '../StudentApi/lists';
import { BATCH, getStudentsWithStudentIds } from './getStudentsWithStudentIds';
import { heldInOrder } from './held';
import { refreshOrgAllStudents } from './refreshOrgAllStudents';

/** As many as the server's first page brings, in the same order. */
const SHOWN = 20;

/** The first whom the copy knows by a text, at once. The server may know more, also in other campuses. */
export function findStudents(kw: string) {
  const isFound = findBy(kw);
  const found: Student[] = [];
  for (const { student, traits } of heldInOrder()) {
    if (isFound(traits) && found.push(student) === SHOWN) break;
  }
  return found;
}

/**
 * Gets the copy ready before it is needed, bit by bit, as the user goes on meanwhile. If that fails,
 * whoever needs it tries again.
 */
export async function prepareStudents() {
  const [{ student_ids = [] }] = await Promise.all([getOrgStudentIds(), refreshOrgAllStudents()]);
  for (const batch of chunk(student_ids, BATCH)) {
    await getStudentsWithStudentIds(batch);
    await new Promise<void>((resolve) => afterPaint(resolve));
  }
  heldInOrder();
}
