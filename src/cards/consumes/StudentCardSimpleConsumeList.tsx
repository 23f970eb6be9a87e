/*
 * Pages through the plain deductions of one card, 40 at a time, with reason, minute and amount in
 * each row. Tapping a row opens the sign detail, and a newly added deduction makes the open list
 * load again.
 */
import { useNavigation } from '@react-navigation/native';
import { useEvent } from '../../app/events';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { takenText, unitOf } from '../../common/CardCategory';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { PagedList } from '../../common/list/PagedList';
import { usePagedList } from '../../common/list/usePagedList';
import { getSimpleConsumes, type SimpleConsume } from '../StudentCardApi/consumes';
import { ConsumedRow } from './ConsumedRow';

/** What was taken off a card without a lesson. */
export default function StudentCardSimpleConsumeList({ student_card_id = 0 }) {
  const navigation = useNavigation();
  const list = usePagedList({
    // The paging fields come from the list; the card id is added to every page request.
    load: (paging, loading) => getSimpleConsumes({ ...paging, student_card_id }, loading),
    rows: ({ list }) => list ?? [],
    id: ({ id }) => id,
    // Deductions and bookings share the detail page, so the bare id would be ambiguous without
    // data_type.
    open: ({ id: data_id }) =>
      jumpPage(navigation, 'student_sign_detail', { data_id, data_type: 'simple_consume' }),
    size: 40,
  });
  // Reloads with no query, as this list has a single fixed order.
  useEvent('add_simple_consume_success', () => list.reload(undefined, false));
  return (
    <Page>
      <PagedList {...list} row={Row} empty="暂无数据" />
    </Page>
  );
}

const Row = ({ item }: { item: SimpleConsume }) => (
  <ConsumedRow
    title={item.reason}
    note={formatTime(item.consume_time, 'YYYY-MM-DD HH:mm')}
    amount={takenText(item.used_count)}
    unit={unitOf(item.use_type)}
  />
);
