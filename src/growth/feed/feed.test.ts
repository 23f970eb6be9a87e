/*
 * Checks that paging through the feed skips nothing and ends in the right place, first on
 * `pageBefore` alone and then on the page itself, and that the filters reach the request. The
 * cursor is a time in seconds, and the next page takes what is strictly older.
 */
import { range } from 'es-toolkit';
import { expect, test } from 'vitest';
import { pageBefore } from '../../../school/growth/records';
import { app, openPage, school } from '../../../test/openPage';

test('no review of one second is left out between two pages', () => {
  const [review] = school.moments.teacher_review;
  // Ids 6 to 30 share second 2 and ids 1 to 5 have second 1, so a page cut off at 20 would lose
  // five of them to the cursor.
  const all = range(1, 31).map((id) => ({ ...review, id, time: id > 5 ? 2 : 1 }));
  const first = pageBefore(all, { cpp: 20 });
  expect(first).toHaveLength(25);
  expect(pageBefore(all, { cpp: 20, cursor: first.at(-1)?.time })).toHaveLength(5);
});

test('a short page doesn’t end the feed, an empty one does', async () => {
  const student = { id: 7, name: '陈一诺' };
  const posts = range(1, 9).map((id) => ({
    id,
    student,
    type: 'teacher_review',
    content: `第${id}条`,
    create_time: 1e9 - id,
  }));
  // Eight posts come as 7, then 1, then none, which makes three requests.
  app.answer('GET /moments', ({ cursor = 1e9 }: { cursor?: number }) => ({
    moments: posts.filter(({ create_time }) => create_time < cursor).slice(0, 7),
  }));
  await openPage('moments');
  await app.scrollTo('第8条');
  await expect.poll(() => app.requests('GET /moments')).toHaveLength(3);
});

test('the feed is narrowed down by teacher and week', async () => {
  await openPage('moments');
  await app.sees('会转弯的海龟');
  await app.tap('老师');
  await app.tap('宋雨薇');
  await app.misses('会转弯的海龟');
  await app.sees('彩色城堡');
  await app.tap('时间');
  await app.tap('本周');
  await app.sees('彩色城堡');
  // Opening the page, picking the teacher and picking the week send one request each, so the third
  // carries both filters.
  const [, , last] = app.requests('GET /moments') as { teacher_id: number; end_time: number }[];
  expect(last.teacher_id).toBe(school.staff.find(({ name }) => name === '宋雨薇')?.id);
  expect(last.end_time).toBeGreaterThan(Date.now() / 1000);
});
