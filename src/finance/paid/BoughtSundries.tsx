/*
 * Draws the goods of an order in a card, one line each, with the state of handing out after the
 * name. What waits wins over what was received: a line with 1 received and 1 waiting tells of the
 * waiting one. The button appears while at least one line waits, and the parent decides through
 * onReceive where it leads.
 */
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { ActionChip } from '../../common/controls/ActionChip';
import { Card } from '../../common/controls/Card';
import type { AfterPayment } from '../../orders/StudentOrderApi';
import { goodsName } from '../../sundries/goodsText';

/**
 * The list may be absent from the reply, so NonNullable has to come before the index that picks
 * the type of one entry.
 */
type Item = NonNullable<AfterPayment['sundry_items']>[number];

interface Props {
  items: Item[];
  onReceive: () => void;
}

/** The goods of an order, and which of them still wait to be handed out. */
export const BoughtSundries = ({ items, onReceive }: Props) => (
  <Card
    title="需领取商品"
    right={
      items.some((one) => one.wait_received_count > 0) && (
        <ActionChip title="办理领取" onPress={onReceive} />
      )
    }
  >
    <View style={styles.items}>
      {items.map((item, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the goods of an order share one id
        <Text key={place} style={text.body}>
          {nameOf(item)}
          {item.wait_received_count > 0 ? (
            <Text style={styles.waiting}>{`  ${item.wait_received_count}${item.unit}待领取`}</Text>
          ) : (
            item.received_count > 0 && <Text style={styles.received}>{'  已领取'}</Text>
          )}
        </Text>
      ))}
    </View>
  </Card>
);

/**
 * Two sets of 画材包 in size 大 read 画材包(大)：2套. A count of zero or none leaves out the colon and the
 * number.
 */
const nameOf = ({ title, sundry_specs, count, unit }: Item) =>
  `${goodsName(title, sundry_specs)}${count ? `：${count}` : ''}${unit}`;

const styles = StyleSheet.create({
  items: { gap: 8 },
  waiting: { color: color.amber },
  received: { color: color.mute },
});
