/*
 * Refunds a purchase in full or in part. The count, the amount and the service charge live
 * together in one state object, which the helpers of RefundQuantityUtils replace as a whole on
 * each edit; for days the page sets the two figures separately. The submit handler checks the
 * input, builds the request and hands it to sendOnce along with a check that the purchase is still
 * as shown. Amounts travel in fen but are typed and shown in yuan.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { LOADING } from '../../app/api';
import { color, space, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { leavePages } from '../../app/navigation';
import { Page } from '../../app/Page';
import { CARD_COUNTS } from '../../common/CardCategory';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { WithFigures } from '../../common/controls/WithFigures';
import { QXIntegerDecimal } from '../../common/DecimalUtils/QXIntegerDecimal';
import { QXPriceYuanDecimal } from '../../common/DecimalUtils/QXPriceYuanDecimal';
import { isAsShown } from '../../common/form/isAsShown';
import { LongText } from '../../common/form/LongText';
import { PickedRow } from '../../common/form/PickedRow';
import { Scroll } from '../../common/form/Scroll';
import { useSendOnce } from '../../common/form/useSendOnce';
import { useSubmit } from '../../common/form/useSubmit';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { useSelectRefundWay } from '../../orders/CommonSelectRefundWay';
import {
  getStudentOrderRefundPaymentInfo,
  type RefundableRights,
  type RefundMethod,
  requestStudentOrderRightsRefund,
} from '../../orders/StudentOrderApi';
import { changeAmountInput, changeCountInput, refundQuantityOf } from '../RefundQuantityUtils';
import { FigureRow } from './FigureRow';
import { getRefundable, type RefundSource } from './getRefundable';

/** The list that led here, and what was chosen there. */
interface Props extends RefundSource {
  /** What is given back, or a part of it. */
  rights: RefundableRights;
}

/** What each category calls what is given back, and how requests name it. */
const COUNTS = {
  class_hour: { name: '课时数', unit: '课时', rest: '课时，', sent: 'lesson_count' },
  duration: { name: '天数', unit: '天数', rest: '天，', sent: 'days' },
  fee: { name: '储值额', unit: '储值额', rest: '元储值额，退费', sent: 'yuan' },
} as const;

/**
 * Picks what remains in the unit of the category: with class_hour it is remain_count, so 12
 * lessons left give 12. A missing figure counts as 0.
 */
const countIn = ({ remain_count, remain_days, remain_yuan, category }: RefundableRights) =>
  ({ class_hour: remain_count, duration: remain_days, fee: remain_yuan })[category] ?? 0;

