import { useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { ApiError, LOADING } from '../../app/api';
import { color, text } from '../../app/look';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { GIVEN_UP } from '../../app/request1';
import { Text } from '../../app/Text';
import { ask } from '../../common/ask';
import { ScanView } from '../../common/codes/ScanView';
import { getStudentOrderDetailV3, studentOrdersScanPay } from '../../orders/StudentOrderApi';
import { dueOf, isPaid } from '../checkout/collected';
import { type Checkout, useOrderPaid } from '../checkout/useOrderPaid';
import { PaymentProgress } from './PaymentProgress';

export interface Collecting extends Checkout {
  /** In fen; the wallet's part comes on top. */
  pay_amount: number;
  will_use_wallet_amount?: number;
  /** What the order owed when this was chosen: more, where a part of it is collected. */
  due?: number;
}

/** Charges the code that a payer shows on their phone. */
export default function ScanQrCodeToCollectMoney(given: Collecting) {
  const { student_order_id, from, pay_amount, will_use_wallet_amount = 0 } = given;
  const { due = pay_amount + will_use_wallet_amount } = given;
  const checkout = { student_order_id, from };
  const goBack = useGoBack();
  const leavePaid = useOrderPaid(checkout);
  const [payment_id, setPaymentId] = useState<number>();
  const hasCharged = useRef(false);

  /** A charge without an answer may have gone through: no other one before the order tells that it hasn't. */
  async function isStillDue() {
    const detail = await getStudentOrderDetailV3({ student_order_id }, LOADING);
    if (isPaid(detail)) leavePaid();
    else if (dueOf(detail) >= due) return true;
    else goBack(); // the checkout tells what has come in
    return false;
  }

  async function scanAgain(): Promise<boolean> {
    const again = await ask('收款未成功，是否重新扫描?', { yes: '重新扫描', no: '取消扫描' });
    if (!again) {
      goBack();
      return false;
    }
    return isStillDue().catch(goOn);
  }

  /** After a failure the payer can be scanned again, unless the user has left meanwhile. */
  async function goOn(error: unknown) {
    if (!(error instanceof ApiError)) throw error;
    return error.code !== GIVEN_UP && scanAgain();
  }

  async function read(scan_code: string) {
    try {
      // The payer may have confirmed the last one since.
      if (hasCharged.current && !(await isStillDue())) return false;
      hasCharged.current = true;
      const money = { student_order_id, pay_amount, will_use_wallet_amount, from };
      const { payment } = await studentOrdersScanPay({ ...money, scan_code });
      if (payment?.id) {
        setPaymentId(payment.id);
        return false;
      }
    } catch (error) {
      return goOn(error);
    }
    return scanAgain();
  }

  return (
    <Page title="扫描付款">
      <ScanView onRead={read}>
        <Text style={styles.words}>将二维码/条码放入框内，即可自动扫描</Text>
      </ScanView>
      {payment_id && <PaymentProgress {...checkout} payment_id={payment_id} />}
    </Page>
  );
}

const styles = StyleSheet.create({
  words: { ...text.small, marginTop: 20, textAlign: 'center', color: color.card },
});
