/*
 * Turns a receipt into the ordered list of print commands that both the preview and the byte
 * encoder read. `generatePrinterConfigs` sets up the printer and the header, then takes one of two
 * ways: a short receipt for an order paid by the unified code, or the full one with facts, items,
 * total and payment record. Small builders return command arrays that are spread into one list, so
 * an absent part is an empty array. Amounts come in fen and are printed in yuan; `amountRow` does
 * the column arithmetic for lines with something at the right end.
 */
import { formatTime } from '../../../common/CommonUtils/dateTexts';
import { QXPriceFenDecimal } from '../../../common/DecimalUtils/QXPriceFenDecimal';
import { owedOn } from '../../../orders/owedOn';
import type { OrderReceipt, ReceiptPayment } from '../../../orders/StudentOrderApi/receipt';
import { there } from '../../../orders/there';
import { COLUMNS, getNumberPoints, splitByDisplayWidth } from './columns';
import { maskPhone } from './maskPhone';
import { type PrintCommand, ZPFontSizeTitleMiddle } from './PrintCommand';

type Item = NonNullable<OrderReceipt['card_items']>[number];
type Collected = NonNullable<
  NonNullable<OrderReceipt['order']>['unified_collection_code_info_json']
>;

/**
 * Plain size unless `look` says otherwise; a missing text becomes an empty one, which still ends
 * its line.
 */
const setText = (text = '', look: Partial<PrintCommand> = {}): PrintCommand => ({
  esc: 'set_text',
  text,
  font_size: 0,
  ...look,
});
/**
 * Stays in force until the next alignment, so text after a centred separator needs its own
 * `align(0)` to stand at the left.
 */
const align = (num: 0 | 1 | 2): PrintCommand => ({ esc: 'set_text_alignment', num });
const blank = (num: number): PrintCommand => ({ esc: 'print_blank_lines', num });
const bold = { is_bold: true };
const goesOn = { is_not_line_break: true };

/** "- - - -" */
const addSeparatorLine = () => [
  align(1),
  setText(Array(16).fill('-').join(' '), { style: 'separator1' }),
];

/** With both decimals; nothing for no amount. */
const yuan = (fen?: number) => new QXPriceFenDecimal(fen).toYuanString();
/**
 * As a number, so whole amounts carry no decimals: 88800 fen gives 888, where `yuan` gives
 * "888.00".
 */
const plainYuan = (fen = 0) => new QXPriceFenDecimal(fen).toYuanNumber();

/** Left of an amount, a text has at least so many columns. */
const LEAST = 10;

/** A text that may need several lines, with another one at the right end of the first. */
function amountRow(left: string, right: string, look: Partial<PrintCommand> = {}): PrintCommand[] {
  // For "1280.00" the width is 7, which leaves 31 - 7 - 2 = 22 columns on the left, or eleven
  // Chinese characters. The odd width gets a space in front, because positions count in pairs of
  // columns; `points` is then 3.5.
  const width = getNumberPoints(right);
  const room = COLUMNS - width - 2;
  // A right text of 20 columns leaves 9, fewer than `LEAST`, so both texts get lines of their own
  // and the right one is aligned instead of placed.
  if (room < LEAST) return [align(0), setText(left, look), align(2), setText(right), align(0)];
  const [first, ...more] = splitByDisplayWidth(left, room);
  // An empty left text has no pieces, and then the right text is not printed either.
  if (!first) return [];
  return [
    align(0),
    setText(first, { ...look, ...goesOn }),
    {
      esc: 'set_text_position',
      text: width % 2 ? ` ${right}` : right,
      points: width / 2,
      font_size: 0,
    },
    ...more.map((piece) => setText(piece, look)),
  ];
}

/**
 * Without a name, address or phone number the whole header is dropped, the line with the kind of
 * receipt included.
 */
function headerOf({ name, address, tel }: NonNullable<OrderReceipt['org']>, isVoucher: boolean) {
  if (!name && !address && !tel) return [];
  return [
    align(1),
    ...(name ? [setText(name, { font_size: ZPFontSizeTitleMiddle }), blank(1)] : []),
    ...(address ? [setText(address)] : []),
    ...(tel ? [setText(tel)] : []),
    setText(`凭证类型:${isVoucher ? '支付凭证' : '业务收据'}`),
  ];
}

/** What somebody paid by the school's one code for everything. */
function collectedBy(paid: Collected, { payments: [payment] = [], receipt_no }: OrderReceipt) {
  const { description, student_name, student_mobile, amount } = paid;
  // The order of the keys is the order on paper. Empty values are left out below, but a zero
  // amount stays because it is the text "0.00" by then.
  const lines = {
    购课描述: description,
    学员: student_name,
    手机号: student_mobile && maskPhone(student_mobile),
    支付金额: yuan(amount),
    支付方式: payment?.method,
    商户订单号: receipt_no,
    支付时间: payment?.finish_time && formatTime(payment.finish_time, 'YYYY-MM-DD HH:mm:ss'),
  };
  return [
    ...addSeparatorLine(),
    align(0),
    setText('统一收款码自主报名回执'),
    ...Object.entries(lines).flatMap(([name, value]) =>
      value ? setText(`${name}: ${value}`) : [],
    ),
    blank(3),
  ];
}

const LABELS = { class_hour: '课时', duration: '天' };

