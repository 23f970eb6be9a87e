import { afterEach, expect, test, vi } from 'vitest';
import { expectBalance } from '../../test/expectBalance';
import { expectTimetable } from '../../test/expectTimetable';
import { flows } from '../books/figures';
import { stockOf } from '../books/goods';
import { amountOf } from '../books/sums';
import { dayAt } from '../common/clock';
import { timeOf } from './dates';
import { sampleSchool } from './sampleSchool';

afterEach(() => void vi.useRealTimers());

test.each(['2027-01-02T12:00', '2027-02-10T00:03', '2026-10-09T23:55'])(
  'whoever looks at the school on %s finds nothing odd',
  (moment) => {
    vi.useFakeTimers({ toFake: ['Date'], now: new Date(moment) });
    const school = sampleSchool();
    expectBalance(school);
    expectTimetable(school);

    const now = Date.now() / 1000;
    const { orders, payments, moves, pauses, homeworks, comments, leadActivities, points } = school;
    const done = [orders, payments, moves, pauses, homeworks, comments, leadActivities, points];
    const told = [...done, ...Object.values(school.moments)].flat();
    expect(told.filter(({ time }) => time > now)).toEqual([]);
    expect(school.sundries.filter((one) => stockOf(school, one) < 0)).toEqual([]);

    const income = payments.filter(({ org_id, amount }) => org_id === 3 && amount > 0);
    const months = Array.from({ length: 6 }, (_, place) =>
      amountOf(flows(income, timeOf(-30 * (place + 1)), timeOf(-30 * place))),
    );
    expect(Math.max(...months) / Math.min(...months)).toBeLessThan(4);
  },
);

test('on New Year’s Day by the moon there are no lessons', () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2027-01-20T12:00') });
  const days = sampleSchool().lessons.map(({ start_time }) => dayAt(start_time));
  expect(days).toContain('2027-01-30');
  expect(days).not.toContain('2027-02-06');
});
