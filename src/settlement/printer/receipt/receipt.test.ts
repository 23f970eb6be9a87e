/*
 * Checks the receipt from data to paper: commands are generated, encoded to bytes and read back by
 * a simulated printer, so most expectations are the lines a customer would see. `printed` does
 * that round trip and drops separators and blank lines. The remaining tests compare raw bytes, the
 * cutting of long texts, column widths and phone masks directly.
 */
import { expect, test } from 'vitest';
import { readPaper } from '../../../../shell/modules/bluetooth/paper';
import '../../../../test/openPage';
import type { OrderReceipt } from '../../../orders/StudentOrderApi/receipt';

// Loaded once the phone is there.
const { generatePrinterConfigs } = await import('./generatePrinterConfigs');
const { getBytes } = await import('./getBytes');
const { maskPhone } = await import('./maskPhone');
const { splitByDisplayWidth } = await import('./columns');

/**
 * In seconds, hence the division; the receipt prints only the day of it.
 */
const time = new Date('2027-01-05 10:00').getTime() / 1000;

/** What stands on the paper in the end, with "|" before what is placed at the right. */
const printed = (receipt: OrderReceipt, client_sn?: string) =>
  readPaper(getBytes(generatePrinterConfigs(receipt, client_sn)).flat())
    .map(({ prints }) => prints.map(({ text, isAtEnd }) => (isAtEnd ? '|' : '') + text).join(''))
    .filter((line) => line && !/^[-━▅ ]+$/.test(line));

/**
 * Amounts are in fen. The order owes 15800 - 5300 = 10500, which is the 105 in the total line. The
 * second payment has no `op_user`, and its long account text forces the row onto two lines.
 */
const RECEIPT: OrderReceipt = {
  org: { name: '青屿' },
  receipt_no: '0007',
  order: {
    student: { id: 1, name: '小明' },
    op_user_name: '冯安歌',
    create_time: time,
    amount: 15800,
    paid_amount: 5300,
    in_arrear: true,
    note: '周六上课',
  },
  card_items: [
    {
      title: '少儿口才与演讲表达课卡',
      type: 'class_hour',
      lesson_count: 20,
      free_lesson_count: 2.5,
      expire_date: '2027-06-30',
      amount: 128_000,
    },
    { title: '储值卡', type: 'fee', yuan: 1000, origin_amount: 88_800, amount: 88_800 },
  ],
  sundry_items: {
    items: [{ title: '舞鞋', sundry_specs: '红', count: 2, unit: '双', amount: 9900 }],
  },
  payments: [
    {
      client_sn: '1',
      finish_time: time,
      account_desc: '现金',
      amount: 5000,
      op_user: { name: '冯' },
    },
    { client_sn: '2', finish_time: time, account_desc: '徐汇校区工商银行账户', amount: 300 },
  ],
  print_setting: { show_note: true, welcome_text: '谢谢' },
};

test('a receipt fits its paper: long names go on, amounts stand at the right', () => {
  // The first title takes exactly the 22 columns left beside "1280.00", so the rest goes on below
  // in pieces of at most 22. Amounts of odd width, such as "1280.00" and "99.00", show the space
  // that evens them out.
  expect(printed(RECEIPT)).toEqual([
    '青屿',
    '凭证类型:业务收据',
    '学员：小明',
    '单号：0007',
    '经办人：冯安歌',
    '办理日期：2027-01-05',
    '少儿口才与演讲表达课卡| 1280.00',
    ' 20课时送2.5课时 (有效',
    '期至2027-06-30)',
    '储值卡 储值888送112元|888.00',
    '舞鞋(红) 2双| 99.00',
    '99.00',
    '小计：158.00(欠105)',
    '备注：周六上课',
    '━━━━━ 缴费记录 ━━━━━',
    '2027-01-05|现金',
    '收款人：冯',
    '金额：50.00',
    '2027-01-05',
    '徐汇校区工商银行账户', // it leaves no room for the day
    '收款人：',
    '金额：3.00',
    '谢谢',
  ]);
});

