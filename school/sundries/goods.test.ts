/*
 * Runs the goods code against fresh books in each test and checks what stock, prices and records
 * are left after a change. Goods are written with addGoods and writeGoods, moved or counted
 * through the books, and read back with stockOf or orderedGoods. The steps within a test build on
 * each other, so their order matters.
 */
import { expect, test } from 'vitest';
import { emptyBooks } from '../../test/emptyBooks';
import { actOf } from '../books/act';
import type { OrderRecord } from '../books/Books';
import { cancelOrder } from '../books/cancel';
import { pay, placeOrder } from '../books/enrol';
import { abandon, countGoods, handOut, moveGoods, stockOf } from '../books/goods';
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
  // Read anew at each call, because writeGoods replaces the map of kinds. The last attribute turns
  // fastest.
  const kinds = () => instancesOf(goods).map((one) => `${one.specs} ${stockOf(school, one)}`);
  const [, redM] = instancesOf(goods);
  const items = [{ instance: redM, count: 5 }];
  moveGoods(school, { ...act, org_id: 3, type: 'purchase_in', items });
  expect(kinds()).toEqual(['红,S 0', '红,M 5', '蓝,S 0', '蓝,M 0']);

  const [colour, size] = goods.attributes;
  const [red] = colour.sundry_attribute_values;
  // A value without an id is new, one with its id is the old one even under another title, and one
  // left out is dropped: 蓝 goes, 黑 comes, and 红 takes its 5 pieces along as 大红.
  const fewer = {
    ...colour,
    sundry_attribute_values: [...values('黑'), { ...red, title: '大红' }],
  };
  writeGoods(school, goods, { ...sent, sundry_attributes: [fewer, size] });
  expect(kinds()).toEqual(['黑,S 0', '黑,M 0', '大红,S 0', '大红,M 5']);
  expect(school.sundries.filter(({ title }) => title === '校服')).toHaveLength(4);

  const before = structuredClone(goods);
  // Each of these forms would drop 大红,M with its 5 pieces: no attributes, sizes alone, or 黑 alone.
  // The copy taken before shows that a refusal leaves the goods untouched.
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
  // With the order 3 cups cost 3 x 1,000, without it 3 x 1,200.
  expect([ordered(3, order), ordered(3)].map((one) => one?.origin_amount)).toEqual([3_000, 3_600]);
  expect(() => writeGoods(school, school.goods[0], { ...sent, unit: '套' })).toThrow('单位');
  school.sundries = []; // nobody sells it any more
  expect(ordered(2, order)?.origin_amount).toBe(2_000);
});

test('what was counted stands, whatever is voided of what came before', () => {
  const school = emptyBooks();
  const [instance] = school.sundries;
  const record = { ...act, org_id: 3 };
  const buy = (count: number) =>
    moveGoods(school, { ...record, type: 'purchase_in', items: [{ instance, count }] });
  const count = (counted: number) => countGoods(school, [{ instance, count: counted }], record);
  const stock = () => stockOf(school, instance);

  const [, twice] = [buy(10), buy(10)];
  // A count books the difference: 25 counted where 20 should be is +5, and later 30 where 28
  // should be is +2.
  const first = count(25);
  const later = buy(3);
  const last = count(30);
  // These 10 came before the first count, so its +5 becomes +15 and the 25 that were counted still
  // stand.
  abandon(school, twice, act);
  expect([stock(), first.items[0].count]).toEqual([30, 15]);
  // Without the last count it is 25 + 3, without the 3 it is 25, and without the first count just
  // the 10 of the remaining purchase.
  abandon(school, last, act);
  expect(stock()).toBe(28);
  abandon(school, later, act);
  expect(stock()).toBe(25);
  abandon(school, first, act);
  expect(stock()).toBe(10);
});

test('what came back with a cancelled order and its money stays', () => {
  const school = emptyBooks();
  const [instance] = school.sundries;
  const items = [{ instance, count: 2 }];
  const wish = { cards: [], sundries: { items, origin_amount: 10_000 } };
  const order = placeOrder(school, 3, school.students[0], wish, act);
  pay(school, order, { amount: 10_000 }, act);
  handOut(school, order, items, act);
  cancelOrder(school, order, { returned: items }, act);
  // The last record of the order is the return that came with the cancelling. Two went out and two
  // came back, so the stock stays at 0.
  expect(() => abandon(school, order.stock.at(-1)!, act)).toThrow('订单已取消');
  expect(stockOf(school, instance)).toBe(0);
});
