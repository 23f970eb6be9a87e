import type { Actions, Walk } from './walk';

/** Students who leave the school, and come back. */
export const actions = ({ school, pick, sometimes }: Walk): Actions => ({
  '/students/delete.json': () => {
    sometimes();
    return { student_id: pick(school.students).id };
  },
  '/students/delete/cancel.json': () => ({
    student_id: pick(school.deletedStudents).student.id,
  }),
});
