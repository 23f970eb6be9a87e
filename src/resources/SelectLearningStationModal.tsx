/*
 * Shows the sites that `useStations` provides in a sheet and closes with the tapped one, or with
 * an empty object if the choice is cleared. The sheet's title and rows come from the hook, so only
 * the mark on the present site and the optional clearing are added here.
 */
import type { Closable } from '../app/useModal';
import type { Cleared } from '../common/controls/Option';
import { CommonBottomSheet } from '../common/sheet/CommonBottomSheet';
import type { LearningStation } from './LearningStation';
import { StationOption } from './StationOption';
import { type StationsOptions, useStations } from './useStations';

interface Props extends StationsOptions, Closable<LearningStation | Cleared> {
  /** The present one. */
  station?: { id?: number };
  /** Offers to clear the choice. */
  is_clear_button?: boolean;
}

/** Picks one of the org's teaching sites. */
export function SelectLearningStationModal({ station, is_clear_button, close, ...texts }: Props) {
  // `texts` is what remains of the props and holds the options of the hook.
  const sheet = useStations(texts);
  if (!sheet) return null;
  return (
    <CommonBottomSheet
      {...sheet}
      clearSelect={is_clear_button ? () => close({}) : undefined}
      renderItem={(row) => (
        <StationOption station={row} chosen={row.id === station?.id} onPress={() => close(row)} />
      )}
    />
  );
}
