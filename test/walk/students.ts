/*
 * Draws random requests that delete, merge, move or pause students, and others that undo a
 * deletion or a pause. The undoing ones pick from the school's pauses and deleted students, and
 * end in a Refusal while there are none. Merging and moving take their student from leaver(),
 * which spares a few.
 */
import { now } from '../../school/common/clock';
import type { Actions, Walk } from './walk';

/** Students who leave the school, change campus or pause, and come back; or are there twice. */
export const actions = ({ school, between, pick, sometimes }: Walk): Actions => {
  /** Others go on with their lessons. */
  const leaver = () => {
    // The first four students of campus 3 are skipped, so they are never merged away or moved.
    // With four or fewer there, the slice is empty and pick refuses.
    const own = school.students.filter(({ org_id }) => org_id === 3);
    return pick(own.slice(4)).id;
  };
  return {
    '/students/delete.json': () => {
      // Deletion can hit anybody, the spared four included, so it is held back when chance(0.8)
      // holds.
      sometimes();
      return { student_id: pick(school.students).id };
    },
    '/students/merge.json': () => ({
      from_student_id: leaver(),
      to_student_id: pick(school.students).id,
    }),
    '/students/migrate_org/commit.json': () => {
      // Each side books on an account of its own campus: the expense on one of campus 3, the
      // income on one of campus 4.
      const accountOf = (org_id: number) =>
        pick(school.accounts.filter((one) => one.org_id === org_id)).name;
      return {
        student_id: leaver(),
        migrate_to_org_id: 4,
        exit_class: pick([true, false]),
        auto_create_payment: pick([true, false]),
        migrate_amount: between(0, 9_000),
        expense_account_name: accountOf(3),
        income_account_name: accountOf(4),
      };
    },
    '/students/pause.json': () => ({
      student_id: pick(school.students).id,
      reason: '旅行',
      auto_cancel_pause_date: pick([undefined, now() + between(1, 9) * 86_400]),
    }),
    '/students/pause/cancel.json': () => ({
      student_id: pick(school.pauses).student.id,
      confirm_resume: true,
      delay_days: between(0, 5),
    }),
    '/students/delete/cancel.json': () => ({
      student_id: pick(school.deletedStudents).student.id,
    }),
  };
};
