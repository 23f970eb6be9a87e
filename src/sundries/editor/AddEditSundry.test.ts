/*
 * Drives the editor by its labels and checks the toasts, the requests sent and the goods the
 * school then holds. Each test opens its own page and relies on the order of its taps.
 */
import { expect, test } from 'vitest';
import { instancesOf } from '../../../school/sundries/Goods';
import { app, openPage, school } from '../../../test/openPage';

test('a colour is renamed and another one added; what is in stock or sold stays', async () => {
  const goods = school.goods.find(({ title }) => title === '尤克里里')!;
  await openPage('sundry_detail', { sundry_id: goods.id });
  await app.tap('编辑');
  await app.tap('编辑颜色');
  await app.tap('樱花粉'); // somebody has bought it
  // An emptied value counts as removed. This one may not be, so confirming gives the second toast
  // and the page stays open.
  await app.type('插入规格值,如白色', '');
  await app.tap('确定');
  expect(app.toasts).toEqual([
    '已有订单，不能修改；有库存或待领取，不能移除',
    '有库存或待领取，不能移除',
  ]);
  // Another value already has this name.
  await app.type('插入规格值,如白色', '天蓝');
  await app.tap('确定');
  expect(app.toasts.at(-1)).toBe('规格值不能重复(天蓝)');
  await app.type('插入规格值,如白色', '木色');
  await app.tap('确定');
  // Equal ids after saving show that the rename kept the instances.
  const before = instancesOf(goods).map(({ id }) => id);
  await app.tap('保存');
  await app.sees('颜色（木色、天蓝、樱花粉）');
  await app.sees('木色');
  expect(instancesOf(goods).map(({ id }) => id)).toEqual(before);
});

test('a custom unit, and an attribute of its own', async () => {
  await openPage('add_edit_sundry');
  await app.type('杂费名字', '水杯');
  // The text "0" is not empty, so it counts as a price.
  await app.type('单价(元)', '0');
  await app.tap('单位');
  await app.tap('自定义');
  await app.type('输入单位', '只');
  await app.tap('确定');
  await app.tap('添加规格属性');
  // Confirmed first without a name, then without a value: hence the two toasts below.
  await app.tap('确定');
  await app.type('输入规格属性,如"颜色"或"尺寸"', '颜色');
  await app.tap('确定');
  await app.type('插入规格值,如白色', '白');
  // This second value stays empty and is missing from the request.
  await app.tap('添加规格值');
  await app.tap('确定');
  expect(app.toasts).toEqual(['请输入规格属性名称', '请至少添加一个规格值']);
  await app.sees('新增杂费');
  await app.tap('保存');
  await app.sees('录入初始库存/盘点');
  expect(app.requests('POST /sundry/create.json')).toEqual([
    {
      title: '水杯',
      unit: '只',
      unit_amount: 0,
      sundry_attributes: [{ title: '颜色', sundry_attribute_values: [{ title: '白' }] }],
    },
  ]);
});

test('goods whose price is put right after a lost reply are asked about first', async () => {
  const CREATE = 'POST /sundry/create.json';
  const made = () => school.goods.filter(({ title }) => title === '跳绳').length;
  await openPage('add_edit_sundry');
  await app.type('杂费名字', '跳绳');
  await app.type('单价(元)', '19');
  app.lose(CREATE);
  await app.tap('保存');
  await expect.poll(made).toBe(1);
  // Even with changed contents, the next attempt has to ask.
  await app.type('单价(元)', '18');
  await app.tap('保存');
  await app.sees('上次提交未收到回复，可能已新增，请先查看杂费列表。确定再次提交？');
  await app.tap('取消');
  expect(made()).toBe(1);
});
