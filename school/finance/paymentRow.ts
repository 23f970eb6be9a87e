/*
 * Turns a payment of the books into the row that the finance pages show. paymentRow puts together
 * subject, status, way of payment and reconciliation from the payment and its order or entry,
 * while categoryRow shapes the category, inside a row or by itself for the list of categories.
 */
import type { FinancePayment, FlowCategory } from '../../src/finance/FinancePayment';
import type { Payment } from '../books/Books';
import { categoryOf } from '../books/categories';
import { snOf } from '../books/money';
import { subjectOf } from '../books/order';
import { wayTexts } from '../books/ways';
import { namedOf } from '../common/studentRow';

/** Of what belongs to no order. */
const SUBJECTS: Partial<Record<Payment['type'], string>> = {
  refund: '电子钱包退款',
  stock: '杂费出入库',
  migrate: '转校',
};

/** Money that leaves the school without being given back. */
const SPENT = new Set<Payment['type']>(['expense', 'stock', 'migrate']);

/** Whoever paid first may have got their student since. */
const whoseIs = ({ student, order }: Payment) => student ?? order?.student;

/**
 * An empty name counts as no account.
 */
const accountIn = (name?: string) => (name ? { name } : undefined);

export const categoryRow = (category: ReturnType<typeof categoryOf>): FlowCategory => {
  const { id, name, deleted, instant, before, after } = category;
  // With after "A" and name "B", an instant category reads "A-B", any other just "A".
  return {
    id,
    name,
    deleted,
    instant,
    account_desc: instant ? `${after}-${name}` : after,
    before_financial_account: accountIn(before),
    after_financial_account: accountIn(after),
  };
};

export function paymentRow(payment: Payment): FinancePayment {
  const { id, type, amount, order, entry, account, by, reconciled } = payment;
  // Negative alone doesn't mean refunded: an expense of -5000 is PAID, a refund of -5000 is
  // REFUNDED. The subject comes from the entry, else the order, else the type.
  return {
    id,
    type,
    amount,
    status: amount < 0 && !SPENT.has(type) ? 'REFUNDED' : 'PAID',
    client_sn: snOf(payment),
    subject: entry?.subject ?? (order ? subjectOf(order) : SUBJECTS[type]),
    ...wayTexts(payment),
    channel: entry && account?.name,
    financial_account: categoryRow(categoryOf(payment)),
    student: whoseIs(payment) && namedOf(whoseIs(payment)!),
    payment_reconciliation: reconciled && {
      status: reconciled.status,
      note: reconciled.note,
      op_staff: reconciled.by && { name: reconciled.by.name },
      create_time: reconciled.time,
    },
    finish_time: payment.time,
    create_time: payment.written ?? payment.time,
    op_user: by && { name: by.name },
    note: payment.note,
    attachments: payment.attachments,
    accounting_type: entry?.accounting_type,
  };
}
