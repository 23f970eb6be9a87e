/*
 * Shows a stock count with its unit, in red below 0, and behind it the count still to be handed
 * out when that is above 0. Missing counts are taken as 0, so goods with neither read "库存0".
 */
import { StyleSheet } from 'react-native';
import { color, text } from '../app/look';
import { Text } from '../app/Text';
import type { Sundry } from './Sundry';

type Props = Pick<Sundry, 'unit' | 'stock_count' | 'wait_received_count'>;

/** What there is of some goods, and what of it is sold already. */
export const StockText = ({ unit = '', stock_count = 0, wait_received_count = 0 }: Props) => (
  <Text style={styles.text} numberOfLines={1}>
    <Text style={stock_count < 0 && styles.negative}>{`库存${stock_count}${unit}`}</Text>
    {wait_received_count > 0 && (
      <Text style={styles.waiting}>{`(待领取${wait_received_count})`}</Text>
    )}
  </Text>
);

const styles = StyleSheet.create({
  text: { ...text.caption, color: color.ink2 },
  negative: { color: color.red },
  waiting: { color: color.leave },
});
