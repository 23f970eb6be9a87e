/*
 * Taps and types through the pages where goods are bought, taken by staff, moved singly and
 * counted, then checks what the test school holds afterwards. Movements are checked as a
 * difference from the stock read beforehand, a count as the very number typed. Refusals are read
 * from the toasts, which must come in the order of the steps that cause them.
 */
import { expect, test } from 'vitest';
import type { SundryInstance } from '../../../school/books/Books';
import { stockOf } from '../../../school/books/goods';
import { expectBalance } from '../../../test/expectBalance';
import { app, openPage, school } from '../../../test/openPage';

/**
 * The specs are compared even when left out, so without them only goods that have none are found.
 * Title and specs must exist in organisation 3, as the result is used unchecked.
 */
const kind = (title: string, specs?: string) =>
  school.sundries.find(
    (one) => one.org_id === 3 && one.title === title && one.specs === specs,
  ) as SundryInstance;
const stock = (...given: Parameters<typeof kind>) => stockOf(school, kind(...given));

test('goods that are bought come in with their price, whatever is chosen anew', async () => {
  const before = [stock('校服', '藏青,130'), stock('书法练习册')];
  await openPage('stock_in_out_record');
  await app.tap('新增出入库');
  await app.tap('批量采购入库');
  await app.tap('提交');
  await app.tap('添加项目');
  await app.tap('校服');
  await app.tap('藏青');
  await app.tap('130');
  await app.tap('选择尤克里里');
  // One uniform and the ukulele in its three colours.
  await app.sees('已选择:4');
  await app.tap('确定');
  await app.type('采购数量校服 藏青 130', '12345678901');
  // Leading zeros don't count: this comes in as 7 below.
  await app.type('采购数量校服 藏青 130', '007');
  await app.type('采购总价校服 藏青 130', '420.5');
  await app.sees('420.50');

  // Choosing anew must keep what was typed for goods that stay chosen. The uniform's 7 and 420.5
  // are not typed again, yet both are booked at the end.
  await app.tap('重新选择');
  await app.tap('选择尤克里里'); // off again, all of them
  await app.tap('书法练习册');
  await app.tap('确定');
  await app.tap('提交');
  await app.type('采购数量书法练习册', '0');
  await app.tap('提交');
  await app.type('采购数量书法练习册', '20');
  await app.tap('提交');
  // A price of 0 is accepted where a quantity of 0 is not, so the next submit lacks only the
  // account.
  await app.type('采购总价书法练习册', '0');
  await app.tap('提交');
  expect(app.toasts).toEqual([
    '请选择杂费项目',
    '最大输入9999999999',
    '请输入数量(书法练习册)',
    '数量不能为0 （书法练习册)',
    '请输入价格(书法练习册)',
    '请选择支付账户',
  ]);
  await app.tap('支付账户');
  const { name } = school.accounts.find((one) => one.org_id === 3 && !one.blocked)!;
  await app.tap(name);
  await app.tap('提交');
  await app.sees('书法练习册 x20本');
  expect([stock('校服', '藏青,130'), stock('书法练习册')]).toEqual([before[0] + 7, before[1] + 20]);
  // One payment covers both goods: 420.50 and 0 yuan make 42050 in hundredths, negative because
  // the money goes out.
  const { payment } = school.stock.at(-1)!;
  expect([payment?.amount, payment?.account?.name]).toEqual([-42_050, name]);
  expectBalance(school);
});

test('staff take goods, without money', async () => {
  const before = stock('书法练习册');
  await openPage('sundry_staff_apply');
  await app.tap('提交');
  expect(app.toasts).toEqual(['请选择员工']);
  await app.tap('领用人');
  await app.tap('许安然');
  await app.tap('添加项目');
  await app.tap('搜索杂费');
  await app.type('搜索杂费', '书法');
  await app.misses('校服');
  await app.tap('书法练习册');
  await app.tap('取消');
  await app.tap('确定');
  await app.type('领用数量书法练习册', '3');
  await app.tap('提交');
  await app.windowClosed();
  expect(stock('书法练习册')).toBe(before - 3);
  expect(school.stock.at(-1)).toMatchObject({ type: 'staff_apply', taker: { name: '许安然' } });
});

test('without a reply nothing is booked twice', async () => {
  const SEND = 'POST /sundry/stock_in_out.json';
  const { id } = kind('书法练习册');
  const before = stock('书法练习册');
  await openPage('add_stock_in_out', { sundry_instance_id: id });
  await app.tap('出库');
  await app.type('数量', '2');
  await app.type('总金额(元)', '0');
  // The movement is booked but its reply gets lost, so the page can't tell that 2 have already
  // gone.
  app.lose(SEND);
  await app.tap('提交');
  await expect.poll(() => stock('书法练习册')).toBe(before - 2);
  // Another quantity would be a second movement, hence the question; declined, it sends nothing.
  await app.type('数量', '3');
  await app.tap('提交');
  await app.sees('上次提交未收到回复，可能已入账，请先查看出入库记录。确定再次提交？');
  await app.tap('取消');
  await app.type('数量', '2');
  await app.tap('提交'); // the same again counts once
  await app.windowClosed();
  // The lost request and its repeat make two, while the stock has fallen by 2 once.
  expect([app.requests(SEND).length, stock('书法练习册')]).toEqual([2, before - 2]);
});

test('what was counted is the stock from then on', async () => {
  const goods = school.goods.find(({ title }) => title === '尤克里里')!;
  await openPage('sundry_detail', { sundry_id: goods.id });
  await app.tap('盘点');
  // Zero is a valid count and an empty field is not: the first submit is refused until the third
  // colour has a number.
  await app.type('数量原木色', '0');
  await app.type('数量天蓝', '12000');
  await app.tap('提交');
  expect(app.toasts).toEqual(['请输入库存数量']);
  await app.type('数量樱花粉', '4');
  await app.tap('提交');
  await app.sees('12000');
  expect(['原木色', '天蓝', '樱花粉'].map((specs) => stock('尤克里里', specs))).toEqual([
    0, 12_000, 4,
  ]);
});
