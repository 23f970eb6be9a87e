/*
 * Runs the week strip in a real scroller and checks the line that names the day and the weeks
 * reported after swipes.
 */
import { useState } from 'react';
import { expect, test } from 'vitest';
import { app, openScreen } from '../../test/openPage';
import { CommonCalendarHeader } from './CommonCalendarHeader';

/**
 * Stands in for a parent screen: it holds the selected date, which the header needs back after
 * each change, and notes each refreshed day in told.
 */
function Strip({ told }: { told: string[] }) {
  const [date, setDate] = useState('2024-01-17');
  return (
    <CommonCalendarHeader
      date={date}
      changeSelectDate={setDate}
      refreshLessonTimetable={(day) => told.push(day)}
    />
  );
}

test('the selected day is named, with the week of the year', async () => {
  const told: string[] = [];
  await openScreen(Strip, { told });
  await app.sees('第3周 2024年01月17日 周三');
  await app.tap('2024-01-21');
  await app.sees('第3周 2024年01月21日 周日');
  // 21 January is the Sunday of the same week 3, so choosing it selects a day but refreshes no
  // lessons.
  expect(told).toEqual([]);
});

test('swipes in quick succession lose no week, however many there are', async () => {
  const told: string[] = [];
  await openScreen(Strip, { told });
  let pager = await app.sees('2024-01-17');
  // Climbs from the day to the first ancestor whose content is wider than itself, which is the
  // element that scrolls.
  while (pager.scrollWidth <= pager.clientWidth) pager = pager.parentElement!;
  const swipe = async (weeks = 1) => {
    pager.scrollLeft += weeks * pager.clientWidth;
    // Waits for the scroll event, so that each swipe is noticed before the next one starts.
    await new Promise((seen) => pager.addEventListener('scroll', seen, { once: true }));
  };
  for (let week = 0; week < 20; week++) await swipe();
  await swipe(3); // while the phone was busy
  // 20 single swipes and one of three weeks make 23 turns, each reported on its own.
  await expect.poll(() => told).toHaveLength(23);
  await expect.poll(() => pager.scrollLeft / pager.clientWidth).toBe(30); // there is room again
  await swipe();
  // The 24th week: 17 January 2024 plus 168 days is 3 July, still a Wednesday.
  await expect.poll(() => told.at(-1)).toBe('2024-07-03');
  await app.sees('2024-07-03');
});
