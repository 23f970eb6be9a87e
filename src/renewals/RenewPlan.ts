import type { StudentCard } from '../cards/StudentCard';
import type { OrgMember } from '../org/OrgMember';
import type { NamedStudent } from '../students/Student';

/** What became of a card that is to be renewed. */
export type RenewStatus = 'waiting' | 'success' | 'fail';

/** A campaign over the cards that run out. */
export interface RenewPlan {
  id: number;
  title: string;
  create_time: number;
}

/** How far it is, or a part of it. The rate is in percent. */
export interface RenewFigures {
  total_renew_count: number;
  waiting_renew_count: number;
  renew_success_count: number;
  renew_fail_count: number;
  renew_rate: number;
}

export interface RenewPlanSummary extends RenewFigures {
  renew_plan: RenewPlan;
  /** Who created it. */
  op_staff?: { name: string };
}

/** A card in a plan. */
export interface RenewPlanItem {
  renew_plan_item: { id: number; status: RenewStatus; deleted?: boolean };
  student: NamedStudent;
  student_card: StudentCard;
  follow_staff?: OrgMember;
  /** What was said last. */
  student_activity?: { content?: string };
}

export const idOf = ({ renew_plan_item }: RenewPlanItem) => renew_plan_item.id;

/** How the members of staff are found who follow up the cards of a new plan. */
export type RenewTeacherStrategy =
  | 'earliest_class_teacher'
  | 'newest_class_teacher'
  | 'course'
  | 'card_type'
  | 'learning_station'
  | 'student_server'
  | 'fixed_teacher';

/** What one of them takes care of, where each has a part. */
export interface RenewTeacher {
  teacher_id: number;
  course_ids?: number[];
  card_type_ids?: number[];
  learning_station_ids?: number[];
}
export interface NewRenewPlan {
  title: string;
  renew_teacher_strategy: RenewTeacherStrategy;
  teachers?: RenewTeacher[];
}
