/*
 * Draws a sideways scrolling strip of chips from a record of keys and labels. It holds no state:
 * the owner passes the chosen key in, and must store what a press hands back for the strip to
 * change.
 */
import { Pressable, ScrollView, StyleSheet } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';

interface Props<Key extends string> {
  options: Record<Key, string>;
  /**
   * A plain string, so a value that is no key of the options just leaves the chips off.
   */
  chosen?: string;
  /** Called without a key when the chosen chip is pressed again. */
  onChange: (key?: Key) => void;
}

/** A strip of filters of which at most one is on. */
export function Chips<Key extends string>({ options, chosen, onChange }: Props<Key>) {
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.strip}
      contentContainerStyle={styles.chips}
    >
      {(Object.keys(options) as Key[]).map((key) => {
        // With "a" chosen, a press on "b" reports "b", and a press on "a" reports undefined, which
        // then matches no key.
        const on = key === chosen;
        return (
          <Pressable
            key={key}
            style={[styles.chip, on && styles.on]}
            onPress={() => onChange(on ? undefined : key)}
            hitSlop={4}
            accessibilityRole="button"
            aria-selected={on}
          >
            <Text style={[text.state, on && styles.white]}>{options[key]}</Text>
          </Pressable>
        );
      })}
    </ScrollView>
  );
}

/**
 * A ScrollView grows by default; without the zeros the strip would take spare height in a column.
 */
const styles = StyleSheet.create({
  strip: { flexGrow: 0, flexShrink: 0 },
  chips: { paddingHorizontal: 12, paddingVertical: 12, gap: 8 },
  chip: {
    height: 36,
    paddingHorizontal: 14,
    borderRadius: 18,
    justifyContent: 'center',
    backgroundColor: color.card,
  },
  on: { backgroundColor: color.blue },
  white: { color: color.card },
});
