/*
 * Turns the status of an order into a text, a colour and a note for lists. The table gives text
 * and colour, and the switch then adds what depends on the order itself: refunds, a move to
 * another course, or the sum owed.
 */
import { color } from '../app/look';
import { QXPriceFenDecimal } from '../common/DecimalUtils/QXPriceFenDecimal';
import { owedOn } from './owedOn';
import type { OrderStatus, StudentOrder } from './StudentOrder';
import { there } from './there';

/**
 * Typed as a full `Record`, so a new status does not compile until it has its words here.
 */
const WORDS: Record<OrderStatus, { text: string; color: string }> = {
  app_unpaid: { text: '待收款', color: color.red },
  mini_unpaid: { text: '待支付', color: color.red },
  in_arrear: { text: '尾款待支付', color: color.red },
  need_stu_info: { text: '信息待完善', color: color.blue },
  success: { text: '购买成功', color: color.blue },
  in_refund: { text: '退款中', color: color.mute },
  refund: { text: '退款成功', color: color.mute },
  cancel: { text: '已取消', color: color.mute },
  hide: { text: '', color: color.mute },
};

type Row = Pick<StudentOrder, 'top_status' | 'move_out_from_info' | 'refund_info'> & {
  order?: Partial<Pick<StudentOrder['order'], 'amount' | 'paid_amount' | 'move_from_amount'>>;
};

/** How an order stands, as every list of orders tells it; the note says what is owed or went back. */
export function orderStatus({ top_status, order = {}, move_out_from_info, refund_info }: Row) {
  // A status that the table lacks at run time shows no text, in the muted colour.
  const words = WORDS[top_status] ?? WORDS.hide;
  const refunds = refund_info?.total_refund_record_count;
  switch (top_status) {
    case 'success':
      return {
        ...words,
        text: there(move_out_from_info) ? '转课成功' : words.text,
        note: refunds ? `有${refunds}笔退款` : '',
      };
    case 'in_arrear': {
      // Amounts are in fen: 100000 less 20000 moved and 50000 paid leaves 30000, shown as 欠300元.
      const owed = new QXPriceFenDecimal(owedOn(order)).toYuanNumber();
      return { ...words, note: `欠${owed}元` };
    }
    default:
      return { ...words, note: '' };
  }
}
