/*
 * Lets the user narrow a list of leads in a panel with one part per section. Taps change a draft
 * that starts from the filters in force, and the caller gets it when the panel is done, through
 * `close`. Resetting changes the draft, too, and so takes effect only then.
 */
import { useState } from 'react';
import type { Closable } from '../../app/useModal';
import { Choices } from '../../common/controls/Choices';
import { FilterPanel, FilterPart } from '../../common/sheet/FilterPanel';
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
  // A section without a choice must lose its key rather than hold undefined, since `isNarrowed`
  // counts keys. With `{ intention: ['B'] }`, another tap on B makes `chosenAfter` return
  // undefined, and `{}` is left.
  const set = (key: string, value: FilterValues[string]) =>
    setValues((before) =>
      value === undefined ? without(before, [key]) : { ...before, [key]: value },
    );

  // Drops only the keys that have a section. A value set elsewhere, such as a quick filter,
  // outlives the reset.
  const reset = () =>
    setValues(
      without(
        values,
        sections.map(({ key }) => key),
      ),
    );
  return (
    <FilterPanel top={top} onReset={reset} onDone={() => close(values)}>
      {sections.map((section) => {
        // Sections of days have no options by type; for the others a missing list draws a part
        // without choices.
        const { key, title, type, options = [] } = section;
        const { [key]: chosen } = values;
        return (
          <FilterPart key={key} title={title}>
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
          </FilterPart>
        );
      })}
    </FilterPanel>
  );
}
