/*
 * Lets several teaching sites be ticked in a sheet and hands them over together when the button is
 * pressed. `useStations` provides the sheet's contents, and `useChosen` keeps the choice, starting
 * from the sites given. A tap changes only that choice; nothing reaches the caller before `close`.
 */
import type { Closable } from '../app/useModal';
import { CommonBottomSheet } from '../common/sheet/CommonBottomSheet';
import { SheetButton } from '../common/sheet/SheetButton';
import { useChosen } from '../common/sheet/useChosen';
import type { LearningStation } from './LearningStation';
import { StationOption } from './StationOption';
import { type StationsOptions, useStations } from './useStations';

/** A site as picked here, or as another record names it. */
export type ChosenStation = Pick<LearningStation, 'id' | 'name'>;

interface Props extends StationsOptions, Closable<ChosenStation[]> {
  chosen?: ChosenStation[];
  /** Sites that somebody else has. */
  disabled_ids?: number[];
}

/** Picks any number of the org's teaching sites. */
export function SelectLearningStationsModal({ disabled_ids = [], close, ...options }: Props) {
  const sheet = useStations(options);
  const { chosen, isChosen, toggle } = useChosen(options.chosen);
  // Has to follow both hooks, since React needs them called in the same order on every render.
  if (!sheet) return null;
  return (
    <CommonBottomSheet
      {...sheet}
      renderItem={(row) => (
        <StationOption
          several
          station={row}
          chosen={isChosen(row)}
          disabled={disabled_ids.includes(row.id)}
          onPress={() => toggle(row)}
        />
      )}
    >
      <SheetButton onPress={() => close(chosen)} />
    </CommonBottomSheet>
  );
}
