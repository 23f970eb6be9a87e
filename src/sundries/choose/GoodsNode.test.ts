/*
 * Checks that two attributes give picks with their specs in attribute order, whichever way round a
 * key of the map is written, and that an entry without an instance id gives none.
 */
import { expect, test } from 'vitest';
import { goodsByKind, picksOf } from './GoodsNode';

test('goods are found by their values, in whichever order', () => {
  // Adding the place keeps the ids apart: S is 83 + 0, M is 77 + 1 = 78.
  const values = (...titles: string[]) =>
    titles.map((title, place) => ({ id: title.charCodeAt(0) + place, title }));
  const [red, blue] = values('红', '蓝');
  const [small, medium] = values('S', 'M');
  const node = goodsByKind({
    id: 7,
    title: '校服',
    unit_amount: 100,
    stock: true,
    sundry_attributes: [
      { id: 1, title: '颜色', sundry_attribute_values: [red, blue] },
      { id: 2, title: '尺码', sundry_attribute_values: [small, medium] },
    ],
    sundry_instances_map: {
      [`${red.id}_${small.id}`]: { sundry_instance_id: 11, stock_count: -2 },
      [`${medium.id}_${blue.id}`]: { sundry_instance_id: 12 },
      [`${red.id}_${medium.id}`]: {},
    },
  });
  expect(picksOf(node).map((one) => [one.sundry_instance_id, one.specs])).toEqual([
    [11, ['红', 'S']],
    [12, ['蓝', 'M']],
  ]);
});
