/*
 * Shows the orders that value was moved out to, either from a whole order or from a single
 * purchase in it. The props pick the request; loading, rows and taps then go through one list
 * definition that PagedList draws.
 */
import { useNavigation } from '@react-navigation/native';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { PagedList } from '../../common/list/PagedList';
import { useWholeList } from '../../common/list/usePagedList';
import { StudentOrderListCell } from '../../orders/records/StudentOrderListCell';
import type { OrderRow } from '../../orders/StudentOrder';
import {
  getOrderRightsMoveOutStudentOrderList,
  getStudentOrderMoveOutStudentOrderList,
} from '../../orders/StudentOrderApi/records';

interface Props {
  student_order_id?: number;
  /** Only those that one purchase went to. */
  rights_id?: number;
}

/** The orders that were paid with what came off this one. */
export default function StudentOrderMoveOutCardRecord({ student_order_id = 0, rights_id }: Props) {
  const navigation = useNavigation();
  const orders = useWholeList({
    // A rights_id wins over student_order_id when both are given. Zero counts as none, so it falls
    // through to the request by order.
    load: (loading) =>
      rights_id
        ? getOrderRightsMoveOutStudentOrderList({ rights_id }, loading)
        : getStudentOrderMoveOutStudentOrderList({ student_order_id }, loading),
    rows: ({ list = [] }) => list,
    id: ({ order }: OrderRow) => order.id,
    // A tap opens the order that received the value, not the one this page was opened for.
    open: ({ order }) =>
      jumpPage(navigation, 'student_order_detail', { student_order_id: order.id }),
  });
  return (
    <Page>
      <PagedList {...orders} row={StudentOrderListCell} empty="暂无转出记录" />
    </Page>
  );
}
