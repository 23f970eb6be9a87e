/*
 * Lets the user choose the first and last day of a ranking, by a preset or by picking each day.
 * The days live in the parent: presses and pickers both end in `change`, which reports a new pair
 * and ignores the current one. Presets are turned into days again at each render and press, so
 * they follow the calendar. Further filters are passed as children and stand below the days.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { color, layout, text } from '../../app/look';
import { Text } from '../../app/Text';
import { getDateMmethodTs } from '../../common/CommonUtils/dateRanges';
import { dayjs } from '../../common/CommonUtils/dayjs';
import { FilterChip } from '../../common/controls/FilterChip';
import { PickedPill } from '../../common/controls/PickedPill';
import { chooseDay } from '../../common/time/chooseDay';
import type { Day } from '../../common/time/Day';
import { daysOf, rangeOf } from './range';

/** The first and the last of some days. Both count. */
export interface Days {
  start_date: Day;
  end_date: Day;
}

/**
 * Also the order of the chips. Each id gives both the days and the chip's name through
 * `getDateMmethodTs`.
 */
const PRESETS = ['lastMonth', 'lastWeek', 'thisMonth'] as const;

/** The days of a preset. */
export const daysIn = (preset: (typeof PRESETS)[number]): Days =>
  daysOf(rangeOf(getDateMmethodTs(preset)));

interface Props {
  days: Days;
  /** Only when they are others. */
  onChange: (days: Days) => void;
  /** More to filter by: a `FilterLine` each. */
  children?: ReactNode;
}

/** The days that a ranking is of: one of three presets, or any first and last day. */
export function DaysFilter({ days, onChange, children }: Props) {
  // Each picker gets the other end as its limit: the start is asked for with `end_date` as the
  // last day, the end with `start_date` as the first. The spread of `days` keeps the end that
  // isn't being picked.
  const { start_date, end_date } = days;
  // A chip lights by its days and not by having been pressed. Picking the first and last day of
  // last month by hand lights that preset, too.
  const isShown = (other: Days) => other.start_date === start_date && other.end_date === end_date;
  // Stops at the left side when both days are the same, so pressing a lit chip doesn't call
  // `onChange`.
  const change = (other: Days) => isShown(other) || onChange(other);
  return (
    <View style={[layout.column, styles.filter]}>
      <View style={styles.line}>
        <Text style={styles.caption}>日期范围：</Text>
        {PRESETS.map((preset) => (
          <FilterChip
            key={preset}
            name={getDateMmethodTs(preset).name}
            on={isShown(daysIn(preset))}
            onPress={() => change(daysIn(preset))}
          />
        ))}
      </View>
      <View style={[styles.line, styles.days]}>
        <PickedPill
          name={dayText(start_date)}
          onPress={async () =>
            change({
              ...days,
              start_date: await chooseDay('开始日期', start_date, {
                last: end_date,
                years: [10, 0],
              }),
            })
          }
        />
        <Text style={styles.to}>至</Text>
        <PickedPill
          name={dayText(end_date)}
          onPress={async () =>
            change({
              ...days,
              end_date: await chooseDay('结束日期', end_date, { first: start_date }),
            })
          }
        />
      </View>
      {children}
    </View>
  );
}

/**
 * Pads month and day to two digits: the fifth of March 2024 reads 2024年03月05日.
 */
const dayText = (day: Day) => dayjs(day).format('YYYY年MM月DD日');

/**
 * The caption is shown as it is given, while the name goes through `LocalizedString`.
 */
interface LineProps {
  /** "老师角色：" */
  caption: string;
  /** What is chosen. */
  name: string;
  onPress: () => void;
}

/** One more thing that a ranking is filtered by. */
export const FilterLine = ({ caption, name, onPress }: LineProps) => (
  <View style={styles.line}>
    <Text style={styles.caption}>{caption}</Text>
    <PickedPill name={LocalizedString(name)} onPress={onPress} />
  </View>
);

/**
 * `days` undoes the wrapping of `line`, so that both pills and the word between them stay on one
 * line.
 */
const styles = StyleSheet.create({
  filter: { gap: 10, paddingTop: 4, paddingBottom: 12, paddingHorizontal: 20 },
  line: { minHeight: 30, gap: 8, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
  days: { gap: 4, flexWrap: 'nowrap' },
  caption: { ...text.body, marginLeft: 12, color: color.ink2 },
  to: { ...text.body, color: color.ink2 },
});
