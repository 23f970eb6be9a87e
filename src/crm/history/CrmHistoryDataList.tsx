/*
 * Shows what earlier talks with a lead led to, as a paged list of either trial lessons or orders.
 * Both kinds come from the same request and differ in `history_data_type`, which also names what
 * is read from the answer. Orders are a component of their own, so their hooks run only when they
 * are shown.
 */
import { useNavigation } from '@react-navigation/native';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { PagedList } from '../../common/list/PagedList';
import { usePagedList } from '../../common/list/usePagedList';
import { StudentOrderListCellNoAvatarAndNoName } from '../../orders/records/StudentOrderListCellNoAvatarAndNoName';
import type { OrderRow } from '../../orders/StudentOrder';
import { type HistoryType, requestCrmLeadsHistoryData } from '../CrmApi';
import { Trials } from '../trials/Trials';

interface Props {
  leads_id?: number;
  history_data_type?: HistoryType;
}

/**
 * Rows per page, for both lists.
 */
const SIZE = 10;

/** What came of earlier talks with a lead: what they tried, or what they ordered. */
export default function CrmHistoryDataList({ leads_id = 0, history_data_type }: Props) {
  // Any other type, or none at all, ends up with the trials, and is sent to the server as it came.
  if (history_data_type === 'student_orders') return <Orders leads_id={leads_id} />;
  const which = { leads_id, history_data_type };
  return (
    <Page title="历史试听记录">
      <Trials
        size={SIZE}
        load={async (paging, loading) =>
          (await requestCrmLeadsHistoryData({ ...paging, ...which }, loading)).trial_lessons
        }
      />
    </Page>
  );
}

function Orders({ leads_id }: { leads_id: number }) {
  const navigation = useNavigation();
  const which = { leads_id, history_data_type: 'student_orders' } as const;
  // An answer without `student_orders` counts as an empty page and not as an error, so the user
  // reads 暂无数据.
  const list = usePagedList({
    load: (paging, loading) => requestCrmLeadsHistoryData({ ...paging, ...which }, loading),
    rows: ({ student_orders = [] }) => student_orders,
    id: ({ order }: OrderRow) => order.id,
    open: ({ order }) =>
      jumpPage(navigation, 'student_order_detail', { student_order_id: order.id }),
    size: SIZE,
  });
  return (
    <Page title="报课记录">
      <PagedList {...list} row={StudentOrderListCellNoAvatarAndNoName} empty="暂无数据" />
    </Page>
  );
}
