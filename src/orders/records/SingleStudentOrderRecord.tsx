/*
 * Shows the orders of one student in a paged list by month, with the total sum on top, and opens
 * an order's details from its row. The student_id goes along with each page that is asked for. The
 * total is read from the first answer and not added up from the rows, so it doesn't depend on how
 * many pages are loaded.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { space, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { WithFigures } from '../../common/controls/WithFigures';
import { PagedList } from '../../common/list/PagedList';
import { useMonthList } from '../../common/list/usePagedList';
import type { OrderRow } from '../StudentOrder';
import { requestStudentOrderRecord } from '../StudentOrderApi/lists';
import { StudentOrderListCell } from './StudentOrderListCell';

/** The orders of a student, by month. */
export default function SingleStudentOrderRecord({ student_id }: { student_id: number }) {
  const navigation = useNavigation();
  const list = useMonthList({
    load: (paging, loading) => requestStudentOrderRecord({ ...paging, student_id }, loading),
    id: ({ order }: OrderRow) => order.id,
    open: ({ order }) =>
      jumpPage(navigation, 'student_order_detail', { student_order_id: order.id }),
  });
  // Fixed to two decimals, so 1200 reads 1200.00. Before the first answer this is empty, but the
  // line that shows it isn't drawn yet.
  const total = list.first?.total_price?.toFixed(2) ?? '';
  return (
    <Page>
      <PagedList
        {...list}
        row={StudentOrderListCell}
        top={list.first && <WithFigures style={styles.total}>{`总报名金额:¥${total}`}</WithFigures>}
        empty="暂无报名记录"
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  total: { ...text.body, paddingTop: 8, paddingHorizontal: space.text, paddingBottom: 4 },
});
