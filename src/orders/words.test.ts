/*
 * Checks two pure functions by tables: what a discount leaves to pay, and the words for an order's
 * status.
 */
import { expect, test } from 'vitest';
import { discounted } from './Discount';
import { orderStatus } from './orderStatus';

// A percentage is what is still paid, not what is taken off: 85 of 10000 leaves 8500. A cut is a
// sum in fen.
test.each([
  [9_999, undefined, 9_999],
  [9_999, { type: 'cut', value: 1_000 }, 8_999],
  [333, { type: 'percent', value: 50 }, 167], // half a fen is rounded up
  [115, { type: 'percent', value: 90 }, 104], // 103.5, which binary fractions would miss
  [1_000, { type: 'percent', value: 64.35 }, 644], // 643.5
  [10_000, { type: 'percent', value: 85 }, 8_500],
] as const)('%i fen with %o cost %i', (amount, discount, price) => {
  expect(discounted(amount, discount)).toBe(price);
});

// What is owed leaves out what a transfer brought along: 900 - 400 - 300 = 200 fen, so 2 yuan. An
// empty transfer block reads as a plain purchase, and an unknown status as nothing.
test.each([
  [{ top_status: 'in_arrear', order: { amount: 2_500, paid_amount: 1_250 } }, '尾款待支付欠12.5元'],
  [
    { top_status: 'in_arrear', order: { amount: 900, move_from_amount: 400, paid_amount: 300 } },
    '尾款待支付欠2元',
  ],
  [{ top_status: 'success', refund_info: { total_refund_record_count: 2 } }, '购买成功有2笔退款'],
  [{ top_status: 'success', move_out_from_info: { card_type: {} } }, '转课成功'],
  [{ top_status: 'success', move_out_from_info: {} }, '购买成功'],
  [{ top_status: 'something new' }, ''],
])('%o reads %s', (order, words) => {
  const { text, note } = orderStatus(order as Parameters<typeof orderStatus>[0]);
  expect(text + note).toBe(words);
});
