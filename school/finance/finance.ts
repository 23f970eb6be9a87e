/*
 * Answers the requests about a school's payments: the flow by month, one payment in detail, and
 * the adding, correcting, deleting, reconciling and annotating of entries. A route that names a
 * payment finds it through paymentIn, within the caller's org, and the changing routes check a
 * right before they write. Adding and correcting both build their entry with entryFrom, so the
 * same rules hold for both, and the books functions then do the writing. Reconciling and changing
 * a note write straight onto the payment instead.
 */
import type * as Api from '../../src/finance/FinanceApi';
import type { SentEntry } from '../../src/finance/FinanceApi';
import { actOf } from '../books/act';
import type { Payment } from '../books/Books';
import { categories, categoryOf } from '../books/categories';
import { correct, enter, removeEntry } from '../books/entries';
import { flowOf, flows } from '../books/figures';
import { latestOf, restOf } from '../books/money';
import { byMonth } from '../books/periods';
import { keptAttachments } from '../common/attachments';
import { setsUp } from '../common/family';
import { checkWhole, find, heldBy } from '../common/find';
import { isAllTheirs } from '../common/parts';
import {
  answer,
  type Caller,
  checkRight,
  Refusal,
  type Routes,
  type Sending,
} from '../common/routes';
import { namedOf } from '../common/studentRow';
import type { Org, School } from '../School';
import { categoryRow, paymentRow } from './paymentRow';

interface Named {
  payment_id: number;
}

/** A payment that a request names, with whatever was put right since. */
function paymentIn(school: School, org: Org, payment_id: number) {
  const payment = latestOf(school, find(school, org, 'payments', payment_id));
  // Callers get a payment or stop here, so none of them has to deal with an empty one.
  if (!payment) throw new Refusal('流水不存在或已删除', 404);
  return payment;
}

/** Whether somebody compares the books with the accounts. */
const reconciles = (school: School, caller: Caller) =>
  setsUp(school, caller) || caller.staff.roles.includes('财务');

/** Those who keep the books change an entry by hand, and so does whoever wrote it. */
const mayEdit = (school: School, payment: Payment, caller: Caller) =>
  payment.by === caller.staff || reconciles(school, caller);

/**
 * The payment is found first because the right depends on it: mayEdit compares its writer with the
 * caller. An unknown id therefore ends in the 404 before any right is checked.
 */
function ownEntry(school: School, payment_id: number, caller: Caller) {
  const payment = paymentIn(school, caller.org, payment_id);
  checkRight(mayEdit(school, payment, caller));
  return payment;
}

/** An entry by hand as it is sent. What it named before may be out of the lists by now. */
function entryFrom(school: School, org: Org, sent: SentEntry, before?: Payment) {
  const { type, subject, amount, note, accounting_type, finish_time: time } = sent;
  const own = school.accounts.filter((one) => one.org_id === org.id);
  // The account the entry had comes first, so a correction may keep it even when it is no longer
  // among the org's own, and it wins over another of the same name. A new entry has no before,
  // hence the optional chaining.
  const account = [before?.account, ...own].find((one) => one?.name === sent.account_name);
  // A deleted category passes only if the entry already had it; nobody can newly choose one.
  const known = [before?.entry?.category, ...categories.filter(({ deleted }) => !deleted)];
  const category = known.find((one) => one?.id === sent.financial_account_id);
  if (!category) throw new Refusal('请选择流水类别');
  if (!account) throw new Refusal('请选择收支账户');
  // Without ledgers the whole amount is recognised at the time of payment: 5000 sent as 'single'
  // gives one ledger of 5000 at finish_time. Only 'multiple' lets each ledger carry its own
  // amount.
  const ledgers = (sent.ledgers ?? [{ recg_time: time }]).map((one) => ({
    recg_time: one.recg_time,
    amount: accounting_type === 'multiple' ? (one.amount ?? 0) : amount,
  }));
  const attachments = keptAttachments(sent.attachments);
  const entry = { subject, category, accounting_type, ledgers };
  return { ...entry, type, amount, account, time, note, attachments };
}

