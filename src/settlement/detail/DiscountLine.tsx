import { StyleSheet, View } from 'react-native';
import { useModal } from '../../app/useModal';
import { ArrowLink } from '../../common/controls/ArrowLink';
import type { Discount } from '../../orders/Discount';
import { discountText } from '../../orders/OrderSpecUtils/prices';
import { PurchaseFacts } from '../../orders/PurchaseFacts';
import { AddDiscountModal, type DiscountChoice } from '../discount/AddDiscountModal';

export type ChangeDiscount = (choice: DiscountChoice) => void;

interface Props {
  /** Before the discount, in fen. */
  price: number;
  discount?: Discount;
  /** "无" is told where there could be one. */
  canChange?: boolean;
  /** Left out, it is only shown. */
  onChange?: ChangeDiscount;
}

/** What is taken off a price, and the way to change that. */
export function DiscountLine({ price, discount, canChange, onChange }: Props) {
  const openModal = useModal();
  if (!discount && !canChange) return null;

  async function change() {
    const choice = await openModal(AddDiscountModal, { price, discount });
    if (!choice) return;
    const isSame = choice.type && choice.type === discount?.type && choice.value === discount.value;
    if (!isSame) onChange?.(choice);
  }
  return (
    <View style={styles.line}>
      <View style={styles.text}>
        <PurchaseFacts lines={[[['优惠:  ', discountText(discount)]]]} />
      </View>
      {canChange && onChange && <ArrowLink title="调整优惠" onPress={change} />}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center' },
  text: { flex: 1 },
});
