import type * as Api from '../../src/finance/FinanceApi';
import { flowOf, flows } from '../books/figures';
import { byMonth } from '../books/periods';
import { keptAttachments } from '../common/attachments';
import { find } from '../common/find';
import { answer, type Routes } from '../common/routes';
import { paymentRow } from '../orders/studentOrders';

export const financeRoutes: Routes = {
  'GET /finance/flow_by_month': answer<typeof Api.getFinanceFlowByMonth>(
    (school, params, { org }) => {
      const own = flows(school.payments.filter(({ org_id }) => org_id === org.id));
      return {
        periods: byMonth(own, params).map(({ month, span, list }) => {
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
  'POST /finance/payment/change_note.json': answer<typeof Api.financePaymentChangeNote>(
    (school, { payment_id, note, attachments }, { org }) => {
      const payment = find(school, org, 'payments', payment_id);
      Object.assign(payment, { note, attachments: keptAttachments(attachments) });
    },
  ),
};
