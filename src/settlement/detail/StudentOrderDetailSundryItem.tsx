/*
 * Lists the goods of an order with their counts, then the discount and the subtotal, and offers
 * the actions that the order still allows. The same card serves a request for payment, which
 * passes no order and so gets no title, links or buttons. What is shown depends on two things
 * together: flags inside sundryData, and whether the order is present and still current.
 */
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { ActionChip } from '../../common/controls/ActionChip';
import { ArrowLink } from '../../common/controls/ArrowLink';
import { Card } from '../../common/controls/Card';
import { Tag } from '../../common/controls/Tag';
import { discountIn, type OrderSundries } from '../../orders/StudentOrder';
import { Subtotal } from '../../orders/Subtotal';
import { goodsName } from '../../sundries/goodsText';
import { type ChangeDiscount, DiscountLine } from './DiscountLine';

interface Props {
  sundryData: OrderSundries;
  /** A request for payment hands nothing out and changes nothing. */
  order?: {
    /** Nothing is handed out or changed any more, either. */
    is_history_order?: boolean;
    changeDiscount: ChangeDiscount;
    showRecords: () => void;
    goReceiveSundries: () => void;
  };
}

/** The goods of an order, and how many of them have been handed out. */
export function StudentOrderDetailSundryItem({ sundryData, order }: Props) {
  const { items, origin_total_amount: origin = 0, total_amount: amount = 0 } = sundryData;
  // This one flag gates the hand-out tags, changing the discount and the button for receiving
  // goods. The link to the records asks for an order alone, so it stays reachable on a history
  // order.
  const isOpen = !!order && !order.is_history_order;
  // Decides whether Subtotal is told of a discount: an origin of 10000 and an amount of 9000 pass
  // it on, equal sums leave it undefined. Both default to 0, so an order without totals counts as
  // undiscounted.
  const isDiscounted = origin !== amount;
  return (
    <Card
      title={order && '杂费'}
      right={
        order &&
        sundryData.show_stock_record_menu && (
          <ArrowLink title="领取/退领记录" onPress={order.showRecords} />
        )
      }
    >
      <View style={styles.items}>
        {items.map((item) => (
          <View key={item.title + item.sundry_specs} style={styles.item}>
            <Text style={styles.name}>
              {goodsName(item.title, item.sundry_specs)}：{item.count}
              {item.unit}
            </Text>
            {isOpen && sundryData.show_item_received_info && <HandedOut item={item} />}
          </View>
        ))}
      </View>
      {!!origin && (
        <DiscountLine
          price={origin}
          discount={discountIn(sundryData)}
          canChange={isOpen && sundryData.can_change_discount}
          onChange={order?.changeDiscount}
        />
      )}
      <Subtotal
        exact
        prices={{ origin, amount, discount: isDiscounted ? discountIn(sundryData) : undefined }}
        right={
          isOpen &&
          sundryData.show_received_menu && (
            <ActionChip title="去领取" onPress={order.goReceiveSundries} />
          )
        }
      />
    </Card>
  );
}

type Item = OrderSundries['items'][number];

function HandedOut({ item: { wait_received_count, received_count, unit } }: { item: Item }) {
  // Waiting goods come first: with 2 waiting and 3 received, the tag speaks of the 2 alone.
  if (wait_received_count) {
    return <Tag tone="orange" title={`${wait_received_count}${unit}待领取`} />;
  }
  // Reached when nothing waits. Goods never received give false here, which renders nothing.
  return received_count > 0 && <Text style={styles.received}>已领取</Text>;
}

const styles = StyleSheet.create({
  items: { gap: 8, marginBottom: 4 },
  item: { gap: 8, flexDirection: 'row', alignItems: 'flex-start' },
  name: { ...text.body, flex: 1 },
  received: { ...text.body, color: color.mute },
});
