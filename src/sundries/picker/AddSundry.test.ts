/*
 * Works the picker page as a user would and looks at the selection it hands to its callback. The
 * cases cover totals and discounts, a cart given from before, late and failed stock replies, and
 * the grouping by category. The school's data or single replies are changed where a case needs
 * them, before the steps that depend on them.
 */
import { expect, test } from 'vitest';
import { app, openPage, school } from '../../../test/openPage';
import type { Sundry } from '../Sundry';
import type { SundrySelection } from '../SundrySelection';

const STOCK = 'GET /sundry/instance/stock_count';

/**
 * The returned array is empty at first and gets an entry when the page confirms, so a test can
 * also show that nothing was handed over.
 */
async function choose(sundry: Partial<SundrySelection> = {}) {
  const chosen: SundrySelection[] = [];
  await openPage('add_sundry', { sundry, select_sundry: (one) => void chosen.push(one) });
  await app.sees('搜索杂费');
  return chosen;
}
const idOf = (title: string, specs?: string) =>
  school.sundries.find((one) => one.title === title && one.specs === specs)!.id;

test('goods with and without a colour, less a discount on all of them', async () => {
  const chosen = await choose();
  await app.tap('增加书法练习册');
  await app.tap('选规格');
  await app.tap('酒红');
  await app.tap('140');
  await app.tap('添加');
  await app.tap('1');
  // More than 99 is cut to 99 with a toast, which is why one less makes 98.
  await app.type('输入购买数量', '150');
  await app.tap('确认');
  expect(app.toasts).toEqual(['最大输入99']);
  await app.tap('减少校服');
  await app.sees('98');
  await app.tap('关闭');

  // One book at 35 yuan and 98 uniforms at 114 make 35 + 11172 = 11207.
  await app.sees('¥11207');
  await app.tap('优惠');
  await app.tap('折扣');
  // The percentage is what remains to be paid, not what is taken off: 11207 × 0.33 = 3698.31.
  await app.type('折扣', '33');
  await app.tap('确定');
  await app.sees('¥3698.31');
  await app.tap('确定');
  expect(chosen).toMatchObject([
    {
      items: [
        { sundry_instance_id: idOf('书法练习册'), attrTitles: [], count: 1, unit_amount: 3_500 },
        { sundry_instance_id: idOf('校服', '酒红,140'), attrTitles: ['酒红', '140'], count: 98 },
      ],
      discount: { type: 'percent', value: 33 },
      totalPriceYuan: 11_207,
      discountPrice: 3_698.31,
      discoutText: '折扣33%',
    },
  ]);
});

test('what was chosen before is there again; more than its price can’t be taken off', async () => {
  const item = (title: string, count: number, unit_amount: number) => {
    const { id } = school.goods.find((one) => one.title === title)!;
    const sundry_instance_id = idOf(title);
    return { id, title, unit: '本', attrTitles: [], sundry_instance_id, count, unit_amount };
  };
  // Two at 10 yuan and one at 30 make 50; less the cut of 40 that leaves the ¥10 tapped below. The
  // given prices are kept, whatever the goods cost now.
  const given = [item('书法练习册', 2, 1_000), item('帆布手提袋', 1, 3_000)]; // at older prices
  const chosen = await choose({ items: given, discount: { type: 'cut', value: 4_000 } });
  await app.tap('¥10');
  // Now 20 − 40 = −20, which must be refused even though the confirmation comes from the sheet.
  await app.tap('减少帆布手提袋');
  await app.tap('确定');
  expect(app.toasts).toEqual(['优惠金额不可大于总金额']);
  expect(chosen).toEqual([]);

  await app.misses('清空'); // the sheet has the same total
  await app.tap('¥-20');
  // Emptying the cart closes the sheet without confirming and drops the discount too.
  await app.tap('清空');
  await app.misses('点击查看详情');
  await app.tap('确定');
  expect(chosen).toEqual([
    { items: [], discount: undefined, totalPriceYuan: 0, discountPrice: 0, discoutText: '无' },
  ]);
  // The items passed in must not be changed in place, as they belong to the caller.
  expect(given.map(({ count }) => count)).toEqual([2, 1]);
});

test('nothing is added before the stock of the present choice is known', async () => {
  const chosen = await choose();
  school.goods = school.goods.filter(({ title }) => title !== '校服');
  await app.tap('乐器');
  await app.tap('选规格');
  await app.sees('原木色');
  app.fail(STOCK);
  await app.tap('天蓝');
  await app.sees('重试');
  expect(app.count('添加')).toBe(0);
  // Holds back the reply for the blue one, so that it arrives after the pink one has been added
  // and must no longer matter.
  const letThrough = app.hold(STOCK);
  await app.tap('重试');
  await app.tap('樱花粉');
  await app.tap('添加');
  await letThrough();
  await app.tap('关闭');
  await app.tap('确定');
  expect(chosen[0].items).toMatchObject([
    { sundry_instance_id: idOf('尤克里里', '樱花粉'), attrTitles: ['樱花粉'] },
  ]);
});

test('each under its category, also beside an empty one; what can’t be sold isn’t there', async () => {
  const [first] = school.sundryCategories;
  // Leaves the first category without goods, so that its former ones turn up under 未分类.
  for (const one of school.goods) if (one.category === first) one.category = undefined;
  await choose();
  const marked = () => document.querySelector('[role=tab][aria-selected=true]')?.textContent;
  await app.sees('尤克里里');
  await app.tap('未分类');
  await app.sees('帆布手提袋');
  expect(marked()).toBe('未分类');
  await app.tap('教材');
  expect(marked()).toBe('教材');

  const goods = { id: 1, unit_amount: 100 };
  const attribute = { id: 1, title: '色', sundry_attribute_values: [{ id: 2, title: '红' }] };
  const three = { sundry_attributes: [attribute, attribute, attribute] };
  // Only the last can be sold: the first has no instance to book, the second has more than two
  // attributes.
  const sundries: Sundry[] = [
    { ...goods, title: '没有库存单位' },
    {
      ...goods,
      title: '三个属性',
      ...three,
      sundry_instances_map: { 2: { sundry_instance_id: 5 } },
    },
    { ...goods, title: '可以购买', default_sundry_instance: { id: 7 } },
  ];
  // This reply brings no categories, so the plain list is shown instead of the one with the bar.
  app.answer('GET /sundry/list', () => ({ sundries }));
  await choose();
  await app.sees('可以购买');
  expect([app.count('没有库存单位'), app.count('三个属性')]).toEqual([0, 0]);
});

test('a school that has categories but nothing to sell says so', async () => {
  // The categories stay, so this shows that they alone don't lead to the view with the bar.
  school.goods.length = 0;
  await choose();
  await app.sees('暂无数据');
});
