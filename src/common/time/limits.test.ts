/*
 * Checks the reach of the date wheels: the default years, limits given by the caller, and a
 * present value outside them.
 */
import { expect, test, vi } from 'vitest';
import { formatTime } from '../CommonUtils/dateTexts';
import { type Limits, limitsOf } from './limits';

test.for<[Limits, string | undefined, string[]]>([
  [{}, undefined, ['2026-01-01', '2028-12-31']],
  [{}, '2019-03-01', ['2019-03-01', '2028-12-31']], // or the wheels would move it
  [{ first: '2027-05-05' }, '2019-03-01', ['2027-05-05', '2028-12-31']],
  [{ years: [0, 2] }, '2031-03-01', ['2027-01-01', '2031-03-01']],
])('with %o, the wheels for %s reach from and to %o', ([limits, present, reach]) => {
  // Months count from 0, so this is 5 May 2027, and one year either way gives 2026 to 2028.
  vi.setSystemTime(new Date(2027, 4, 5));
  const { minDate, maxDate } = limitsOf(limits, present);
  expect([minDate, maxDate].map((text) => formatTime(Number(text), 'YYYY-MM-DD'))).toEqual(reach);
  vi.useRealTimers();
});
