/*
 * Lets the user pick a named range or go on to the calendar, and hands either result to
 * `dateChange` as a range whose end is excluded. `open` waits for the menu's answer first, then
 * for the menu to close.
 */
import { delay } from 'es-toolkit/promise';
import { unlessLeft } from '../../app/api';
import { localizedNames } from '../../app/LocalizationUtils';
import { CalendarSelectModule } from '../../app/NativeUtils/modules';
import { useAppWindow } from '../../app/WindowParams';
import { getDateMmethodTs } from '../CommonUtils/dateRanges';
import { useDropDownMenu } from '../sheet/useDropDownMenu';
import { DAY } from './Day';
import { namedSlots, type TimeSlot } from './TimeSlot';

interface Options {
  dateChange: (range: TimeSlot) => void;
  is_single: boolean;
  select_today_after: boolean;
}

/**
 * No named range may use this id: `open` takes an id without a range to mean the calendar.
 */
const CALENDAR = 'calendar';

/** The menu of named ranges, which ends with the shell's calendar. It drops from `anchor`. */
export function useTimeMenu({ dateChange, is_single, select_today_after }: Options) {
  const { vcIdentifier } = useAppWindow();
  const { anchor, pick } = useDropDownMenu();

  // The calendar answers with the starts of days. `DAY` moves the end past the last one: 3 to 5
  // September ends as the 6th begins.
  const openCalendar = () =>
    CalendarSelectModule.show(
      vcIdentifier,
      { select_today_after, single_style: is_single },
      ({ start_time, end_time, select_time }) =>
        dateChange(
          is_single
            ? { start_time: select_time, end_time: select_time + DAY }
            : { start_time, end_time: end_time + DAY },
        ),
    );

  async function open(chosen?: string) {
    const calendar = { id: CALENDAR, name: is_single ? '选择日期' : '选择起止日期' };
    const options = localizedNames([...namedSlots(is_single), calendar]);
    const picked = await pick({ options, chosen });
    // Closed without a choice, the range in force stays.
    if (!picked) return;
    await unlessLeft(delay(400)); // by then the menu has gone
    const range = getDateMmethodTs(picked);
    if (range) return dateChange(range);
    await unlessLeft(delay(100));
    openCalendar();
  }

  return { anchor, open };
}
