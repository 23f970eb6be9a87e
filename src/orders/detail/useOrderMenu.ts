/*
 * Builds the menu of an order from the keys the server allows and carries out what is picked.
 * Cancelling and unbinding ask first, send their request and then reload the page; the other
 * entries lead to pages of their own, and so does cancelling once something has to come back.
 */
import { useNavigation } from '@react-navigation/native';
import { jumpPage } from '../../app/navigation';
import { ask } from '../../common/ask';
import { chooseAction } from '../../common/choose';
import type { OrderMenuKey, StudentOrder } from '../StudentOrder';
import { requestCancelStudentOrder } from '../StudentOrderApi/cancelling';
import { requestChangeStudentOrderData } from '../StudentOrderApi/changing';
import { requestCancelStudentOrderBindStudent } from '../StudentOrderApi/paidFirst';
import { there } from '../there';

/** What cancelling is called. */
function cancelName({ court_order_items, move_out_from_info }: StudentOrder) {
  // The court is tested first, so an order that has both a court and a transfer is called 取消订单.
  if (there(court_order_items)) return '取消订单';
  return there(move_out_from_info) ? '取消转课' : '取消报名';
}

/** What the menu of an order offers. */
export function useOrderMenu(reload: () => void) {
  const navigation = useNavigation();

  async function cancel(detail: StudentOrder) {
    const { id: student_order_id, total_can_refund_amount } = detail.order;
    // Money to refund or goods already handed out have to be dealt with on the refund page, which
    // takes over from here. Only an order with neither is cancelled on the spot.
    if (total_can_refund_amount || detail.sundry_items?.total_received_count) {
      const title = cancelName(detail);
      return jumpPage(navigation, 'student_order_handle_refund', { title, student_order_id });
    }
    if (!(await ask('确认取消此报名订单？'))) return;
    await requestCancelStudentOrder({ student_order_id });
    reload();
  }

  async function change({ order: { id, student } }: StudentOrder) {
    // The form needs the original order's data to start from, so it opens only after the request
    // has succeeded.
    const original_student_order = await requestChangeStudentOrderData({ student_order_id: id });
    jumpPage(navigation, 'create_student_order', { student, original_student_order });
  }

  async function cancelBind({ order }: StudentOrder) {
    const question =
      '当前订单为先支付后办理报名的订单，如果关联学员或购课明细错误，可以取消关联后重新关联。确定取消当前关联信息？';
    if (!(await ask(question))) return;
    await requestCancelStudentOrderBindStudent({ student_order_id: order.id });
    reload();
  }

  return (detail: StudentOrder) => {
    const student_order_id = detail.order.id;
    const entries: [OrderMenuKey, string, () => unknown][] = [
      ['cancel_bind', '取消关联学员与报名信息', () => cancelBind(detail)],
      ['change_order', '修改订单', () => change(detail)],
      ['log', '查看日志', () => jumpPage(navigation, 'view_log', { order_id: student_order_id })],
      [
        'refund',
        '部分退费',
        () => jumpPage(navigation, 'student_order_refund_card_list', { student_order_id }),
      ],
      ['cancel', cancelName(detail), () => cancel(detail)],
    ];
    // The entries keep the order of this list, whatever the order of top_menu.
    const offered = entries.filter(([key]) => detail.top_menu.includes(key));
    // The names become the keys of an object, so no two entries may share one: the later would
    // replace the earlier.
    return chooseAction(Object.fromEntries(offered.map(([, name, act]) => [name, act])));
  };
}
