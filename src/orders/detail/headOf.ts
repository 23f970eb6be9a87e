import { formatTime } from '../../common/CommonUtils/dateTexts';
import { orderStatus } from '../orderStatus';
import { owedOn } from '../owedOn';
import type { StudentOrder } from '../StudentOrder';

interface Head {
  title: string;
  /** Somebody has to pay. */
  isUrgent?: boolean;
  /** The second part stands out. */
  tip?: [before: string, warning?: string, after?: string];
  /** What is still to be paid is what people come for: yuan, and the words around them. */
  owed?: { before: string; yuan: number; after: string };
}

/** How an order stands, at the top of its page. Nothing where that needn't be told. */
export function headOf(detail: StudentOrder): Head | undefined {
  const { top_status, order, deadline, buttons = [] } = detail;
  if (!top_status || top_status === 'hide') return;
  if (order.to_history_time) {
    const day = formatTime(order.to_history_time, 'YYYY-MM-DD');
    return { title: '已取消(历史订单)', tip: [`于${day}转为历史订单`] };
  }
  const { text: title } = orderStatus(detail);
  switch (top_status) {
    case 'app_unpaid': {
      const until = deadline ? formatTime(deadline, 'MM-DD HH:mm:ss') : '';
      const tip: Head['tip'] = until ? ['请在', until, '前完成支付，逾期报名自动取消'] : undefined;
      return { title, isUrgent: true, tip };
    }
    case 'mini_unpaid':
      return { title, isUrgent: true, tip: ['等待家长/学员在小程序中支付'] };
    case 'in_arrear': {
      const { paid_amount = 0 } = order;
      return {
        title,
        isUrgent: true,
        owed: {
          before: paid_amount < 0 ? '剩余' : `首款支付${paid_amount / 100}元，剩余`, // more may have gone back than came in
          yuan: owedOn(order) / 100,
          after: '元待支付',
        },
      };
    }
    case 'need_stu_info':
      return {
        title,
        tip: [
          buttons.includes('need_stu_and_order_info')
            ? '当前订单为先支付订单，未关联学员和报名信息'
            : '当前报名未关联机构学员，请手动关联',
        ],
      };
    default:
      return { title };
  }
}
