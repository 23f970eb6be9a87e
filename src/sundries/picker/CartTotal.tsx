/*
 * Shows the price to pay, with the undiscounted one struck through beside it if there is a
 * discount. With onPress it also invites a tap for details; without, it only informs.
 */
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { MaybeButton } from '../../common/controls/MaybeButton';
import type { SundrySelection } from '../SundrySelection';

interface Props {
  selection: SundrySelection;
  /** Shows what is in the cart. */
  onPress?: () => void;
}

/** What the cart comes to, and what it would be without its discount. */
export const CartTotal = ({ selection, onPress }: Props) => {
  // The discount decides which price is shown, not the discounted price itself, so a total of 0
  // still appears as ¥0 and a negative one as it is.
  const { discount, discountPrice, totalPriceYuan } = selection;
  return (
    <MaybeButton style={styles.total} onPress={onPress}>
      <View style={styles.prices}>
        <Text style={styles.price}>¥{discount ? discountPrice : totalPriceYuan}</Text>
        {discount && <Text style={styles.origin}>¥{totalPriceYuan}</Text>}
      </View>
      {onPress && <Text style={text.caption}>点击查看详情</Text>}
    </MaybeButton>
  );
};

const styles = StyleSheet.create({
  total: { flex: 1, minHeight: 44, justifyContent: 'center' },
  prices: { gap: 8, flexDirection: 'row', alignItems: 'baseline' },
  price: { ...text.dayFigure, fontSize: 22, lineHeight: 26 },
  origin: { ...text.small, color: color.mute, textDecorationLine: 'line-through' },
});
