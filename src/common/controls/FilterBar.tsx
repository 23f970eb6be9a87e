import { useRef } from 'react';
import { ScrollView, StyleSheet, View, type ViewInstance } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, layout, space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { DownMark } from './DownMark';
import { FilterChip } from './FilterChip';
import type { Option } from './Option';

interface Props<Id> {
  /** The quick filters: one at most is in force. */
  chips: readonly Option<Id>[];
  chosen?: Id;
  /** Gets nothing when the chosen one is taken back. */
  onChange: (id?: Id) => void;
  /** Other filters are in force. */
  isFiltered: boolean;
  /** Gets the lower edge of the bar in the window, for a `DropPanel`. */
  onFilter: (bottom: number) => void;
}

/** Stands over a list: quick filters, and the way to all others. */
export function FilterBar<Id extends string>({
  chips,
  chosen,
  onChange,
  isFiltered,
  onFilter,
}: Props<Id>) {
  const bar = useRef<ViewInstance>(null);
  const open = () => bar.current?.measureInWindow((_x, y, _width, height) => onFilter(y + height));
  return (
    <View style={styles.ground}>
      <View ref={bar} style={layout.column} collapsable={false}>
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          contentContainerStyle={styles.chips}
        >
          {chips.map(({ id, name }) => (
            <FilterChip
              key={id}
              name={name}
              on={id === chosen}
              onPress={() => onChange(id === chosen ? undefined : id)}
            />
          ))}
        </ScrollView>
        <View style={styles.end} pointerEvents="box-none">
          <CustomButton style={styles.filter} aria-selected={isFiltered} onPress={open}>
            <Text style={[text.bodyName, isFiltered && styles.blue]}>
              {LocalizedString('筛选')}
            </Text>
            <DownMark ink={isFiltered ? color.blue : undefined} />
          </CustomButton>
        </View>
      </View>
    </View>
  );
}

const FILTER = 116;

const styles = StyleSheet.create({
  ground: { backgroundColor: color.bg },
  chips: {
    height: 54,
    paddingLeft: 20,
    paddingRight: FILTER - 16,
    gap: 8,
    alignItems: 'center',
  },
  /** The chips fade out under it. */
  end: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: FILTER,
    height: 54,
    alignItems: 'flex-end',
    justifyContent: 'center',
    backgroundImage: `linear-gradient(90deg, ${color.bg}00, ${color.bg} 26px)`,
  },
  filter: {
    height: 44,
    paddingRight: space.text,
    gap: 6,
    flexDirection: 'row',
    alignItems: 'center',
  },
  blue: { color: color.blue },
});
