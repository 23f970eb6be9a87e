/** A change of a student's wallet. */
export interface StudentWalletRecord {
  type:
    | 'order'
    | 'recharge'
    | 'cancel_recharge'
    | 'rights_refund'
    | 'cancel_rights_refund'
    | 'cancel_order_payment'
    | 'cancel_order_wallet_record'
    | 'refund';
  /** Fen, below zero where the balance sinks. */
  amount: number;
  desc?: string;
  /** Unix seconds. */
  create_time: number;
  student_order_id?: number;
  /** Of a refund. */
  payment_id?: number;
}
