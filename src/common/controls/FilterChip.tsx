/*
 * Draws a small chip with a localized name and, if given, a count in the same line of text. The
 * owner decides whether it is on and what a press does; here that only picks the colours.
 */
import { StyleSheet } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';

interface Props {
  name: string;
  /** How many it finds. */
  count?: number;
  /** They are to be seen to. */
  isBad?: boolean;
  /**
   * Wins over the other looks: its ground comes last in the style list, and the count turns blue
   * even if `isBad` is set.
   */
  on: boolean;
  /** White chips would be lost there. */
  onCard?: boolean;
  onPress: () => void;
}

/** Narrows the list under it with one tap. */
export const FilterChip = ({ name, count, isBad, on, onCard, onPress }: Props) => (
  <CustomButton
    style={[styles.chip, onCard && styles.grey, on && styles.on]}
    hitSlop={7}
    aria-selected={on}
    accessibilityLabel={count === undefined ? undefined : `${LocalizedString(name)}${count}`}
    onPress={onPress}
  >
    <Text style={on ? styles.onName : styles.name}>
      {LocalizedString(name)}
      {count !== undefined && (
        <Text style={[text.ringFigure, on ? styles.blue : isBad && styles.bad]}>{count}</Text>
      )}
    </Text>
  </CustomButton>
);

/**
 * The height of 30 and a hit slop of 7 above and below make 44 to press. A count of 0 is still
 * drawn and read out, since only undefined hides it.
 */
const styles = StyleSheet.create({
  chip: {
    height: 30,
    minWidth: 52,
    paddingHorizontal: 12,
    borderRadius: 15,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.card,
  },
  grey: { backgroundColor: color.bg },
  on: { backgroundColor: color.blueChosen },
  name: { ...text.small, color: color.ink },
  blue: { color: color.blue },
  bad: { color: color.absent },
  onName: { ...text.state, color: color.blue },
});
