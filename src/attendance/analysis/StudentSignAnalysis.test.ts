/*
 * Opens the analysis page as a user would and checks what it shows when the test answers, fails or
 * cuts off its requests. The cases cover one part failing, nothing arriving at all, a month
 * without lessons, and the widths of the bars.
 */
import { expect, test } from 'vitest';
import { app, openPage } from '../../../test/openPage';
import { dayjs } from '../../common/CommonUtils/dayjs';

/**
 * start_ts is in Unix seconds, and the page takes its heading from it.
 */
const params = { student_id: 1005, student_name: '顾一宁', start_ts: dayjs('2024-03-01').unix() };
const NOT = 'GET /students/not_attendance/analysis';

test('one part that fails leaves the others, and the month', async () => {
  app.answer('GET /students/signs/analysis', () => ({ should_attendance_count: 4 }));
  app.answer('GET /students/attendance/analysis/by_month', () => ({
    x: ['3月'],
    y: { attendance_rate: [0], should_attendance_count: [4], attendance_count: [0] },
  }));
  // Only one of three requests fails, so its message is toasted once and no retry view replaces
  // the other cards.
  app.fail(NOT, '网络繁忙');
  await openPage('student_sign_analysis', params);
  await app.sees('2024年3月');
  await app.sees('应出勤4次，签到0次');
  await app.sees('月出勤率对比');
  await expect.poll(() => app.toasts).toEqual(['网络繁忙']);
  await app.misses('未出勤原因占比');
});

test('a month without lessons has no rate', async () => {
  await openPage('student_sign_analysis', params);
  await app.sees('当月没有课节');
  expect(app.count('%') + app.count('月出勤率对比')).toBe(0);
});

test('the reasons share one bar, and those that never came up are left out', async () => {
  app.answer(NOT, () => ({ not_tag_count: 1, ask_for_leave_count: 0, absent_count: 3 }));
  await openPage('student_sign_analysis', params);
  const row = (await app.sees('旷课')).parentElement!;
  // 3 of 1 + 0 + 3 lessons is 75%.
  expect(row.querySelector<HTMLElement>('[style*="width"]')?.style.width).toBe('75%');
  await app.misses('请假');
});

test('a month of which nothing came can be tried again', async () => {
  app.setOffline();
  await openPage('student_sign_analysis', params);
  await app.sees('重试');
  app.setOffline(false);
  // Retrying passes no month, so the one asked for before is loaded again.
  await app.tap('重试');
  await app.sees('当月没有课节');
  await app.misses('重试');
});
