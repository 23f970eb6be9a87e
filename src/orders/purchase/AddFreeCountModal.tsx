/*
 * Asks in a sheet for the number of class hours or days given on top of a purchase, and closes
 * with it as a decimal object. `openFreeSheet` is the way in: it checks the permission first, then
 * opens the sheet with the gift of the spec.
 */
import { useState } from 'react';
import { toastNoOperationPermission } from '../../app/NativeUtils/feedback';
import type { Closable, useModal } from '../../app/useModal';
import { CARD_COUNTS } from '../../common/CardCategory';
import { Rows } from '../../common/controls/Rows';
import { QXIntegerDecimal } from '../../common/DecimalUtils/QXIntegerDecimal';
import { QXTwoFloatDecimal } from '../../common/DecimalUtils/QXTwoFloatDecimal';
import { NumberRow } from '../../common/form/NumberRow';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { SheetButton } from '../../common/sheet/SheetButton';
import type { OrderItemSpec } from '../OrderSpecUtils/OrderCardItem';

type Gift = NonNullable<OrderItemSpec['free_count']>;
interface Props extends Closable<Gift> {
  /**
   * Stored value is left out: its gift is typed straight into the purchase form.
   */
  category: 'class_hour' | 'duration';
  value?: Gift;
}

/** Sets how many class hours or days come as a gift. */
function AddFreeCountModal({ category, value, close }: Props) {
  // Starts from the text as it was typed, not from a formatted number.
  const [typed, setTyped] = useState(value?.inputText ?? '');
  // Days are whole numbers, while class hours may have two decimal places. Unit, places and
  // maximum follow the same category.
  const Count = category === 'duration' ? QXIntegerDecimal : QXTwoFloatDecimal;
  const { unit, places, max } = CARD_COUNTS[category];
  return (
    <CommonBottomSheet title="设置赠送">
      <Rows bare>
        <NumberRow
          autoFocus
          label="赠送数量"
          placeholder="输入赠送数量"
          unit={unit}
          places={places}
          max={max}
          value={typed}
          onChange={setTyped}
        />
      </Rows>
      <SheetButton onPress={() => close(new Count(typed))} />
    </CommonBottomSheet>
  );
}

/** The same for whoever may give something. */
export async function openFreeSheet(
  openModal: ReturnType<typeof useModal>,
  show_add_free: boolean | undefined,
  category: Props['category'],
  { free_count }: OrderItemSpec,
) {
  // An absent permission counts as none. The caller then gets `undefined` after the message, so it
  // has to expect an answer without a gift.
  if (show_add_free) return openModal(AddFreeCountModal, { category, value: free_count });
  toastNoOperationPermission('您无权添加/修改赠送数量');
}
