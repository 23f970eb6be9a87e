/*
 * Lets the user pick one of an order's payments from a bottom sheet. The hook opens the sheet and
 * passes on its answer, which is the whole payment and not just its id.
 */
import { toast } from '../../app/NativeUtils/feedback';
import { type Closable, useModal } from '../../app/useModal';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { OptionRow } from '../../common/controls/OptionRow';
import { yuanOf } from '../../common/DecimalUtils/yuanOf';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import type { FinancePayment } from '../../finance/FinancePayment';

interface Props extends Closable<FinancePayment> {
  title: string;
  payments: FinancePayment[];
}

const SelectPayment = ({ title, payments, close }: Props) => (
  <CommonBottomSheet
    title={title}
    dataSource={payments}
    renderItem={(payment) => (
      <OptionRow
        name={`${payment.method ?? ''} ${yuanOf(payment.amount)}元`}
        note={noteOf(payment)}
        chosen={false}
        onPress={() => close(payment)}
      />
    )}
  />
);

/**
 * Puts account and time on lines of their own; a missing one leaves no blank line.
 */
const noteOf = ({ account_desc, finish_time }: FinancePayment) =>
  [
    account_desc && `收款账户：${account_desc}`,
    finish_time && formatTime(finish_time, 'YYYY年MM月DD日 HH:mm:ss'),
  ]
    .filter(Boolean)
    .join('\n');

/** Asks for one of an order's payments. */
export function useSelectPayment() {
  const openModal = useModal();
  // Without payments, missing or empty, a toast is shown and the promise resolves to undefined, so
  // a caller has to expect no payment. A single payment is still asked about, not chosen unasked.
  return async (payments: FinancePayment[] = [], title = '选择支付流水') => {
    if (payments.length) return openModal(SelectPayment, { title, payments });
    toast('暂无流水');
  };
}
