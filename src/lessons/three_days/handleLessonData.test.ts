/*
 * Checks the layout of a single day: which column each lesson gets, out of how many, and where
 * lessons past midnight end.
 */
import { expect, test } from 'vitest';
import type { LessonBlock } from '../LessonApi/timetable';
import { handleLessonData } from './handleLessonData';

const DAY = '2026-09-19';
const lesson = (span: string, id: number) => {
  const [start, end] = span.split('-').map((time) => `${DAY} ${time}`);
  // An end before the start belongs to the next day: 23:00-00:30 ends on the 20th.
  const ends = end < start ? end.replace('19 ', '20 ') : end;
  return {
    id,
    start_time: Date.parse(start) / 1000,
    start_time_str: start,
    end_time_str: ends,
  } as LessonBlock;
};

test.each([
  ['touching lessons have the whole width', '09:00-10:00 10:00-11:00', '1/1 1/1'],
  ['a column is used again', '09:00-11:00 09:30-10:00 10:00-10:30', '1/2 2/2 2/2'],
  ['overlaps hang together', '09:00-10:00 09:30-11:00 10:30-11:30', '1/2 2/2 1/2'],
  ['who is first in the reply stands left', '09:00-10:00 09:00-09:30', '1/2 2/2'],
])('%s', (_, spans, places) => {
  // `map` passes the index as the id. Columns are counted from 1 here, so `2/2` is column 1 of 2.
  const day = handleLessonData(spans.split(' ').map(lesson))[DAY];
  expect(day.map(({ column, columns }) => `${column + 1}/${columns}`).join(' ')).toBe(places);
});

test.each(['23:00-00:00', '23:00-00:30'])('%s is drawn until midnight', (span) => {
  const [{ start_minute, end_minute }] = handleLessonData([lesson(span, 1)])[DAY];
  // 23 * 60 is 1380, and 1440 is midnight.
  expect([start_minute, end_minute]).toEqual([1380, 1440]);
});
