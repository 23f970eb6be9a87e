/*
 * Checks rangeToToday by itself, then the pages for orders, remaining cards and attendance as a
 * user meets them. Each page test opens a page, taps labels, and looks at what is shown or which
 * requests went out. Canned answers and changes to the school come before openPage, so that the
 * first load already meets them.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { app, openPage, school } from '../../../test/openPage';
import { rangeToToday, slotOf } from '../frame/range';

/**
 * A time without a zone is read as local, where a bare day would be read as UTC and could fall on
 * another date. Spans count in seconds, hence the division.
 */
const at = (day: string) => new Date(`${day}T00:00`).getTime() / 1000;

// Runs after a failed test as well, so the faked date can't leak into the tests that follow.
afterEach(() => void vi.useRealTimers());

// The end given is the first day after the period, the end expected is the last day within it:
// April comes in as ending on 1 May and goes out as ending on 30 April. A week that begins after
// today would end before its start if it were cut at today, so it ends on its first day.
test.each([
  ['this month ends today', '2027-05-01', '2027-06-01', '2027-05-10'],
  ['a month that is over is whole', '2027-04-01', '2027-05-01', '2027-04-30'],
  ['days to come are not turned round', '2027-05-17', '2027-05-24', '2027-05-17'],
])('%s', (_, start, end, last) => {
  // Only Date is faked; timers keep running.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2027-05-10T12:00') });
  const period = slotOf({ start_ts: at(start), end_ts: at(end) });
  expect(rangeToToday(period)).toEqual({ start_ts: at(start), end_ts: at(last) });
});

test('what was paid and what was ordered: the rows follow, and nothing is asked for twice', async () => {
  await openPage('order_analysis', { start_ts: at('2026-01-01'), end_ts: at('2026-02-01') });
  await app.sees('趋势分析');
  await app.tap('订单金额');
  await app.sees('课卡业绩类型');
  await app.misses('订单来源占比');
  expect(app.count('实收金额')).toBe(1); // the menu names the other figure

  // With no connection, the rows can stay on screen only if what was loaded before is kept.
  app.setOffline();
  await app.tap('实收金额');
  await expect.poll(() => app.toasts.length).toBeGreaterThan(0);
  await app.sees('课卡业绩类型');
  expect(app.requests('GET /dashboard/saleroom')).toEqual([]);
});

test('this month is compared with the last one, up to a day that both have', async () => {
  // The nth day holds n * 100 fen, so the amount expected for a day has the same number in yuan:
  // day 10 has 1000 fen, shown as ¥10.00.
  const amounts = Array.from({ length: 28 }, (_, day) => (day + 1) * 100);
  app.answer('GET /dashboard/saleroom', () => ({
    x: { name: '日', data: amounts.map(String) },
    y: [{ name: '2月', data: amounts }],
    paid_amount_change_percent: '+8.28%',
    paid_amount_change_type: 'up',
  }));
  await openPage('order_analysis');
  // The answer has 28 days, so on the 31st the comparison is expected to stop at day 28, with
  // ¥28.00.
  const day = Math.min(new Date().getDate(), 28);
  await app.sees(`上月截止${day}日 ¥${day}.00`);
  await app.sees('+8.28%');
});

test('what is left on cards: the most of the chosen figure first', async () => {
  await openPage('card_remain');
  await app.sees('时段卡剩余');
  await app.tap('剩余课时数');
  await app.tap('剩余储值额');
  await app.sees('剩余储值额');
  await app.tap('学员');
  // Earlier steps send requests of their own, so only the latest one is compared, and it is polled
  // for because it follows the tap with a delay.
  await expect
    .poll(() => app.requests('GET /analysis/card_remain').at(-1))
    .toEqual({ group_by: 'student', targets: 'fee_remain', pn: 0, cpp: 20 });
});

test('an org that sells class hours only hears of nothing else', async () => {
  school.cards = school.cards.filter(({ card_type }) => card_type.category === 'class_hour');
  await openPage('card_remain');
  await app.sees('课时剩余');
  expect(app.count('时段卡剩余') + app.count('储值卡剩余')).toBe(0);
  await app.tap('剩余课时数');
  await expect.poll(() => app.count('剩余课时数')).toBeGreaterThan(0);
  expect(app.count('剩余储值额')).toBe(0);
});

test('who came to a lesson, by teaching site', async () => {
  await openPage('attendances_rate', { start_ts: at('2026-01-01'), end_ts: at('2026-02-01') });
  await app.sees('未到学员分布');
  await app.tap('教学点');
  const asked = () => app.requests('GET /analysis/attendances_rate/by_learning_station');
  // The span ends at 1 February, outside the period, while the request names 31 January, the last
  // day within it. Comparing the whole list also shows that it was asked for just once.
  await expect.poll(asked).toEqual([
    {
      start_date: '2026-01-01',
      end_date: '2026-01-31',
      calculate_sign_count: '1',
      calculate_1v1: '0',
    },
  ]);
});
