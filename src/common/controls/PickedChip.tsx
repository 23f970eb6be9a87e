/*
 * A pill with two touch targets side by side: the text calls `onPress`, and a cross calls
 * `onClear`. It keeps no state, so `value` alone decides the tint, the text colour and whether a
 * down mark or the cross stands at the end. An empty `value` counts as nothing chosen, and the
 * localized title is shown in its place.
 */
import X from 'lucide-react-native/icons/x';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { DownMark } from './DownMark';

interface Props {
  /** What it narrows a list by, while nothing is chosen. */
  title: string;
  /** What is chosen. */
  value?: string;
  /**
   * Stays active while something is chosen, so a choice can be changed without being cleared
   * first.
   */
  onPress: () => void;
  /**
   * Can't be reached without a choice, since the cross isn't rendered then.
   */
  onClear: () => void;
}

/** A filter over a list that is picked on a sheet, and taken back on the spot. */
export const PickedChip = ({ title, value, onPress, onClear }: Props) => (
  <View style={[styles.chip, !!value && styles.on]}>
    <CustomButton style={styles.name} hitSlop={7} onPress={onPress}>
      <Text style={[text.small, styles.text, value ? styles.chosen : text.state]} numberOfLines={1}>
        {value || LocalizedString(title)}
      </Text>
      {!value && <DownMark />}
    </CustomButton>
    {!!value && (
      <CustomButton hitSlop={8} accessibilityLabel={`清除${title}`} onPress={onClear}>
        <X size={14} strokeWidth={2.4} color={color.blue} />
      </CustomButton>
    )}
  </View>
);

const styles = StyleSheet.create({
  chip: {
    maxWidth: 180,
    height: 30,
    paddingHorizontal: 12,
    gap: 6,
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 15,
    backgroundColor: color.card,
  },
  on: { backgroundColor: color.blueChosen },
  name: { gap: 6, flexShrink: 1, flexDirection: 'row', alignItems: 'center' },
  text: { flexShrink: 1 },
  chosen: { ...text.state, color: color.blue },
});
