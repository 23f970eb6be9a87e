import Check from 'lucide-react-native/icons/check';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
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
          <CustomButton
            style={[styles.chip, isChosen(id) && styles.chosen]}
            hitSlop={4}
            aria-selected={isChosen(id)}
            onPress={() => onPress(id)}
          >
            {checked && isChosen(id) && <Check size={14} strokeWidth={2.4} color={color.blue} />}
            <Text style={isChosen(id) ? styles.chosenName : text.body} numberOfLines={1}>
              {name}
            </Text>
          </CustomButton>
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
  chip: {
    height: 36,
    paddingHorizontal: 4,
    gap: 2,
    flexDirection: 'row',
    borderRadius: 18,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.bg,
  },
  chosen: { backgroundColor: color.blueChosen },
  chosenName: { ...text.bodyName, flexShrink: 1, color: color.blue },
});
