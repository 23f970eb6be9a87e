/*
 * Compares analyses of the same period that reach their totals by different routes. One function
 * sums the rows of campuses against the figures of the org, and needs only the means to ask; the
 * other runs it first, then holds groupings, charts and monthly sheets against each other. Most
 * requests cover the 60 days up to today, while sales are compared over the previous calendar
 * month and attendance over two ranges of its own. No expected figure is written down here, so the
 * checks work for any data.
 */
import { sum, sumBy } from 'es-toolkit';
import { expect } from 'vitest';
import { exact } from '../school/books/sums';
import { dayjs } from '../src/common/CommonUtils/dayjs';
import type { askSchool } from './askSchool';

type Row = Record<string, number>;

/** What campuses come to adds up to what is told of the org above them. */
export async function expectCampuses({ get }: Pick<ReturnType<typeof askSchool>, 'get'>) {
  const today = dayjs().startOf('day');
  const range = { start_ts: today.subtract(60, 'day').unix(), end_ts: today.unix() };
  const rowsOf = async (path: string): Promise<Row[]> =>
    (await get(path, { ...range, group_by: 'org', pn: 0, cpp: 1000 })).list;
  // Gives one sum for each name, in the order of the names, so the expected arrays below must list
  // their totals in that order.
  const sumsOf = (rows: Row[], ...names: string[]) =>
    names.map((name) => exact(sumBy(rows, (row) => row[name])));

  const flow = await get('/finance/income_expend_compare/line_chart/by_day', range);
  expect(sumsOf(await rowsOf('/dashboard/income_expend_compare/detail'), 'in', 'out')).toEqual([
    flow.total_in,
    flow.total_out,
  ]);
  const paid = await get('/dashboard/order_paid/info', range);
  expect(sumsOf(await rowsOf('/dashboard/order_paid_amount/detail'), 'paid_amount')).toEqual([
    paid.total_paid_amount,
  ]);
  const trendOf = async (consume_type: string) =>
    get('/dashboard/lesson_consume/line_chart/by_day', { ...range, consume_type });
  // The replies come back in the order of the three types, whichever arrives first, and the names
  // on the left rely on it.
  const [signs, hours, fees] = await Promise.all(['sign_count', 'class_hour', 'fee'].map(trendOf));
  expect(sumsOf(await rowsOf('/dashboard/lesson_consume/detail'), 'lesson_count', 'fee')).toEqual([
    hours.class_hour_consume,
    fees.fee_consume,
  ]);
  const { sign_count } = await get('/dashboard/lesson_consume/info', range);
  // The number of signs is told three ways: as the chart's total, as the sum of its points and on
  // the info page.
  expect([signs.sign_count, sum(signs.y.data)]).toEqual([sign_count, sign_count]);
}

