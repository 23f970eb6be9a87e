import { get, LOADING, type Loading, post } from '../../app/api';

/** What whoever pays by the school's one code for everything is asked for. */
export type PayerField =
  | 'student_name'
  | 'student_mobile'
  | 'description'
  | 'address'
  | 'birthday'
  | 'age'
  | 'sex'
  | 'school'
  | 'grade';

type PayerFields = Partial<Record<PayerField, boolean>>;

export interface CollectionCode {
  /** It says where its payers are led. */
  qr_code_url?: string;
  unified_collection_code_setting?: { cells?: PayerFields };
}
export const getUnifiedCollectionCodeSetting = (loading?: Loading) =>
  get<CollectionCode>('/org/unified_collection_code_setting', {}, loading);
export const requestUpdateUnifiedCollectionCodeSetting = (params: { cells: PayerFields }) =>
  post<CollectionCode>('/org/unified_collection_code_setting/edit.json', params, LOADING);

/** What the cashier collects for the school. */
export interface CashierAccount {
  tovrel_account_opened?: boolean;
  merchant_open?: boolean;
  wechat_pay_open?: boolean;
  org_store_pay?: boolean;
  pos_pay?: boolean;
}
export const getWorkbenchTovrelAccount = (loading?: Loading) =>
  get<CashierAccount>('/workbench/org_tovrel_account', {}, loading);
