/*
 * Drives the receipt order pages as a user would, against a pretend school whose data and recorded
 * requests the tests can read and change. They cover the way from form to payment and deletion, a
 * lost reply, a deletion behind the page's back, changes on the detail page, and the text naming
 * the goods.
 */
import { expect, test } from 'vitest';
import { payersOf } from '../../../school/orders/receiptOrder';
import { app, logIn, openPage, school } from '../../../test/openPage';
import { goodsIn } from './PaymentReceiptShareView';

const CREATE = 'POST /receipt_order/create.json';
/**
 * Looks it up at each call, since tests add and remove orders; there must be at least one.
 */
const newest = () => school.receiptOrders.at(-1)!;

/**
 * Waits for the purchase page before confirming, so that the tap falls on that page's button.
 */
async function buy(name: string, price: string) {
  await app.tap(name);
  await app.tap(price);
  await app.sees('购课明细');
  await app.tap('确定');
}

test('a request is put together, sent, paid and deleted', async () => {
  await openPage('receipt_order_list');
  await app.tap('新增收款单');
  await app.tap('添加购课项');
  await buy('口才课卡', '¥1600');
  await app.tap('继续添加');
  await app.sees('书法课卡');
  expect(app.count('口才课卡')).toBe(0); // it is on the form already
  // The second card goes through the search, so it is sent with 'reg', while the first one, from
  // the list, has ''.
  await app.tap('搜索课卡');
  await app.type('搜索课卡', '书法');
  await buy('书法课卡', '¥3600');
  await app.tap('提交');
  expect(app.requests(CREATE)).toEqual([]); // nobody is to pay it
  await app.sees('尚未选择学员，请先选择');
  await app.tap('选择学员');
  await app.tap('白初晴');
  await app.tap('白嘉树');
  await app.tap('确 定');
  // 1600 and 3600 add up to this; the sum appears only once the order is ready.
  await app.sees('5200.00');
  await app.tap('家长自行选择/创建学员');
  await app.tap('仅指定学员可支付（推荐）'); // they are still chosen
  await app.tap('提交');

  await app.sees('每学员需付');
  const [sent] = app.requests(CREATE);
  // Amounts are sent in fen: ¥1600 is 160_000.
  expect(sent).toMatchObject({
    card_items: [
      { achievement_type: '', origin_amount: 160_000, lesson_count: 10 },
      { achievement_type: 'reg', aval_days: 180 },
    ],
    target_student_ids: [expect.any(Number), expect.any(Number)],
  });
  await app.sees('已付 0/2，已收 ¥0.00');
  await app.asOther('去支付', { to: '白初晴' });
  await app.sees('支付中');
  await app.asOther('完成支付', { to: '白初晴' });
  await app.sees('已付 1/2，已收 ¥5200.00');
  await app.tap('白初晴');
  await app.sees('购买成功');
  await app.back();

  await app.tap('更多');
  await app.tap('删除此收款单');
  await app.tap('确定');
  await app.sees('新增收款单'); // the form is gone
  await app.misses('已付 1/2 · ¥5200.00');
});

test('one that was made without a reply is on the list', async () => {
  await openPage('receipt_order_list');
  await app.tap('新增收款单');
  await app.tap('添加购课项');
  await buy('口才课卡', '¥1600');
  await app.tap('家长自行选择/创建学员');
  await app.sees('1600.00');
  app.lose(CREATE);
  await app.tap('提交');
  await expect.poll(() => app.toasts).toHaveLength(1);
  await app.back();
  await app.tap('确定'); // it asks
  await app.sees('新增收款单');
  await app.sees('口才课卡');
  // The order on the list comes from the one request, not from a second try.
  expect(app.requests(CREATE)).toHaveLength(1);
});

test('one that a colleague has deleted is not shared', async () => {
  logIn();
  const { id: receipt_order_id } = newest();
  await openPage('receipt_order_detail', { receipt_order_id });
  await app.sees('分享收款链接');
  // Taken straight from the school's data, so the page can still show the order when share is
  // tapped and find out only by asking again.
  school.receiptOrders.pop();
  await app.tap('分享收款链接');
  await app.sees('重试');
  expect(app.count('微信')).toBe(0);
});

test('what is changed on its page is saved, and it can be closed', async () => {
  logIn();
  const { id: receipt_order_id } = newest();
  await openPage('receipt_order_detail', { receipt_order_id });
  await app.tap('备注');
  await app.type('请输入备注(仅机构内可见)', '国庆前收齐');
  await app.tap('确定');
  await app.sees('国庆前收齐');
  await app.tap('收集信息');
  await app.sees('除姓名外，还可以要求家长/学员提交的个人信息');
  await app.back();
  await app.tap('分享收款链接');
  await app.tap('微信');
  await app.sees('分享到微信好友');
  await app.tap('关闭');

  await app.tap('更多');
  await app.tap('关闭此收款单');
  await app.tap('确定');
  await app.sees('已关闭');
  await app.misses('分享收款链接');
  // The two payers who have an order keep it after the closing.
  expect(payersOf(school, newest()).filter(({ order }) => order)).toHaveLength(2);
});

test('a picture says what is to be paid for', () => {
  // 10 lessons and 2 free ones have to come out as 12.
  const lessons = { title: '英语', type: 'class_hour', lesson_count: 10, free_lesson_count: 2 };
  const goods = { title: '校服', sundry_specs: 'M', count: 2, unit: '件' };
  const detail = { card_items: [{ item: lessons }], sundry_items: { items: [goods] } };
  expect(goodsIn(detail as never)).toBe('英语x12课时,校服(M)x2件');
});
