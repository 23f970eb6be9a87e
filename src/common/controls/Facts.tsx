/*
 * Turns a record into lines of a localized name and its value, in the order of the record's keys.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';

/**
 * Any falsy value drops its line, so a number 0 disappears as an empty string does; pass "0" to
 * have it shown.
 */
interface Props {
  /** By name. What isn't known is left out. */
  facts: Record<string, ReactNode>;
}

/** Names, and beside them what is known. */
export const Facts = ({ facts }: Props) => (
  <View style={styles.facts}>
    {Object.entries(facts).map(
      ([name, value]) =>
        !!value && (
          <View key={name} style={styles.fact}>
            <Text style={styles.name}>{LocalizedString(name)}</Text>
            <Text style={styles.value}>{value}</Text>
          </View>
        ),
    )}
  </View>
);

/**
 * The names' fixed width makes the values start at one edge, and a long value wraps within its own
 * column.
 */
const styles = StyleSheet.create({
  facts: { gap: 8 },
  fact: { flexDirection: 'row', alignItems: 'baseline' },
  name: { ...text.body, width: 76, color: color.ink2 },
  value: { ...text.body, flex: 1 },
});
