/*
 * Pages through the venue bookings charged to one card, 40 at a time, and opens the sign detail
 * for the row that is tapped. A refresh event from elsewhere in the app makes the list load again
 * while it is open.
 */
import { useNavigation } from '@react-navigation/native';
import { useEvent } from '../../app/events';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { takenText, unitOf } from '../../common/CardCategory';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { PagedList } from '../../common/list/PagedList';
import { usePagedList } from '../../common/list/usePagedList';
import { type BookingConsumeRow, getBookingConsumes } from '../StudentCardApi/consumes';
import { ConsumedRow } from './ConsumedRow';
import { venueText } from './venueText';

/** The booked venues that a card paid for. */
export default function BookingConsumeList({ student_card_id = 0 }) {
  const navigation = useNavigation();
  const list = usePagedList({
    load: (paging, loading) => getBookingConsumes({ ...paging, student_card_id }, loading),
    // A response without a list counts as an empty page.
    rows: ({ list }) => list ?? [],
    id: ({ booking_consume }) => booking_consume.id,
    // The detail page is shared with other kinds of deduction, so data_type has to say which kind
    // the id belongs to.
    open: ({ booking_consume: { id: data_id } }) =>
      jumpPage(navigation, 'student_sign_detail', { data_id, data_type: 'booking_consume' }),
    size: 40,
  });
  // There is no query to change here, hence undefined as the first argument.
  useEvent('refresh_booking_consume_list', () => list.reload(undefined, false));
  return (
    <Page>
      <PagedList {...list} row={Row} empty="暂无数据" />
    </Page>
  );
}

const Row = ({ item: { booking_infos, booking_consume } }: { item: BookingConsumeRow }) => (
  <ConsumedRow
    title={venueText(booking_infos)}
    note={formatTime(booking_consume.create_time, 'YYYY-MM-DD HH:mm')}
    amount={takenText(booking_consume.used_count)}
    unit={unitOf(booking_consume.use_type)}
  />
);
