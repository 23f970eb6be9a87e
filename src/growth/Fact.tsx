/*
 * Draws a small label from a text and, if there is one, an icon.
 */
import type { LucideIcon } from 'lucide-react-native';
import { StyleSheet, View } from 'react-native';
import { color, fontMediumBold, icon, radius, text } from '../app/look';
import { Text } from '../app/Text';

interface Props {
  /**
   * Without an icon the text is bolder and the label keeps its width. With one, the label may
   * shrink in a narrow row.
   */
  icon?: LucideIcon;
  name: string;
}

/** A small grey fact about a record: its class, its kind. */
export const Fact = ({ icon: Icon, name }: Props) => (
  <View style={[styles.fact, !Icon && styles.whole]}>
    {Icon && <Icon {...icon.note} color={color.ink2} />}
    <Text style={[styles.name, !Icon && fontMediumBold()]}>{name}</Text>
  </View>
);

/**
 * The order in the style array counts: whole comes after fact, so its flexShrink of 0 replaces the
 * 1.
 */
const styles = StyleSheet.create({
  fact: {
    minHeight: 20,
    paddingVertical: 2,
    paddingHorizontal: 6,
    gap: 4,
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: radius.picture,
    backgroundColor: color.bg,
  },
  whole: { flexShrink: 0 },
  name: { ...text.caption, flexShrink: 1, color: color.ink2 },
});
