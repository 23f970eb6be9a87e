/*
 * Shows a row of chips, one for each filter the server offers, and a reset button while something
 * is chosen. Tapping a chip asks through `useTaskFilters`; clearing one or resetting calls
 * `onChange` directly. The bar holds no state: the owner passes the new `filters` back in.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { layout, text } from '../../app/look';
import { Text } from '../../app/Text';
import { PickedChip } from '../../common/controls/PickedChip';
import type { TaskFilter } from '../AssignmentsApi';
import { type ChosenFilters, nameIn } from './TaskFilters';
import { useTaskFilters } from './useTaskFilters';

interface Props {
  /** What the list can be narrowed by. */
  offered?: TaskFilter[];
  /**
   * The complete present choice; a change to one filter is spread over it so that the others stay.
   */
  filters: ChosenFilters;
  /**
   * Receives the whole new set, not just the filter that changed.
   */
  onChange: (filters: ChosenFilters) => void;
  /** What its days are those of. */
  dateTitle: string;
}

/** Over a list of tasks: what it is narrowed to, and how that is taken back. */
export function TaskFilterBar({ offered, filters, onChange, dateTitle }: Props) {
  const ask = useTaskFilters(filters, onChange);
  const titles = { teacher: '老师', theclass: '班级', lesson_time: dateTitle };
  // A cleared filter stays behind as a key with the value undefined, so the values are checked and
  // not the keys.
  const isFiltered = Object.values(filters).some(Boolean);
  // This return has to come after the hook above, as React needs the same hooks in every render.
  if (!offered?.length) return null;
  return (
    <View style={[layout.column, styles.bar]}>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.cells}
      >
        {offered.map((filter) => (
          <PickedChip
            key={filter}
            title={titles[filter]}
            value={nameIn(filters, filter)}
            onPress={ask[filter]}
            onClear={() => onChange({ ...filters, [filter]: undefined })}
          />
        ))}
      </ScrollView>
      {isFiltered && (
        <CustomButton style={styles.reset} hideShadowView onPress={() => onChange({})}>
          <Text style={text.bodyName}>重置</Text>
        </CustomButton>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { height: 46, marginTop: -4, flexDirection: 'row', alignItems: 'center' },
  cells: { paddingHorizontal: 20, gap: 8, alignItems: 'center' },
  reset: { height: 44, paddingLeft: 12, paddingRight: 20, justifyContent: 'center' },
});
