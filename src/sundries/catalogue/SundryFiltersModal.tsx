/*
 * Lets the user pick at most one option in each section of a panel and answers with the picked
 * filters. The panel works on a copy in its own state, so the list behind it changes only when 确定
 * closes it with that copy. 重置 empties the copy but leaves the panel open, and needs 确定 as well to
 * take effect.
 */
import { omit } from 'es-toolkit';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { space, text } from '../../app/look';
import { Text } from '../../app/Text';
import type { Closable } from '../../app/useModal';
import { Choices } from '../../common/controls/Choices';
import type { Option } from '../../common/controls/Option';
import { DropPanel } from '../../common/sheet/DropPanel';
import { SheetChoice } from '../../common/sheet/SheetChoice';
import type { SundryCategory } from '../Sundry';
import type { SundryFilters } from '../SundryApi';

/** One of its options can be chosen. */
export interface SundryFilterSection {
  title: string;
  /**
   * Also the React key of the section, so no two sections may share one.
   */
  key: keyof SundryFilters;
  options: Option<number | string>[];
}

interface Props extends Closable<SundryFilters> {
  /** Where it drops from. */
  top: number;
  sections: SundryFilterSection[];
  /** Those in force. */
  filters: SundryFilters;
}

/** Without categories there is nothing to choose. */
export const categorySections = (categories: SundryCategory[]): SundryFilterSection[] =>
  categories.length ? [{ title: '分类', key: 'sundry_category_id', options: categories }] : [];

/** Narrows a list of goods down. Answers with the filters to put in force. */
export function SundryFiltersModal({ top, sections, filters: given, close }: Props) {
  // Starts from the filters in force. It may hold some that no section shows, such as a category
  // that has been deleted since; they stay until 重置.
  const [filters, setFilters] = useState(given);
  // A second tap on the chosen option takes it back. From category 3 with "low", tapping 3 leaves
  // only "low", while tapping 5 gives category 5 with "low". The key is removed rather than set to
  // undefined, so the answer names only filters that are in force.
  const toggle = (key: keyof SundryFilters, id: number | string) =>
    setFilters(filters[key] === id ? omit(filters, [key]) : { ...filters, [key]: id });

  return (
    <DropPanel top={top}>
      <ScrollView contentContainerStyle={styles.sections}>
        {sections.map(({ title, key, options }) => (
          <View key={key} style={styles.section}>
            <Text style={text.name}>{title}</Text>
            <Choices
              options={options}
              chosen={filters[key]}
              onPress={(id: number | string) => toggle(key, id)}
            />
          </View>
        ))}
      </ScrollView>
      <View style={styles.buttons}>
        <SheetChoice
          second={{ title: '重置', onPress: () => setFilters({}) }}
          first={{ title: '确定', onPress: () => close(filters) }}
        />
      </View>
    </DropPanel>
  );
}

const styles = StyleSheet.create({
  sections: { gap: 20, paddingHorizontal: space.inside, paddingTop: 16, paddingBottom: 4 },
  section: { gap: 12 },
  buttons: { paddingBottom: 20 },
});
