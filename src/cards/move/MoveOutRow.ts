import { round } from 'es-toolkit/math';
import { type CardCategory, unitOf } from '../../common/CardCategory';
import { yuanOf } from '../../common/DecimalUtils/yuanOf';
import { type RefundQuantityState, refundQuantityOf } from '../../settlement/RefundQuantityUtils';
import type { StudentCard } from '../StudentCard';
import type { MovableRights, MoveOutInfo } from '../StudentCardApi/moving';

/** What leaves a card: how the page that takes it in, or the order that it pays, is opened. */
export interface MoveOut {
  student?: StudentCard['student'];
  student_card?: StudentCard;
  move_out_info: MoveOutInfo;
  /** What could move when that was chosen. */
  order_rights?: MovableRights[];
  /** Fen. */
  sum_move_out_amount: number;
}

/** A purchase on the card, with the part of it that is to leave. */
export interface MoveOutRow extends RefundQuantityState {
  order_rights_id: number;
  title: string;
  is_selected: boolean;
}

/** What is counted, in the words of the forms. */
export const MOVED: Record<CardCategory, { count: string; all: string }> = {
  class_hour: { count: '课时数', all: '课时' },
  duration: { count: '天数', all: '天数' },
  fee: { count: '储值额', all: '储值' },
};

export function rowOf(rights: MovableRights, category: CardCategory): MoveOutRow {
  const { id, origin_card_type_name, can_move_out_count = 0, can_move_out_amount = 0 } = rights;
  const from = origin_card_type_name ? `【${origin_card_type_name}】` : '';
  const amount = yuanOf(can_move_out_amount);
  return {
    ...refundQuantityOf({
      category,
      count: can_move_out_count,
      free_count: rights.free_count,
      amount: can_move_out_amount,
      unit_price: rights.unit_price ?? 0,
    }),
    order_rights_id: id,
    title: `${from}剩余${can_move_out_count}${unitOf(category)}，待消耗¥${amount}`,
    is_selected: false,
  };
}

export const isWhole = ({ is_selected, count_decimal, max_input_count_decimal }: MoveOutRow) =>
  is_selected && count_decimal.toNumber() === max_input_count_decimal.toNumber();

export const itemsOf = (rows: MoveOutRow[]): MoveOutInfo['move_out_items'] =>
  rows
    .filter(({ is_selected }) => is_selected)
    .map((row) => ({
      order_rights_id: row.order_rights_id,
      move_out_count: row.count_decimal.toNumber(),
      move_out_amount: row.amount_decimal.toFenNumber(),
      service_charge: row.service_charge_decimal.toFenNumber(),
    }));

/** The count exactly: 0.1 and 0.2 make 0.3. Money is fen. */
export const totalOf = (items: MoveOutInfo['move_out_items']) => ({
  count: round(
    items.reduce((sum, one) => sum + one.move_out_count, 0),
    2,
  ),
  amount: items.reduce((sum, one) => sum + one.move_out_amount, 0),
  charge: items.reduce((sum, one) => sum + one.service_charge, 0),
});
