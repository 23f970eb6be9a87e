import { expect, test } from 'vitest';
import { emptyBooks } from '../../test/emptyBooks';
import { actOf } from '../books/act';
import type { OrderRecord } from '../books/Books';
import { placeOrder } from '../books/enrol';
import { moveGoods, stockOf } from '../books/goods';
import { instancesOf } from './Goods';
import { orderedGoods } from './orderedGoods';
import { addGoods, writeGoods } from './writeGoods';

const act = actOf();
const values = (...titles: string[]) => titles.map((title) => ({ title }));

test('values that stay keep their stock, and none is lost with the others', () => {
  const school = emptyBooks();
  const sent = { title: '校服', unit: '件', unit_amount: 10_000 };
  const colours = { title: '颜色', sundry_attribute_values: values('红', '蓝') };
  const sizes = { title: '尺码', sundry_attribute_values: values('S', 'M') };
  const goods = addGoods(school, 3, { ...sent, sundry_attributes: [colours, sizes] });
  const kinds = () => instancesOf(goods).map((one) => `${one.specs} ${stockOf(school, one)}`);
  const [, redM] = instancesOf(goods);
  const items = [{ instance: redM, count: 5 }];
  moveGoods(school, { ...act, org_id: 3, type: 'purchase_in', items });
  expect(kinds()).toEqual(['红,S 0', '红,M 5', '蓝,S 0', '蓝,M 0']);

  const [colour, size] = goods.attributes;
  const [red] = colour.sundry_attribute_values;
  const fewer = {
    ...colour,
    sundry_attribute_values: [...values('黑'), { ...red, title: '大红' }],
  };
  writeGoods(school, goods, { ...sent, sundry_attributes: [fewer, size] });
  expect(kinds()).toEqual(['黑,S 0', '黑,M 0', '大红,S 0', '大红,M 5']);
  expect(school.sundries.filter(({ title }) => title === '校服')).toHaveLength(4);

  const before = structuredClone(goods);
  for (const sundry_attributes of [
    [],
    [size],
    [{ ...fewer, sundry_attribute_values: values('黑') }],
  ]) {
    expect(() => writeGoods(school, goods, { ...sent, sundry_attributes })).toThrow('大红,M');
  }
  expect(goods).toEqual(before);
});

test('an order that is changed keeps its prices, whatever the goods cost by now', () => {
  const school = emptyBooks();
  const org = school.orgs.find(({ id }) => id === 3)!;
  const sent = { title: '水杯', unit: '只', unit_amount: 1_000 };
  const [cup] = instancesOf(addGoods(school, org.id, sent));
  const ordered = (count: number, order?: OrderRecord) =>
    orderedGoods(school, org, { items: [{ sundry_instance_id: cup.id, count }] }, order);
  const wish = { cards: [], sundries: ordered(2) };
  const order = placeOrder(school, org.id, school.students[0], wish, act);
  writeGoods(school, school.goods[0], { ...sent, unit_amount: 1_200 });
  expect([ordered(3, order), ordered(3)].map((one) => one?.origin_amount)).toEqual([3_000, 3_600]);
  school.sundries = []; // nobody sells it any more
  expect(ordered(2, order)?.origin_amount).toBe(2_000);
});
