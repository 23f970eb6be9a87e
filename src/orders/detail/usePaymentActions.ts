/*
 * Gives the payment block of an order its three actions: printing, editing a payment's note and
 * moving a payment to another account. Printing and the note only open pages, while a change of
 * account is sent from here and followed by a reload.
 */
import { useNavigation } from '@react-navigation/native';
import { LOADING } from '../../app/api';
import { jumpPage } from '../../app/navigation';
import { chooseAction } from '../../common/choose';
import { useSelectSelfPayAccount } from '../../finance/accounts/SelectSelfPayAccount';
import { useSelectPayment } from '../../settlement/detail/SelectPayment';
import type { Note } from '../note/Note';
import type { StudentOrder } from '../StudentOrder';
import { getOrgPaySetting } from '../StudentOrderApi';
import { studentOrderChangeAccount } from '../StudentOrderApi/detail';

/** What can be done with the payments of an order. */
export function usePaymentActions({ order, order_payments }: StudentOrder, reload: () => void) {
  const navigation = useNavigation();
  const selectAccount = useSelectSelfPayAccount();
  const selectPayment = useSelectPayment();
  const student_order_id = order.id;
  // With no payments the list is empty, its length isn't 1, and printing offers the choice of
  // receipts.
  const payments = order_payments?.payments ?? [];

  const printOrder = () => jumpPage(navigation, 'printer_index', { student_order_id });
  // Prints for a single payment, told apart on the printer page by its client_sn; dismissing the
  // choice prints nothing.
  async function printVoucher() {
    const payment = await selectPayment(payments);
    if (!payment) return;
    const { client_sn = '' } = payment;
    jumpPage(navigation, 'printer_index', { student_order_id, client_sn });
  }

  return {
    /** One payment needs no voucher of its own. */
    didPrintAction: () =>
      payments.length === 1
        ? printOrder()
        : chooseAction({ 整单收据: printOrder, 支付凭证: printVoucher }),

    didChangeNote: (payment: Note & { payment_id: number }) =>
      jumpPage(navigation, 'self_pay_note', payment),

    // Fetches the accounts this order may use on each call, then saves the chosen one by its name,
    // not an id.
    async didChangePayMethod(payment_id: number) {
      const { self_accounts } = await getOrgPaySetting({ student_order_id }, LOADING);
      const account = await selectAccount(self_accounts, '修改自有方式收款账户');
      if (!account) return;
      await studentOrderChangeAccount({ payment_id, account_name: account.name });
      reload();
    },
  };
}
