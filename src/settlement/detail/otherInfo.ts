/*
 * Translates the parts of an order into titled lines for display: operator, payment, buyer,
 * student and what was paid by collection code. The builders are pure and share two helpers that
 * return a list of one line or none, so that spreading them leaves out whatever is unknown. The
 * order in which lines are spread is the order in which they are shown. Editing a payment is left
 * to callbacks that the caller may withhold.
 */
import type { AttachmentItem } from '../../common/attachments/AttachmentItem';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import type { Info } from '../../common/controls/InfoLine';
import { moneyOf, yuanOf } from '../../common/DecimalUtils/yuanOf';
import type { FinancePayment } from '../../finance/FinancePayment';
import type { OrderHeader, StudentInfo, StudentOrder } from '../../orders/StudentOrder';

/**
 * An empty string counts as unknown, just like undefined, so no title ever stands here without a
 * value.
 */
const infoOf = (title: string, value?: string): Info[] => (value ? [{ title, value }] : []);
/**
 * Takes seconds; a missing time or 0 becomes an empty text, which infoOf then drops, so 0 is never
 * shown as a date in 1970.
 */
const timeOf = (title: string, seconds?: number) =>
  infoOf(title, seconds ? formatTime(seconds, 'YYYY年MM月DD日 HH:mm:ss') : '');

/** Who entered an order, and when. */
export const operatorInfo = ({ op_user, order }: StudentOrder) => [
  ...infoOf('操作人', op_user?.name),
  ...timeOf('操作时间', order.create_time),
];

interface PaymentActions {
  didChangePayMethod: (payment_id: number) => void;
  didChangeNote: (payment: {
    payment_id: number;
    note: string;
    attachments: AttachmentItem[];
  }) => void;
}

/** A payment. Whatever came into the school's own accounts can be put right, unless somebody only looks. */
export function paymentInfo(payment: FinancePayment, actions?: PaymentActions): Info[] {
  const { id: payment_id, way, note = '', attachments = [] } = payment;
  // Two things hang on this: the account line can be pressed, and there is a note line at all.
  // That line is present even when the note is empty, unlike those made by infoOf. Without actions
  // both lines remain but carry no onPress.
  const isOwn = way === 'self';
  return [
    ...infoOf('收款账户', payment.account_desc).map((info) => ({
      ...info,
      onPress: isOwn && actions ? () => actions.didChangePayMethod(payment_id) : undefined,
    })),
    ...infoOf('支付方式', payment.method),
    { title: '支付金额', value: yuanOf(payment.amount), figure: true },
    ...infoOf('收款人', payment.op_user?.name),
    ...(isOwn
      ? [
          {
            title: '备注',
            value: note,
            hasPictures: attachments.length > 0,
            onPress: actions && (() => actions.didChangeNote({ payment_id, note, attachments })),
          },
        ]
      : []),
    ...timeOf('支付时间', payment.finish_time),
  ];
}

/** Who bought an order in the mini program, and how. */
export function buyerInfo({ buyer_info, create_time, step_group_buy_info: group }: OrderHeader) {
  // The mark goes in front of the name, as in [团长] followed by the buyer. It is joined on only if
  // there is a name, so a mark never stands alone.
  const mark = group ? (group.is_group_leader ? '[团长]' : '[团员]') : '';
  return [
    ...infoOf('购买者', buyer_info?.name && mark + buyer_info.name),
    ...timeOf('下单时间', create_time),
    ...infoOf('成团情况', group?.group_status),
    ...infoOf('来源', group?.source),
  ];
}

/** What the buyer has told of the student. */
export function studentInfo(order: StudentOrder): StudentInfo[] {
  const { benefit_group_goods: benefit, receipt_order_record, card_items = [] } = order;
  // Once the benefit order has an id, its list is final: if missing, the result is empty and the
  // other sources aren't asked. Otherwise the receipt record is tried, then the first card item.
  // As ?? passes over null and undefined alone, an empty list in the receipt record also ends the
  // search.
  if (benefit?.id) return benefit.student_info_list ?? [];
  return (
    receipt_order_record?.student_info_list ??
    card_items[0]?.item?.goods_info?.student_info_list ??
    []
  );
}

type Collected = NonNullable<OrderHeader['unified_collection_code_info_json']>;

/** What was paid by the school's one code for everything. The time stands with the buyer. */
export const collectionInfo = ({ description, amount }: Collected): Info[] => [
  { title: '来源', value: '统一收款码' },
  ...infoOf('购买描述', description),
  ...(amount === undefined ? [] : [{ title: '金额', value: moneyOf(amount), figure: true }]),
];

/**
 * The order here is the order on screen. The type ties each name to a field of the collected data
 * and bars amount, which collectionInfo formats as money.
 */
const TOLD: [title: string, name: Exclude<keyof Collected, 'amount'>][] = [
  ['姓名', 'student_name'],
  ['手机号', 'student_mobile'],
  ['地址', 'address'],
  ['生日', 'birthday'],
  ['性别', 'sex'],
  ['年龄', 'age'],
  ['学校', 'school'],
  ['年级', 'grade'],
];
/**
 * Fields left blank yield no line, so a buyer who gave a name and a grade produces two lines, and
 * one who gave nothing an empty list.
 */
export const toldStudent = (collected: Collected) =>
  TOLD.flatMap(([title, name]) => infoOf(title, collected[name])) as StudentInfo[];
