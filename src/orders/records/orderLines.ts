/*
 * Turns an order, as the server sends it, into short texts and figures for a row: what it is
 * about, whose it is and what it costs. `orderLines` joins what the helpers give; those for
 * transfers, groups, codes and courts return an empty list when they have nothing to say, so any
 * mix of them can be spread together. The transfer, code and court blocks pass through `there`
 * first, because an empty object would otherwise count as a block.
 */
import { Decimal } from 'decimal.js';
import { CARD_COUNTS, unitOf } from '../../common/CardCategory';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { dayjs } from '../../common/CommonUtils/dayjs';
import { goodsName } from '../../sundries/goodsText';
import { achievements } from '../OrderSpecUtils/texts';
import type { OrderHeader, OrderRow, OrderSundries, StudentOrderItem } from '../StudentOrder';
import { there } from '../there';

export interface OrderLine {
  text: string;
  /** It still waits for a class. */
  waits?: boolean;
}

/** What somebody got, as far as it isn't used up: " 48课时 ". */
function quantityOf({ type, ...item }: StudentOrderItem) {
  const { lesson_count = 0, free_lesson_count = 0, used_lesson_count = 0 } = item;
  const { days = 0, free_days = 0, yuan = 0 } = item;
  // Only lessons have their used part taken off. Decimals keep halves exact: 10.5 bought and 2
  // free with none used make 12.5. A type that isn't listed picks nothing, which the next check
  // takes as no quantity.
  const count = {
    class_hour: new Decimal(lesson_count).plus(free_lesson_count).minus(used_lesson_count),
    duration: new Decimal(days).plus(free_days),
    fee: new Decimal(yuan),
  }[type];
  // Nothing is said of a card that is used up: 4 lessons bought and 4 used leave 0, and the title
  // is followed directly by the expiry.
  if (!count?.gt(0)) return '';
  return ` ${count.toFixed()}${type === 'fee' ? '元储值' : CARD_COUNTS[type].unit} `;
}

function cardText(item: StudentOrderItem) {
  const { achievement_type, title = '', expire_date } = item;
  // A card without a known kind of sale gets no brackets, rather than empty ones.
  const sale = achievements.find(({ type }) => type === achievement_type);
  const end = expire_date ? `有效期至${expire_date}` : '';
  return (sale ? `[${sale.name}]` : '') + title + quantityOf(item) + end;
}

const sundryText = ({ title, sundry_specs, count, unit }: OrderSundries['items'][number]) =>
  `${goodsName(title, sundry_specs)} ${count}${unit}`;

/** What was bought, line by line. */
export const boughtLines = ({
  card_items = [],
  sundry_items,
}: {
  card_items?: StudentOrderItem[];
  sundry_items?: Pick<OrderSundries, 'items'>;
}) => [...card_items.map(cardText), ...(sundry_items?.items ?? []).map(sundryText)];

/**
 * Being unallocated isn't enough to wait: the status must be one of these three, so a cancelled
 * order's card never asks for a class.
 */
const cardLine = (item: OrderRow['card_items'][number], { top_status }: OrderRow): OrderLine => ({
  text: cardText(item),
  waits: item.need_allocation && ['success', 'in_arrear', 'hide'].includes(top_status),
});

function groupLines({ step_group_buy_info: group = {}, goods_type }: OrderHeader) {
  // All but the last line hang on the name. A leader gets just the name line, or also a source;
  // only members are told apart as new or old students.
  const { store_user_name: name, is_group_leader, is_new_student, source } = group;
  const lines: string[] = [];
  if (name) lines.push(is_group_leader ? `[团长]${name}` : `[团员]${name}`);
  if (name && !is_group_leader) lines.push(`[身份]${is_new_student ? '新学员' : '老学员'}`);
  if (name && source) lines.push(`[来源]${source}`);
  if (goods_type === 'benefit_group_goods') lines.push('福利拼团（具体福利见活动详情）');
  return lines;
}

/** What was paid by the school's one code for everything. */
function codeLines({ order, card_items = [], sundry_items }: OrderRow) {
  const paid = there(order.unified_collection_code_info_json);
  if (!paid) return [];
  // Cards or goods already tell what was paid for, so a remark on the code is enough. Otherwise
  // the payer's own description and name have to stand in for them; a wallet top-up doesn't count
  // here.
  if (card_items.length || sundry_items?.items?.length) return ['（来自统一收款码）'];
  const { description = '', student_name = '' } = paid;
  return [`${description}/${student_name}`, '（统一收款码支付）'];
}

function courtLines({ court_order_items }: OrderRow) {
  const court = there(court_order_items);
  if (!court) return [];
  const { venue_name = '', booking_count = 0, min_booking_time: first } = court;
  // The year is left out when the first booking falls in the current one. The time is in Unix
  // seconds, and 0 counts as no time, which drops the line.
  const isThisYear = !!first && dayjs.unix(first).isSame(dayjs(), 'year');
  return [
    `${venue_name} ${booking_count}个场次`,
    ...(first
      ? [`场次时间 ${formatTime(first, isThisYear ? 'MM-DD HH:mm' : 'YYYY-MM-DD HH:mm')}`]
      : []),
  ];
}

function transferLines({ move_out_from_info }: OrderRow) {
  const from = there(move_out_from_info);
  if (!from) return [];
  const { student, card_type, total_move_out_count = 0 } = from;
  // A card type without a unit of its own is counted in lessons.
  const unit = unitOf(card_type?.type) || '课时';
  return [`转自：${student?.name ?? ''} ${card_type?.name ?? ''} ${total_move_out_count}${unit}`];
}

/** What an order is about, line by line. */
export function orderLines(row: OrderRow): OrderLine[] {
  // Where it came from and the group stand first, then what was bought, then the remarks. Cards go
  // through `cardLine` instead of `boughtLines`, since only they can wait for a class.
  const { order, card_items = [], sundry_items, wallet_items = [] } = row;
  const plain = (text: string) => ({ text });
  return [
    ...[...transferLines(row), ...groupLines(order)].map(plain),
    ...card_items.map((item) => cardLine(item, row)),
    ...[
      ...boughtLines({ sundry_items }),
      ...wallet_items.map(({ amount }) => `电子钱包充值 ${amount / 100}元`),
      ...codeLines(row),
      ...courtLines(row),
    ].map(plain),
  ];
}

/** Whom an order is for. */
export function orderOwner({ order: { student }, court_order_items }: OrderRow) {
  const court = there(court_order_items);
  // A court can be booked without a student, so the guest's name is used then. With neither a
  // student nor a court, the order is still to be linked to somebody.
  if (!student?.id && court) return court.guest?.name || '匿名';
  return student?.name || '待关联';
}

/** What an order costs; of a transfer, what is still paid for it, or comes back below zero. In fen. */
export function orderPrice({ order, move_out_from_info }: OrderRow) {
  const from = there(move_out_from_info);
  if (!from) return order.amount ?? 0;
  // A refund goes before a supplement: 50 to give back makes -50, whatever the other sum says.
  const { should_refund_amount: back = 0, should_supplemented_amount: rest } = from;
  return back ? -back : rest;
}
