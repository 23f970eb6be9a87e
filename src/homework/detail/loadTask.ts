import type { Loading } from '../../app/api';
import type { Student } from '../../students/Student';
import type { AssignmentInstance } from '../Assignment';
import {
  type AssignmentDetail,
  type DayCounts,
  getAssignmentsDetail,
  getAssignmentsHomeworkList,
  getAssignmentsNotSubmitHomeworkList,
} from '../AssignmentDetailApi';
import type { HomeworkSubmission } from '../HomeworkSubmission';

export type HandInTab = 'submit' | 'not_submit';

/** What the user looks at. Without a day it is the one that matters now. */
export interface Wish {
  day_id?: number;
  tab: HandInTab;
}

/** An assignment on one of its days, and who has handed in or hasn't. */
export interface Task extends AssignmentDetail, DayCounts {
  homeworks?: HomeworkSubmission[];
  /** Who hasn't: those who came to its lesson, and the others. */
  signed?: Student[];
  others?: Student[];
}

export const hasBegun = (day?: Partial<AssignmentInstance>) =>
  !!day?.planned_time && day.planned_time <= Date.now() / 1000;

/** Its students don't know of it yet. */
export const isWaiting = ({ assignment }: AssignmentDetail) => !!assignment.count_down;

/** Students hand it in, and could have done so by now. */
export function isHandedIn(detail: AssignmentDetail) {
  const { assignment_type, submit_online } = detail.assignment;
  if (isWaiting(detail)) return false;
  return assignment_type === 'normal'
    ? !!submit_online
    : assignment_type === 'daka' && hasBegun(detail.assignment_instance);
}

/** The day and its people change together, or not at all. */
export async function loadTask(
  assignment_id: number,
  { day_id, tab }: Wish,
  loading: Loading,
): Promise<Task> {
  const chosen = day_id ? { assignment_instance_id: day_id } : {};
  const detail = await getAssignmentsDetail({ assignment_id, ...chosen }, loading);
  detail.timetable = detail.timetable?.filter((day) => day.assignment_instance); // what can be looked at
  if (!isHandedIn(detail)) return detail;

  const daka_timestamp = detail.assignment_instance?.planned_time;
  const ofDay = { assignment_id, ...(daka_timestamp && { daka_timestamp }) };
  if (tab === 'submit') {
    return { ...detail, ...(await getAssignmentsHomeworkList(ofDay, loading)) };
  }
  const {
    not_submit_signed_students: signed,
    not_submit_no_sign_students: others,
    ...counts
  } = await getAssignmentsNotSubmitHomeworkList(ofDay, loading);
  return { ...detail, ...counts, signed, others };
}
