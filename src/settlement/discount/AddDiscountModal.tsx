/*
 * Asks in a bottom sheet for a discount and answers through close with the kind and value, or with
 * an empty type for none. The field is kept as text while typing and converted on confirming. Cuts
 * are typed in yuan but held in fen, while percentages are the same number in both places.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { localizedNames } from '../../app/LocalizationUtils';
import { space, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { Text } from '../../app/Text';
import type { Closable } from '../../app/useModal';
import { Choices } from '../../common/controls/Choices';
import { Rows } from '../../common/controls/Rows';
import { NumberRow } from '../../common/form/NumberRow';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { SheetButton } from '../../common/sheet/SheetButton';
import type { Discount } from '../../orders/Discount';

/** A discount, or none at all. */
export type DiscountChoice = Discount | { type: '' };

interface Props extends Closable<DiscountChoice> {
  /** Fen: more can't be taken off. */
  price: number;
  /** What applies now. */
  discount?: Discount;
}

const MODES = [
  { id: '', name: '无' },
  { id: 'cut', name: '直减' },
  { id: 'percent', name: '折扣' },
] as const;

/**
 * The inverse of the conversion in confirm: a cut of 1250 fen is shown as 12.5, a percentage of 85
 * as 85.
 */
const typedOf = ({ type, value }: Discount) => `${type === 'cut' ? value / 100 : value}`;

/** Sets what is taken off a price: a sum, or all but a percentage. */
export function AddDiscountModal({ price, discount, close }: Props) {
  const [type, setType] = useState<DiscountChoice['type']>(discount?.type ?? '');
  const [typed, setTyped] = useState(discount ? typedOf(discount) : '');
  // Turns true once the mode has been switched. The number row has the mode as its key, so it
  // mounts afresh on a switch and takes the focus then, but not when the sheet opens with an
  // existing discount.
  const [isNew, setIsNew] = useState(false);

  function change(next: typeof type) {
    // Tapping the mode already chosen must not wipe what has been typed.
    if (next === type) return;
    setType(next);
    // A number typed for one mode means something else in the other: 12.5 yuan is no percentage.
    setTyped('');
    setIsNew(true);
  }
  function confirm() {
    if (!type) return close({ type });
    // Rounding is needed because 19.99 * 100 gives 1998.9999999999998 in floating point, while fen
    // must be whole.
    const value = type === 'cut' ? Math.round(Number(typed) * 100) : Number(typed);
    // Catches an empty field, which Number turns into 0, as well as a typed 0 and NaN; the sheet
    // stays open. The upper limit isn't tested here but left to the max of the number row.
    if (!value) return toast('请输入有效优惠额度');
    close({ type, value });
  }

  return (
    <CommonBottomSheet title="设置优惠">
      <View style={styles.modes}>
        <Text style={text.small}>优惠方式</Text>
        <Choices options={localizedNames(MODES)} chosen={type} onPress={change} />
      </View>
      {!!type && (
        <Rows bare>
          <NumberRow
            key={type}
            autoFocus={isNew}
            label={type === 'cut' ? '直减金额' : '折扣'}
            placeholder={type === 'cut' ? '请输入直减金额' : '100'}
            unit={type === 'cut' ? '元' : '%'}
            places={type === 'cut' ? 2 : 0}
            max={type === 'cut' ? price / 100 : 100}
            value={typed}
            onChange={setTyped}
          />
        </Rows>
      )}
      <SheetButton onPress={confirm} />
    </CommonBottomSheet>
  );
}

const styles = StyleSheet.create({
  modes: { paddingHorizontal: space.inside, paddingBottom: 8, gap: 12 },
});
