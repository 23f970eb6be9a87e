/*
 * Shows one kind of goods in the picker and passes presses on to the `Cart` context, which holds
 * the chosen items. Goods with attributes get a chip that asks the cart to let a spec be chosen,
 * with the count as a badge. Goods without them are counted right here with a stepper. The row
 * keeps no state of its own, so what it shows changes only with its props and the cart.
 */
import { sumBy } from 'es-toolkit';
import { use } from 'react';
import { StyleSheet, View } from 'react-native';
import { text } from '../../app/look';
import { Text } from '../../app/Text';
import { ActionChip } from '../../common/controls/ActionChip';
import { Badge } from '../../common/controls/Badge';
import { Stepper } from '../../common/controls/Stepper';
import { PriceText } from '../PriceText';
import { StockText } from '../StockText';
import type { Sundry } from '../Sundry';
import { Cart } from './Cart';
import { cartItemOf } from './withCount';

/** Goods to put into an order, with how many are in it. */
export function SundryPickRow({ item: sundry }: { item: Sundry }) {
  const { title, stock, sundry_attributes = [], default_sundry_instance } = sundry;
  const { items, ...cart } = use(Cart);
  // Goods with several specs can have a line in the cart for each, as `withCount` tells lines
  // apart by `sundry_instance_id`. Lines of 2 and 1 make 3 here.
  const count = sumBy(
    items.filter(({ id }) => id === sundry.id),
    (one) => one.count,
  );
  // Says which goods are meant, not how many: its count is 0 even if some are in the cart.
  const item = cartItemOf(sundry, default_sundry_instance?.id ?? 0);

  return (
    <View style={styles.row}>
      <Text style={text.name} numberOfLines={1}>
        {title}
      </Text>
      <View style={styles.line}>
        <View style={styles.facts}>
          <PriceText {...sundry} />
          {stock && <StockText {...sundry} />}
        </View>
        {sundry_attributes.length ? (
          <View>
            <ActionChip title="选规格" onPress={() => cart.chooseSpec(sundry)} />
            <View style={styles.badge} pointerEvents="none">
              <Badge count={count} />
            </View>
          </View>
        ) : (
          <Stepper
            name={title}
            count={count || undefined}
            onPlus={(event) => cart.add(item, event)}
            onMinus={() => cart.remove(item)}
            onCount={() => cart.type(item)}
          />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { gap: 2 },
  line: { minHeight: 36, gap: 8, flexDirection: 'row', alignItems: 'center' },
  facts: { flex: 1 },
  badge: { position: 'absolute', top: -8, right: -6 },
});
