import { getLocalOrg, getLocalUserId } from '../../app/NativeUtils/store';
import { traitsOf } from '../findBy';
import type { Student } from '../Student';

export interface Held {
  student: Student;
  /** The one that the name stands under, or "#". */
  letter: string;
  traits: ReturnType<typeof traitsOf>;
}

let [owner, students] = ['', new Map<number, Held>()];

/**
 * What has been read from the shell's store, which answers in JSON: read once, ten thousand students
 * are listed and searched as fast as a hundred. A sync takes out whoever has changed.
 */
export function heldStudents() {
  const now = `${getLocalUserId()}:${getLocalOrg().id}`;
  if (owner !== now) [owner, students] = [now, new Map()];
  return students;
}

export function hold(letter: string, student: Student) {
  heldStudents().set(student.id, { student, letter, traits: traitsOf(student) });
}

/** Counts what was forgotten: an answer of the store from before that may be old. */
export let forgotten = 0;

export function forget(ids: number[]) {
  forgotten++;
  for (const id of ids) heldStudents().delete(id);
}
