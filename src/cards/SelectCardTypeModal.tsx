/*
 * Loads the org's card types and lets the user tick several of them in a bottom sheet. `useChosen`
 * holds the selection, starting from what the caller passed, and the button hands the whole of it
 * to `close`, not just what changed.
 */
import { LOADING } from '../app/api';
import type { Closable } from '../app/useModal';
import { OptionRow } from '../common/controls/OptionRow';
import { CommonBottomSheet } from '../common/sheet/CommonBottomSheet';
import { SheetButton } from '../common/sheet/SheetButton';
import { useChosen } from '../common/sheet/useChosen';
import { useModalData } from '../common/sheet/useModalData';
import { requestOrgCardTypes } from './CardTypeApi';
import { CardTypeCell } from './SelectStudentCardListCell/CardTypeCell';

/**
 * All that a caller must know of a type to have it ticked at the start.
 */
interface Named {
  id: number;
  name: string;
}
interface Props extends Closable<Named[]> {
  chosen?: Named[];
  /** Those of others: they can be neither added nor removed. */
  disabled_ids?: number[];
}

/** Picks any number of the org's card types, in the order of choosing. */
export function SelectCardTypeModal({ disabled_ids = [], close, ...given }: Props) {
  const loaded = useModalData(() => requestOrgCardTypes({}, LOADING));
  const { chosen, isChosen, toggle } = useChosen(given.chosen);
  // Nothing is drawn until the types are there. This return has to stay below the hooks, which
  // React needs to run in the same order on every render.
  if (!loaded) return null;
  return (
    <CommonBottomSheet
      title="选择课卡"
      dataSource={loaded.card_types ?? []}
      renderItem={(type) => (
        <OptionRow
          several
          chosen={isChosen(type)}
          disabled={disabled_ids.includes(type.id)}
          onPress={() => toggle(type)}
        >
          <CardTypeCell item={type} />
        </OptionRow>
      )}
    >
      <SheetButton onPress={() => close(chosen)} />
    </CommonBottomSheet>
  );
}
