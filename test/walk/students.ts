import { now } from '../../school/common/clock';
import type { Actions, Walk } from './walk';

/** Students who leave the school or pause, and come back. */
export const actions = ({ school, between, pick, sometimes }: Walk): Actions => ({
  '/students/delete.json': () => {
    sometimes();
    return { student_id: pick(school.students).id };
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
});
