/*
 * A bottom sheet that lists card types and closes with the one tapped. Clearing closes it with an
 * empty object, which the caller can tell from a card type by its missing id.
 */
import type { Closable } from '../../app/useModal';
import type { CardType } from '../../cards/CardType';
import type { Cleared } from '../../common/controls/Option';
import { OptionRow } from '../../common/controls/OptionRow';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';

interface Props extends Closable<CardType | Cleared> {
  types: CardType[];
  /**
   * Compared by id, so a cleared choice marks no row.
   */
  chosen?: CardType | Cleared;
}

/** Picks a card type. */
export const CardTypeFilterModal = ({ types, chosen, close }: Props) => (
  <CommonBottomSheet
    title="选择课卡"
    hiddenTopRightCloseBtn
    clearSelect={() => close({})}
    dataSource={types}
    renderItem={(type) => (
      <OptionRow name={type.name} chosen={type.id === chosen?.id} onPress={() => close(type)} />
    )}
  />
);
