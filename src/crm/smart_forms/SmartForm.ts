import type { AttachmentItem } from '../../common/attachments/AttachmentItem';
import type { CustomFieldDef } from '../../common/CustomFieldDef';
import type { OrgMember } from '../../org/OrgMember';
import type { Leads } from '../Leads';

/** A form of the school's that parents fill in: whoever does so becomes a lead. Times are Unix seconds. */
export interface SmartForm {
  id: number;
  title: string;
  description?: string;
  attachments?: AttachmentItem[];
  /** Anything but "expired" still collects. */
  status?: 'expired' | 'effect';
  /** Its leads get it. */
  default_tag?: string;
  /** Who follows its leads, in words. */
  default_salesman?: { name?: string };
  /** The same, if it is always one person; otherwise whoever shared the code does. */
  salesman?: OrgMember;
  /** In the order in which parents see them. */
  fields?: CustomFieldDef[];
  /** The same in words. */
  field_desc?: string;
  create_time?: number;
  create_user?: { name?: string };
}

export interface SmartFormRow {
  smart_form: SmartForm;
  /** How often it was filled in. */
  collection_count?: number;
}

export type SmartFormMenuKey =
  | 'addto_wechat_service'
  | 'edit'
  | 'delete'
  | 'preview'
  | 'qr_code'
  | 'expired'
  | 'effect'
  | 'copy_url';

/** A form with all that its page shows. */
export interface SmartFormDetailInfo {
  smart_form?: SmartForm;
  /** What the user has collected. */
  collection_count?: number;
  total_collection_count?: number;
  today_collection_count?: number;
  links?: { smart_form_h5_link?: string; integrate_to_mp_link?: string };
  view_config?: { menu?: SmartFormMenuKey[]; buttons?: ('preview' | 'qr_code')[] };
  /** "all" if the user sees what everybody has collected. */
  collection_range?: 'all' | 'self';
  collection_group_by_staff?: { staff_name?: string; count?: number }[];
}

/** What a parent has filled in. */
export interface SmartFormCollection {
  id: number;
  name?: string;
  create_time?: number;
  /** Who has collected it. */
  from_staff?: { name?: string };
  /** There can be several numbers. */
  fields?: { title?: string; value?: string }[];
  related_leads?: {
    id?: number;
    status?: Leads['status'];
    last_followed_salesman?: Partial<OrgMember>;
    smart_form?: { default_tag?: string };
  };
}
