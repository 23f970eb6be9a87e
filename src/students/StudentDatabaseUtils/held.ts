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
let inOrder: Held[] | undefined;

/**
 * What has been read from the shell's store, which answers in JSON: read once, ten thousand students
 * are listed and searched as fast as a hundred. A sync takes out whoever has changed. Ask once for
 * many students: whose copy it is has to be read each time.
 */
export function heldStudents() {
  const now = `${getLocalUserId()}:${getLocalOrg().id}`;
  if (owner !== now) [owner, students, inOrder] = [now, new Map(), undefined];
  return students;
}

/** The same by name, put in order once after each change. */
export function heldInOrder() {
  const held = heldStudents();
  inOrder ??= [...held.values()].sort(byName);
  return inOrder;
}

function byName({ student: a }: Held, { student: b }: Held) {
  const [first = '', second = ''] = [a.pinyin_name, b.pinyin_name];
  if (first === second) return a.id - b.id;
  return first < second ? -1 : 1;
}

export function hold(letters: Record<string, Student[]>) {
  const held = heldStudents();
  inOrder = undefined;
  for (const [letter, students] of Object.entries(letters)) {
    for (const student of students ?? []) {
      held.set(student.id, { student, letter, traits: traitsOf(student) });
    }
  }
}

/** Counts what was forgotten: an answer of the store from before that may be old. */
export let forgotten = 0;

export function forget(ids: number[]) {
  const held = heldStudents();
  forgotten++;
  inOrder = undefined;
  for (const id of ids) held.delete(id);
}
