/*
 * A bottom sheet for choosing several card types. Taps change a selection held by useChosen, and
 * the caller hears of it when the button below closes the sheet with the whole list.
 */
import type { Closable } from '../../app/useModal';
import type { CardType } from '../../cards/CardType';
import { OptionRow } from '../../common/controls/OptionRow';
import { CommonBottomSheet } from '../../common/sheet/CommonBottomSheet';
import { SheetButton } from '../../common/sheet/SheetButton';
import { useChosen } from '../../common/sheet/useChosen';

interface Props extends Closable<CardType[]> {
  types: CardType[];
  /**
   * Just the starting selection; later taps do not write back to it through this component.
   */
  chosen?: CardType[];
}

/** Picks any number of card types. */
export function CardTypesFilterModal({ types, chosen: given, close }: Props) {
  const { chosen, isChosen, toggle } = useChosen(given);
  return (
    <CommonBottomSheet
      title="选择课卡"
      hiddenTopRightCloseBtn
      dataSource={types}
      renderItem={(type) => (
        <OptionRow several name={type.name} chosen={isChosen(type)} onPress={() => toggle(type)} />
      )}
    >
      <SheetButton count={chosen.length} onPress={() => close(chosen)} />
    </CommonBottomSheet>
  );
}
