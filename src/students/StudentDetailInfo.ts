import type { ReadOnly } from '../app/api';
import type { StudentCard } from '../cards/StudentCard';
import type { Leads } from '../crm/Leads';
import type { Student } from './Student';
import type { CardStream } from './StudentStream';

/** What can be done with a student, by the name that the server switches it on with. */
export type StudentOperation =
  | 'edit_student'
  | 'to_history'
  | 'to_pause'
  | 'show_migrate'
  | 'merge_to'
  | 'personal_bind_qrcode'
  | 'delete_student';

/** A card with the classes that it pays. Without a card type it stands for classes without a card. */
export interface BoundCard extends Partial<StudentCard> {
  bind_streams?: CardStream[];
}

interface CurrentPause {
  id: number;
  /** Unix seconds. */
  pause_time: number;
  reason?: string;
  op_user?: { name: string };
}

/** A student as a lead that somebody follows. */
export type FollowedLead = Pick<
  Leads,
  'intention' | 'have_trial_lesson' | 'have_paid_order' | 'salesman'
>;

/** All that the student's page shows. */
export interface StudentDetailInfo extends ReadOnly {
  student: Student;
  student_cards?: BoundCard[];
  view_config?: Partial<Record<StudentOperation, boolean>>;
  /** The values of the record form, by their `refer_key`. */
  student_info_dict?: Record<string, unknown>;
  student_pause?: CurrentPause;
  /** The org gives reward points, and calls them so. */
  reward_point_available?: boolean;
  point_name?: string;
  /** Without an id there is none. Its money is fen. */
  student_wallet?: { id?: number; balance_amount?: number };
  followed_leads?: FollowedLead[];
  /** How many cards and classes have ended. */
  closed_card_count?: number;
  /** The user may enrol the student. */
  show_student_order?: boolean;
  wechat_subscribers?: object[];
  wechat_work_contacts?: object[];
  /** There when the student's face can be recognised. */
  face_info?: object;
}
