import { get, LOADING, type Loading, type Paging, post } from '../../app/api';
import type { OrgMember } from '../../org/OrgMember';

/** A parent who wants to try a lesson, and what became of it. */
export interface TrialLessonApplication {
  mobile?: string;
  /** Unix seconds. */
  create_time?: number;
  followed_leads?: {
    id?: number;
    status?: 'following' | 'finished' | 'abandoned';
    last_followed_salesman?: Partial<OrgMember>;
  };
}
export const getOrgMicroWebsiteTrialLessonAppointmentList = (params: Paging, loading?: Loading) =>
  get<{ list?: TrialLessonApplication[] }>(
    '/org_micro_website/trial_lesson_appointment/list',
    params,
    loading,
  );

export interface TrialLessonAppointmentSetting {
  /** What parents are promised who come. */
  guide?: string;
  /** Who talks with them; the principal if nobody is chosen. */
  default_salesman?: OrgMember;
}
export const getOrgMicroWebsiteTrialLessonAppointment = (loading: Loading = LOADING) =>
  get<{
    trial_lesson_appointment?: TrialLessonAppointmentSetting;
    /** It can be chosen who talks with them. */
    show_lead_follower?: boolean;
  }>('/org_micro_website/trial_lesson_appointment', {}, loading);

export const updateOrgMicroWebsiteTrialLessonAppointment = (params: {
  guide: string;
  default_salesman_id?: number;
}) => post('/org_micro_website/trial_lesson_appointment/update.json', params, LOADING);
