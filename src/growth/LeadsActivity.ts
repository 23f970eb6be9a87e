import type { AttachmentItem } from '../common/attachments/AttachmentItem';

/** What was done about a student or lead: a call, a visit, a trial lesson. Times are Unix seconds. */
export interface LeadsActivity {
  id: number;
  /** Said after the author's name: "添加了跟进". */
  title?: string;
  icon_uri?: string;
  content?: string;
  attachments?: AttachmentItem[];
  contact_method_desc?: string;
  next_follow_time?: number;
  create_time?: number;
  /** Of a student's: it stands in the growth record, too. */
  save_to_moment?: boolean;
}

/** One as it stands in a list. */
export interface ActivityEntry {
  activity: LeadsActivity;
  relationship?: {
    create_staff?: { name?: string; avatar_uri?: string };
    format_class_name?: string;
  };
  /** What the user may do with it. */
  view_config?: { menu?: ('edit' | 'delete')[] };
}
