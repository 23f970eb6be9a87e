/*
 * A panel that edits a draft of the days and classes. The draft starts from the filters in force
 * and lives in local state, so nothing outside changes until the panel is confirmed and closes
 * with both values. Resetting clears only the draft and has to be confirmed too.
 */
import { xor } from 'es-toolkit';
import { useState } from 'react';
import type { Closable } from '../../app/useModal';
import { Choices } from '../../common/controls/Choices';
import { FilterPanel, FilterPart } from '../../common/sheet/FilterPanel';
import { DAY } from '../../common/time/Day';
import { DaysField } from '../../common/time/DaysField';
import type { TimeSlot } from '../../common/time/TimeSlot';

export interface SignFilters {
  /**
   * end_time is the first moment after the last day and no longer belongs to the range.
   */
  range?: TimeSlot;
  classIds: number[];
}
interface Props extends SignFilters, Closable<SignFilters> {
  /** Where it drops from. */
  top: number;
  classes: { id: number; name: string }[];
}

/** Narrows the records of a student to some days and classes. */
export function StudentSignRecordFilterModal({ top, classes, close, ...given }: Props) {
  const [range, setRange] = useState(given.range);
  const [classIds, setClassIds] = useState(given.classIds);

  function reset() {
    setRange(undefined);
    setClassIds([]);
  }

  // DaysField deals in a first and a last day, both included, so a DAY is taken off the end on the
  // way in and added on the way out: 1 December picked twice is kept as 1 December up to 2
  // December. xor with a single id adds it if it wasn't chosen and removes it if it was.
  return (
    <FilterPanel top={top} onReset={reset} onDone={() => close({ range, classIds })}>
      <FilterPart title="时间">
        <DaysField
          value={range && [range.start_time, range.end_time - DAY]}
          onChange={([start_time, end]) => setRange({ start_time, end_time: end + DAY })}
        />
      </FilterPart>
      {classes.length > 0 && (
        <FilterPart title="班级">
          <Choices
            options={classes}
            chosen={classIds}
            onPress={(id) => setClassIds(xor(classIds, [id]))}
          />
        </FilterPart>
      )}
    </FilterPanel>
  );
}
