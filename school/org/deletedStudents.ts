/*
 * Takes a student out of the school's list and can put them back. What leaveAll returns is kept
 * with the deletion, so that returnAll can undo it on restoring.
 */
import { pull } from 'es-toolkit';
import type { Act } from '../books/Books';
import { now } from '../common/clock';
import type { School, StudentRecord } from '../School';
import { leaveAll, returnAll } from '../timetable/leaving';

declare module '../School' {
  interface School {
    /** Students whose data was deleted, the last one first. They can be brought back. */
    deletedStudents: (Act & { student: StudentRecord; left?: ReturnType<typeof leaveAll> })[];
  }
}

export function deleteStudent(school: School, student: StudentRecord, act: Act) {
  const left = leaveAll(school, student, act);
  pull(school.students, [student]);
  student.erased = true;
  school.deletedStudents.unshift({ ...act, student, left });
}

export function restoreStudent(school: School, student: StudentRecord) {
  const { students, deletedStudents } = school;
  student.erased = undefined;
  // Expects a student who stands in deletedStudents; the entry found is removed and its left is
  // used below.
  const place = deletedStudents.findIndex((one) => one.student === student);
  const [{ left }] = deletedStudents.splice(place, 1);
  // Between ids 3 and 7, student 5 goes in at place 1; with no greater id, the student goes to the
  // end.
  const next = students.findIndex(({ id }) => id > student.id); // lists are read on by id
  students.splice(next < 0 ? students.length : next, 0, student);
  if (left) returnAll(school, left, now());
}
