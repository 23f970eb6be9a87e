/*
 * Shows the flow of money by month, page after page, with a header over each month. Jumping to a
 * month and the event for a new entry both go through the reload of the same list, so there is one
 * state to keep. Tapping a row opens the payment, and the plus button opens the form for a new
 * one.
 */
import { useNavigation } from '@react-navigation/native';
import Plus from 'lucide-react-native/icons/plus';
import { useEvent } from '../../app/events';
import { IconButton } from '../../app/IconButton';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { GoToMonth } from '../../common/list/MonthHeader';
import { PagedList } from '../../common/list/PagedList';
import { useMonthList } from '../../common/list/usePagedList';
import { getFinanceFlowByMonth } from '../FinanceApi';
import type { FinancePayment } from '../FinancePayment';
import { PaymentListHeader } from './PaymentListHeader';
import { PaymentRow } from './PaymentRow';

/**
 * Declaration merging adds this event to the types of the whole app. It carries no data.
 */
declare module '../../app/events' {
  interface AppEvents {
    add_finance_payment_success: undefined;
  }
}

/** All money that came to the school or left it, the newest first. Each month leads to any other one. */
export default function PaymentList() {
  const navigation = useNavigation();
  const list = useMonthList({
    query: '',
    load: async (paging, loading, month) => {
      const params = { ...paging, ...(month && { month }) };
      const { periods = [], ...more } = await getFinanceFlowByMonth(params, loading);
      // A month without payments brings no periods, and so no header to tap for going elsewhere.
      // This empty period keeps the header there. It is used only when a month was asked for and
      // on the first page, since a later page without periods must not add the month again.
      const empty = { period_str: month, month: `${month}-01`, list: [] };
      return { ...more, periods: periods.length || paging.pn || !month ? periods : [empty] };
    },
    id: (payment: FinancePayment) => payment.id,
    open: ({ id }) => jumpPage(navigation, 'payment_detail', { payment_id: id }),
  });
  useEvent('add_finance_payment_success', () => list.reload('', false));

  const add = () =>
    jumpPage(navigation, 'add_payment', {
      advanced_financial_data_analysis: list.first?.advanced_financial_data_analysis,
    });

  return (
    <Page right={<IconButton icon={Plus} label="新增流水记录" onPress={add} />}>
      <GoToMonth value={list.reload}>
        <PagedList
          {...list}
          header={PaymentListHeader}
          row={PaymentRow}
          textAt={60}
          empty="暂无财务流水"
        />
      </GoToMonth>
    </Page>
  );
}
