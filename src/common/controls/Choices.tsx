import { StyleSheet, View } from 'react-native';
import { ChoiceChip } from './ChoiceChip';
import type { Option } from './Option';

interface Props<Id> {
  options: readonly Option<Id>[];
  /** One of them, or several. */
  chosen?: Id | readonly Id[];
  /** What is chosen has a check, too. */
  checked?: boolean;
  /** Two to a row, for longer names. */
  pairs?: boolean;
  /** Whether a second press takes the choice back is the owner's decision. */
  onPress: (id: Id) => void;
}

/** Chips to choose from, three to a row. */
export function Choices<Id extends string | number>({
  options,
  chosen,
  checked,
  pairs,
  onPress,
}: Props<Id>) {
  const isChosen = (id: Id) => (Array.isArray(chosen) ? chosen.includes(id) : chosen === id);
  return (
    <View style={styles.chips}>
      {options.map(({ id, name }) => (
        <View key={id} style={[styles.place, pairs && styles.pair]}>
          <ChoiceChip name={name} on={isChosen(id)} checked={checked} onPress={() => onPress(id)} />
        </View>
      ))}
    </View>
  );
}

const GAP = 8;

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', margin: -GAP / 2 },
  place: { width: `${100 / 3}%`, padding: GAP / 2 },
  pair: { width: '50%' },
});
