/*
 * Lists the orders of the org by month and narrows them by a status tab, a type from the filter
 * panel or a jump to a month. The query lives in useMonthList: a choice goes into reload, and
 * status and order_type are read back from the list, so the controls show what was asked for. The
 * first answer also decides on the floating button, a badge and the month summary. The search
 * sends requests of its own and leaves that query alone.
 */
import { useNavigation } from '@react-navigation/native';
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import Funnel from 'lucide-react-native/icons/funnel';
import Plus from 'lucide-react-native/icons/plus';
import { useMemo, useRef } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { IconButton } from '../../app/IconButton';
import { color, icon } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { useModal } from '../../app/useModal';
import { useStable } from '../../app/useStable';
import { FloatingButton } from '../../common/controls/FloatingButton';
import { SearchButton } from '../../common/controls/SearchButton';
import { Tabs } from '../../common/controls/Tabs';
import { GoToMonth } from '../../common/list/MonthHeader';
import { PagedList } from '../../common/list/PagedList';
import { useMonthList } from '../../common/list/usePagedList';
import { useShownAgain } from '../../common/load/useShownAgain';
import { CommonSearchView } from '../../common/search/CommonSearchView';
import { useSearch } from '../../common/search/useSearch';
import type { OrderRow } from '../StudentOrder';
import { type OrderFlag, type OrderType, requestOrgStudentOrders } from '../StudentOrderApi/lists';
import { StudentOrderFilterModal } from './StudentOrderFilterModal';
import { StudentOrderListCell } from './StudentOrderListCell';
import { OrderMonths, StudentOrderListHeader } from './StudentOrderListHeader';

/**
 * status is the name of a flag, not a value to send; the empty string means no flag and belongs to
 * the first tab.
 */
interface Query {
  status: OrderFlag | '';
  month?: string;
  order_type?: OrderType;
}

const ALL: Query = { status: '' };
const SEARCH = '搜索报名记录';
/**
 * Added to the top inset to place the filter panel: with an inset of 47 it drops from 91.
 */
const HEADER = 44;
const idOf = ({ order }: OrderRow) => order.id;

/** All orders of the org, by month. */
export default function AllStudentOrderRecord() {
  const navigation = useNavigation();
  const openModal = useModal();
  const { top } = useSafeAreaInsets();
  const open = ({ order }: OrderRow) =>
    jumpPage(navigation, 'student_order_detail', { student_order_id: order.id });

  const list = useMonthList({
    query: ALL,
    // The status becomes a key of its own: 'unpaid' is sent as unpaid: 1 beside the paging, month
    // and type. An empty status is falsy, and spreading it adds nothing.
    load: (paging, loading, { status, ...query }) =>
      requestOrgStudentOrders({ ...paging, ...query, ...(status && { [status]: 1 }) }, loading),
    id: idOf,
    open,
  });
  const { query, first, reload } = list;
  const { status, order_type } = query;

  const search = useSearch(async (order_kw) => {
    // An empty keyword is answered without a request. Otherwise one page of 20 is asked for and
    // its months are flattened into a plain list, a month without a list adding no rows.
    if (!order_kw) return [];
    const { periods = [] } = await requestOrgStudentOrders({ pn: 0, cpp: 20, order_kw });
    return periods.flatMap((month) => month.list ?? []);
  });

  /** Whoever was just enrolled stands among the newest. */
  const enrols = useRef(false);
  // Reloads only on the way back from enrolling, and only while no status is chosen. Going back to
  // ALL drops a month or type that could hide the new order. The mark is cleared in either case,
  // so that a later return from another page doesn't reload.
  useShownAgain(() => {
    if (enrols.current && !status) reload(ALL, false);
    enrols.current = false;
  });
  // The mark must be set before the jump, as it is read when the page is shown again. A ref will
  // do, since nothing drawn depends on it.
  function enrol() {
    enrols.current = true;
    jumpPage(navigation, 'enroll_student');
  }

  async function filter() {
    const chosen = await openModal(StudentOrderFilterModal, { top: top + HEADER, order_type });
    // Starts from ALL and not from query, so status and month are dropped. The tabs are hidden
    // while a type is chosen, and a status kept here could be neither seen nor changed. A panel
    // closed without an answer leaves the list alone.
    if (chosen) reload({ ...ALL, ...chosen });
  }

  // Changes the month alone; the status and type in force stay.
  const goTo = useStable((month: string) => void reload({ ...query, month }));
  const isShowRecord = !!first?.view_config?.show_month_summary;
  // The object stays the same until one of its flags changes, so OrderMonths gets no new value on
  // other renders. Under a status tab isClickRecordEnable is false.
  const months = useMemo(
    () => ({ isShowRecord, isClickRecordEnable: !status }),
    [isShowRecord, status],
  );
  // The ids are the values that status can take; as const keeps them literal, so that a chosen tab
  // fits the query's type.
  const tabs = [
    { id: '', name: '全部' },
    { id: 'unpaid', name: '待支付' },
    { id: 'in_arrear', name: '有欠款' },
    { id: 'need_stu_info', name: '待完善', badge: first?.need_stu_info_count },
    { id: 'need_allocation', name: '待分班' },
  ] as const;

  return (
    <Page
      search={<SearchButton title={SEARCH} onPress={search.show} />}
      right={
        <>
          <IconButton
            icon={Funnel}
            label="筛选"
            look={order_type ? { ...icon.header, color: color.blue } : undefined}
            onPress={filter}
          />
          <IconButton
            icon={Ellipsis}
            label="报名设置"
            onPress={() => jumpPage(navigation, 'change_noti_setting')}
          />
        </>
      }
    >
      {!order_type && (
        <Tabs
          tabs={tabs}
          chosen={status}
          onChange={(next) => next !== status && reload({ ...query, status: next })}
        />
      )}
      <GoToMonth value={goTo}>
        <OrderMonths value={months}>
          <PagedList
            {...list}
            header={StudentOrderListHeader}
            row={StudentOrderListCell}
            floating={first?.show_plus}
            empty="暂无报名记录"
          />
        </OrderMonths>
      </GoToMonth>
      {first?.show_plus && <FloatingButton icon={Plus} title="新增报名" onPress={enrol} />}
      <CommonSearchView
        {...search}
        placeholder={SEARCH}
        row={StudentOrderListCell}
        id={idOf}
        open={open}
      />
    </Page>
  );
}
