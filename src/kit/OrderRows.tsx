/*
 * Draws five sample orders through `StudentOrderListCell`, one for each situation in `ROWS`. The
 * rows share `order` and `hours` and spread over them only what differs, so an edit to either
 * reaches several rows.
 */
import { StyleSheet, View } from 'react-native';
import { space } from '../app/look';
import { Rows } from '../common/controls/Rows';
import { StudentOrderListCell } from '../orders/records/StudentOrderListCell';
import type { OrderRow } from '../orders/StudentOrder';

const student = { id: 1, name: '沈知夏' };
/**
 * `as const` keeps values such as 'paid' as literal types; widened to string they might not fit
 * `OrderRow`.
 */
const order = {
  id: 1,
  status: 'paid',
  amount: 576_000,
  paid_amount: 456_000,
  in_arrear: false,
  move_from_amount: 0,
  total_can_refund_amount: 0,
  student,
  create_time: 1_789_700_000,
} as const;
const hours = {
  id: 1,
  title: '少儿编程年卡',
  type: 'class_hour',
  achievement_type: 'reg',
  lesson_count: 96,
  expire_date: '2027-09-18',
  origin_amount: 576_000,
  amount: 576_000,
} as const;

/**
 * In turn: hours still to be allocated, a renewal in arrears, a move out of another card with no
 * card items, an order without its student, and a cancelled one with only a wallet item. The move
 * takes 36_000 for 6 lessons, 6_000 each.
 */
const ROWS: OrderRow[] = [
  { top_status: 'success', order, card_items: [{ ...hours, need_allocation: true }] },
  { top_status: 'in_arrear', order, card_items: [{ ...hours, achievement_type: 'renew' }] },
  {
    top_status: 'success',
    order,
    card_items: [],
    move_out_from_info: {
      student,
      card_type: { name: '钢琴课卡', type: 'class_hour' },
      total_move_out_count: 6,
      total_move_out_amount: 36_000,
      total_service_charge: 0,
      should_supplemented_amount: 0,
      should_refund_amount: 12_000,
    },
  },
  { top_status: 'need_stu_info', order: { ...order, student: undefined }, card_items: [hours] },
  { top_status: 'cancel', order, card_items: [], wallet_items: [{ amount: 300_000 }] },
];

/**
 * The rows share order id 1, so the id could not serve as a key. The position can, since `ROWS`
 * keeps its order and length.
 */
export const OrderRows = () => (
  <Rows>
    {ROWS.map((row, place) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: they stay as they are
      <View key={place} style={styles.row}>
        <StudentOrderListCell item={row} />
      </View>
    ))}
  </Rows>
);

const styles = StyleSheet.create({ row: { paddingHorizontal: space.inside, paddingVertical: 16 } });
