import { expect, test } from 'vitest';
import type { ApiError } from '../../app/api';
import { choose, type DayLists, keyOf, settle } from './dayLists';

type Days = DayLists<string, string[]>;

const nothing: Days = { chosen: 'Mon', known: {}, shown: [] };
const error = { code: 500, msg: '' } as ApiError;
const onScreen = ({ shown, known }: Days) => known[keyOf(shown.at(-1))]?.list;

test('the last list stays until the chosen day has its own', () => {
  const monday = settle(nothing, 'Mon', { turn: 1, list: ['piano'] });
  const tuesday = choose(monday, 'Tue');
  expect(onScreen(tuesday)).toEqual(['piano']);
  expect(onScreen(settle(tuesday, 'Wed', { turn: 2, list: ['chess'] }))).toEqual(['piano']);
  expect(onScreen(settle(tuesday, 'Tue', { turn: 2, list: ['dance'] }))).toEqual(['dance']);
});

test('a list gives way to a newer one only', () => {
  const days = settle(nothing, 'Mon', { turn: 2, list: ['new'] });
  expect(settle(days, 'Mon', { turn: 1, list: ['old'] })).toBe(days);
  expect(settle(days, 'Mon', { turn: 3, error })).toBe(days);
  expect(onScreen(settle(days, 'Mon', { turn: 3, list: ['newer'] }))).toEqual(['newer']);
});

test('a day that failed has a list as soon as any load brings one', () => {
  const failed = settle(nothing, 'Mon', { turn: 2, error });
  expect(failed.known[keyOf('Mon')]?.error).toBe(error);
  expect(onScreen(settle(failed, 'Mon', { turn: 1, list: ['piano'] }))).toEqual(['piano']);
});

test('a week of lists stays drawn, the oldest goes first', () => {
  const week = Array.from('12345678').reduce(
    (days, day, turn) => settle(choose(days, day), day, { turn, list: [day] }),
    nothing,
  );
  expect(week.shown.join('')).toBe('2345678');
  expect(choose(week, '3').shown.join('')).toBe('2456783');
});
