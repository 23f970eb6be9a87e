import {
  type Group,
  get,
  LOADING,
  type Loading,
  type Paging,
  post,
  type ReadOnly,
} from '../../app/api';

/** Money that went into a student's wallet, or left it if it is below zero. */
export interface StudentWalletRecord {
  id: number;
  type:
    | 'order'
    | 'recharge'
    | 'cancel_recharge'
    | 'rights_refund'
    | 'cancel_rights_refund'
    | 'cancel_order_payment'
    | 'cancel_order_wallet_record'
    | 'refund'
    | 'other';
  amount: number;
  desc?: string;
  /** Unix seconds. */
  create_time?: number;
  student_order_id?: number;
  /** What was paid out for it. */
  payment_id?: number;
}

const OF_ORDERS: string[] = [
  'order',
  'recharge',
  'cancel_recharge',
  'rights_refund',
  'cancel_rights_refund',
  'cancel_order_payment',
  'cancel_order_wallet_record',
];

/** There is neither an order nor a payment to look at. */
export const leadsNowhere = ({ type, student_order_id, payment_id }: StudentWalletRecord) =>
  type === 'refund' ? !payment_id : !student_order_id || !OF_ORDERS.includes(type);

export interface StudentWallet extends ReadOnly {
  student_wallet?: { id?: number; balance_amount?: number };
  /** What the user may do. */
  menu?: ('pay' | 'refund')[];
  student_wallet_records: Group<StudentWalletRecord>[];
}
export const requestStudentWallet = (params: Paging & { student_id: number }, loading?: Loading) =>
  get<StudentWallet>('/student_wallet/detail', params, loading);

export const requestStudentWalletRefund = (params: {
  student_wallet_id: number;
  amount: number;
  account_id: number;
  reason: string;
}) => post('/student_wallet/refund.json', params, LOADING);
