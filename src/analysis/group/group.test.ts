/*
 * Opens two group pages for last month, as headquarters or as a campus, and checks which requests
 * a tap sends as well as what is shown. The log of requests tells what the screen can't: the
 * endpoint, the trend and the page size.
 */
import { expect, test } from 'vitest';
import { app, logIn, openPage } from '../../../test/openPage';
import { getDateMmethodTs } from '../../common/CommonUtils/dateRanges';

const HEADQUARTERS = 1;
const BY_DAY = 'GET /dashboard/lesson_consume/line_chart/by_day';
const BY_MONTH = 'GET /dashboard/lesson_consume/line_chart/by_month';
const ROWS = 'GET /dashboard/lesson_consume/detail';

const { start_time: start_ts, end_time: end_ts } = getDateMmethodTs('lastMonth');

test('what campuses consumed: each trend by days or by months, also in another time', async () => {
  logIn(1, HEADQUARTERS);
  await openPage('org_group_lesson_consume_analysis', { start_ts, end_ts });
  await app.sees('签到人次');
  await app.tap('按月');
  await expect.poll(() => app.requests(BY_MONTH)).toHaveLength(1);
  await app.tap('上月');
  await app.tap('本月');
  // The step outlives a change of period because both are in the query: one request came from the
  // tap on the step, the second from the new period.
  await expect
    .poll(() => app.requests(BY_MONTH).map((one) => one.consume_type))
    .toEqual(['sign_count', 'sign_count']);
  await app.misses('上月');
  // The last two by day belong to the new period, without `sign_count`, which now goes by month.
  expect(
    app
      .requests(BY_DAY)
      .map((one) => one.consume_type)
      .slice(-2),
  ).toEqual(['class_hour', 'fee']);
  await app.scrollTo('青屿·徐汇校区');
  await app.sees('储值额');
  expect(app.requests(ROWS)[0]).toMatchObject({ group_by: 'org', pn: 0, cpp: 10 });
});

// Courses are asked for without a page size, students by tens.
test('a campus sees its own by course, card or student', async () => {
  await openPage('org_group_lesson_consume_analysis', { start_ts, end_ts });
  await app.scrollTo('课卡类型');
  await app.tap('学员');
  await expect
    .poll(() => app.requests(ROWS).map(({ group_by, cpp }) => `${group_by} ${cpp}`))
    .toEqual(['course undefined', 'student 10']);
});

test('campuses show what went out along with the rest of the page', async () => {
  const org = { id: 3, name: '徐汇' };
  // The second campus has neither amount, and ¥0.00 is awaited on the page.
  app.answer('GET /dashboard/income_expend_compare/detail', () => ({
    list: [{ org, in: 123_400, out: 5_000 }, { org: { id: 4, name: '静安' } }],
  }));
  logIn(1, HEADQUARTERS);
  await openPage('org_group_finance_flow_analysis', { start_ts, end_ts });
  await app.scrollTo('¥1234.00');
  await app.sees('¥0.00');
  await app.tap('流出');
  await app.scrollTo('¥50.00');
  await app.misses('¥1234.00');
});