test.each([
  ['what came off other cards counts', { move_from_amount: 7500, in_arrear: true }, '(欠30)'],
  ['a cancelled order says so', { is_cancelled: true, in_arrear: false }, '(已取消)'],
])('%s', (_, change, end) => {
  // With 7500 moved from other cards and 5300 paid, 3000 of the 15800 stay open, hence 30.
  const order = { ...RECEIPT.order, ...change };
  expect(printed({ ...RECEIPT, order })).toContain(`小计：158.00${end}`);
});

test('a voucher has all that was paid under its number, the wallet’s part, too', () => {
  const [cash] = RECEIPT.payments!;
  // Both entries bear number 1, as when a wallet covers part of a payment, and must appear in the
  // order given.
  const payments = [{ ...cash, account_desc: '电子钱包', amount: 300 }, cash];
  const voucher = printed({ ...RECEIPT, payments }, '1');
  expect(voucher.filter((line) => line.startsWith('金额'))).toEqual(['金额：3.00', '金额：50.00']);
});

test('a voucher has its one payment; who paid by the one code gets a short receipt', () => {
  const voucher = printed(RECEIPT, '1');
  expect(voucher).toContain('凭证类型:支付凭证');
  expect(voucher.filter((line) => line.startsWith('金额'))).toEqual(['金额：50.00']);
  // A number that no payment bears leaves the payment record empty instead of falling back to all
  // payments.
  expect(printed(RECEIPT, '3').filter((line) => line.startsWith('金额'))).toEqual([]);

  // The zero amount must still be printed, while the absent student name gets no line. With no org
  // in the receipt the header is gone too.
  const paid = { description: '定金', student_mobile: '13800000001', amount: 0 };
  const order = { unified_collection_code_info_json: paid };
  expect(printed({ receipt_no: '0007', order })).toEqual([
    '统一收款码自主报名回执',
    '购课描述: 定金',
    '手机号: 138****0001',
    '支付金额: 0.00',
    '商户订单号: 0007',
  ]);
});

test.each([
  [{ esc: 'set_text', text: 'A', is_bold: true }, [[27, 69, 1, 29, 33, 0, 65, 27, 69, 0, 10]]],
  [{ esc: 'set_text_alignment', num: 3 }, [[27, 97, 0]]],
  [{ esc: 'print_blank_lines' }, [[27, 100, 0]]],
  [
    { esc: 'set_text_position', text: 'A', points: 3.5 },
    [[29, 80, 7, 0, 27, 36, 11, 0, 29, 33, 0, 65, 10]],
  ],
] as const)('%j', (command, lists) => {
  // Only the first list is compared, because Android gets a further one at the end.
  expect(getBytes([command]).slice(0, 1)).toEqual(lists);
});

test('long texts go out in pieces, and no sign is torn apart', () => {
  // With 39 units, one more sign reaches the limit of 40 and stays in a single write; two more
  // make 41 and need a second.
  const text = '长'.repeat(39);
  // Keeps only lists that begin with the size command, which are the text writes here.
  const pieces = (tail: string) =>
    getBytes([{ esc: 'set_text', text: text + tail }]).filter(([, kind]) => kind === 33);
  expect(pieces('短')).toHaveLength(1);
  expect(pieces('短短')).toHaveLength(2);
  // An emoji counts as two units, so 39 + 2 would pass the limit. It moves whole into the second
  // piece, and both pieces are read back on the same line.
  expect(readPaper(pieces('😀😀').flat())[0].prints.map((one) => one.text)).toEqual([text, '😀😀']);
});

test('columns and masks', () => {
  // Two characters take 4 columns and a third would make 6, so the fifth column stays unused.
  expect(splitByDisplayWidth('缴费记录', 5)).toEqual(['缴费', '记录']);
  // Lengths 5, 6, 8 and 11 cover a number shown in full, two rows of the table and the fallback of
  // 3 and 4 digits.
  const masked = ['12345', '123456', '12345678', '13800000001'].map(maskPhone);
  expect(masked).toEqual(['12345', '1****6', '12****78', '138****0001']);
});
