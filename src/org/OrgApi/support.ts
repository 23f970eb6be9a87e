/*
 * Reads one application by its id and sends the decision on it. `Decision` leaves out 'waiting',
 * so an answer is either 'agreed' or 'refused', while an application that is read may still be
 * waiting or carry no result.
 */
import { get, LOADING, type Loading, post } from '../../app/api';

export type Decision = 'agreed' | 'refused';

/** Somebody of the support team asks to read the org's data. */
export interface AuthorizedApplication {
  support_user?: { name?: string; mobile?: string };
  /** Minutes. */
  period_of_validity?: number;
  result?: 'waiting' | Decision;
}
export const getAuthorizedApplication = (
  params: { authorized_application_id: number },
  loading?: Loading,
) =>
  get<{ authorized_application?: AuthorizedApplication }>(
    '/org/authorized_application',
    params,
    loading,
  );
export const requestDealAuthorizedApplication = (params: {
  authorized_application_id: number;
  result: Decision;
}) => post('/org/deal_with_authorized_application.json', params, LOADING);
