import type { StudentRecord } from '../School';

/** Whoever gets a card or a place in a class is a student of today, also after having left. */
export function enrolled(student: StudentRecord, since: number) {
  const { new_status, since: earlier, gone } = student;
  if (new_status === 'in_progress') return;
  const before = { new_status, since: earlier, gone };
  Object.assign(student, { new_status: 'in_progress', since, gone: undefined, before });
}

/** It was a mistake: they are what they were before, unless they have left since. */
export function notEnrolled(student: StudentRecord) {
  if (student.new_status !== 'in_progress') return;
  Object.assign(student, student.before, { before: undefined });
}
