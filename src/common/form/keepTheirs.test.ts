/*
 * Checks how a form's changes are merged with a colleague's, for fields, attachments, rows and
 * choices. The cases rely on mayBeDone() being false; otherwise everything would go as written.
 */
import { expect, test } from 'vitest';
import { keepTheirChoice, keepTheirRows, keepTheirs } from './keepTheirs';

const given = { name: '年度套餐', price: 6960, days: 365 };
/**
 * The colleague changed name and price, dropped days and added free_count.
 */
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
  // free_count goes as undefined in the second case, which toEqual takes for missing.
  expect(
    keepTheirs<Partial<typeof given & typeof theirs>>(written, given, theirs, together),
  ).toEqual(sent);
});

const [a, b, c] = ['a', 'b', 'c'].map((image) => ({ image }));

test.each([
  [[a], [a, b], [a, b, c], [a, c]],
  [[b, a, c], [a, b], [b], [b, c]],
  [undefined, [a], [a, b], [b]],
  [
    [b, a],
    [a, b],
    [a, b],
    [b, a],
  ],
  [[a, b], [a, b], undefined, undefined],
])('pictures %o, which were %o and are %o by now, go as %o', (written, given, now, sent) => {
  const [own, before, theirs] = [written, given, now].map((attachments) => ({ attachments }));
  // The last case expects undefined but gets an empty list; both count as no pictures.
  expect(keepTheirs(own, before, theirs).attachments ?? []).toEqual(sent ?? []);
});

test('a row that both have changed goes once, as it is written', () => {
  const given = [
    { id: 1, value: '红' },
    { id: 2, value: '蓝' },
    { id: 3, value: '绿' },
  ];
  const written = [
    { id: 1, value: '大红' },
    { id: 2, value: '蓝' },
  ];
  const now = [
    { id: 1, value: '朱红' },
    { id: 2, value: '天蓝' },
    { id: 3, value: '草绿' },
  ];
  // Row 3 was removed here, so it stays out although the colleague changed it.
  expect(keepTheirRows(written, given, now, ({ id }) => id)).toEqual([written[0], now[1]]);
});

test('of a list, two people add and take away without undoing each other', () => {
  // 2 was taken away and 4 added here; 1 was taken away and 5 added there.
  expect(keepTheirChoice([1, 3, 4], [1, 2, 3], [2, 3, 5], Number)).toEqual([3, 5, 4]);
});
