/*
 * Draws a teaching site as a row of a picker, with its address as the note beside the name.
 */
import { OptionRow } from '../common/controls/OptionRow';
import type { LearningStation } from './LearningStation';

interface Props {
  station: LearningStation;
  chosen: boolean;
  several?: boolean;
  disabled?: boolean;
  onPress: () => void;
}

/** A teaching site in a picker. */
export const StationOption = ({ station: { name, address }, ...row }: Props) => (
  <OptionRow heavy name={name} note={address} {...row} />
);
