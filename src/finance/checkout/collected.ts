import { QXPriceYuanDecimal } from '../../common/DecimalUtils/QXPriceYuanDecimal';
import type { OrgPaySetting } from '../../orders/OrgPaySetting';
import { owedOn } from '../../orders/owedOn';
import type { StudentOrder } from '../../orders/StudentOrder';

/** Everything that was to be paid has come. */
export const isPaid = ({ order }: StudentOrder) => order.status === 'paid' && !order.in_arrear;

export const isCancelled = ({ top_status }: StudentOrder) =>
  top_status === 'cancel' || top_status === 'refund';

/** In fen. */
export const dueOf = ({ order }: StudentOrder) => Math.max(0, owedOn(order));

/** What a checkout can take from, in fen. */
export interface Sums {
  due: number;
  paid: number;
  /** The wallet's. */
  balance: number;
}

export const sumsOf = (detail: StudentOrder, setting: OrgPaySetting): Sums => ({
  due: isCancelled(detail) ? 0 : dueOf(detail),
  paid: detail.order.paid_amount ?? 0,
  balance: setting.student_wallet_balance_amount ?? 0,
});

interface Wish {
  /** Only this much is collected now. */
  part?: number;
  balance: number;
  /** The yuan that the wallet is to pay, as typed; nothing while it isn't used. */
  typed?: string;
}

/**
 * What a checkout collects, in fen. It follows from what is still due and from what the user wants, so
 * that money that comes in elsewhere changes it at once.
 */
export function collected(due: number, { part = due, balance, typed }: Wish) {
  const amount = Math.min(part, due);
  const most = Math.min(balance, amount);
  const from_wallet = Math.min(new QXPriceYuanDecimal(typed).toFenNumber(), most);
  return {
    amount,
    arrears: due - amount,
    most,
    from_wallet,
    /** For another way than the wallet. */
    rest: amount - from_wallet,
  };
}
