/*
 * Sends what is needed to found an org, either as a trial of its own or as a campus under a
 * parent. A trial takes two steps joined by `trial_application_id`; a campus is made with one
 * call.
 */
import { get, LOADING, post } from '../../app/api';

interface OrgInfos {
  name: string;
  tel: string;
  address: string;
}
export const requestCreateOrgTrial = (params: {
  /** The applicant's own name. */
  name: string;
  infos: OrgInfos;
  invitation_code?: string;
}) => post<{ trial_application_id?: number }>('/org/trial_application.json', params, LOADING);
export const requestCreateOrgToRegion = (
  params: OrgInfos & {
    parent_id: number;
    /** The campus's principal, unless the parent shares its staff. */
    user_name?: string;
    mobile?: string;
  },
) => post('/org/v2/create_to_region.json', params, LOADING);

export type TrialQuestion = 'training_business_area' | 'student_count' | 'channel';
export const getFirstTrialOrgInfo = () =>
  get<Partial<Record<TrialQuestion, { title: string; list: string[] }>>>(
    '/org/first_trial_application/info',
    {},
    LOADING,
  );
/**
 * Goes after `requestCreateOrgTrial`, whose id it needs. Unanswered questions may be left out of
 * `infos`.
 */
export const requestSubmitOtherOrgData = (params: {
  trial_application_id: number;
  infos: Partial<Record<TrialQuestion, string>>;
}) => post<{ org?: { id: number } }>('/org/fill_trial_application.json', params, LOADING);
