/*
 * Lists who still has to pay in an org, each with a text and the answers open to them. Buyers are
 * read from orders with the status mini_unpaid, payers from open collections. The answers act on
 * the records themselves, so the lists must be built again to show what follows from one.
 */
import { yuanOf } from '../../src/common/DecimalUtils/yuanOf';
import { actOf } from '../books/act';
import { cancelOrder } from '../books/cancel';
import { dueOf } from '../books/order';
import type { Answers, Others } from '../others';
import type { School } from '../School';
import { type Collection, close, openCollections, settle } from './collections';
import { payFor } from './receiptOrder';
import { payerOf } from './sales';
import { statusOf } from './studentOrders';

/** What each way looks like to the payer until they begin. */
const ASKED: Record<Collection['way'], string> = {
  scan: '',
  qrcode: '可以扫码付款',
  remote: '可以在微信里付款',
  pos: '可以在POS机刷卡',
};

/**
 * A QR code takes two steps: with the status NONE it can only be scanned, and after that it can be
 * paid or refused. The other ways offer both at once.
 */
function answersTo(school: School, collection: Collection): Answers {
  if (collection.way === 'qrcode' && collection.status === 'NONE') {
    return {
      扫码() {
        // This changes the collection itself, so the next list shows it as 正在支付 with the answers
        // below.
        collection.status = 'CREATED';
      },
    };
  }
  return {
    拒绝: () => close(collection, '顾客取消了支付'),
    付款: () => settle(school, collection),
  };
}

/** Whoever has ordered in the mini program and hasn't paid yet. */
export const buyers: Others = (school, org_id) =>
  school.orders
    .filter((one) => one.org_id === org_id && statusOf(one) === 'mini_unpaid')
    .map((order) => ({
      to: order.sale?.buyer?.name ?? '家长',
      text: `小程序订单待支付：¥${yuanOf(dueOf(order))}`,
      about: {
        student_order_id: order.id,
        ...(order.sale?.request && { receipt_order_id: order.sale.request.id }),
      },
      answers: {
        放弃: () => cancelOrder(school, order, {}, actOf()),
        完成支付: () => payFor(school, order),
      },
    }));

/** Whoever was asked for money. */
export const payers: Others = (school, org_id) =>
  openCollections(school, org_id).map((collection) => {
    const { order, way, amount, status } = collection;
    return {
      to: payerOf(order),
      text: `${status === 'CREATED' ? '正在支付' : ASKED[way]}：¥${yuanOf(amount)}`,
      about: { student_order_id: order.id },
      answers: answersTo(school, collection),
    };
  });
