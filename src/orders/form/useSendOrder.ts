import { useNavigation } from '@react-navigation/native';
import { uniq } from 'es-toolkit';
import { LOADING } from '../../app/api';
import { layPages, useGoBack, useIsHere } from '../../app/navigation';
import { tell } from '../../common/ask';
import { useJoining } from '../../lessons/conflicts/useJoining';
import { requestAllocateClassesCheckLessonConflict } from '../../students/AllocationApi';
import { useSelectRefundWay } from '../CommonSelectRefundWay';
import type { OrderCardItem } from '../OrderSpecUtils/OrderCardItem';
import { getOrgPaySetting } from '../StudentOrderApi';
import {
  requestBindStudentOrder,
  requestStudentOrderChange,
  requestStudentOrderCheckNotPay,
  requestStudentOrderCreate,
  requestStudentOrderPreChange,
  type SentMoveOut,
  type SentOrder,
} from '../StudentOrderApi/forming';

/** What becomes of a form: a new order, one that is changed, or one that was paid before it was known. */
export type Road =
  | { type: 'create'; leads_id?: number }
  | { type: 'change' | 'bind'; student_order_id: number }
  /** What comes off a card of this student pays for it. */
  | { type: 'transfer'; move_out_info: SentMoveOut; giver_id: number };

const NEXT = { unpaid: 'select_payment_method', paid: 'student_order_pay_success' } as const;

/** The last steps of the form of an order: the checks, the request, and where it leads. */
export function useSendOrder(road: Road) {
  const navigation = useNavigation();
  const isHere = useIsHere();
  const goBack = useGoBack();
  const { accepts } = useJoining();
  const { openMoveOutModal } = useSelectRefundWay();

  /** Whether nothing stands in the way: another order for the same card, or lessons at the same time. */
  async function check(student_id: number, items: OrderCardItem[]) {
    const cards = items.flatMap(({ student_card_id }) => student_card_id || []);
    if (cards.length) {
      const { list = [], desc } = await requestStudentOrderCheckNotPay(cards, LOADING);
      const own = road.type === 'change' ? road.student_order_id : 0; // it may be one of them
      if (desc && list.some(({ id }) => id !== own)) {
        if (isHere()) tell(desc);
        return false;
      }
    }
    const class_ids = uniq(items.flatMap(({ selectClasses = [] }) => selectClasses)).map(
      ({ id }) => id,
    );
    if (!class_ids.length) return isHere();
    const asked = { student_id, class_ids: uniq(class_ids) };
    return accepts(await requestAllocateClassesCheckLessonConflict(asked, LOADING));
  }

  /** The order's page takes the place of the form and of what led to it; above it, it is paid. */
  function leave(
    {
      student_order: { id: student_order_id, status },
    }: Awaited<ReturnType<typeof requestStudentOrderCreate>>,
    replaced: number,
  ) {
    const params = { student_order_id };
    const pages = ['student_order_detail' as const, NEXT[status] ?? []].flat();
    layPages(navigation, replaced, ...pages.map((name) => ({ name, params })));
  }

  /** How a surplus goes back to whoever gave it. */
  async function wayBack(student_id: number) {
    const setting = await getOrgPaySetting({ student_id }, LOADING);
    const { self_accounts = [], show_student_wallet, student_wallet_id } = setting;
    if (!isHere()) return;
    return openMoveOutModal(self_accounts, show_student_wallet ? student_wallet_id : 0);
  }

  /** `surplus`: what came off a card for nothing, in fen. Resolves with whether the order has been sent. */
  async function send(order: SentOrder, surplus = 0) {
    switch (road.type) {
      case 'create': {
        const { leads_id } = road;
        leave(await requestStudentOrderCreate({ ...order, ...(leads_id && { leads_id }) }), 1);
        return true;
      }
      case 'transfer': {
        const way = surplus > 0 ? await wayBack(road.giver_id) : {};
        if (!way) return false;
        const move_out_info = { ...road.move_out_info, ...way };
        leave(await requestStudentOrderCreate({ ...order, move_out_info }), 2);
        return true;
      }
      case 'change': {
        const { student_order_id } = road;
        await requestStudentOrderPreChange({ student_order_id });
        leave(await requestStudentOrderChange({ ...order, student_order_id }), 2);
        return true;
      }
      case 'bind': {
        await requestBindStudentOrder({ ...order, student_order_id: road.student_order_id });
        goBack();
        return true;
      }
    }
  }
  return { check, send };
}
