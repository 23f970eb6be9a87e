/*
 * Shows the order number to look up at the card terminal, in large type, and leaves following the
 * payment to PaymentProgress. Nothing is charged or requested here: the payment must already exist
 * when the page opens, since its id arrives as a prop.
 */
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import type { Checkout } from '../checkout/useOrderPaid';
import { PaymentProgress } from './PaymentProgress';

interface Props extends Checkout {
  payment_id: number;
  /** By which the terminal finds the order. */
  client_sn: string;
}

/** The payer uses a bank card at the school's terminal. */
export default function PosToCollectMoney({ client_sn, ...payment }: Props) {
  // Everything except client_sn goes on to PaymentProgress, so a field added to Checkout gets
  // there without a change here.
  return (
    <Page>
      <View style={styles.content}>
        <Text style={styles.words}>打开POS机，找到以下订单号进行刷银行卡</Text>
        <Text style={styles.number} adjustsFontSizeToFit numberOfLines={1}>
          {client_sn}
        </Text>
        <Text style={styles.state}>支付中</Text>
      </View>
      <PaymentProgress {...payment} />
    </Page>
  );
}

const styles = StyleSheet.create({
  content: { flex: 1, padding: 32, gap: 16, alignItems: 'center', justifyContent: 'center' },
  words: { ...text.row, textAlign: 'center' },
  number: { ...text.figure, fontSize: 32, lineHeight: 40 },
  state: { ...text.name, marginTop: 32, color: color.blue },
});
