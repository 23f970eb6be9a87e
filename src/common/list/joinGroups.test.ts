/*
 * Checks how joining two pages of one month treats repeated and missing ids.
 */
import { expect, test } from 'vitest';
import { joinGroups } from './joinGroups';

interface Row {
  id?: number;
}
const join = (shown: Row[], page: Row[]) => {
  const group = (list: Row[]) => [{ period_str: '本月', list }];
  return joinGroups(group(shown), group(page), ({ id }) => id as number);
};

test('a row that was added meanwhile shows none twice', () => {
  expect(join([{ id: 3 }, { id: 2 }], [{ id: 2 }, { id: 1 }])).toEqual([
    { period_str: '本月', list: [{ id: 3 }, { id: 2 }, { id: 1 }] },
  ]);
  // Without ids rows are keyed by place, so all three stay.
  expect(join([{}, {}], [{}])[0].list).toHaveLength(3);
});
