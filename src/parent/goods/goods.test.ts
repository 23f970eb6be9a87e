/*
 * Drives the goods pages against a simulated school: each test opens a page, taps and types by the
 * texts on it, and then checks the screen, the toasts or the school's own records. The tests
 * change those records directly to set a scene, such as a lost reply or a colleague's deletion.
 * Toasts and stored changes arrive some time after a tap, so they are mostly polled for.
 */
import { expect, test } from 'vitest';
import { expectBalance } from '../../../test/expectBalance';
import { app, openPage, school } from '../../../test/openPage';
import { requestCardTypeGoodsDetail } from './CardTypeGoodsApi';

/**
 * Looks anew at each call, so the answer changes once goods are added or removed.
 */
const last = () => school.cardGoods.at(-1)!;
const sent = () => app.requests('POST /org_store/v2/update_goods.json').at(-1)!;

test('a title is corrected, and everything else about the goods stays', async () => {
  const goods = last();
  const classes = school.classes.filter((one) => one.course?.name === '创意美术').slice(0, 2);
  // Gives the goods a choice of classes before the page opens, so that a form which failed to send
  // it back would be found out.
  goods.choice = { classes, limit: 1 };
  // A snapshot to compare by: classes are cut down to their ids and the name is blanked, as it is
  // the one thing meant to change.
  const facts = () => {
    const { classes = [], ...choice } = goods.choice ?? {};
    return { ...goods, choice: { ...choice, classes: classes.map(({ id }) => id) }, name: '' };
  };
  const before = facts();
  await openPage('card_type_goods_list');
  await app.tap(goods.name);
  await app.tap('编辑');
  await app.sees('可选2个班级');
  await app.type('请输入商品名称', '周末美术课');
  await app.tap('确定');
  // The button of the list shows that the form has closed, so the new title is then looked for in
  // the list and not in the form.
  await app.sees('新增线上售卖');
  await app.sees('周末美术课');
  expect(facts()).toEqual(before);
});

test('goods are made of a card type, with a price of its own for groups', async () => {
  const count = school.cardGoods.length;
  await openPage('card_type_goods_list');
  await app.tap('新增线上售卖');
  await app.tap('口才课卡');
  await app.tap('确定');
  await expect.poll(() => app.toasts).toEqual(['请上传商品图片']);
  await app.tap('团购');
  await expect.poll(() => app.toasts.at(-1)).toBe('请先添加收费标准');
  await app.tap('从预设的导入');
  await app.tap('10课时');
  await app.tap('从预设的导入');
  // The same price a second time: the sheet only shows a toast and stays open, so it has to be
  // closed by hand.
  await app.tap('¥1600.00');
  await expect.poll(() => app.toasts.at(-1)).toBe('已存在该收费标准');
  await app.tap('关闭');
  await app.tap('团购');
  await app.tap('支持团购');
  await app.type('成团人数', '1');
  await app.tap('确定');
  await expect.poll(() => app.toasts.at(-1)).toBe('成团人数不能小于2人');
  await app.type('成团人数', '3');
  await app.type('拼团天数', '2');
  // 1700 is more than the spec's own price of 1600, which is the most a group price may be.
  await app.type('10课时', '1700');
  await expect.poll(() => app.toasts.at(-1)).toBe('最大输入1600');
  await app.type('10课时', '1280');
  await app.tap('确定');
  await app.sees('3人成团');
  // Group buying is on by now, so the sharing page refuses to open.
  await app.tap('分销');
  await expect.poll(() => app.toasts.at(-1)).toBe('拼团和分销无法同时打开');
  // The settings have lived only in the form so far, so no goods have been stored.
  expect(school.cardGoods).toHaveLength(count);
});

test('sharing that the merchant no longer supports can still be switched off', async () => {
  const goods = school.cardGoods.find((one) => one.ratio)!;
  school.orgs.find(({ id }) => id === 3)!.pay_ways = ['wechat'];
  await openPage('card_type_goods_list');
  await app.tap(goods.name);
  await app.tap('编辑');
  // The page still opens without the merchant's support, because sharing is on.
  await app.tap('10%比例');
  await app.tap('支持分销');
  await app.tap('确定');
  // With sharing off and no support, there is no way back in.
  await app.tap('分销');
  await expect.poll(() => app.toasts).toEqual(['当前商户不支持分销，请联系客服开通分销']);
  await app.tap('确定');
  await expect.poll(() => goods.ratio).toBeUndefined();
  // A setting that is off is left out of the request, not sent as false.
  expect(sent()).not.toHaveProperty('profit_sharing');
});

test('parents buy together, and get their money back if too few come', async () => {
  const goods = last();
  const { id } = goods;
  await openPage('card_type_goods_list');
  await app.asOther('发起拼团');
  const first = school.orders.at(-1)!;
  expect(first.sale).toMatchObject({ goods: { id, price: 128_000 }, group: { needs: 3 } });
  await openPage('student_order_detail', { student_order_id: first.id });
  await app.sees('拼团中：');
  await app.asOther('参加拼团', { to: '顾南星' });
  expect(school.orders.at(-1)!.sale?.group?.members).toHaveLength(2);
  expectBalance(school);

  // Puts the deadline, counted in seconds, one second into the past while two of the three needed
  // members have joined.
  first.sale!.group!.until = Date.now() / 1000 - 1;
  await openPage('card_type_goods_list');
  await app.sees(goods.name);
  const [one, other] = school.orders.slice(-2);
  expect([one.cancelled, other.cancelled]).not.toContain(undefined);
  // One negative payment for each of the two members, of the full price.
  expect(school.payments.slice(-2).map(({ amount }) => amount)).toEqual([-128_000, -128_000]);
  expectBalance(school);
});

test('goods that may be on sale aren’t offered changed without a question', async () => {
  await openPage('card_type_goods_list');
  await app.sees(last().name);
  const { goods } = await requestCardTypeGoodsDetail({ goods_id: last().id });
  const { length } = school.cardGoods;
  // Without an id the form takes the goods for new ones.
  await openPage('card_type_add_edit_goods_list', { goods: { ...goods!, id: undefined } });
  await app.sees('新增对外售卖');
  // The reply is lost but the goods are stored all the same, as the count below shows, so the form
  // can't know whether it succeeded.
  app.lose('POST /org_store/v2/update_goods.json');
  await app.tap('确定');
  await expect.poll(() => school.cardGoods).toHaveLength(length + 1);
  await app.type('请输入商品名称', '周末美术课');
  // The title differs from what was sent before, so the user is asked first. Cancelling must leave
  // just the one extra.
  await app.tap('确定');
  await app.sees('请先查看选课列表');
  await app.tap('取消');
  expect(school.cardGoods).toHaveLength(length + 1);
});

test('goods that a colleague has deleted leave the list', async () => {
  const { name } = last();
  await openPage('card_type_goods_list');
  await app.tap(name);
  await app.sees('编辑');
  // Deleted while the sheet of actions is already open, so 编辑 asks for goods the school no longer
  // has.
  school.cardGoods.pop();
  await app.tap('编辑');
  await app.misses(name);
});
