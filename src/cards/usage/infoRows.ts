/*
 * Turns a purchase into rows of label and value. `originRows` puts the source first, then the
 * amounts, then note, operator and time; `goneRows` tells what was moved out or refunded. Nothing
 * here navigates: a row just names in `opens` what it leads to, and whoever shows it has to act on
 * that.
 */
import { CARD_COUNTS } from '../../common/CardCategory';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { yuanOf } from '../../common/DecimalUtils/yuanOf';
import type { OrderRights, OrderRightsUsageInfo } from '../StudentCardApi/purchase';
import { remainOf } from './remainOf';

/**
 * A source type that isn't listed gets neither a source row nor a time row, as both lookups below
 * allow for a miss.
 */
const SOURCES = {
  student_order_item: { name: '购买', time: '购买时间:' },
  free: { name: '赠送', time: '赠送时间:' },
  move_in: { name: '转入', time: '转入时间:' },
  import: { name: '导入', time: '导入时间:' },
};

export interface InfoRow {
  label: string;
  value: string;
  /** What it opens. */
  opens?: 'order' | 'moves' | 'refunds';
}

/**
 * The first ten characters are the date: "2024-05-01 08:00:00" becomes "2024-05-01". A missing
 * date gives an empty text.
 */
const day = (date = '') => date.slice(0, 10);

function sourceRow(rights: OrderRights): InfoRow[] {
  const source = SOURCES[rights.source_type];
  if (!source) return [];
  const { move_from_student_name: giver, move_from_card_type_name: card } = rights;
  // Giver and card are named only together. If either is missing, the row says just 转入.
  const isMoved = rights.source_type === 'move_in' && giver && card;
  // Gifts and imports lead to no order, even if they carry an order id.
  const hasOrder = ['student_order_item', 'move_in'].includes(rights.source_type);
  return [
    {
      label: '来        源:',
      value: source.name + (isMoved ? `（从${giver}“${card}”）` : ''),
      opens: hasOrder && rights.student_order_id ? 'order' : undefined,
    },
  ];
}

function countRows({ category, start_date, expire_date, ...rights }: OrderRights): InfoRow[] {
  const unit = CARD_COUNTS[category]?.unit;
  const validity = expire_date ? `（有效期至${expire_date}）` : '';
  switch (category) {
    case 'class_hour':
      return [{ label: '数        量:', value: `${rights.lesson_count ?? 0}${unit}${validity}` }];
    case 'fee':
      return [{ label: '储        值:', value: `${rights.yuan ?? 0}${unit}${validity}` }];
    // Days get a second row, where the end follows the start: "2024-01-01（预计2024-03-31到期）". The
    // other categories put the expiry behind the amount.
    case 'duration': {
      const end = expire_date ? `（预计${day(expire_date)}到期）` : '';
      return [
        { label: '数        量:', value: `${rights.days ?? 0}${unit}` },
        { label: '开始时间:', value: day(start_date) + end },
      ];
    }
    default:
      return [];
  }
}

/** Where a purchase came from, what there was, and who recorded it when. */
export function originRows(rights: OrderRights) {
  const { note = '', op_user, create_time, source_type } = rights;
  const time = SOURCES[source_type]?.time;
  // Missing values become empty texts, and the filter below drops those rows together with their
  // labels. A create_time of 0 counts as missing, too.
  const others: InfoRow[] = [
    { label: '备        注:', value: note },
    { label: '操  作  人:', value: op_user?.name ?? '' },
    {
      label: time ?? '',
      value: time && create_time ? formatTime(create_time, 'YYYY-MM-DD HH:mm:ss') : '',
    },
  ];
  return [...sourceRow(rights), ...countRows(rights), ...others.filter(({ value }) => value)];
}

/** What left it for other cards, or went back as money. */
export function goneRows({ order_rights, move_out_info, refund_info }: OrderRightsUsageInfo) {
  // The unit comes from whichever remaining figure the server sent, so 2 class hours worth 15000
  // fen read "2课时，共150.00元". With no such figure the unit is empty.
  const { unit } = remainOf(order_rights);
  const text = (count: number, fen: number) => `${count}${unit}，共${yuanOf(fen)}元`;
  const rows: InfoRow[] = [];
  // Compared with undefined, not tested for truth, so that a count of 0 still gets its row.
  if (move_out_info?.total_move_out_count !== undefined) {
    const { total_move_out_count, total_move_out_amount } = move_out_info;
    rows.push({
      label: '转        出:',
      value: text(total_move_out_count, total_move_out_amount),
      opens: 'moves',
    });
  }
  if (refund_info?.total_refund_count !== undefined) {
    const { total_refund_count, total_refund_amount } = refund_info;
    rows.push({
      label: '退        款:',
      value: text(total_refund_count, total_refund_amount),
      opens: 'refunds',
    });
  }
  return rows;
}
