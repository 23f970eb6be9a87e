/*
 * Draws a row of chips, one for each group of scans that has a count on the day or is the chosen
 * filter. It keeps no state: the parent passes the choice in, and each tap goes back through
 * onChange for the parent to load by.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { color, layout, space } from '../../app/look';
import { FilterChip } from '../../common/controls/FilterChip';
import type { FaceScanDay, ScanFilter } from '../FaceRecognitionApi/scans';

interface Props {
  day: FaceScanDay;
  chosen: ScanFilter;
  /**
   * Gets the filter that is to be in force next. Tapping the chip that is on passes the empty
   * filter, which switches it off.
   */
  onChange: (filter: ScanFilter) => void;
}

/** What there is to see to. The chosen filter stays in sight for as long as it is in force. */
export function ScanFilters({ day, chosen, onChange }: Props) {
  // The order here is the order on screen. isBad only affects how a chip looks, not whether it is
  // shown.
  const filters: { id: ScanFilter; name: string; count?: number; isBad?: boolean }[] = [
    { id: 'in_school', name: '未离校', count: day.in_school_count },
    { id: 'error', name: '异常', count: day.error_count, isBad: true },
    { id: 'invalid', name: '无效', count: day.invalid_count },
    { id: 'no_lesson', name: '无排课', count: day.no_lesson_count },
    { id: 'sign_fail', name: '课消失败', count: day.sign_fail_count, isBad: true },
  ];
  // With in_school_count 3, error_count 0 and 'error' chosen, both chips stay and the second shows
  // 0. Dropping the chosen one at zero would leave the list filtered with no chip to turn that
  // off. A missing count is treated like zero.
  const shown = filters.filter(({ id, count }) => count || id === chosen);
  // Leaves out the whole strip, so that no empty band of background stands above the list.
  if (!shown.length) return null;
  return (
    <View style={styles.ground}>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        style={layout.column}
        contentContainerStyle={styles.chips}
      >
        {shown.map(({ id, name, count = 0, isBad }) => (
          <FilterChip
            key={id}
            name={name}
            count={count}
            isBad={isBad}
            on={id === chosen}
            onPress={() => onChange(id === chosen ? '' : id)}
          />
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { backgroundColor: color.bg },
  chips: { height: 36, paddingHorizontal: space.inside, gap: 8, alignItems: 'flex-start' },
});
