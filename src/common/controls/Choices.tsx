import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { layout } from '../../app/look';
import { widthOf } from '../../app/widthOf';
import { ChoiceChip, PADDING } from './ChoiceChip';
import type { Option } from './Option';

interface Props<Id> {
  options: readonly Option<Id>[];
  /** One of them, or several. */
  chosen?: Id | readonly Id[];
  /** What is chosen has a check, too. */
  checked?: boolean;
  /** Two to a row, even if all names are short. */
  pairs?: boolean;
  /** Whether a second press takes the choice back is the owner's decision. */
  onPress: (id: Id) => void;
}

/** Chips to choose from, three to a row, or two where a name needs the room. */
export function Choices<Id extends string | number>({
  options,
  chosen,
  checked,
  pairs,
  onPress,
}: Props<Id>) {
  const isChosen = (id: Id) => (Array.isArray(chosen) ? chosen.includes(id) : chosen === id);
  const width = Math.min(useWindowDimensions().width, layout.column.maxWidth) * CARD;
  const room = (width + GAP) / 3 - GAP - 2 * PADDING - (checked ? 16 : 0);
  const isLong = options.some(({ name }) => widthOf(name) * LETTER > room);
  return (
    <View style={styles.chips}>
      {options.map(({ id, name }) => (
        <View key={id} style={[styles.place, (pairs || isLong) && styles.pair]}>
          <ChoiceChip name={name} on={isChosen(id)} checked={checked} onPress={() => onPress(id)} />
        </View>
      ))}
    </View>
  );
}

const GAP = 8;
/** The size of a name. */
const LETTER = 14;
/** How much of the screen is left inside a card or a panel. */
const CARD = 0.79;

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', margin: -GAP / 2 },
  place: { width: `${100 / 3}%`, padding: GAP / 2 },
  pair: { width: '50%' },
});
