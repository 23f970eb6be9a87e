/*
 * Opens the analysis with a given period and checks the figures against sums made from the
 * school's payments, as well as which requests go out and how often.
 */
import { expect, test } from 'vitest';
import { flowOf } from '../../../school/books/figures';
import { timeOf } from '../../../school/sample/dates';
import { app, openPage, school } from '../../../test/openPage';
import { yuanOf } from '../../common/DecimalUtils/yuanOf';

const MONTHS = 'GET /finance/payment/analysis/by_month';
const DAYS = 'GET /finance/income_expend_compare/line_chart/by_day';

test('money of some weeks, by what it was for; the direction changes without asking for the days again', async () => {
  const period = { start_ts: timeOf(-40), end_ts: timeOf(0) };
  const own = school.payments.filter(({ org_id }) => org_id === 3);
  const { income, expense } = flowOf(own, period.start_ts, period.end_ts);
  await openPage('payment_analysis', period);
  await app.sees(yuanOf(income + expense));
  await app.sees('报课收入');
  // The request ends one step before the end that the page was given: `timeOf(-1)` against
  // `timeOf(0)`.
  expect(app.requests(MONTHS)).toEqual([
    { start_ts: timeOf(-40), end_ts: timeOf(-1), flow_type: 'inflow' },
  ]);

  await app.tap('流出');
  await app.sees('装修维护');
  await app.misses('报课收入');
  // Months are asked for once for each direction, the days once for both.
  expect([app.requests(MONTHS).length, app.requests(DAYS).length]).toEqual([2, 1]);

  // More than one request fails here, yet a single toast is due, and the outflow stays in sight.
  app.setOffline();
  await app.tap('流入');
  await expect.poll(() => app.toasts).toHaveLength(1);
  await app.sees('装修维护');
});
