import X from 'lucide-react-native/icons/x';
import { ScrollView, StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, icon, layout, text } from '../../app/look';
import { Text } from '../../app/Text';
import { DownMark } from '../../common/controls/DownMark';
import type { TaskFilter } from '../AssignmentsApi';
import { type ChosenFilters, nameIn } from './TaskFilters';
import { useTaskFilters } from './useTaskFilters';

interface Props {
  /** What the list can be narrowed by. */
  offered?: TaskFilter[];
  filters: ChosenFilters;
  onChange: (filters: ChosenFilters) => void;
  /** What its days are those of. */
  dateTitle: string;
}

/** Over a list of tasks: what it is narrowed to, and how that is taken back. */
export function TaskFilterBar({ offered, filters, onChange, dateTitle }: Props) {
  const ask = useTaskFilters(filters, onChange);
  const titles = { teacher: '老师', theclass: '班级', lesson_time: dateTitle };
  const isFiltered = Object.values(filters).some(Boolean);
  if (!offered?.length) return null;
  return (
    <View style={[layout.column, styles.bar]}>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.cells}
      >
        {offered.map((filter) => {
          const chosen = nameIn(filters, filter);
          return (
            <View key={filter} style={[styles.cell, !!chosen && styles.on]}>
              <CustomButton style={styles.value} hitSlop={7} onPress={ask[filter]}>
                <Text style={[styles.name, !!chosen && styles.chosen]} numberOfLines={1}>
                  {chosen || titles[filter]}
                </Text>
                {!chosen && <DownMark />}
              </CustomButton>
              {!!chosen && (
                <CustomButton
                  style={styles.clear}
                  hitSlop={7}
                  accessibilityLabel={`清除${titles[filter]}`}
                  onPress={() => onChange({ ...filters, [filter]: undefined })}
                >
                  <X {...icon.note} color={color.blue} />
                </CustomButton>
              )}
            </View>
          );
        })}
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
  cell: {
    maxWidth: 180,
    flexDirection: 'row',
    borderRadius: 15,
    backgroundColor: color.card,
  },
  value: {
    height: 30,
    flexShrink: 1,
    paddingHorizontal: 12,
    gap: 6,
    flexDirection: 'row',
    alignItems: 'center',
  },
  clear: { width: 32, marginLeft: -8, alignItems: 'center', justifyContent: 'center' },
  on: { backgroundColor: color.blueChosen },
  name: { ...text.small, flexShrink: 1, color: color.ink },
  chosen: { ...text.state, color: color.blue },
  reset: { height: 44, paddingLeft: 12, paddingRight: 20, justifyContent: 'center' },
});
