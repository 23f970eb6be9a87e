/*
 * Covers the accounts an org keeps its money in: listing them, showing one, and adding, changing,
 * blocking or deleting it. An account is added with one of the types from `requestOrgAccountType`,
 * and is addressed by its `account_id` from then on.
 */
import { get, LOADING, type Loading, post } from '../../app/api';
import type { FinanceAccount } from '../../orders/OrgPaySetting';

export const requestOrgAccounts = (
  params: {
    /** Those that money can be paid out of by hand. */
    only_self_account?: 1;
  },
  loading?: Loading,
) => get<{ accounts?: FinanceAccount[] }>('/org/accounts', params, loading);

/** With what can be done to it. */
export const requestOrgAccountDetail = (params: { account_id: number }, loading?: Loading) =>
  get<{ account: FinanceAccount; menu?: string[]; top_menu?: string[] }>(
    '/org/account/detail',
    params,
    loading,
  );

export interface AccountType {
  type: string;
  name: string;
  icon_url?: string;
}
export const requestOrgAccountType = () =>
  get<{ account_types?: AccountType[] }>('/org/account/type', {}, LOADING);

/**
 * The part that can be sent both when adding and when changing an account.
 */
interface SentAccount {
  name: string;
  owner: string;
  note: string;
}
export const requestAddOrgAccount = (
  params: SentAccount & { account_type: string; account_number: string },
) => post('/org/accounts/add.json', params, LOADING);
/**
 * Type and number aren't among the parameters, so they are set only when the account is added.
 */
export const requestUpdateOrgAccount = (params: SentAccount & { account_id: number }) =>
  post('/org/accounts/update.json', params, LOADING);
/**
 * One call for both directions: false lifts the block.
 */
export const requestUpdateOrgAccountStatus = (params: { account_id: number; blocked: boolean }) =>
  post('/org/accounts/blocked.json', params, LOADING);
export const requestDeleteOrgAccount = (params: { account_id: number }) =>
  post('/org/accounts/deleted.json', params, LOADING);
