/*
 * A pill-shaped button that shows a filter's value, or a placeholder while there is none, and
 * leaves the choosing to its onPress. Its ground is exported as filterField so that other filter
 * inputs look the same.
 */
import { StyleSheet } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { DownMark } from '../../common/controls/DownMark';

interface Props {
  /**
   * An empty text counts as none and brings up the placeholder with its paler look.
   */
  value?: string;
  placeholder: string;
  onPress: () => void;
}

/** A filter that is chosen on a sheet of its own. */
export const FilterBox = ({ value, placeholder, onPress }: Props) => (
  <CustomButton style={[styles.box, !!value && styles.chosen]} hitSlop={4} onPress={onPress}>
    <Text style={value ? styles.value : styles.placeholder} numberOfLines={1}>
      {value || placeholder}
    </Text>
    <DownMark ink={value ? color.blue : undefined} />
  </CustomButton>
);

/** The ground of whatever a filter is set in. */
export const filterField = {
  height: 36,
  paddingHorizontal: 14,
  gap: 8,
  flexDirection: 'row',
  alignItems: 'center',
  borderRadius: 18,
  backgroundColor: color.bg,
} as const;

/**
 * Both texts fill the free width, which pushes the mark to the right edge.
 */
const styles = StyleSheet.create({
  box: filterField,
  chosen: { backgroundColor: color.blueChosen },
  value: { ...text.bodyName, flex: 1, color: color.blue },
  placeholder: { ...text.body, flex: 1, color: color.hint },
});
