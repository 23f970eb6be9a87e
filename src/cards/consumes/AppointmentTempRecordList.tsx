/*
 * Lists card charges for one class, either single visits or booked lessons, through one page.
 * consume_type picks both the request and the title, and useSignList does the paging. Each record
 * becomes a ConsumedRow titled with its time span.
 */
import { Page } from '../../app/Page';
import { dayjs } from '../../common/CommonUtils/dayjs';
import { PagedList } from '../../common/list/PagedList';
import { amountText, type CardSignRecord } from '../CardSignRecord';
import { getAppointmentConsumes, getTempClassConsumes } from '../StudentCardApi/consumes';
import { useSignList } from '../useSignList';
import { ConsumedRow } from './ConsumedRow';

interface Props {
  student_card_id?: number;
  class_id?: number;
  /** Lessons visited for once; otherwise those that were booked. */
  consume_type?: 'temp' | 'appointment';
}

/** The lessons of a class that a card paid for somebody who isn't in the class. */
export default function AppointmentTempRecordList({
  student_card_id = 0,
  class_id = 0,
  consume_type,
}: Props) {
  // Anything but 'temp', a missing value included, shows the booked lessons.
  const isTemp = consume_type === 'temp';
  const getConsumes = isTemp ? getTempClassConsumes : getAppointmentConsumes;
  const list = useSignList((paging, loading) =>
    getConsumes({ ...paging, class_id, student_card_id }, loading),
  );
  return (
    <Page title={isTemp ? '临时课消记录' : '约课课消记录'}>
      <PagedList {...list} row={Row} empty="暂无数据" />
    </Page>
  );
}

/**
 * A record with both descriptions is marked 调, because the shift is checked first.
 */
const Row = ({ item }: { item: CardSignRecord }) => (
  <ConsumedRow
    marker={item.temp_shift_desc ? '调' : item.temp_desc ? '临' : ''}
    title={spanText(item.lesson)}
    sign={item}
    amount={amountText(item)}
  />
);

/** "2026-08-12 18:00-19:30" */
function spanText({ start_time_str, end_time_str }: CardSignRecord['lesson']) {
  // dayjs(undefined) means the current time, so a missing time is turned into NaN, which gives an
  // invalid date and an empty title below.
  const [start, end] = [start_time_str, end_time_str].map((time) => dayjs(time || Number.NaN));
  if (!start.isValid() || !end.isValid()) return '';
  return `${start.format('YYYY-MM-DD HH:mm')}-${end.format('HH:mm')}`;
}
