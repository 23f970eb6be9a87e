/*
 * Draws one line with a label, the price to pay and, if there is a discount, the original price
 * struck through. Prices come in as fen and are turned into yuan here. Whatever is passed as
 * `right` takes the rest of the line and sits at its end.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { color, text } from '../app/look';
import { Text } from '../app/Text';
import { yuanOf } from '../common/DecimalUtils/yuanOf';
import type { Prices } from './OrderSpecUtils/prices';

interface Props {
  label?: string;
  prices: Prices;
  /** Of an order that is there: with both decimals. */
  exact?: boolean;
  /** What can be done about it. */
  right?: ReactNode;
}

/** What something costs, with the price before its discount. */
export function Subtotal({ label = '小计:', prices, exact, right }: Props) {
  const { origin, discount, amount } = prices;
  // With 1250 fen the short form gives ¥12.5, and 1200 gives ¥12; `exact` leaves the formatting to
  // `yuanOf`, for prices that should keep their decimals.
  const told = (fen: number) => `¥${exact ? yuanOf(fen) : fen / 100}`;
  return (
    <View style={styles.line}>
      <Text style={styles.label}>{label}</Text>
      <Text style={styles.price}>{told(amount)}</Text>
      {!!discount && <Text style={styles.origin}>{told(origin)}</Text>}
      {right && <View style={styles.right}>{right}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { paddingTop: 12, gap: 8, flexDirection: 'row', alignItems: 'baseline' },
  label: { ...text.body, color: color.ink2 },
  price: { ...text.dayFigure, fontSize: 20, lineHeight: 26 },
  right: { flexGrow: 1, alignItems: 'flex-end' },
  origin: { ...text.small, color: color.mute, textDecorationLine: 'line-through' },
});
