/*
 * Shows the wallet of a student and pays money out of it. The wallet has no list of its own: its
 * history is made from the school's payments whose way is the wallet. Those amounts are negative
 * when the wallet gains, so each is turned round for display. The wallet's id is the student's id,
 * which is why a refund looks up a student by it.
 */
import type * as Api from '../../src/lifecycle/wallet/WalletApi';
import type { StudentWalletRecord } from '../../src/lifecycle/wallet/WalletApi';
import { actOf } from '../books/act';
import type { Payment } from '../books/Books';
import { standing } from '../books/figures';
import { balanceOf, payOut } from '../books/money';
import { subjectOf } from '../books/order';
import { byMonth } from '../books/periods';
import { find } from '../common/find';
import { answer, type Routes } from '../common/routes';
import type { School } from '../School';

type Kind = [type: StudentWalletRecord['type'], text: string];

const KINDS: Partial<Record<Payment['type'], Kind>> = {
  rights_refund: ['rights_refund', '退费'],
  cancel_order: ['cancel_order_payment', '取消订单退款'],
  refund: ['refund', '退款'],
  migrate: ['other', '余额转移'],
};

/** What a payment is to the wallet: below zero it got the money. */
function kindOf({ type, amount }: Payment): Kind {
  // A positive amount means that the wallet paid for the order; otherwise money came back into it
  // as a price difference.
  if (type === 'order') return ['order', amount > 0 ? '支付订单' : '转课差价'];
  if (type === 'recharge')
    return amount < 0 ? ['recharge', '充值'] : ['cancel_recharge', '取消充值'];
  // Types without an entry in KINDS still show up, as "other".
  return KINDS[type] ?? ['other', '其他'];
}

/**
 * A payment of -5,000 becomes a record of 5,000. Subtracting from 0 keeps a zero amount from
 * turning into -0. The payment_id is that of another payment, the one whose drawn is this payment.
 */
function recordOf({ payments }: School, payment: Payment): StudentWalletRecord {
  const { id, order, time, note } = payment;
  const [type, text] = kindOf(payment);
  // A refund is explained by its note, others by their order. A recharge order adds nothing, and
  // without an explanation the text stands alone, with no colon.
  const about = type === 'refund' ? note : order && !order.recharge && subjectOf(order);
  return {
    id,
    type,
    amount: 0 - payment.amount,
    desc: about ? `${text}：${about}` : text,
    create_time: time,
    student_order_id: order?.id,
    payment_id: payments.find(({ drawn }) => drawn?.id === id)?.id,
  };
}

export const walletRoutes: Routes = {
  'GET /student_wallet/detail': answer<typeof Api.requestStudentWallet>(
    (school, { student_id, ...paging }, { org }) => {
      const student = find(school, org, 'students', student_id);
      // Only a balance other than zero puts the refund on the menu.
      const balance_amount = balanceOf(school, student);
      const own = school.payments.filter((one) => one.way === 'wallet' && one.student === student);
      return {
        student_wallet: { id: student.id, balance_amount },
        menu: balance_amount ? ['pay', 'refund'] : ['pay'],
        student_wallet_records: byMonth(standing(own), paging).map(({ month, list }) => ({
          period_str: month,
          list: list.map((payment) => recordOf(school, payment)),
        })),
      };
    },
  ),
  'POST /student_wallet/refund.json': answer<typeof Api.requestStudentWalletRefund>(
    (school, { student_wallet_id, amount, account_id, reason }, { org, staff }) => {
      const student = find(school, org, 'students', student_wallet_id);
      const account = find(school, org, 'accounts', account_id);
      payOut(school, student, amount, account, actOf(staff, reason));
    },
  ),
};
