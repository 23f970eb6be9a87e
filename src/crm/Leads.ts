import type { OrgMember } from '../org/OrgMember';
import type { Student } from '../students/Student';

/** How much somebody wants to enrol; "A" is the most. */
export const INTENTIONS = ['A', 'B', 'C', 'D', 'E'] as const;
export type Intention = (typeof INTENTIONS)[number];

/** Somebody who may become a student, and how the talks with them stand. Times are Unix seconds. */
export interface Leads {
  id: number;
  student: Pick<Student, 'id' | 'name' | 'avatar_uri' | 'mobiles' | 'default_mobile' | 'tags'> & {
    /** The avatar's key in the object store. */
    avatar?: string;
    status?: Student['new_status'];
  };
  intention?: Intention;
  /** How they heard of the school. */
  source?: string;
  /** Who talks with them. */
  salesman?: OrgMember;
  assigned_time?: number;
  next_follow_time?: number;
  latest_activity_content?: string;
  have_trial_lesson?: boolean;
  have_paid_order?: boolean;
  status: 'following' | 'finished' | 'abandoned';
  /** When the talks ended, and why they were given up. */
  last_terminal_time?: number;
  abandoned_reason?: string;
  create_time: number;
}

declare module '../app/events' {
  interface AppEvents {
    /** A lead has been added. */
    refresh_leads_list: undefined;
  }
}
