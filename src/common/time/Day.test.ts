/*
 * Checks week numbers and the edges of weeks and months.
 */
import { expect, test } from 'vitest';
import { monthOf, moveDay, weekNumber, weekOf } from './Day';

// 2024-12-30 is a Monday whose Thursday is 2025-01-02, hence week 1.
test.each([
  ['2024-12-30', 1],
  ['2021-01-01', 53],
  ['2024-01-17', 3],
  ['2027-01-03', 53],
])('%s is in week %i', (day, week) => expect(weekNumber(day)).toBe(week));

test('a week begins on Monday, also for a Sunday', () => {
  expect(weekOf('2026-09-20')).toEqual(weekOf('2026-09-14'));
  expect(weekOf('2026-09-20')[0]).toBe('2026-09-14');
});

// Counts back from 31 March; 2024 is a leap year.
test('a month on from its last day is the last day of the next', () => {
  expect(moveDay('2024-03-31', -1, 'month')).toBe('2024-02-29');
  expect(monthOf('2024-02-10')).toHaveLength(29);
});
