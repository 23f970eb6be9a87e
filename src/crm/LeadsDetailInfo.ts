import type { ActivityEntry } from '../growth/LeadsActivity';
import type { SignTag } from '../lessons/LessonStudent';
import type { OrderStatus } from '../orders/StudentOrder';
import type { Student } from '../students/Student';
import type { StudentValues } from '../students/StudentApi/record';
import type { Leads } from './Leads';
import type { WechatWorkContact } from './WechatWorkApi';

type Mobiles = NonNullable<Student['mobiles']>;

export type LeadsMenuKey =
  | 'add_order'
  | 'show_migrate'
  | 'change_salesman'
  | 'change_intention'
  | 'log'
  | 'closed'
  | 'delete'
  | 'merge_to';
export type LeadsButton = 'receive' | 'add_activity' | 'arrange_trial_lesson' | 'call';

/** A line of what is recorded of the student; the mobiles aren't a text. */
export interface InfoLine {
  refer_key: string;
  title: string;
  value?: string | Mobiles;
}

/** A lesson that a lead tries. Times are Unix seconds. */
export interface LeadsTrial {
  /** The lesson's. */
  id: number;
  start_time: number;
  end_time: number;
  /** The campus, when it is another one. */
  org_name?: string;
  class?: { name?: string; classroom?: { name?: string } };
  teacher_name?: string;
  sign?: { signed?: boolean; tag?: SignTag };
}

/** An enrolment of a lead, in short. */
export interface LeadsOrder {
  top_status?: OrderStatus;
  /** The amount is fen. */
  order: { id: number; amount?: number; create_time?: number };
  card_items?: { title: string }[];
  sundry_items?: { items?: { title: string }[] };
}

/** Another lead with one of the same numbers. */
export interface ConflictLeads {
  student?: Pick<Student, 'name' | 'avatar_uri'>;
  mobiles?: Mobiles;
  /** Who talks with them, as a text. */
  follower_desc?: string;
}

/** All that the page of a lead shows. What came of earlier talks is only counted. */
export interface LeadsDetailInfo {
  leads: Leads;
  view_config?: {
    menu?: LeadsMenuKey[];
    button?: LeadsButton[];
    can_change_intention?: boolean;
    can_edit_tags?: boolean;
  };
  student_info_list?: InfoLine[];
  /** The same as the record form begins with it. */
  student_info_dict?: StudentValues;
  wechat_work_contacts?: WechatWorkContact[];
  current_pipeline_trial_lessons?: LeadsTrial[];
  history_pipeline_trial_lessons_count?: number;
  current_pipeline_student_orders?: LeadsOrder[];
  history_pipeline_student_orders_count?: number;
  conflict_leads?: ConflictLeads[];
  activities?: ActivityEntry[];
}
