/*
 * Draws one tag as a pressable pill whose border and text turn blue when it is chosen. It holds no
 * state: what a press means is up to the page that renders it.
 */
import { StyleSheet } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';

interface Props {
  tag: string;
  chosen: boolean;
  onPress: () => void;
}

/** A student's tag, or one that could be. */
export const TagChip = ({ tag, chosen, onPress }: Props) => (
  <CustomButton
    style={[styles.chip, chosen && styles.chosen]}
    hitSlop={4}
    aria-selected={chosen}
    onPress={onPress}
  >
    <Text style={chosen ? styles.name : text.body} numberOfLines={1}>
      {tag}
    </Text>
  </CustomButton>
);

/**
 * The radius is half the height, which rounds the ends fully. A tag wider than its container stops
 * at 100% and is cut to one line.
 */
const styles = StyleSheet.create({
  chip: {
    height: 36,
    maxWidth: '100%',
    paddingHorizontal: 14,
    borderWidth: 1,
    borderColor: color.edge,
    borderRadius: 18,
    justifyContent: 'center',
  },
  chosen: { borderColor: color.blue },
  name: { ...text.bodyName, color: color.blue },
});
