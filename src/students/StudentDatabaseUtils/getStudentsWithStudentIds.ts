import { chunk, sortBy } from 'es-toolkit';
import { readJson } from '../../app/NativeUtils/Json';
import { studentDatabaseModule as store } from '../../app/NativeUtils/modules';
import type { Student } from '../Student';
import { forgotten, heldStudents, hold } from './held';

/** How many are read from the store at once. */
export const BATCH = 500;

async function read(ids: number[]): Promise<void> {
  const before = forgotten;
  const text = await new Promise<string>((resolve) =>
    store.getStudents(JSON.stringify(ids), resolve),
  );
  if (forgotten !== before) return read(ids);
  hold(readJson(text) ?? {});
}

/** Letters, each followed by the students under it: what `CommonLetterList` shows. */
export interface StudentsUnderLetters {
  students: (string | Student)[];
  letters: string[];
}

/** These students from the local copy, "#" last. Whom it doesn't know is left out, and whoever isn't kept. */
export async function getStudentsWithStudentIds(
  ids: number[],
  keeps = (_: Student) => true,
): Promise<StudentsUnderLetters> {
  const held = heldStudents();
  for (const batch of chunk(
    ids.filter((id) => !held.has(id)),
    BATCH,
  )) {
    await read(batch);
  }

  const groups = new Map<string, Student[]>();
  for (const id of ids) {
    const { letter, student } = held.get(id) ?? {};
    if (!letter || !student || !keeps(student)) continue;
    const group = groups.get(letter);
    if (group) group.push(student);
    else groups.set(letter, [student]);
  }
  const sorted = sortBy([...groups], [([letter]) => letter === '#', ([letter]) => letter]);
  return { students: sorted.flat(2), letters: sorted.map(([letter]) => letter) };
}
