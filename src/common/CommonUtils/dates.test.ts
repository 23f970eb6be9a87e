/*
 * Checks the named date ranges and the texts made from Unix seconds against a faked clock. The
 * ranges and the near-day words depend on the current time, so those tests set it before they call
 * the code.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { getDateMethodStr, getDateMmethodTs } from './dateRanges';
import { assignmentDateStr, dateFormattingMethod, formatTime, getWeekStr } from './dateTexts';
import { getLessonAndClassInfo, getLessonTimeInfo } from './lessonTexts';

/**
 * A date and time without a zone is read as local time, which is also what dayjs formats in.
 */
const seconds = (time: string) => new Date(time).getTime() / 1000;
/** The first moment of a range and the last that belongs to it. */
function days(key: string) {
  // The end is the first second after the range, so one is taken off: 2024-04-01 00:00:00 becomes
  // 2024-03-31 23:59:59. The key has to be a preset, or there is no range to read.
  const range = getDateMmethodTs(key)!;
  return [range.start_time, range.end_time - 1].map((time) =>
    formatTime(time, 'YYYY-MM-DD HH:mm:ss'),
  );
}

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

// The cases sit on edges: a leap February, weeks across a new year, and January 31 plus a month,
// which dayjs clamps to February 28 before it takes the month's bounds.
test.each([
  ['2024-03-31T23:59:59', 'today', '2024-03-31', '2024-03-31'],
  ['2024-03-01T00:00:00', 'yesterday', '2024-02-29', '2024-02-29'],
  ['2024-03-31T12:00:00', 'thisWeek', '2024-03-25', '2024-03-31'], // a Sunday
  ['2024-04-01T00:00:00', 'thisWeek', '2024-04-01', '2024-04-07'], // the Monday after
  ['2025-01-01T08:00:00', 'lastWeek', '2024-12-23', '2024-12-29'],
  ['2024-12-31T08:00:00', 'nextWeek', '2025-01-06', '2025-01-12'],
  ['2024-03-31T12:00:00', 'thisMonth', '2024-03-01', '2024-03-31'],
  ['2024-03-31T12:00:00', 'lastMonth', '2024-02-01', '2024-02-29'],
  ['2025-01-31T12:00:00', 'nextMonth', '2025-02-01', '2025-02-28'],
])('at %s, %s is %s to %s', (now, key, first, last) => {
  vi.setSystemTime(now);
  expect(days(key)).toEqual([`${first} 00:00:00`, `${last} 23:59:59`]);

  const inTexts = getDateMethodStr(key);
  if (key.startsWith('next')) return expect(inTexts).toBeUndefined();
  // Texts for single days carry the time, while those for weeks and months are bare dates.
  const [start, end] = key.endsWith('day') ? days(key) : [first, last];
  expect(inTexts).toMatchObject({ start_time: start, end_time: end });
});

test('a key of no preset stands for a range of the user', () => {
  // "constructor" is inherited by plain objects, so a lookup without the own-key check would find
  // something.
  for (const key of ['自定义时间', 'constructor']) {
    expect(getDateMmethodTs(key)).toBeUndefined();
    expect(getDateMethodStr(key)).toBeUndefined();
  }
});

// Calendar days count, not hours: at 22:00, midnight is two hours off and already tomorrow.
test.each([
  ['2024-05-06T09:30', '5.06 今天 周一', '09:30'],
  ['2024-05-07T00:00', '5.07 明天 周二', '00:00'],
  ['2024-05-05T23:59', '5.05 昨天 周日', '23:59'],
  ['2024-05-08T12:00', '5.08 周三', '12:00'],
  ['2025-05-06T12:00', '2025.05.06 周二', '12:00'],
])('an assignment due at %s', (time, date_str, hhmm) => {
  vi.setSystemTime('2024-05-06T22:00');
  expect(assignmentDateStr(seconds(time))).toEqual({ date_str, hhmm });
});

test('the time of a lesson, with and without its class', () => {
  const [start_time, end_time] = ['2024-05-06T09:00', '2024-05-06T10:30'].map(seconds);
  const lesson = { start_time, end_time, class: { name: '油画1班' } };
  expect(getLessonTimeInfo(lesson)).toBe('2024-05-06 09:00 - 10:30');
  expect(getLessonTimeInfo(lesson, 'MM月DD日')).toBe('05月06日 09:00 - 10:30');
  expect(getLessonTimeInfo({ start_time })).toBe('');
  expect(getLessonAndClassInfo(lesson)).toBe('油画1班\n2024-05-06 09:00 - 10:30');
  expect(getLessonAndClassInfo({ start_time, end_time })).toBe('2024-05-06 09:00 - 10:30');
  // The line break follows the name even when no time comes after it.
  expect(getLessonAndClassInfo({ class: { name: '油画1班' } })).toBe('油画1班\n');
  expect(getLessonAndClassInfo(undefined)).toBe('');
});

test('days and weekdays', () => {
  const time = seconds('2024-05-06T09:05:07');
  const texts = [0, 1, 2, 3].map((mode) => dateFormattingMethod(time, mode));
  // Mode 2 has no pattern, so it gives undefined.
  expect(texts).toEqual(['2024-05-06 09:05:07', '2024-05-06', undefined, '2024-05-06']);
  expect([0, 1, 6, 7].map(getWeekStr).join('')).toBe('日一六日');
});
