import { useNavigation } from '@react-navigation/native';
import { pick, uniq } from 'es-toolkit';
import { LOADING } from '../../app/api';
import { layPages, useGoBack } from '../../app/navigation';
import { mayBeDone } from '../../app/sender';
import { canStillMove } from '../../cards/move/canStillMove';
import type { MoveOut } from '../../cards/move/MoveOutRow';
import { ask, tell } from '../../common/ask';
import { getParamsAttachments } from '../../common/attachments/getParamsAttachments';
import { isAsShown } from '../../common/form/isAsShown';
import { useSendOnce } from '../../common/form/useSendOnce';
import { useJoining } from '../../lessons/conflicts/useJoining';
import { requestAllocateClassesCheckLessonConflict } from '../../students/AllocationApi';
import { type RefundWayChoice, useSelectRefundWay } from '../CommonSelectRefundWay';
import type { OrderCardItem } from '../OrderSpecUtils/OrderCardItem';
import { getOrgPaySetting } from '../StudentOrderApi';
import { type OrderToChange, requestChangeStudentOrderData } from '../StudentOrderApi/changing';
import {
  requestBindStudentOrder,
  requestStudentOrderChange,
  requestStudentOrderCheckNotPay,
  requestStudentOrderCreate,
  requestStudentOrderPreChange,
  type SavedOrderReply,
  type SentOrder,
} from '../StudentOrderApi/forming';

/** What becomes of a form: a new order, one that is changed, or one that was paid before it was known. */
export type Road =
  | { type: 'create'; leads_id?: number }
  | { type: 'bind'; student_order_id: number }
  | { type: 'change'; student_order_id: number; given: OrderToChange }
  /** What comes off a card of this student pays for it. */
  | ({ type: 'transfer'; giver_id: number } & Pick<MoveOut, 'move_out_info' | 'order_rights'>);

const MAY_BE_THERE = { done: '订单可能已创建', seen: '报名记录' };

/** What somebody may have changed. What can be refunded changes with each lesson, and pictures their addresses. */
const stateOf = ({ order, ...bought }: OrderToChange) => ({
  ...bought,
  ...pick(order, ['paid_amount', 'note', 'achievement', 'commissions', 'reward_point_record']),
  attachments: getParamsAttachments(order.attachments ?? []),
});

const NEXT = { unpaid: 'select_payment_method', paid: 'student_order_pay_success' } as const;

/** The last steps of the form of an order: the questions, the request, and where it leads. */
export function useSendOrder(road: Road, items: OrderCardItem[]) {
  const navigation = useNavigation();
  const goBack = useGoBack();
  const { accepts } = useJoining();
  const { openMoveOutModal } = useSelectRefundWay();
  const sendOnce = useSendOnce(road.type === 'change' ? undefined : MAY_BE_THERE);

  /** Somebody is about to pay for the same card already. */
  async function isWaiting() {
    const cards = items.flatMap(({ student_card_id }) => student_card_id || []);
    if (!cards.length) return false;
    const { list = [], desc } = await requestStudentOrderCheckNotPay(cards, LOADING);
    const own = road.type === 'change' ? road.student_order_id : 0; // it may be one of them
    if (!desc || list.every(({ id }) => id === own)) return false;
    tell(desc);
    return true;
  }
  /** The student has time for the lessons of the classes, or is to join them all the same. */
  async function canJoin(student_id: number) {
    const chosen = items.flatMap(({ selectClasses = [] }) => selectClasses);
    const class_ids = uniq(chosen.map(({ id }) => id));
    if (!class_ids.length) return true;
    const asked = { student_id, class_ids };
    return accepts(await requestAllocateClassesCheckLessonConflict(asked, LOADING));
  }

  /** Whether nobody else has changed the order since, or taken money for it, which the change would strike. */
  async function isUntouched(given: OrderToChange) {
    const now = await requestChangeStudentOrderData({ student_order_id: given.order.id });
    return mayBeDone() || isAsShown(stateOf(given), stateOf(now), '订单');
  }

  /** How a surplus goes back to whoever gave it. */
  async function wayBack(student_id: number) {
    const setting = await getOrgPaySetting({ student_id }, LOADING);
    const { self_accounts = [], show_student_wallet, student_wallet_id } = setting;
    return openMoveOutModal(self_accounts, show_student_wallet ? student_wallet_id : 0);
  }

  /** The order's page takes the place of the form and of what led to it; above it, it is paid. */
  function leave(
    { student_order: { id: student_order_id, status } }: SavedOrderReply,
    replaced = 1,
  ) {
    const params = { student_order_id };
    const next = NEXT[status];
    const pages = [
      { name: 'student_order_detail' as const, params },
      next ? { name: next, params } : [],
    ];
    layPages(navigation, replaced, ...pages.flat());
  }

  async function request({ order, way }: { order: SentOrder; way?: RefundWayChoice }) {
    switch (road.type) {
      case 'create': {
        const { leads_id } = road;
        return leave(await requestStudentOrderCreate({ ...order, ...(leads_id && { leads_id }) }));
      }
      case 'transfer': {
        const move_out_info = { ...road.move_out_info, ...way };
        return leave(await requestStudentOrderCreate({ ...order, move_out_info }), 2);
      }
      case 'change': {
        const { student_order_id } = road;
        return leave(await requestStudentOrderChange({ ...order, student_order_id }), 2);
      }
      case 'bind': {
        await requestBindStudentOrder({ ...order, student_order_id: road.student_order_id });
        return goBack();
      }
    }
  }

  /** `surplus`: what came off a card for nothing, in fen. Resolves with whether the order is there. */
  return async (order: SentOrder, surplus: number) => {
    if (road.type === 'change') {
      if (!(await ask('修改订单需先取消当前收款，是否确认修改？'))) return false;
    }
    return sendOnce({ order }, request, async () => {
      if ((await isWaiting()) || !(await canJoin(order.student_id))) return;
      if (road.type === 'change') {
        if (!(await isUntouched(road.given))) return;
        await requestStudentOrderPreChange({ student_order_id: road.student_order_id });
      }
      if (road.type === 'transfer' && !(await canStillMove(road))) return;
      if (road.type !== 'transfer' || surplus <= 0) return { order };
      const way = await wayBack(road.giver_id);
      return way && { order, way };
    });
  };
}