/** Gives back a purchase or a part of it, and pays for it, less what the school keeps. */
export default function StudentOrderRefundCardInfo({ rights, ...source }: Props) {
  const navigation = useNavigation();
  const sendOnce = useSendOnce({ done: '可能已退费', seen: '订单详情' });
  const { openRefundMethodModal } = useSelectRefundWay();
  const { id: rights_id, category, real_amount, unit_price, free_count } = rights;
  const load = useLoad(() => getStudentOrderRefundPaymentInfo({ rights_id }), { again: false });
  // Set up once from the whole of what remains and its full real_amount; the user then lowers it
  // for a partial refund.
  const [state, setState] = useState(() =>
    refundQuantityOf({
      category,
      count: countIn(rights),
      free_count,
      amount: real_amount,
      unit_price,
    }),
  );
  const [way, setWay] = useState<RefundMethod>();
  const [reason, setReason] = useState('');

  const { count_decimal: count, amount_decimal: amount, service_charge_decimal: charge } = state;
  // Serves both as the limit of the count field and as the figure in the hint on top.
  const most = state.max_input_count_decimal.toNumber();
  // Zero means that no money goes back. The account row, the demand for an account and the amount
  // in the request all hang on this.
  const fen = amount.toFenNumber();
  const gift = state.free_out_count_decimal.toNumber();
  const { name, unit, rest, sent } = COUNTS[category];
  /** Days have no price of their own: neither figure follows from the other. */
  const isDays = category === 'duration';

  // For days only the count is replaced: typing 10 leaves the amount as it was. For the other
  // categories changeCountInput gives the next state from the typed text and the current one.
  const changeCount = (typed: string) =>
    setState(
      isDays
        ? { ...state, count_decimal: new QXIntegerDecimal(typed) }
        : changeCountInput(typed, state),
    );
  // The counterpart of changeCount: for days the count stays, otherwise changeAmountInput decides
  // on the whole next state.
  const changeAmount = (typed: string) =>
    setState(
      isDays
        ? { ...state, amount_decimal: new QXPriceYuanDecimal(typed) }
        : changeAmountInput(typed, state),
    );

  /** Whether all of it is still there: a colleague may have given back the same. */
  async function canStillRefund() {
    // Asks again with the same source that the list used, so that both answers cover the same
    // purchases. Without order_rights in the answer, the rights already shown are compared with
    // themselves.
    const { order_rights = [rights] } = await getRefundable(source, LOADING);
    // Undefined if the purchase is no longer in the list; isAsShown is handed that as it is.
    const now = order_rights.find(({ id }) => id === rights.id);
    return isAsShown(rights, now, '可退金额');
  }

  const submit = useSubmit(async () => {
    // The checks run from the top of the form to its end, and the first that fails shows its toast
    // and stops.
    if (!count.isNotNull) return toast(`请输入要退${name}`);
    if (!amount.isNotNull) return toast('请输入要退款金额');
    // An account is asked for only when money goes back.
    if (fen && !way?.channel) return toast('请选择退款账户');
    if (!reason) return toast('请输入原因');

    const { method: _, ...back } = way ?? { method: '' };
    // The count goes under the name its category has in COUNTS: 2 lessons at 290.00 yuan give
    // lesson_count 2 and amount 29000. With no money to return, both the amount and the account
    // fields are left out, while the charge is sent even at zero.
    const refund = {
      rights_id,
      reason,
      service_charge: charge.toFenNumber(),
      ...(fen && { amount: fen, ...back }),
      [sent]: count.toNumber(),
    };
    // The last argument yields the refund if the purchase is unchanged and undefined if it isn't.
    const isSent = await sendOnce(refund, requestStudentOrderRightsRefund, async () =>
      (await canStillRefund()) ? refund : undefined,
    );
    // Two pages are left, this one and the list, since the list still shows the purchase as it was
    // before.
    if (isSent) leavePages(navigation, 2); // with the list that led here
  });

  // The button waits for the loaded data, as the accounts to choose from come with it. With 12
  // lessons and a real_amount of 29000 the hint reads 最多可退12课时，290元. The amount field has a limit
  // of its own just for days; the other categories pass none, as changeAmountInput handles their
  // amounts. Closing the account sheet keeps the earlier choice.
  return (
    <Page right={load.data && <HeaderButton title="确定" onPress={submit} />}>
      <Loaded {...load}>
        {({ refund_method_box: ways }) => (
          <Scroll>
            <WithFigures style={styles.hint} figure={styles.figure}>
              {`最多可退${most}${rest}${real_amount / 100}元`}
            </WithFigures>
            <Rows>
              <FigureRow
                label={`退${name}`}
                placeholder={`请输入${unit}`}
                places={CARD_COUNTS[category].places}
                max={most}
                value={count.inputText}
                onChange={changeCount}
                note={
                  gift > 0 && !isDays
                    ? { label: '含赠送', value: `${gift}${CARD_COUNTS[category].unit}` }
                    : undefined
                }
              />
              <FigureRow
                money
                label="退款金额"
                placeholder="请输入金额(单位:元)"
                places={2}
                max={isDays ? real_amount / 100 : undefined}
                value={amount.inputText}
                onChange={changeAmount}
                note={
                  charge.toFenNumber()
                    ? { label: '手续费', value: `¥${charge.toYuanString()}` }
                    : undefined
                }
              />
              {!!fen && (
                <PickedRow
                  label="退款账户"
                  placeholder="选择账户"
                  value={way?.method}
                  onPress={async () => setWay((await openRefundMethodModal(ways, way)) ?? way)}
                />
              )}
            </Rows>
            <LongText placeholder="输入原因(必填)" value={reason} onChange={setReason} />
          </Scroll>
        )}
      </Loaded>
    </Page>
  );
}

/**
 * The figure style is applied by WithFigures to set the numbers apart from the small text around
 * them.
 */
const styles = StyleSheet.create({
  hint: { ...text.small, paddingHorizontal: space.text, paddingBottom: 10 },
  figure: { ...text.amount, color: color.ink },
});
