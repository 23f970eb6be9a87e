/*
 * Describes contracts and the certification of a school's company, and wraps the requests for
 * them. The list reply also carries how many contracts remain and whether a certification is under
 * way.
 */
import { get, LOADING, type Loading, type Paging, post, type ReadOnly } from '../app/api';
import type { ContractStatus } from '../orders/StudentOrder';

export interface Contract {
  id: number;
  title: string;
  /** Who signs. */
  person_actor_note?: string;
  signer_mobile?: string;
  show_time_str?: string;
  /** Unix seconds. */
  create_time?: number;
  status: ContractStatus;
}

/** A company that is being certified, as a school has to be before it can start contracts. */
export interface Certification {
  /**
   * Each field is optional, so callers have to check even the id before using it.
   */
  id?: number;
  company_name?: string;
  certification_url?: string;
  auth_url?: string;
}

/**
 * Sent as the list's `status`. These are tabs, a type apart from the ContractStatus that a
 * contract has.
 */
export type ContractTab = 'all' | 'wait_sign' | 'refused';
export interface ContractsReply extends ReadOnly {
  remain_contract_count?: number;
  contract_open?: boolean;
  have_in_progress_auth?: boolean;
  auth_url?: string;
  company_name?: string;
  contracts?: Contract[];
}
export const getContractList = (params: Paging & { status: ContractTab }, loading?: Loading) =>
  get<ContractsReply>('/contract/list', params, loading);

export const requestGenerateContractCertification = (params: {
  company_name: string;
  org_id: number;
}) =>
  post<{ certification_url?: string; corp_authorize?: Certification }>(
    '/contract/generate/certification_url.json',
    params,
    LOADING,
  );
/**
 * Sends an empty body: the request names no certification to cancel.
 */
export const requestCancelContractCertification = () =>
  post('/contract/certification_cancel.json', {}, LOADING);
