import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { yuanOf } from '../../common/DecimalUtils/yuanOf';

interface Props {
  /** Fen. */
  amount?: number;
  style?: StyleProp<TextStyle>;
}

/** Money that came in, or went out: then it is red. */
export const FlowAmount = ({ amount = 0, style = text.dayFigure }: Props) => (
  <Text style={[style, amount < 0 && styles.out]}>
    {amount < 0 ? '' : '+'}
    {yuanOf(amount)}
  </Text>
);

const styles = StyleSheet.create({ out: { color: color.red } });
