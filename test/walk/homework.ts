/*
 * Makes request bodies for setting homework, reminding of it and marking what was handed in.
 * Assignments run from the start of today to the start of the day three days later, for either one
 * lesson or a whole class. Marks can exceed the full score, as 9 does with 5.
 */
import { hasDone, occurrenceOf, receiversOf } from '../../school/homework/assignments';
import { handIn } from '../../school/homework/homeworks';
import { dayjs } from '../../src/common/CommonUtils/dayjs';
import type { Actions, Walk } from './walk';

/** Teachers set homework and mark what comes in. */
export const actions = ({ school, pick, lesson, chance }: Walk): Actions => {
  const assignment_id = () => pick(school.assignments).id;
  /** Somebody may have handed in meanwhile. */
  const homework_id = () => {
    const day = occurrenceOf(school, pick(school.assignments));
    // Students who are done are left out, so nobody hands in twice for the same occurrence.
    const students = receiversOf(school, day).filter((one) => !hasDone(school, day, one));
    // Must come before the draw below, which may otherwise find no homework at all early in a
    // walk.
    if (students.length) handIn(school, day, pick(students), { content: '好了', attachments: [] });
    // Draws from all homework, so it need not be the piece just handed in.
    return pick(school.homeworks).id;
  };
  return {
    '/assignments/v2/create.json': () => ({
      title: '画一画',
      submit_online: true,
      assignment_type: pick(['normal', 'daka']),
      start_date: dayjs().startOf('day').unix(),
      end_date: dayjs().startOf('day').add(3, 'day').unix(),
      refer_id_and_student_ids: [
        chance(0.5) ? { lesson_id: lesson().id } : { class_id: pick(school.classes).id },
      ],
    }),
    '/assignments/delete.json': () => ({ assignment_id: assignment_id() }),
    '/assignments/notify.json': () => ({ assignment_id: assignment_id() }),
    '/assignments/immediately_notify.json': () => ({ assignment_id: assignment_id() }),
    '/assignments/homework/correction/v2/update.json': () => ({
      homework_id: homework_id(),
      content: '很好',
      score: pick(['3', '9']),
      score_type: 'star',
      full_score: 5,
    }),
    '/assignments/homework/correction/deleted.json': () => ({ homework_id: homework_id() }),
    '/homework/return.json': () => ({ homework_id: homework_id(), reason: '再试一次' }),
    '/homework/return/cancel.json': () => ({ homework_id: homework_id() }),
  };
};
