import { StyleSheet, View } from 'react-native';
import { color, text } from '../app/look';
import { Text } from '../app/Text';
import type { Prices } from './OrderSpecUtils/prices';

interface Props {
  label?: string;
  prices: Prices;
}

/** What something costs, with the price before its discount. */
export const Subtotal = ({ label = '小计:', prices: { origin, discount, amount } }: Props) => (
  <View style={styles.line}>
    <Text style={styles.label}>{label}</Text>
    <Text style={styles.price}>¥{amount / 100}</Text>
    {!!discount && <Text style={styles.origin}>¥{origin / 100}</Text>}
  </View>
);

const styles = StyleSheet.create({
  line: { paddingTop: 12, gap: 8, flexDirection: 'row', alignItems: 'baseline' },
  label: { ...text.body, color: color.ink2 },
  price: { ...text.dayFigure, fontSize: 20, lineHeight: 26 },
  origin: { ...text.small, color: color.mute, textDecorationLine: 'line-through' },
});