export const financeRoutes: Routes = {
  'GET /finance/flow_by_month': answer<typeof Api.getFinanceFlowByMonth>(
    (school, params, { org }) => {
      const own = flows(school.payments.filter(heldBy(school, org)));
      return {
        advanced_financial_data_analysis: org.advanced_finance,
        periods: byMonth(own, params).map(({ month, span, list }) => {
          // The totals come from all payments in the month's span and not from list, so they don't
          // hang on which rows list holds.
          const { income, expense } = flowOf(own, ...span);
          return {
            period_str: month,
            month: `${month}-01`,
            total_income: income,
            total_expense: expense,
            list: list.map(paymentRow),
          };
        }),
      };
    },
  ),
  'GET /finance/payment/detail': answer<Sending<Named, typeof Api.getFinancePaymentDetail>>(
    (school, { payment_id }, caller) => {
      const payment = paymentIn(school, caller.org, payment_id);
      // The order's student steps in only where the payment names none itself; order has to be
      // taken out first for that default to work.
      const { order, student = order?.student, entry } = payment;
      // Compared by identity, so the stock record must point at this very payment object.
      const stock = school.stock.find((one) => one.payment === payment);
      const row = paymentRow(restOf(school, payment)!);
      // A student without an order still gets a student_order, with id 0. With neither, the field
      // stays undefined.
      return {
        payment: row,
        student_order: (order || student) && {
          id: order?.id ?? 0,
          student: student && namedOf(student),
        },
        stock_record: stock && { id: stock.id },
        financial_account: categoryRow(categoryOf(payment)),
        ledgers: entry?.ledgers,
        payment_reconciliation: row.payment_reconciliation,
        view_config: {
          can_reconciliation: reconciles(school, caller),
          can_change_note: isAllTheirs(caller.org, payment),
        },
        read_only: !mayEdit(school, payment, caller),
        advanced_financial_data_analysis: caller.org.advanced_finance,
      };
    },
  ),
  'GET /finance/cash_flow/financial_account/list': answer<typeof Api.getFinanceCashFlowAccountList>(
    (_school, { manual_direction }) => {
      // A missing or empty direction finds no type, and then categories of both types are offered.
      const type = { add: 'income', sub: 'expense', '': undefined }[manual_direction ?? ''];
      const offered = categories.filter((one) => !one.deleted && (!type || one.type === type));
      return { list: offered.map(categoryRow) };
    },
  ),
  'POST /finance/v2/add_income_or_expense.json': answer<typeof Api.requestAddFinancePayment>(
    (school, sent, { org, staff }) => {
      enter(school, org.id, entryFrom(school, org, sent), actOf(staff));
    },
  ),
  'POST /finance/income_or_expense/v2/update.json': answer<typeof Api.requestUpdateFinancePayment>(
    (school, { payment_id, ...sent }, caller) => {
      // The payment is needed before the entry is built, as its present account and category are
      // allowed to stay.
      const payment = ownEntry(school, payment_id, caller);
      correct(school, payment, entryFrom(school, caller.org, sent, payment), actOf(caller.staff));
    },
  ),
  'POST /finance/income_or_expense/deleted.json': answer<
    Sending<Named, typeof Api.requestDeletePayment>
  >((school, { payment_id }, caller) => {
    // ownEntry runs before removeEntry is called, so a refusal leaves the books untouched.
    removeEntry(school, ownEntry(school, payment_id, caller), actOf(caller.staff));
  }),
  'POST /payments/reconciliation/update.json': answer<typeof Api.requestUpdateReconciliation>(
    (school, { payment_id, status, note }, caller) => {
      checkRight(reconciles(school, caller));
      // An exception has to be explained; an empty note counts as none.
      if (status === 'exception' && !note) throw new Refusal('请输入对账备注');
      const payment = paymentIn(school, caller.org, payment_id);
      // Written as a whole, so an earlier reconciliation with its note, person and time is
      // replaced.
      payment.reconciled = { ...actOf(caller.staff, note), status };
    },
  ),
  'POST /finance/payment/change_note.json': answer<typeof Api.financePaymentChangeNote>(
    (school, { payment_id, note, attachments }, { org }) => {
      const payment = paymentIn(school, org, payment_id);
      checkWhole(org, [payment]);
      // The payment itself changes, without the act that a correction is given. A note left out
      // overwrites the old one with undefined.
      Object.assign(payment, { note, attachments: keptAttachments(attachments) });
    },
  ),
};
