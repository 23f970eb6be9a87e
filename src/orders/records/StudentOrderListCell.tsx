import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { Avatar } from '../../common/controls/Avatar';
import { QXPriceFenDecimal } from '../../common/DecimalUtils/QXPriceFenDecimal';
import { orderStatus } from '../orderStatus';
import type { OrderRow } from '../StudentOrder';
import { orderLines, orderOwner, orderPrice } from './orderLines';

/** An order in every list of orders. */
export function StudentOrderListCell({ item }: { item: OrderRow }) {
  const { order } = item;
  const status = orderStatus(item);
  const price = orderPrice(item);
  const isBack = !!price && price < 0;
  const amount = new QXPriceFenDecimal(price && Math.abs(price)).toYuanString();
  return (
    <View style={styles.row}>
      <Avatar size={30} uri={order.student?.avatar_uri} />
      <View style={styles.lines}>
        <Text style={text.bodyName}>{orderOwner(item)}</Text>
        {orderLines(item).map((line, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: two purchases may read alike
          <Text key={place} style={styles.line}>
            {line.text.trimEnd()}
            {!!line.waits && <Text style={styles.waits}> 待分班</Text>}
          </Text>
        ))}
        {!!order.create_time && (
          <Text style={styles.date}>{formatTime(order.create_time, 'YYYY年MM月DD日')}</Text>
        )}
      </View>
      <View style={styles.right}>
        <View>
          <Text style={[text.state, styles.toRight, { color: status.color }]}>{status.text}</Text>
          {!!status.note && <Text style={styles.note}>{status.note}</Text>}
        </View>
        <Text style={[text.amount, styles.toRight, isBack && styles.back]}>
          {isBack ? '-¥' : '¥'}
          {amount}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 10 },
  lines: { flex: 1 },
  line: { ...text.body, lineHeight: 21, marginTop: 2 },
  waits: { color: color.blue },
  date: { ...text.caption, marginTop: 10 },
  right: { minWidth: 76, justifyContent: 'space-between' },
  toRight: { textAlign: 'right' },
  note: { ...text.small, textAlign: 'right', color: color.mute },
  back: { color: color.red },
});