/** Analyses agree with each other and with the pages that they come from: rows add up to the totals. */
export async function expectFigures({ get }: ReturnType<typeof askSchool>) {
  await expectCampuses({ get });
  const today = dayjs().startOf('day');
  const range = { start_ts: today.subtract(60, 'day').unix(), end_ts: today.unix() };
  const all = { ...range, pn: 0, cpp: 1000 };
  const rowsOf = async (path: string, group_by: string): Promise<Row[]> =>
    (await get(path, { ...all, group_by })).list;
  const totalOf = (rows: Row[], name: string) => sumBy(rows, (row) => row[name]);

  const leads = await get('/dashboard/crm/base_info', range);
  // Each grouping divides the same leads, so its rows must reach the same totals. A lead that
  // falls into no group, for want of a follower or a source, would make a sum too small.
  for (const group_by of ['follow_user', 'create_user', 'source']) {
    const rows = await rowsOf('/dashboard/leads_follow_analysis', group_by);
    expect(totalOf(rows, 'new_leads_count')).toBe(leads.new_leads_count);
    expect(totalOf(rows, 'trial_lesson_count')).toBe(leads.trial_lesson_count);
    expect(totalOf(rows, 'reg_amount')).toBe(leads.reg_order_paid_amount);
  }

  // The name is also the key of the parameter, so the shorthand sends
  // line_chart=total_paid_amount.
  const line_chart = 'total_paid_amount';
  const orders = await get('/dashboard/order_amount/line_chart', { ...range, line_chart });
  const takers = await rowsOf('/dashboard/order_paid_amount/detail', 'teacher');
  expect(totalOf(takers, 'paid_amount')).toBe(orders.total_paid_amount);
  expect(totalOf(takers, 'origin_amount')).toBe(orders.total_success_order_amount);
  expect(totalOf(takers, 'refund_amount')).toBe(orders.total_refund_amount);
  expect(sum(orders.y.data)).toBe(orders.total_paid_amount);

  const month = today.subtract(1, 'month').startOf('month');
  // The end is the start of the month's last day, not its last second: for April, the 30th at
  // 0:00. The same range goes to both analyses that the sheet is compared with.
  const days = { start_ts: month.unix(), end_ts: month.endOf('month').startOf('day').unix() };
  const asked = { month: month.format('YYYY-MM'), pn: 0, cpp: 20 };
  const [sheet] = (await get('/student_orders/v3/by_month', asked)).periods;
  const sales = await get('/finance/reg_renew_analysis', { ...days, show_count: '1' });
  const { total_paid_amount, total_refund_amount } = await get('/dashboard/order_paid/info', days);
  // The sheet may hold further fields; only these five must match.
  expect(sheet).toMatchObject({
    total_paid_amount,
    total_refund_amount,
    total_reg: sales.reg_count,
    total_renew: sales.renew_count,
    total_cross: sales.cross_count,
  });

  // The status is taken out because the values that remain are summed up, and it is no part of the
  // amount.
  const { status: _, ...ways } = await get('/dashboard/income_recognition/distribution', range);
  const earned = sum(Object.values<number>(ways));
  const hours = { ...range, consume_type: 'class_hour' };
  const used = await get('/dashboard/lesson_consume/line_chart/by_day', hours);
  // Whichever way income and hours are split, the rows must come to the same two totals, which
  // were asked for once before the loop.
  for (const group_by of ['card_type', 'student', 'course', 'learning_station']) {
    const rows = await rowsOf('/dashboard/income_recognition/detail', group_by);
    expect(totalOf(rows, 'total_recg_amount')).toBe(earned);
    const uses = await rowsOf('/dashboard/lesson_consume/detail', group_by);
    expect(exact(totalOf(uses, 'lesson_count'))).toBe(used.class_hour_consume);
  }
  const { status: __, ...pending } = await get(
    '/analysis/remain_income_recognition_amount/by_card_type',
  );
  const cards = await get('/dashboard/student_card_remain/detail');
  // What is still to be earned, by type of card, must equal the sum over the rows of remaining
  // cards.
  expect(totalOf(cards.list, 'remain_recg_amount')).toBe(sum(Object.values<number>(pending)));

  const from = today.subtract(60, 'day');
  // Yesterday as the end covers only days that are over; 20 days ahead brings in today and planned
  // lessons.
  for (const days of [-1, 20]) {
    const until = today.add(days, 'day');
    const missed = await get('/analysis/attendances_rate/by_day', {
      start_date: from.format('YYYY-MM-DD'),
      end_date: until.format('YYYY-MM-DD'),
      calculate_1v1: '1',
    });
    // The other page takes dates and includes the last one, whereas this one takes moments. One
    // day is added so that the last day counts in full: if it is yesterday, the range ends today
    // at 0:00.
    const signs = await get('/signs/statistic_in_period', {
      start_ts: from.unix(),
      end_ts: until.add(1, 'day').unix(),
    });
    expect([missed.ask_for_leave, missed.absent]).toEqual([
      signs.ask_for_leave_count,
      signs.absent_tag_count,
    ]);
    // Whoever comes later today waits for a mark, but has missed nothing.
    if (days < 0) expect(missed.not_tag).toBe(signs.no_tag_count);
  }
}