/** "口才课卡 20课时送2课时 (有效期至2027-06-30)" */
function itemText(item: Item) {
  const { title, type, expire_date, origin_amount = 0 } = item;
  const end = expire_date ? ` (有效期至${expire_date})` : '';
  if (type === 'fee') {
    // The gift is what the card holds beyond what was paid: 1000 yuan is 100000 fen, less 88800
    // leaves 11200, printed as 送112元. Rounding removes the fractions that the multiplication can
    // leave.
    const gift = Math.round((item.yuan ?? 0) * 100) - origin_amount;
    return `${title} 储值${plainYuan(origin_amount)}${gift > 0 ? `送${plainYuan(gift)}元` : ''}${end}`;
  }
  // Other types print their bare title, without a count or an expiry date.
  if (type !== 'class_hour' && type !== 'duration') return title;
  const [count = 0, free] =
    type === 'class_hour'
      ? [item.lesson_count, item.free_lesson_count]
      : [item.days, item.free_days];
  // Paid and free amounts share the unit, as in "20课时送2.5课时"; a free amount of zero is left out.
  const unit = LABELS[type];
  return `${title} ${count}${unit}${free ? `送${free}${unit}` : ''}${end}`;
}

function boughtIn({ card_items = [], sundry_items, wallet_items = [] }: OrderReceipt) {
  return [
    ...card_items.flatMap((item) => amountRow(itemText(item), yuan(item.amount), bold)),
    ...(sundry_items?.items ?? []).flatMap(({ title, sundry_specs, count, unit, amount }) => [
      ...amountRow(
        `${title}${sundry_specs ? `(${sundry_specs}) ` : ''}${count}${unit}`,
        yuan(amount),
        bold,
      ),
      setText(yuan(amount)),
    ]),
    ...wallet_items.flatMap(({ amount }) => amountRow('电子钱包充值', yuan(amount), bold)),
  ];
}

function totalOf(order: NonNullable<OrderReceipt['order']>) {
  // Of 158 yuan with 53 paid, "(欠105)" remains. A cancelled order shows "(已取消)" in its place, even
  // if it is in arrears.
  const owed = order.in_arrear ? `(欠${plainYuan(owedOn(order))})` : '';
  return [
    align(0),
    setText('小计：', goesOn),
    setText(yuan(order.amount), { font_size: ZPFontSizeTitleMiddle, ...goesOn }),
    setText(order.is_cancelled ? '(已取消)' : owed),
  ];
}

function paymentOf({ finish_time, account_desc, method, amount = 0, op_user }: ReceiptPayment) {
  const day = finish_time ? formatTime(finish_time, 'YYYY-MM-DD') : '';
  // The day stands left and the account right, with the method as a fallback when there is no
  // account text. An amount above zero picks 收款人, and an amount of zero gets no line.
  return [
    ...amountRow(day, account_desc || method || ''),
    setText(`${amount > 0 ? '收款人' : '退款人'}：${op_user?.name ?? ''}`),
    ...(amount ? [setText(`金额：${yuan(amount)}`)] : []),
    align(1),
  ];
}

/** An order's receipt as the printer gets it; with the number of a payment, the voucher for that one. */
export function generatePrinterConfigs(receipt: OrderReceipt, client_sn = ''): PrintCommand[] {
  // The defaults let a receipt that lacks whole parts pass through without a check at each use.
  const { org = {}, order = {}, receipt_no, payments = [], print_setting = {} } = receipt;
  const { note, create_time } = order;
  const paid = there(order.unified_collection_code_info_json);
  const begin: PrintCommand[] = [
    { esc: 'init' },
    blank(1),
    { esc: 'set_line_height', num: 70 },
    ...headerOf(org, !!client_sn),
  ];
  // This short receipt ends here: it has no facts, item list, total or payment record.
  if (paid) return [...begin, ...collectedBy(paid, receipt)];

  // Unlike the lines of the short receipt, these are not filtered: a missing value leaves its
  // label standing with nothing after it.
  const facts = {
    '学员：': order.student?.name,
    '单号：': receipt_no,
    '经办人：': order.op_user_name,
    '办理日期：': create_time ? formatTime(create_time, 'YYYY-MM-DD') : '',
  };
  // What a wallet pays of it bears the same number.
  const shown = client_sn ? payments.filter((one) => one.client_sn === client_sn) : payments;
  // Separators stand between payments but not after the last one; the welcome text brings its own.
  return [
    ...begin,
    align(1),
    setText('▅'.repeat(16), { style: 'separator3' }),
    align(0),
    ...Object.entries(facts).flatMap(([name, value]) => [
      setText(name, goesOn),
      setText(value, bold),
    ]),
    ...addSeparatorLine(),
    ...boughtIn(receipt),
    ...addSeparatorLine(),
    ...(receipt.point_reward_amount === undefined
      ? []
      : [
          align(0),
          setText(`${receipt.point_name ?? ''}抵扣：${yuan(receipt.point_reward_amount)}`),
          blank(1),
        ]),
    ...totalOf(order),
    ...(print_setting.show_note && note ? [setText(`备注：${note}`)] : []),
    blank(1),
    align(1),
    setText('━━━━━ 缴费记录 ━━━━━', { style: 'separator2' }),
    ...shown.flatMap((payment, place) => [
      ...paymentOf(payment),
      ...(place < shown.length - 1 ? addSeparatorLine() : []),
    ]),
    ...(print_setting.welcome_text
      ? [...addSeparatorLine(), blank(1), align(0), setText(print_setting.welcome_text)]
      : []),
    blank(3),
  ];
}
