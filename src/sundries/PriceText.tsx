/*
 * Shows an amount of fen as yuan, with the unit after a slash in the smaller outer style; a
 * missing or empty unit takes the slash with it.
 */
import { StyleSheet } from 'react-native';
import { color, text } from '../app/look';
import { Text } from '../app/Text';
import { yuanOf } from '../common/DecimalUtils/yuanOf';
import type { Sundry } from './Sundry';

/** "114.00/件" */
export const PriceText = ({ unit_amount, unit }: Pick<Sundry, 'unit_amount' | 'unit'>) => (
  <Text style={styles.unit}>
    <Text style={text.amount}>{yuanOf(unit_amount)}</Text>
    {!!unit && `/${unit}`}
  </Text>
);

const styles = StyleSheet.create({ unit: { ...text.small, color: color.ink2 } });
