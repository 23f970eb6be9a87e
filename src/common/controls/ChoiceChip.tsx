/*
 * Draws one rounded chip whose look follows what the owner says is chosen, and passes a press on
 * without deciding anything. Its side padding is exported because `Choices` subtracts it when
 * working out whether names fit three to a row.
 */
import Check from 'lucide-react-native/icons/check';
import { StyleSheet } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';

interface Props {
  name: string;
  /**
   * The check needs this as well as `checked`. Its 14 points and the gap of 2 are the 16 that
   * `Choices` sets aside.
   */
  on: boolean;
  /** What is chosen has a check, too. */
  checked?: boolean;
  onPress: () => void;
}

/** One of several things to choose from, on a card. */
export const ChoiceChip = ({ name, on, checked, onPress }: Props) => (
  <CustomButton
    style={[styles.chip, on && styles.chosen]}
    hitSlop={4}
    aria-selected={on}
    onPress={onPress}
  >
    {checked && on && <Check size={14} strokeWidth={2.4} color={color.blue} />}
    <Text style={[styles.name, on && styles.chosenName]} numberOfLines={2}>
      {name}
    </Text>
  </CustomButton>
);

/** At each side of the name. */
export const PADDING = 10;

/**
 * A minimum height, not a fixed one, so that a name of two lines can make the chip taller.
 */
const styles = StyleSheet.create({
  chip: {
    minHeight: 36,
    paddingVertical: 4,
    paddingHorizontal: PADDING,
    gap: 2,
    flexDirection: 'row',
    borderRadius: 18,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.bg,
  },
  chosen: { backgroundColor: color.blueChosen },
  name: { ...text.body, flexShrink: 1, textAlign: 'center' },
  chosenName: { ...text.bodyName, color: color.blue },
});
