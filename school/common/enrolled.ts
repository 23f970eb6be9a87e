import type { StudentRecord } from '../School';

/** Whoever gets a card or a place in a class is a student of today, also after having left. */
export function enrolled(student: StudentRecord, since: number) {
  if (student.new_status === 'in_progress') return;
  Object.assign(student, { new_status: 'in_progress', since, gone: undefined });
}
