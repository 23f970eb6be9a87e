import { sortBy } from 'es-toolkit';
import { findBy } from '../findBy';
import { getOrgStudentIds } from '../StudentApi/lists';
import { getStudentsWithStudentIds } from './getStudentsWithStudentIds';
import { heldStudents } from './held';
import { refreshOrgAllStudents } from './refreshOrgAllStudents';

/** Whom the copy knows by a text, at once. The server may know more: those of other campuses, say. */
export function findStudents(kw: string) {
  const isFound = findBy(kw);
  const found = [...heldStudents().values()].filter(({ traits }) => isFound(traits));
  return sortBy(
    found.map(({ student }) => student),
    ['pinyin_name', 'id'],
  );
}

/** Gets the copy ready before it is needed. If that fails, whoever needs it tries again. */
export async function prepareStudents() {
  const [{ student_ids = [] }] = await Promise.all([getOrgStudentIds(), refreshOrgAllStudents()]);
  await getStudentsWithStudentIds(student_ids);
}
