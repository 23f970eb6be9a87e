import { pull } from 'es-toolkit';
import type { Act } from '../books/Books';
import type { School, StudentRecord } from '../School';

declare module '../School' {
  interface School {
    /** Students whose data was deleted, the last one first. They can be brought back. */
    deletedStudents: (Act & { student: StudentRecord })[];
  }
}

export function deleteStudent(
  { students, deletedStudents }: School,
  student: StudentRecord,
  act: Act,
) {
  pull(students, [student]);
  deletedStudents.unshift({ ...act, student });
}

export function restoreStudent({ students, deletedStudents }: School, student: StudentRecord) {
  const place = deletedStudents.findIndex((one) => one.student === student);
  deletedStudents.splice(place, 1);
  const next = students.findIndex(({ id }) => id > student.id); // lists are read on by id
  students.splice(next < 0 ? students.length : next, 0, student);
}
