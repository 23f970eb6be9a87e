import { QXPriceFenDecimal } from '../../src/common/DecimalUtils/QXPriceFenDecimal';
import type { Answers, Others } from '../others';
import type { School } from '../School';
import { type Collection, close, openCollections, settle } from './collections';

/** What each way looks like to the payer until they begin. */
const ASKED: Record<Collection['way'], string> = {
  scan: '',
  qrcode: '可以扫码付款',
  remote: '可以在微信里付款',
  pos: '可以在POS机刷卡',
};

function answersTo(school: School, collection: Collection): Answers {
  if (collection.way === 'qrcode' && collection.status === 'NONE') {
    return {
      扫码() {
        collection.status = 'CREATED';
      },
    };
  }
  return {
    拒绝: () => close(collection, '顾客取消了支付'),
    付款: () => settle(school, collection),
  };
}

/** Whoever was asked for money. */
export const payers: Others = (school, org_id) =>
  openCollections(school, org_id).map((collection) => {
    const { order, way, amount, status } = collection;
    const yuan = new QXPriceFenDecimal(amount).toYuanString();
    return {
      to: `${order.student?.name}的家长`,
      text: `${status === 'CREATED' ? '正在支付' : ASKED[way]}：¥${yuan}`,
      about: { student_order_id: order.id },
      answers: answersTo(school, collection),
    };
  });
