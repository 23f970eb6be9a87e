/*
 * Shows one payment of an order being cancelled and lets the user settle how it goes back. It
 * holds no state: each change goes to the parent as a fresh Return, with the rest copied over.
 */
import { StyleSheet } from 'react-native';
import { text } from '../../app/look';
import { Text } from '../../app/Text';
import { Row } from '../../common/controls/Row';
import { Rows } from '../../common/controls/Rows';
import { yuanOf } from '../../common/DecimalUtils/yuanOf';
import { PickedRow } from '../../common/form/PickedRow';
import { SwitchRow } from '../../common/form/SwitchRow';
import { useSelectRefundWay } from '../../orders/CommonSelectRefundWay';
import { isOwn, type Return } from './Return';

interface Props {
  value: Return;
  onChange: (value: Return) => void;
}

/** A payment of an order that is cancelled, and how it goes back. */
export function PaymentBlock({ value, onChange }: Props) {
  const { payment, refund_method_box: ways = [], chosen } = value;
  const { method, account_desc, amount, save_payment } = payment;
  const { openRefundMethodModal } = useSelectRefundWay();
  async function choose() {
    const way = await openRefundMethodModal(ways, chosen);
    // Closing the sheet without a choice yields nothing, and the earlier way stays.
    if (way) onChange({ ...value, chosen: way });
  }
  // A payment marked self shows the switch, and its account row appears only while save_payment is
  // on. Any other payment has no switch and shows the account row at once. That row falls back to
  // the payment's own method while none is chosen.
  return (
    <Rows>
      <Row height={64}>
        <Text style={[text.name, styles.name]} numberOfLines={2}>
          {[method, account_desc].filter(Boolean).join('/')}
        </Text>
        <Text style={text.name}>
          ¥<Text style={text.dayFigure}>{yuanOf(amount)}</Text>元
        </Text>
      </Row>
      {isOwn(value) && (
        <SwitchRow
          label="保留当前流水"
          isOn={save_payment}
          onChange={(isOn) => onChange({ ...value, payment: { ...payment, save_payment: isOn } })}
        />
      )}
      {(!isOwn(value) || save_payment) && (
        <PickedRow label="退款账户" value={chosen?.method || method} onPress={choose} />
      )}
    </Rows>
  );
}

const styles = StyleSheet.create({ name: { flex: 1 } });
