/*
 * A bar with one chip for each kind of absence and a button for the remaining filters. It holds no
 * filter state: the status comes in as a prop and a press is only reported, so the parent must
 * pass the new value back before a chip changes.
 */
import { useRef } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, layout, space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { DownMark } from '../../common/controls/DownMark';
import { FilterChip } from '../../common/controls/FilterChip';
import type { Absence } from '../SignRecordApi';

interface Props {
  status?: Absence;
  /**
   * Gets undefined when the chip that is already on is pressed, which lifts the filter. At most
   * one absence is chosen at a time.
   */
  onStatus: (status?: Absence) => void;
  /** Other filters are in force. */
  isFiltered: boolean;
  /** Gets the lower edge of the bar in the window. */
  onFilter: (bottom: number) => void;
}

const ABSENCES: { id: Absence; name: string }[] = [
  { id: 'ask_for_leave', name: '请假' },
  { id: 'absent', name: '旷课' },
];

export function SignFilterBar({ status, onStatus, isFiltered, onFilter }: Props) {
  const bar = useRef<ViewInstance>(null);
  // Measured at each press, so the answer fits where the bar is now. A bar at y = 100 with its
  // height of 54 reports 154.
  const open = () => bar.current?.measureInWindow((_x, y, _width, height) => onFilter(y + height));
  // collapsable={false} keeps the native view on Android, where a view that only lays out its
  // children may be flattened away and then can't be measured.
  return (
    <View ref={bar} style={[layout.column, styles.bar]} collapsable={false}>
      {ABSENCES.map(({ id, name }) => (
        <FilterChip
          key={id}
          name={name}
          on={id === status}
          onPress={() => onStatus(id === status ? undefined : id)}
        />
      ))}
      <CustomButton style={styles.filter} onPress={open}>
        <Text style={[text.bodyName, isFiltered && styles.blue]}>筛选</Text>
        <DownMark ink={isFiltered ? color.blue : undefined} />
      </CustomButton>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { height: 54, paddingLeft: 20, gap: 8, flexDirection: 'row', alignItems: 'center' },
  filter: {
    height: 44,
    marginLeft: 'auto',
    paddingHorizontal: space.text,
    gap: 6,
    flexDirection: 'row',
    alignItems: 'center',
  },
  blue: { color: color.blue },
});
