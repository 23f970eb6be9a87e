import { useNavigation } from '@react-navigation/native';
import { emit } from '../../app/events';
import { layPages, leavePages } from '../../app/navigation';

declare module '../../app/events' {
  interface AppEvents {
    /** An order was paid: it may have filled a wallet. */
    student_wallet_recharge_success: undefined;
  }
}

/** What the checkout is opened with, and hands on to its own pages. */
export interface Checkout {
  student_order_id: number;
  /** "student_order_detail" opened it and is gone back to; otherwise the paid page takes its place. */
  from?: string;
}

/** Leaves the checkout with the page that it has opened, once its order is paid. */
export function useOrderPaid({ student_order_id, from }: Checkout) {
  const navigation = useNavigation();
  return (client_sn = '') => {
    const names = (navigation.getState()?.routes ?? []).map(({ name }) => name);
    const own = names.length - names.lastIndexOf('select_payment_method');
    if (from === 'student_order_detail') {
      emit('student_wallet_recharge_success');
      const detail = names.lastIndexOf(from);
      return leavePages(navigation, detail < 0 ? own : names.length - 1 - detail);
    }
    const params = { student_order_id, client_sn };
    layPages(navigation, own, { name: 'student_order_pay_success', params });
  };
}
