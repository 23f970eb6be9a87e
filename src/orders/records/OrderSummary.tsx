/*
 * Draws an order in two columns: the purchases and the date at the left, the status over the
 * amount at the right. Texts, status and price come worked out from orderLines, orderStatus and
 * orderPrice; what is left to do here is to lay them out, mark the lines that wait for a class and
 * show money that goes back. It keeps no state, and a missing owner, date or note simply leaves
 * its text out.
 */
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { QXPriceFenDecimal } from '../../common/DecimalUtils/QXPriceFenDecimal';
import { orderStatus } from '../orderStatus';
import type { OrderRow } from '../StudentOrder';
import { orderLines, orderPrice } from './orderLines';

interface Props {
  item: OrderRow;
  /** Whom it is for, where a list has orders of several. */
  owner?: string;
}

/** What was ordered, how the order stands, and what it costs. */
export function OrderSummary({ item, owner }: Props) {
  const { create_time } = item.order;
  const status = orderStatus(item);
  const price = orderPrice(item);
  // Only a price below 0 counts as money going back and turns red; 0 and a missing price are drawn
  // as ordinary amounts.
  const isBack = !!price && price < 0;
  // The sign is taken off here and set before the ¥ in the markup, so -5000 fen reads as a minus,
  // the ¥ and then 50 yuan. The && passes a missing price on as it is, where Math.abs would make
  // NaN of it.
  const amount = new QXPriceFenDecimal(price && Math.abs(price)).toYuanString();
  return (
    <View style={styles.summary}>
      <View style={styles.lines}>
        {!!owner && <Text style={text.bodyName}>{owner}</Text>}
        {orderLines(item).map((line, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: two purchases may read alike
          <View key={place} style={styles.line}>
            {line.text
              .trimEnd()
              .split(' ')
              .map((word, place) => (
                // biome-ignore lint/suspicious/noArrayIndexKey: words may repeat
                <Text key={place} style={styles.bought}>
                  {word}
                </Text>
              ))}
            {!!line.waits && <Text style={[styles.bought, styles.waits]}>待分班</Text>}
          </View>
        ))}
        {!!create_time && (
          <Text style={styles.date}>{formatTime(create_time, 'YYYY年MM月DD日')}</Text>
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

/**
 * Each word is a Text of its own, so a long purchase wraps between words and the mark for waiting
 * follows the last one. The right column is as tall as the left, and space-between keeps the
 * status at its top and the amount at its bottom.
 */
const styles = StyleSheet.create({
  summary: { flexGrow: 1, flexShrink: 1, flexDirection: 'row', gap: 10 },
  lines: { flex: 1 },
  line: { marginTop: 2, columnGap: 4, flexDirection: 'row', flexWrap: 'wrap' },
  bought: { ...text.body, lineHeight: 21, flexShrink: 1 },
  waits: { color: color.blue },
  date: { ...text.caption, marginTop: 10 },
  right: { minWidth: 76, justifyContent: 'space-between' },
  toRight: { textAlign: 'right' },
  note: { ...text.small, textAlign: 'right', color: color.mute },
  back: { color: color.red },
});
