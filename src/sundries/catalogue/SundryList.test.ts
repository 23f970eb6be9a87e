/*
 * Walks through the pages for goods and their categories as a user would, against the data in
 * `school`. The tests tap and type by visible text, and change or read `school` directly to play
 * another user or to check what was stored. The steps build on each other, so their order matters.
 */
import { expect, test } from 'vitest';
import { app, openPage, school } from '../../../test/openPage';

const named = (title: string) => school.goods.find((one) => one.title === title)!;

test('goods are found by their category and their stock, and changed', async () => {
  const bought = school.stock.flatMap(({ items }) => items);
  // With only 1 brought in, the stock of this book falls below 0, which the filter 负数库存 needs in
  // order to find it.
  bought.find(({ instance }) => instance.title.startsWith('Python'))!.count = 1;
  await openPage('sundry');
  await app.sees('校服');
  await app.tap('筛选');
  await app.tap('教材');
  await app.tap('负数库存');
  await app.tap('确定');
  await app.misses('校服');
  await app.sees('49.50');

  // The category vanishes while its filter is still in force, so the list is empty after the pull
  // until the filters are reset.
  school.sundryCategories = [];
  for (const one of school.goods) one.category = undefined;
  await app.pull('49.50');
  await app.sees('暂无数据');
  await app.tap('筛选');
  await app.tap('重置'); // also what can't be chosen any more
  await app.tap('确定');
  await app.tap('校服');

  // Changed behind the app's back: the list has to fetch the goods again on return to show 99.00.
  named('校服').unit_amount = 9_900;
  await app.back();
  await app.sees('99.00');
  await app.tap('校服');
  await app.tap('删除');
  await app.tap('确定');
  // Polled, because the refusal comes from the server and takes a moment.
  await expect.poll(() => app.toasts).toEqual(['有库存或待领取，不能删除']);
  await app.back();
  await app.tap('钢琴考级报名费');
  await app.tap('删除');
  await app.tap('确定');
  await app.misses('钢琴考级报名费');
});

test('what was just made and then deleted is gone', async () => {
  await openPage('sundry');
  await app.sees('校服');
  await app.tap('新增杂费项目');
  await app.tap('保存');
  await app.type('杂费名字', '跳绳');
  await app.tap('保存');
  // Two taps on 保存 gave one message each: the form names only the first thing that is missing.
  expect(app.toasts).toEqual(['请输入杂费名字', '请输入单价']);
  await app.type('单价(元)', '19.9');
  await app.tap('分类');
  await app.tap('教具');
  await app.tap('确定');
  await app.tap('保存');
  await app.sees('录入初始库存/盘点');
  // The unit was never typed, so 个 is what the form starts with; 19.9 yuan are stored as 1990 fen.
  expect(named('跳绳')).toMatchObject({
    unit: '个',
    unit_amount: 1_990,
    category: { name: '教具' },
  });
  await app.back();
  await app.tap('跳绳');
  await app.tap('删除');
  await app.tap('确定');
  await app.sees('校服');
  await app.misses('跳绳');
});

test('categories are named, put in order and deleted', async () => {
  const names = () => school.sundryCategories.map(({ name }) => name);
  await openPage('sundry_category_list');
  await app.tap('添加分类');
  // Eleven characters, one too many. The dialog stays open, so the ten typed next replace them and
  // pass.
  await app.type('分类名', '一二三四五六七八九十一');
  await app.tap('确定');
  expect(app.toasts).toEqual(['最多输入10个字']);
  await app.type('分类名', '一二三四五六七八九十');
  await app.tap('确定');
  await app.tap('一二三四五六七八九十');
  await app.tap('修改');
  await app.type('分类名', '活动');
  await app.tap('确定');
  await app.sees('活动');
  expect(names().at(-1)).toBe('活动');

  await app.tap('服装');
  await app.tap('删除');
  await app.tap('确定');
  await app.misses('服装');
  // Deleting a category keeps its goods: 校服 is still found, but without a category.
  expect([names().includes('服装'), named('校服').category]).toEqual([false, undefined]);
});
