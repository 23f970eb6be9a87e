import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { space, text } from '../../app/look';
import { Text } from '../../app/Text';
import type { Closable } from '../../app/useModal';
import { Choices } from '../../common/controls/Choices';
import { DropPanel } from '../../common/sheet/DropPanel';
import { SheetChoice } from '../../common/sheet/SheetChoice';
import { type DayPair, DaysField } from '../../common/time/DaysField';
import { chosenAfter, type FilterSection, type FilterValues, without } from './FilterSection';

interface Props extends Closable<FilterValues> {
  /** Where it drops from. */
  top: number;
  sections: FilterSection[];
  /** Those in force. What no section sets is handed back as it is. */
  values: FilterValues;
}

/** Narrows a list of leads to what the server offers. */
export function LeadsFiltersModal({ top, sections, values: given, close }: Props) {
  const [values, setValues] = useState(given);
  const set = (key: string, value: FilterValues[string]) =>
    setValues((before) =>
      value === undefined ? without(before, [key]) : { ...before, [key]: value },
    );

  return (
    <DropPanel top={top}>
      <ScrollView contentContainerStyle={styles.sections}>
        {sections.map((section) => {
          const { key, title, type, options = [] } = section;
          const { [key]: chosen } = values;
          return (
            <View key={key} style={styles.section}>
              <Text style={text.name} role="heading">
                {title}
              </Text>
              {type === 'date_range' ? (
                <DaysField
                  value={chosen as DayPair | undefined}
                  onChange={(days) => set(key, days)}
                />
              ) : (
                <Choices
                  options={options.map(({ name, value }) => ({ id: value, name }))}
                  chosen={chosen}
                  onPress={(value) => set(key, chosenAfter(section, chosen, value))}
                />
              )}
            </View>
          );
        })}
      </ScrollView>
      <View style={styles.buttons}>
        <SheetChoice
          second={{
            title: '重置',
            onPress: () =>
              setValues(
                without(
                  values,
                  sections.map(({ key }) => key),
                ),
              ),
          }}
          first={{ title: '确定', onPress: () => close(values) }}
        />
      </View>
    </DropPanel>
  );
}

const styles = StyleSheet.create({
  sections: { gap: 24, paddingHorizontal: space.inside, paddingTop: 20, paddingBottom: 8 },
  section: { gap: 12 },
  buttons: { paddingBottom: 20 },
});
