/*
 * Checks the log page against prepared server answers: when it asks for another page of entries,
 * and which title and endpoint the different ids lead to.
 */
import { expect, test } from 'vitest';
import { app, openPage } from '../../../test/openPage';

test('a full page of entries may have more behind it, a shorter one ends the log', async () => {
  const logs = (count: number, from = 0) =>
    Array.from({ length: count }, (_, i) => ({ log: `记录${from + i}`, create_time: 1 }));
  // Page 0 gives 40 entries, as many as the cpp that is asked for, so scrolling to the last one
  // requests page 1, which is empty and ends the log.
  app.answer('GET /logs/order', ({ pn }: { pn: number }) => ({ logs: pn ? [] : logs(40) }));
  await openPage('view_log', { order_id: 1 });
  await app.scrollTo('记录39');
  await expect.poll(() => app.requests('GET /logs/order')).toHaveLength(2);
  expect(app.requests('GET /logs/order')[1]).toEqual({ pn: 1, cpp: 40, order_id: 1 });
  expect(app.count('暂无数据')).toBe(0);
});

test.each([
  [{ class_id: 1 }, '班级操作记录', 'GET /logs/class'],
  [{ lesson_id: 1 }, '修改日志', 'GET /logs/lesson'],
  [{ lesson_id: 1, is_appointment: true }, '约课记录', 'GET /lessons/appointment_list'],
  [{ sign_id: 7 }, '签到日志', 'GET /sign/logs'],
])('%j has the log "%s"', async (of, title, endpoint) => {
  app.answer(endpoint, () => ({}));
  await openPage('view_log', of);
  await app.sees(title);
  await app.sees('暂无数据');
  // The page sends is_appointment: false for a lesson unless it was told otherwise. `of` is spread
  // after this, so its own true wins in the booking case.
  const plain = 'lesson_id' in of ? { is_appointment: false } : {};
  expect(app.requests(endpoint)).toEqual([{ pn: 0, cpp: 40, ...plain, ...of }]);
});
