/*
 * Serves what is done once an order stands. The first route gathers, for each item, its card, the
 * classes that card is used in and its contract, together with the sundries and the student. The
 * second tells the student's parents that the enrolment succeeded, and reads the same order
 * through orderOf.
 */
import type * as Api from '../../src/orders/StudentOrderApi';
import { orderOf } from '../books/find';
import { itemIdOf, subjectOf } from '../books/order';
import { answer, Refusal, type Routes } from '../common/routes';
import { namedOf } from '../common/studentRow';
import { tellParents } from '../phone';
import { faceOf } from '../students/studentRecord';
import { hasLeft } from '../timetable/roll';
import { contractOf } from './contracts';
import { sundriesOf } from './studentOrders';

export const paidOrderRoutes: Routes = {
  'GET /student_orders/v2/allocate_class_info': answer<
    typeof Api.getStudentOrdersAllocateClassInfo
  >((school, { student_order_id }, { org }) => {
    const order = orderOf(school, org, student_order_id);
    const { cards, student, moved_in } = order;
    return {
      allocate_infos: cards.map((item) => {
        // An item that hasn't been put on a card yet is still listed, with its id and contract but
        // no card and no classes.
        const card = item.purchase?.card;
        const item_id = itemIdOf(order, item);
        const contract = contractOf(school, item_id);
        // Members are matched by card, not by student, so a class attended on another card doesn't
        // show up. Those who have left the class don't count.
        const classes = school.classes.filter(({ members }) =>
          members.some((one) => card && one.card === card && !hasLeft(one)),
        );
        return {
          card: card && { id: card.id, card_type: { name: card.card_type.name } },
          bind_streams: classes.map(({ name }) => ({ current_class: { name } })),
          contract: contract && { contract_id: contract.id },
          student_order_item_id: item_id,
        };
      }),
      sundry_items: sundriesOf(order)?.items,
      student: student && namedOf(student),
      view_config: {
        print_order_receipt: true,
        send_wechat_notify: !!student?.bind_wechat,
        have_face_recognition: true,
      },
      is_move_out_order: moved_in.length > 0,
      face_info: student && faceOf(student),
    };
  }),
  'POST /student_orders/send_wechat_notify.json': answer<typeof Api.studentOrdersSendWechatNotify>(
    (school, { student_order_id }, { org }) => {
      const { delivered, student, ...order } = orderOf(school, org, student_order_id);
      // Delivery alone isn't enough, since without a student there are no parents to write to.
      // Both cases get the same refusal.
      if (!delivered || !student) throw new Refusal('订单还未支付');
      tellParents(school, student, `${student.name}报名成功：${subjectOf(order)}。`);
    },
  ),
};
