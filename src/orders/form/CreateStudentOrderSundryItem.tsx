/*
 * Sums up the chosen goods on a single card, with a line for each, the discount and the subtotal.
 * A press anywhere on the card opens the selection, which is why CardTop gets no onEdit.
 */
import { StyleSheet } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { layout, space } from '../../app/look';
import { type SundrySelection, sundryPricesOf } from '../../sundries/SundrySelection';
import { type Fact, PurchaseFacts } from '../PurchaseFacts';
import { Subtotal } from '../Subtotal';
import { CardTop } from './CardTop';

interface Props {
  sundryData: SundrySelection;
  clickEdit: () => void;
}

/** The goods in the form of an order. */
export function CreateStudentOrderSundryItem({ sundryData, clickEdit }: Props) {
  const { items, discoutText } = sundryData;
  // Attributes are put in brackets only if there are some: 2 件 of 校服 with 红 and L read 校服(红,L)：2件.
  const lines: Fact[][] = items.map(({ title, attrTitles, count, unit }) => [
    ['', `${title}${attrTitles.length ? `(${attrTitles.join(',')})` : ''}：${count}${unit}`],
  ]);
  // Used for the subtotal and to decide on the discount line, which has no text to show when the
  // discount is 0.
  const prices = sundryPricesOf(sundryData);
  return (
    <CustomButton style={styles.card} hideShadowView onPress={clickEdit}>
      <CardTop name="杂费" />
      <PurchaseFacts lines={[...lines, [prices.discount && ['优惠：', discoutText]]]} />
      <Subtotal prices={prices} />
    </CustomButton>
  );
}

const styles = StyleSheet.create({
  card: { ...layout.card, paddingHorizontal: space.inside, paddingTop: 16, paddingBottom: 14 },
});
