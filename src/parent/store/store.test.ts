/*
 * Drives the pages by the texts they show, and compares the outcome with the data in `school`,
 * which the tests read and also change directly.
 */
import { expect, test } from 'vitest';
import { app, openPage, school } from '../../../test/openPage';

/**
 * Filters afresh on each call, so it gives the goods on sale at that moment, before or after the
 * taps.
 */
const onSale = () => school.goods.filter((one) => one.on_sale).map(({ title }) => title);

// The loop takes its titles once, before the first tap, and unticks each of them until none is
// chosen. Only an empty store offers the button tapped next.
test('goods are put on sale and taken off it', async () => {
  await openPage('sundry_store_setting');
  await app.sees('114.00元/件');
  await app.tap('库存0的是否可购买');
  await expect.poll(() => school.orgs.find(({ id }) => id === 3)?.sells_without_stock).toBe(true);
  await app.tap('选择');
  for (const title of onSale()) await app.tap(title);
  await app.sees('共选择0');
  await app.tap('确定');
  await app.tap('选择要上架的杂费');
  await app.tap('搜索杂费');
  await app.type('搜索杂费', '书法');
  await app.tap('书法练习册');
  await app.tap('取消');
  await app.sees('共选择1');
  await app.tap('确定');
  await app.sees('35.00元/本');
  expect(onSale()).toEqual(['书法练习册']);
});

// `filter` keeps the same objects, so setting `bind_wechat` on the first one changes the school
// itself, and the count must be one lower after going back.
test('whoever has been bound is no longer told to be missing', async () => {
  const unbound = school.students.filter(
    (one) => one.org_id === 3 && one.new_status === 'in_progress' && !one.bind_wechat,
  );
  await openPage('student_bind_wechat_detail');
  await app.sees(`${unbound.length}人未绑定`);
  await app.tap(unbound[0].name);
  await app.sees('在读');
  unbound[0].bind_wechat = true;
  await app.back();
  await app.sees(`${unbound.length - 1}人未绑定`);
});
