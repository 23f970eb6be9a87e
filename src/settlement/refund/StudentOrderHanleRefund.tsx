/*
 * Cancels an order together with its payments and the goods handed out for it. The outer component
 * loads the order, and CancelForm keeps the edits: one Return for each payment, the changed counts
 * of goods and the reason. On submit the order is fetched again and compared with the one shown
 * before the request goes out. PaymentBlock and CountedSundryRow hold none of this state
 * themselves; they report changes through put and setCount.
 */
import { useState } from 'react';
import { LOADING } from '../../app/api';
import { text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { mayBeDone } from '../../app/sender';
import { Text } from '../../app/Text';
import { useModal } from '../../app/useModal';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { FormNote } from '../../common/form/FormNote';
import { isAsShown } from '../../common/form/isAsShown';
import { LongText } from '../../common/form/LongText';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { LoadedPage } from '../../common/load/LoadedPage';
import { useLoad } from '../../common/load/useLoad';
import { CommonKeyboardInputModal } from '../../common/sheet/CommonKeyboardInputModal';
import {
  getStudentOrderPayments,
  type OrderToCancel,
  type ReceivedSundry,
  requestCancelStudentOrder,
} from '../../orders/StudentOrderApi/cancelling';
import { there } from '../../orders/there';
import { CountedSundryRow } from '../../sundries/CountedSundryRow';
import { PaidSurplusBlock } from './PaidSurplusBlock';
import { PaymentBlock } from './PaymentBlock';
import { type Return, returnOf, sentRefund } from './Return';

interface Props {
  student_order_id: number;
  /** What cancelling is called for this order. */
  title?: string;
}

/** Cancels an order whose money has to go back, or whose goods. */
export default function StudentOrderHanleRefund({ student_order_id, title }: Props) {
  const load = useLoad((loading) => getStudentOrderPayments({ student_order_id }, loading), {
    again: false,
  });
  // The form is mounted with an order already loaded, so its initial state can be built straight
  // from it.
  return (
    <LoadedPage title={title} {...load}>
      {(order) => <CancelForm order={order} id={student_order_id} title={title} />}
    </LoadedPage>
  );
}

interface FormProps {
  id: number;
  order: OrderToCancel;
  title?: string;
}
function CancelForm({ id: student_order_id, order, title }: FormProps) {
  const goBack = useGoBack();
  const openModal = useModal();
  const { sundry_items = [] } = order;
  // The payment record comes first; the wallet record is used only if there yields nothing for it.
  const surplus =
    there(order.move_out_refund_payment) ?? there(order.move_out_refund_wallet_record_dict);
  // Built once, on mounting. An order that came in later through the props would not replace what
  // the user has set.
  const [returns, setReturns] = useState(() => (order.payments ?? []).map(returnOf));
  /** How many goods come back, where it isn't all of them. */
  const [counts, setCounts] = useState<Record<number, number>>({});
  const [reason, setReason] = useState('');

  // Matched by payment id, so the order of the payments is kept. It maps the returns of the
  // current render.
  const put = (fresh: Return) =>
    setReturns(returns.map((one) => (one.payment.id === fresh.payment.id ? fresh : one)));

  // Counts hold only the rows that were touched; the others stand for everything received. A count
  // set to 0 stays 0, which an || here would turn back into the full number.
  const countOf = ({ sundry_instance_id, received_count }: ReceivedSundry) =>
    counts[sundry_instance_id] ?? received_count;
  // Kept between 0 and what was received: with 3 received, 5 becomes 3 and -1 becomes 0.
  const setCount = ({ sundry_instance_id: id, received_count: most }: ReceivedSundry, to: number) =>
    setCounts((old) => ({ ...old, [id]: Math.max(0, Math.min(most, to)) }));
  async function typeCount(row: ReceivedSundry) {
    const given = { count: countOf(row), maxNumber: row.received_count };
    const placeholder = '输入购买数量';
    const typed = await openModal(CommonKeyboardInputModal, { ...given, placeholder });
    // Undefined means that the sheet was closed without a number. Zero is a real answer and has to
    // get through.
    if (typed !== undefined) setCount(row, typed);
  }

  /** A colleague may have taken money for it, or handed out its goods. */
  const isUntouched = async () =>
    mayBeDone() ||
    isAsShown(order, await getStudentOrderPayments({ student_order_id }, LOADING), '订单');

  const submit = useSubmit(async () => {
    // Checked before any request, so a missing reason costs no round trip.
    if (!reason) return toast('请输入退款原因');
    // Rows nobody touched are included in full, and rows at zero are dropped. With 3 and 2
    // received and the second set to 0, just the first is sent, with count 3.
    const refund_sundries = sundry_items
      .map((row) => ({ sundry_instance_id: row.sundry_instance_id, count: countOf(row) }))
      .filter(({ count }) => count);
    // Stands right before the request to keep the gap between check and cancelling short. If
    // mayBeDone() is true, the order is neither fetched nor compared.
    if (!(await isUntouched())) return;
    // An empty list gives 0 in the && expression, and spreading 0 adds nothing, so the field is
    // left out instead of being sent empty.
    await requestCancelStudentOrder({
      student_order_id,
      reason,
      ...(returns.length && { refunds: returns.map(sentRefund) }),
      ...(refund_sundries.length && { refund_sundries }),
    });
    goBack();
  });

  // The note on the number of payments appears from two on. A count of zero is handed to the row
  // as undefined, although countOf itself still yields 0.
  return (
    <Page title={title} right={<HeaderButton title="确定" onPress={submit} />}>
      <Scroll>
        {surplus && <PaidSurplusBlock surplus={surplus} />}
        {returns.length > 1 && <FormNote>有{returns.length}笔收款待处理</FormNote>}
        {returns.map((one) => (
          <PaymentBlock key={one.payment.id} value={one} onChange={put} />
        ))}
        {sundry_items.length > 0 && (
          <>
            <FormNote>办理退货</FormNote>
            <Rows>
              {sundry_items.map((row) => (
                <CountedSundryRow
                  key={row.sundry_instance_id}
                  sundry={row}
                  count={countOf(row) || undefined}
                  onChange={(count) => setCount(row, count)}
                  onType={() => typeCount(row)}
                >
                  <Text style={text.small}>已领{row.received_count}</Text>
                </CountedSundryRow>
              ))}
            </Rows>
          </>
        )}
        <LongText placeholder="输入原因(必填)" value={reason} onChange={setReason} />
      </Scroll>
    </Page>
  );
}
