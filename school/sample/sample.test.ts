/*
 * Builds whole sample schools at chosen moments and checks that they hold together: balanced
 * books, a sound timetable, nothing recorded in the future, steady monthly figures and no lessons
 * on holidays. Only `Date` is faked, and that must happen before `sampleSchool` runs, since the
 * sample is laid out around the current day.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { expectBalance } from '../../test/expectBalance';
import { expectTimetable } from '../../test/expectTimetable';
import { consumedBy } from '../analysis/income';
import { earnings, flows } from '../books/figures';
import { stockOf } from '../books/goods';
import { amountOf } from '../books/sums';
import { dayAt } from '../common/clock';
import { timeOf } from './dates';
import { sampleSchool } from './sampleSchool';

afterEach(() => void vi.useRealTimers());

// Two moments lie right beside midnight: at 00:03 a time such as 07:40 today is still to come, at
// 23:55 it is long past.
test.each(['2027-01-02T12:00', '2027-02-10T00:03', '2026-07-15T10:00', '2026-10-09T23:55'])(
  'whoever looks at the school on %s finds nothing odd',
  (moment) => {
    vi.useFakeTimers({ toFake: ['Date'], now: new Date(moment) });
    const school = sampleSchool();
    expectBalance(school);
    expectTimetable(school);

    // Records keep their times in seconds, `Date.now()` gives milliseconds.
    const now = Date.now() / 1000;
    const { orders, payments, moves, pauses, homeworks, comments, leadActivities, points } = school;
    const done = [orders, payments, moves, pauses, homeworks, comments, leadActivities, points];
    const told = [...done, ...Object.values(school.moments)].flat();
    expect(told.filter(({ time }) => time > now)).toEqual([]);
    expect(school.sundries.filter((one) => stockOf(school, one) < 0)).toEqual([]);

    for (const { student, create_time } of school.leads) {
      const before = orders.filter((one) => one.student === student && one.time < create_time);
      expect(before, `${student.name} has paid, and then becomes a lead`).toEqual([]);
    }
  },
);

test.each(['2027-01-02T12:00', '2026-07-15T10:00'])(
  'on %s each month of the last year looks like one of a real school',
  (moment) => {
    vi.useFakeTimers({ toFake: ['Date'], now: new Date(moment) });
    const school = sampleSchool();
    const own = <Row extends { org_id: number }>(rows: Row[]) =>
      rows.filter(({ org_id }) => org_id === 3);
    const income = own(school.payments).filter(({ amount }) => amount > 0);
    const months = Array.from({ length: 12 }, (_, place) => {
      // Months are blocks of 30 days, counted backwards: place 0 runs from day -30 to today, place
      // 11 from -360 to -330.
      const [from, to] = [timeOf(-30 * (place + 1)), timeOf(-30 * place)];
      const earned = earnings(own(school.cards), from, to);
      const isIn = (time: number) => time >= from && time < to;
      return {
        paid: amountOf(flows(income, from, to)),
        used: consumedBy(earned),
        earned: -amountOf(earned),
        leads: own(school.leads).filter((one) => isIn(one.create_time)).length,
        reviews: own(school.moments.teacher_review).filter((one) => isIn(one.time)).length,
      };
    });
    for (const kind of ['paid', 'used', 'leads'] as const) {
      const values = months.map((one) => one[kind]);
      // 300 against 80 passes with 3.75, 320 against 80 fails with 4. A month of zero fails as
      // well, as the division then gives no finite number.
      expect(Math.max(...values) / Math.min(...values), kind).toBeLessThan(4);
    }
    for (const { used, earned, reviews } of months) {
      expect(used / earned).toBeGreaterThan(0.85); // something always expires
      expect(reviews).toBeGreaterThan(50);
    }
  },
);

test('on holidays there are no lessons', () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2027-01-20T12:00') });
  const days = sampleSchool().lessons.map(({ start_time }) => dayAt(start_time));
  // Shows that lessons reach past the faked day; without any, the check below would pass for
  // nothing.
  expect(days).toContain('2027-01-30');
  // Each is more than seven days from the faked day. Nearer ones wouldn't do, because
  // `sampleLessons` holds lessons there even on holidays.
  const holidays = ['2026-02-16', '2026-02-17', '2026-05-01', '2027-02-05', '2027-02-06'];
  expect(holidays.filter((day) => days.includes(day))).toEqual([]);
});
