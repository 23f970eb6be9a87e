/*
 * Checks choose and settle as plain functions, without a screen or requests. Each turn is given by
 * hand and stands for the order in which the loads were sent.
 */
import { expect, test } from 'vitest';
import type { ApiError } from '../../app/api';
import { choose, type DayLists, keyOf, settle } from './dayLists';

type Days = DayLists<{ date: string }, string[]>;

const on = (date: string) => ({ date });
const nothing: Days = { chosen: on('Mon'), known: {}, shown: [] };
const error = { code: 500, msg: '' } as ApiError;
const drawn = ({ shown }: Days) => shown.map(({ date }) => date).join('');
const onScreen = ({ shown, known }: Days) => known[keyOf(shown.at(-1))]?.list;

test('the last list stays until the chosen day has its own', () => {
  const monday = settle(nothing, on('Mon'), { turn: 1, list: ['piano'] });
  const tuesday = choose(monday, on('Tue'));
  expect(onScreen(tuesday)).toEqual(['piano']);
  // Wednesday isn't the chosen day: its list is kept, but doesn't come on screen.
  expect(onScreen(settle(tuesday, on('Wed'), { turn: 2, list: ['chess'] }))).toEqual(['piano']);
  expect(onScreen(settle(tuesday, on('Tue'), { turn: 2, list: ['dance'] }))).toEqual(['dance']);
});

test('a list gives way to a newer one only', () => {
  const days = settle(nothing, on('Mon'), { turn: 2, list: ['new'] });
  // The very same object has to come back, since React skips the redraw when the state is
  // identical.
  expect(settle(days, on('Mon'), { turn: 1, list: ['old'] })).toBe(days);
  // Even a newer failure doesn't push out a list that is there.
  expect(settle(days, on('Mon'), { turn: 3, error })).toBe(days);
  expect(onScreen(settle(days, on('Mon'), { turn: 3, list: ['newer'] }))).toEqual(['newer']);
});

test('a day that failed has a list as soon as any load brings one', () => {
  const failed = settle(nothing, on('Mon'), { turn: 2, error });
  expect(failed.known[keyOf(on('Mon'))]?.error).toBe(error);
  // Turn 1 is older than the failed turn 2, yet any list is better than none.
  expect(onScreen(settle(failed, on('Mon'), { turn: 1, list: ['piano'] }))).toEqual(['piano']);
});

test('a week of lists stays drawn, the oldest goes first', () => {
  const week = Array.from('12345678').reduce(
    (days, day, turn) => settle(choose(days, on(day)), on(day), { turn, list: [day] }),
    nothing,
  );
  // Eight days were chosen and seven are kept, so the first is gone.
  expect(drawn(week)).toBe('2345678');
  // Day 3 moves to the end instead of being listed twice.
  expect(drawn(choose(week, on('3')))).toBe('2456783');
});
