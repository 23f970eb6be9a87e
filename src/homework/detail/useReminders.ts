/*
 * Builds the submit handler that confirms with the teacher and then has the server notify students
 * without a hand-in. Backing out of either question sends nothing, and the toast appears only
 * after the request has succeeded.
 */
import { toast } from '../../app/NativeUtils/feedback';
import { ask } from '../../common/ask';
import { choose } from '../../common/choose';
import { useSubmit } from '../../common/form/useSubmit';
import { assignmentsNotify } from '../AssignmentDetailApi';
import type { Task } from './loadTask';

/** Reminds those who haven't handed in; whoever wasn't in the lesson only if the teacher says so. */
export const useReminders = ({ assignment, assignment_instance, signed = [], others = [] }: Task) =>
  useSubmit(async () => {
    let count = signed.length + others.length;
    let onlySigned = false;
    // Asked only when both groups have members. With 3 signed and 2 others, "否" has index 1 and
    // lowers the count from 5 to 3.
    if (signed.length && others.length) {
      const title = `有${others.length}名学员未签到，是否同时提醒未签到学员？`;
      const answer = await choose(['是', '否'], { title });
      if (answer < 0) return;
      onlySigned = answer === 1;
      if (onlySigned) count = signed.length;
    }
    if (!(await ask(`确定给${count}名同学发送作业通知？`))) return;

    await assignmentsNotify({
      assignment_id: assignment.id,
      ...(assignment.assignment_type === 'daka' && {
        daka_timestamp: assignment_instance?.planned_time,
      }),
      ...(onlySigned && { notify_all_not_submit_student: false }),
    });
    toast('已发送');
  });
