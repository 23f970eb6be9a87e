import { expect, test } from 'vitest';
import { keepTheirChoice, keepTheirs } from './keepTheirs';

const given = { name: '年度套餐', price: 6960, days: 365 };
const theirs = { name: '年卡', price: 7200, free_count: 30 };

test.each([
  [
    { ...given, name: '全年' },
    { ...theirs, name: '全年' },
  ],
  [
    { ...given, price: 7000 },
    { name: '年卡', price: 7000, days: 365 },
  ],
])('what belongs together is kept whole, or sent whole: %o', (written, sent) => {
  const together = ['price', 'days', 'free_count'] as const;
  expect(
    keepTheirs<Partial<typeof given & typeof theirs>>(written, given, theirs, together),
  ).toEqual(sent);
});

test('of a list, two people add and take away without undoing each other', () => {
  expect(keepTheirChoice([1, 3, 4], [1, 2, 3], [2, 3, 5], Number)).toEqual([3, 5, 4]);
});
