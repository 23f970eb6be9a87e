/*
 * Turns a booking and an entry record into labelled facts for display. The keys are the visible
 * labels, and the two sets share none, so a caller can spread both into one object.
 */
import { fontMediumBold } from '../../app/look';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import type { CourtBooking } from '../CourtEntryApi';
import type { CourtEntryRecord } from '../SignDetail';

/**
 * A way that is missing or not listed here reads as 其他.
 */
const WAYS = { qrcode: '二维码', manual: '手动输入', access: '闸机门禁' };

/**
 * A student goes before a guest if both are there, and one without an id counts as absent. With
 * neither, the customer is anonymous.
 */
function customerText({ student, guest }: CourtBooking) {
  if (student?.id) return `【学员】 ${student.name ?? ''}`;
  return `【散客】${guest?.id ? `${guest.name ?? ''} ${guest.mobile ?? ''}` : '匿名'}`;
}

/** Who booked, and what. */
export function bookingFacts(booking: CourtBooking) {
  // The venue and each item get a line of their own; a missing venue name is filtered out and
  // leaves no blank line.
  const { venue_name, item_descs = [] } = booking.court_order_items_info ?? {};
  return {
    '顾客:': <Text style={fontMediumBold()}>{customerText(booking)}</Text>,
    '相关订场: ': [venue_name, ...item_descs].filter(Boolean).join('\n'),
  };
}

/** How somebody came in, or out, and when. */
export const entryFacts = ({ way, record_type, op_staff_name, create_time }: CourtEntryRecord) => ({
  '验票方式: ': (way && WAYS[way]) || '其他',
  ...(way === 'access'
    ? { '入场类型: ': record_type === 'in' ? '入' : '出' }
    : { '验票人: ': op_staff_name }),
  '验票时间: ': create_time && formatTime(create_time, 'YYYY-MM-DD HH:mm:ss'),
});
