/*
 * Checks the head of an order as one string per case, from the status down to the words around the
 * sum owed. Amounts go in as fen and come out as yuan: 100000 less 60000 moved from another order
 * and 10000 paid leaves 30000, told as 300元.
 */
import { expect, test } from 'vitest';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { headOf } from './headOf';

const TIME = 1_800_000_000;

const told = (detail: object, order: object = {}) => {
  const head = headOf({ ...detail, order } as Parameters<typeof headOf>[0]);
  const { title, tip = [], owed } = head ?? {};
  // Parts that are missing fall away before joining, so a hidden head becomes an empty string.
  return [title, ...tip, owed?.before, owed?.yuan, owed?.after].filter(Boolean).join('');
};

test.each([
  [{ top_status: 'hide', buttons: ['to_pay'] }, {}, ''],
  [{}, {}, ''],
  [
    { top_status: 'app_unpaid' },
    { to_history_time: TIME },
    `已取消(历史订单)于${formatTime(TIME, 'YYYY-MM-DD')}转为历史订单`,
  ],
  [
    { top_status: 'app_unpaid', deadline: TIME },
    {},
    `待收款请在${formatTime(TIME, 'MM-DD HH:mm:ss')}前完成支付，逾期报名自动取消`,
  ],
  [{ top_status: 'app_unpaid' }, {}, '待收款'],
  [
    { top_status: 'in_arrear' },
    { amount: 25_000, paid_amount: 5_050 },
    '尾款待支付首款支付50.5元，剩余199.5元待支付',
  ],
  [
    { top_status: 'in_arrear' },
    { amount: 100_000, paid_amount: 10_000, move_from_amount: 60_000 },
    '尾款待支付首款支付100元，剩余300元待支付',
  ],
  [{ top_status: 'success', move_out_from_info: { card_type: {} } }, {}, '转课成功'],
  [{ top_status: 'success', move_out_from_info: {} }, {}, '购买成功'],
])('%o and %o are headed %s', (detail, order, head) => {
  expect(told(detail, order)).toBe(head);
});
