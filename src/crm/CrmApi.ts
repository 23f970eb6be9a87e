import { get, LOADING, type Loading, lookUp, type Paging, post, type ReadOnly } from '../app/api';
import type { AttachmentItem } from '../common/attachments/AttachmentItem';
import type { WrittenActivity } from '../growth/follow_record/useFollowRecord';
import type { OrderRow } from '../orders/StudentOrder';
import type { TrialLessonRecord } from '../org/OrgApi/trials';
import type { OrgMember } from '../org/OrgMember';
import type { Student } from '../students/Student';
import type { StudentForm } from '../students/StudentApi/record';
import type { FilterSection } from './filters/FilterSection';
import type { Intention, Leads } from './Leads';
import type { LeadsDetailInfo } from './LeadsDetailInfo';

/** The student's record with what belongs to the lead. */
interface LeadsForm extends StudentForm {
  source?: string;
  /** A user's id. */
  salesman_id: number;
  intention?: Intention;
}
export const requestCreateLeads = (params: LeadsForm) =>
  post('/crm/add_leads.json', params, LOADING);

/** Somebody whom the org knows already. */
export interface KnownLeads {
  /** Of a student who has never been a lead there is none. */
  leads_id?: number;
  student?: Pick<Student, 'id' | 'name' | 'avatar_uri' | 'mobiles'>;
  conflict_note?: string;
  /** The user can take over the talks with them. */
  receivable?: boolean;
  /** The user talks with them already. */
  self_follow?: boolean;
}
export const requestAddLeadsCheckConflictByName = (params: {
  name: string;
  mobiles: { mobile: string; relation: string }[];
  wechat_username: string;
}) => lookUp<{ students?: KnownLeads[] }>('/crm/add_leads/check_conflict.json', params, LOADING);

export const requestReceiveLeads = (params: { leads_id: number }) =>
  post('/crm/receive_leads.json', params, LOADING);
/** Makes a lead of a student. */
export const requestReceiveLeadsWithStudentId = (params: { student_id: number }) =>
  post<{ leads?: Pick<Leads, 'id'> }>('/crm/add_leads/by_choice_student.json', params, LOADING);

interface OfLeads {
  leads_id: number;
}

/** The leads that are followed. `filters` is the JSON text of `FilterValues`. */
export const requestOrgCrmFollowedLeads = (
  params: Paging & {
    filters?: string;
    /** Only theirs, whomever the filters name. */
    salesman_id?: number;
  },
  loading?: Loading,
) =>
  get<
    {
      leads?: Leads[];
      view_config?: { show_smart_form?: boolean; show_salesman_filter?: boolean };
      today_need_follow_leads_count?: number;
      overdue_leads_count?: number;
    } & ReadOnly
  >('/crm/followed_leads', params, loading);
/** The reply names the text that it answers. */
export const searchOrgCrmFollowedLeads = (params: { kw: string }) =>
  get<{ kw?: string; leads?: Leads[] }>('/crm/leads/search', params);
export const getLeadsFilters = (params: { query_from_self_leads?: '0' | '1' } = {}) =>
  get<{ list?: FilterSection[] }>('/crm/leads/filters', params, LOADING);

/** Which leads need somebody: by when the next talk is due, or as the public pool is about to take them. */
export type FollowType = 'overdue' | 'today' | 'future' | 'will_recycle';
export const getNeedFollowLeads = (
  params: Paging & { follow_type: FollowType; salesman_id?: number },
  loading?: Loading,
) =>
  get<{
    leads?: Leads[];
    total_count?: number;
    show_salesman_filter?: boolean;
    show_will_recycle?: boolean;
  }>('/crm/need_follow_leads', params, loading);

/** The public pool: leads that nobody follows any more. */
export const getTerminaledLeads = (
  params: Paging & {
    status?: string;
    intention?: string | string[];
    source?: string | string[];
    create_time_start?: number;
    /** The first second after the last day. */
    create_time_end?: number;
  },
  loading?: Loading,
) =>
  get<{
    leads?: Leads[];
    total_count?: number;
    view_configs?: { show_public_sea_setting?: boolean };
  }>('/crm/terminaled_leads', params, loading);

/** When leads go back to the public pool by themselves. Both counts are days. */
export interface PublicSeaSetting {
  auto_recycle: boolean;
  /** Without anybody talking to them. */
  after_no_contact?: number;
  /** The follower is told so long before. */
  notify_before?: number;
}
interface PublicSeaReply {
  public_sea_setting?: PublicSeaSetting;
}
export const getCrmPublicSeaSetting = (params = {}, loading?: Loading) =>
  get<PublicSeaReply>('/crm/public_sea_setting', params, loading);
export const updateCrmPublicSeaSetting = (params: PublicSeaSetting) =>
  post<PublicSeaReply>('/crm/public_sea_setting/update.json', params, LOADING);

export const getLeadsDetail = (
  { leads_id, ...params }: OfLeads & { show_all_activity: '0' | '1' },
  loading?: Loading,
) => get<LeadsDetailInfo>(`/crm/leads/detail/${leads_id}`, params, loading);
export type HistoryType = 'trial_lessons' | 'student_orders';
/** What came of the talks before the present ones; anything but orders asks for trials. */
export const requestCrmLeadsHistoryData = (
  params: Paging & OfLeads & { history_data_type?: HistoryType },
  loading?: Loading,
) =>
  get<{ trial_lessons?: TrialLessonRecord[]; student_orders?: OrderRow[] }>(
    '/crm/leads/history_data',
    params,
    loading,
  );

export const changeLeadsIntention = (params: OfLeads & { intention: Intention }) =>
  post('/crm/leads_intention/change.json', params, LOADING);
export const changeLeadsSalesman = (params: OfLeads & { salesman_id: number }) =>
  post('/crm/change_leads_salesman.json', params, LOADING);
/** Ends the talks: the lead goes to the public pool. */
export const requestTerminateLeads = (
  params: OfLeads & { action: 'finished' | 'abandoned'; abandoned_reason?: string },
) => post('/crm/terminate_leads.json', params, LOADING);
export const requestDetletLeads = (params: OfLeads) =>
  post('/crm/leads/delete.json', params, LOADING);

/** A follow-up record in the list of all leads. */
export interface LeadsActivityRow {
  id: number;
  leads?: { id?: number; title?: string };
  user?: OrgMember;
  create_time?: number;
  content?: string;
  contact_method_desc?: string;
  next_follow_time?: number;
  attachments?: AttachmentItem[];
}
export const getLeadsActivities = (params: Paging, loading?: Loading) =>
  get<{ activities?: LeadsActivityRow[] }>('/crm/activities', params, loading);

export const createCrmActivities = (params: WrittenActivity & OfLeads) =>
  post('/crm/activities/create.json', params, LOADING);
export const updateCrmActivitiesV2 = (params: WrittenActivity & { activity_id: number }) =>
  post('/crm/activities/v2/update.json', params, LOADING);
export const requestDeleteActivies = (params: { activity_id: number }) =>
  post('/crm/activities/delete.json', params, LOADING);
