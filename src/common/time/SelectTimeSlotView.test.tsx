/*
 * Checks how the view names a range and what it reports when another is chosen, from the menu or
 * from the calendar. `openSlots` renders the view in a small parent that keeps the range, and
 * returns the array in which that parent collects the changes. The expected labels depend on the
 * fixed date.
 */
import { useState } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { app, openScreen } from '../../../test/openPage';
import { CalendarSelectModule } from '../../app/NativeUtils/modules';
import { SelectTimeSlotView } from './SelectTimeSlotView';
import type { TimeSlot } from './TimeSlot';

/**
 * Without a zone the text is read as local time, so this is local midnight in Unix seconds.
 */
const day = (text: string) => new Date(`${text}T00:00`).getTime() / 1000;
/** From the start of the first day to the start of the day after the last. */
const slot = (first: string, after: string) => ({ start_time: day(first), end_time: day(after) });

beforeEach(() => {
  // Only the date is faked: the menu's delays and the polling still need running timers.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-09-16T10:00') }); // a Wednesday
});
afterEach(() => void vi.useRealTimers());

interface Slots {
  timeSlot: TimeSlot;
  is_single?: boolean;
  changes: TimeSlot[];
}
function Slots({ timeSlot, is_single, changes }: Slots) {
  const [present, setPresent] = useState(timeSlot);
  const dateChange = (range: TimeSlot) => {
    changes.push(range);
    // The view keeps no range itself, so without this its label would never change.
    setPresent(range);
  };
  return <SelectTimeSlotView timeSlot={present} dateChange={dateChange} is_single={is_single} />;
}
async function openSlots(timeSlot: TimeSlot, is_single = false) {
  const changes: TimeSlot[] = [];
  await openScreen(Slots, { timeSlot, is_single, changes });
  return changes;
}

// The week from 2026-09-14 has a name among ranges, but single days know only today and yesterday,
// so there its first date shows.
test.for([
  ['今天', '2026-09-16', '2026-09-17', false],
  ['本周', '2026-09-14', '2026-09-21', false],
  ['上月', '2026-08-01', '2026-09-01', false],
  ['2026-09-03 ~ 2026-09-05', '2026-09-03', '2026-09-06', false],
  ['昨天', '2026-09-15', '2026-09-16', true],
  ['2026-09-14', '2026-09-14', '2026-09-21', true],
] as const)('%s names its range', async ([label, first, after, is_single]) => {
  await openSlots(slot(first, after), is_single);
  await app.sees(label);
});

test('a named range is what it is when it is chosen', async () => {
  const changes = await openSlots(slot('2026-09-16', '2026-09-17'));
  await app.tap('今天');
  await app.tap('上周');
  // Polled, as the change comes only after the menu's delay of 400 ms.
  await expect.poll(() => changes).toEqual([{ name: '上周', ...slot('2026-09-07', '2026-09-14') }]);
  await app.sees('上周');
});

test.for([
  ['选择起止日期', false, slot('2026-09-03', '2026-09-06')],
  ['选择日期', true, slot('2026-09-04', '2026-09-05')],
] as const)('%s opens the calendar', async ([entry, is_single, expected]) => {
  // The calendar gives the start of the last day, 09-05, so the range ends at 09-06. A single day
  // takes `select_time` alone: 09-04 up to 09-05.
  const show = vi
    .spyOn(CalendarSelectModule, 'show')
    .mockImplementation((_window, _options, answer) =>
      answer({
        start_time: day('2026-09-03'),
        end_time: day('2026-09-05'),
        select_time: day('2026-09-04'),
      }),
    );
  const changes = await openSlots(slot('2026-09-16', '2026-09-17'), is_single);
  await app.tap('今天');
  await app.tap(entry);
  await expect.poll(() => changes).toEqual([expected]);
  expect(show.mock.lastCall?.[1]).toEqual({ single_style: is_single, select_today_after: false });
});
