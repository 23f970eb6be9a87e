/** One of the org's own receiving accounts. Payments name it by its name. */
export interface FinanceAccount {
  id: number;
  name: string;
  account_number?: string;
  icon_url?: string;
  /** Out of use. */
  blocked?: boolean;
  /** Of its kind: the name, and the key that a new account is sent with. */
  format_account_type?: string;
  account_type?: string;
  owner?: string;
  note?: string;
}

/** How an org can be paid, or the student of one order. Balances are fen. */
export interface OrgPaySetting {
  /** A payer's code can be scanned, and a code shown to payers. */
  merchant_open?: boolean;
  wechat_pay_open?: boolean;
  pos_pay?: boolean;
  /** Money that came another way can be recorded. */
  can_self_pay?: boolean;
  /** The day of such a record can be chosen. */
  change_pay_date?: boolean;
  show_student_wallet?: boolean;
  student_wallet_balance_amount?: number;
  student_wallet_id?: number;
  self_accounts?: FinanceAccount[];
}
