import { get, LOADING, type Loading, type Paging, post } from '../app/api';
import type { WrittenRecord } from '../growth/follow_record/useFollowRecord';
import type { ActivityEntry } from '../growth/LeadsActivity';
import type { Student } from '../students/Student';

/** A friend that somebody of the staff has in WeChat Work. Times are Unix seconds. */
export interface WechatWorkContact {
  contact?: {
    external_userid?: string;
    /** In WeChat. */
    name?: string;
    avatar?: string;
    /** 2 is somebody of WeChat Work, else of WeChat. */
    wechat_type?: number;
  };
  relationships?: {
    /** What the org calls them. */
    alias?: string;
    /** Who added them, and when: where they stand with a student. */
    wechat_work_user?: { name?: string; add_time?: number };
    /** The same where they stand for themselves: everybody who has added them, and not lost them again. */
    relate_staffs?: {
      wechat_work_user?: {
        name?: string;
        avatar_link?: string;
        add_time?: number;
        /** How they came to it, in words. */
        add_way_desc?: string;
      };
      relate_staff?: { name?: string };
    }[];
    linked_students?: Student[];
  };
}

/** With what only their own page shows. */
export interface WechatWorkContactDetailInfo extends WechatWorkContact {
  relationships?: WechatWorkContact['relationships'] & {
    tags?: string[];
    contact_activities?: ActivityEntry[];
    view_config?: { can_edit_alias?: boolean; can_link_student?: boolean };
  };
}

interface OfContact {
  external_userid: string;
}

export const getWechatWorkContacts = (
  params: Paging & {
    kw: string;
    /** Whoever this user has added comes with them first. */
    user_id?: number;
  },
  loading?: Loading,
) => get<{ list?: WechatWorkContact[] }>('/wechat_work/contact/list', params, loading);
export const getWechatWorkContactDetail = (params: OfContact, loading?: Loading) =>
  get<WechatWorkContactDetailInfo>('/wechat_work/contact/detail', params, loading);

/** Links a friend to a student, or takes the link away. */
export const editWechatWorkContactLink = (
  params: OfContact & { student_id: number; link: boolean },
) => post('/wechat_work/student/link.json', params, LOADING);
export const editWechatWorkContactAlias = (params: OfContact & { alias: string }) =>
  post('/wechat_work/contact/alias/edit.json', params, LOADING);

interface OfActivity {
  contact_activity_id: number;
}
export const createWechatWorkActivities = (params: WrittenRecord & OfContact) =>
  post('/wechat_work/activities/create.json', params, LOADING);
export const updateWechatWorkActivities = (params: WrittenRecord & OfActivity) =>
  post('/wechat_work/activities/update.json', params, LOADING);
export const deleteWechatWorkContactActivity = (params: OfActivity) =>
  post('/wechat_work/activities/delete.json', params, LOADING);
