import type { StudentRecord } from '../School';

/** Whoever gets a card or a place in a class is a student of today, also after having left. */
export const enrolled = (student: StudentRecord) =>
  Object.assign(student, { new_status: 'in_progress', gone: undefined });
