/*
 * Checks the rating list's filters, its anonymity and where its paging ends.
 */
import { expect, test } from 'vitest';
import { app, openPage, school } from '../../../test/openPage';

test('ratings are narrowed down, and whoever is anonymous stays so', async () => {
  await openPage('teacher_rating_list');
  const own = school.ratings.filter(({ org_id }) => org_id === 3);
  const bad = own.filter(({ rating }) => rating < 3);
  await app.sees(`全部 ${own.length}`);
  await app.tap(`差评 ${bad.length}`);
  await app.misses('非常满意');
  await app.sees('匿名');
  // The totals don't shrink with the filter.
  await app.sees(`全部 ${own.length}`);
  expect(app.count(bad[0].student.name)).toBe(0);
});

test('a page that isn’t full is the last one, whatever cursor it names', async () => {
  // Rating 0 and no totals in the answer: neither stars nor a 差评 chip appear.
  const row = (id: number) => ({
    student: { name: `学员${id}` },
    teacher_rating: { id, rating: 0, create_time: 1_700_000_000 },
  });
  app.answer('GET /teacher_ratings/list', ({ next_cursor = '0' }: { next_cursor?: string }) => ({
    next_cursor: String(Number(next_cursor) + 1),
    list: Array.from({ length: next_cursor === '0' ? 20 : 19 }, (_, place) =>
      row(Number(next_cursor) * 100 + place),
    ),
  }));
  await openPage('teacher_rating_list');
  // Cursor 0 gives 20 rows, ids 0 to 19; cursor 1 gives 19, ids 100 to 118. So this is the last
  // row, and no third request follows although the answer names cursor 2.
  await app.scrollTo('学员118');
  expect(app.count('差评')).toBe(0);
  expect(app.requests('GET /teacher_ratings/list')).toHaveLength(2);
});
