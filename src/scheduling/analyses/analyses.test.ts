/*
 * Drives the analysis pages through the app with answered, held or failed requests, and checks
 * both what is on screen and which requests went out. The cases cover the way from a month to its
 * analysis, a grouping tapped during a period change, and one of two parts failing.
 */
import { expect, test } from 'vitest';
import { app, openPage } from '../../../test/openPage';
import { spanOf } from '../../analysis/frame/range';
import { getDateMmethodTs } from '../../common/CommonUtils/dateRanges';
import { dayjs } from '../../common/CommonUtils/dayjs';

const QUITS = 'GET /streams/student_quit/by_month';
const month = { month: '2016-08', period_str: '8月' };

test('a month leads to its analysis, by teacher and by class', async () => {
  const first = dayjs('2016-08-01');
  // Runs from the start of 1 August to the start of 1 September, the span expected in the requests
  // below.
  const period = { start_ts: first.unix(), end_ts: first.add(1, 'month').unix() };
  const row = { stream_id: 1, student: { name: '顾一宁' }, class_name: '陶艺手工班' };
  app.answer(QUITS, () => ({
    periods: [
      { ...month, total_quit_count: 7, list: [row] },
      { month: '2016-07', period_str: '7月', total_quit_count: 3 },
    ],
  }));
  app.answer('GET /streams/student_quit/analysis', () => ({
    total_quit_count: 7,
    quit_reason_rank: [{ reason: '搬家', count: 7 }, { reason: '涨价' }],
  }));
  await openPage('student_quit');
  await app.sees('共7次退班');
  expect(app.count('2016年07月')).toBe(0); // nothing to see
  await app.tap('月度分析');
  await app.sees('搬家');
  // This reason has no count in the reply, so its row is dropped.
  expect(app.count('涨价')).toBe(0);
  // The reply carries no view_configs, and without show_export there is no export button.
  expect(app.count('导出明细')).toBe(0);
  await app.sees('暂无数据');
  await app.tap('按班级');
  const BY = 'GET /streams/student_quit/analysis/by_';
  await expect.poll(() => app.requests(`${BY}class`)).toEqual([period]);
  // The page opens grouped by teacher, so that request went out once, before the tap, with the
  // same period.
  expect(app.requests(`${BY}staff`)).toEqual([period]);
});

test('a grouping that is chosen while another period is under way stays chosen', async () => {
  await openPage('student_stream_analysis_detail', {
    type: 'quit',
    ...spanOf(getDateMmethodTs('thisMonth')),
  });
  await app.sees('本月');
  // Holds back the totals for the new period, so that the tap on 按班级 falls between the choice of a
  // period and its reply.
  const letThrough = app.hold('GET /streams/student_quit/analysis');
  await app.tap('本月');
  await app.tap('上月');
  await app.tap('按班级');
  await letThrough();
  await app.sees('上月');
  const asked = () => app.requests('GET /streams/student_quit/analysis/by_class').length;
  // One request comes from the tap itself, still with the old period, and one follows the totals
  // with the new period.
  await expect.poll(asked).toBe(2);
  // Only the opening of the page asked by teacher; a second one would mean that the period change
  // had put the old grouping back.
  expect(app.requests('GET /streams/student_quit/analysis/by_staff')).toHaveLength(1);
});

test('what make-ups took off cards is no zero when only that fails', async () => {
  const USES = 'GET /students/makeups/analysis/consume';
  const period = { start_ts: dayjs().subtract(9, 'day').unix(), end_ts: dayjs().unix() };
  app.answer('GET /students/makeups/analysis/complete_rate', () => ({
    list: [{ staff: { name: '周子航' }, complete_rate: '66.67%' }],
  }));
  await openPage('student_make_up_analysis_detail', period);
  await app.sees('共消耗0课时，80元储值额');
  app.fail(USES);
  await app.tap(' ~ ');
  await app.tap('本月');
  // The sentence has to go altogether: with the fallbacks to 0 it would read as if nothing had
  // been consumed.
  await app.misses('共消耗');
  await app.sees('66.67%');
  await app.tap('重试');
  await app.sees('共消耗');
  // Opening the page, changing the period and retrying make one request each.
  expect(app.requests(USES)).toHaveLength(3);
});
