/*
 * Polls a payment until its status is final, then acts on the outcome once. `useLoad` supplies the
 * status, `isUnderWay` decides both when polling stops and when the effect fires, and `end` leaves
 * or tells of the failure.
 */
import { useEffect } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { QUIETLY } from '../../app/api';
import { color, radius, text } from '../../app/look';
import { useGoBack } from '../../app/navigation';
import { Text } from '../../app/Text';
import { useStable } from '../../app/useStable';
import { tell } from '../../common/ask';
import { useLoad } from '../../common/load/useLoad';
import { getPaymentDetail } from '../../orders/StudentOrderApi';
import { type Checkout, useOrderPaid } from '../checkout/useOrderPaid';

interface Props extends Checkout {
  payment_id: number;
}

const POLL = 2000;
/**
 * Any status besides these two is final, so an unknown one counts as a failure unless it is PAID.
 */
const isUnderWay = (status: string) => status === 'NONE' || status === 'CREATED';

/**
 * Follows a payment that somebody else makes. While they pay, a box says so over the page; once it is
 * paid, the page is left with the checkout, and after a failure for the checkout.
 */
export function PaymentProgress({ payment_id, ...checkout }: Props) {
  const goBack = useGoBack();
  const leavePaid = useOrderPaid(checkout);
  const { data } = useLoad(() => getPaymentDetail({ payment_id }, QUIETLY), {
    of: 'payment',
    every: POLL,
    until: ({ payment }) => !isUnderWay(payment.status),
  });
  // Until the first reply the status is taken as NONE, so nothing ends early and no box is shown.
  const { status = 'NONE', status_msg, client_sn } = data?.payment ?? {};
  const isOver = !isUnderWay(status);

  const end = useStable(() => {
    // The payment's `client_sn` goes along to the paid page.
    if (status === 'PAID') leavePaid(client_sn);
    else tell(status_msg || '收款失败').then(goBack);
  });
  // Runs when `isOver` turns true. An `end` that changed with each render would run it again and
  // tell or leave twice.
  useEffect(() => {
    if (isOver) end();
  }, [isOver, end]);

  // With NONE nobody has begun to pay, so the page beneath, such as a code to scan, stays
  // uncovered.
  return (
    status === 'CREATED' && (
      <View style={styles.over}>
        <View style={styles.box}>
          <ActivityIndicator size="large" color={color.card} />
          <Text style={styles.text}>顾客支付中，请勿关闭该页面</Text>
        </View>
      </View>
    )
  );
}

const styles = StyleSheet.create({
  over: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none', // the way back stays open
  },
  box: {
    paddingTop: 24,
    paddingHorizontal: 20,
    paddingBottom: 20,
    gap: 12,
    borderRadius: radius.sheet,
    backgroundColor: color.ink,
  },
  text: { ...text.body, lineHeight: 22, color: color.card },
});
