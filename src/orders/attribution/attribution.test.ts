/*
 * Checks the equal split as a plain function, then drives the percentage and commission pages
 * through the app as a user would. The page tests change orders in the sample school directly,
 * open a page on them and read the same order back afterwards. Along the way they cover refused
 * input, a failed request that is tried again, and a change made by somebody else while the page
 * is open.
 */
import { expect, test } from 'vitest';
import { app, logIn, openPage, school } from '../../../test/openPage';
import { QXPriceFenDecimal } from '../../common/DecimalUtils/QXPriceFenDecimal';
import { type Achievement, type Commission, equalParts, isAverage } from './Attribution';

// Parts are rounded to two decimals and the last one takes up the difference: five times 16.67 is
// 83.35, which leaves 16.65.
test.each([
  [1, '100'],
  [3, '33.33 33.33 33.34'],
  [6, '16.67 16.67 16.67 16.67 16.67 16.65'],
])('equal parts of %i come to 100', (count, parts) => {
  expect(equalParts(count).join(' ')).toBe(parts);
  // isAverage has to recognise uneven last parts too, or a saved even split would open as a custom
  // one.
  const saved = equalParts(count).map((percent, id) => ({ id, percent }));
  expect(isAverage(saved)).toBe(true);
});

/** An order of the sample campus, and three who work there. */
function sale() {
  logIn();
  const order = school.orders.find(({ org_id }) => org_id === 3)!;
  const staff = school.staff.filter(({ org_id }) => org_id === 3).slice(0, 3);
  return { order, staff, student_order_id: order.id };
}

/**
 * Waiting for each remove button makes sure the picker's result has reached the list before the
 * test goes on.
 */
async function pick(...names: string[]) {
  await app.tap('添加归属人');
  for (const name of names) await app.tap(name);
  await app.tap('确定(');
  for (const name of names) await app.sees(`删除${name}`);
}

test('an order is split evenly, by hand, and credited to nobody', async () => {
  const { order, staff, student_order_id } = sale();
  const [one, two, three] = staff;
  // The page is opened without achievements, so the saved order must have none either, or the
  // comparison on submit would refuse.
  order.achievement = [];
  await openPage('set_sales_statistics', { from: 'student_order_detail', student_order_id });
  await pick(one.name, two.name, three.name);
  await app.tap(`删除${two.name}`);
  await app.tap('自定义比例');
  await app.type(`${one.name}%`, '150');
  expect(app.toasts).toContain('最大输入100');
  await app.type(`${three.name}%`, '');
  await app.tap('确定');
  expect(app.toasts).toContain(`请给${three.name}设置业绩归属比例`);

  // The third decimal is cut, and together with the first field the sum is over 100, which brings
  // up the question. Cancelling it sends nothing.
  await app.type(`${three.name}%`, '12.345');
  await app.tap('确定');
  await app.sees('百分比总和超过100%，确认提交？');
  await app.tap('取消');
  // 60 and 12.34 come to 72.34, so no question is asked this time.
  await app.type(`${one.name}%`, '60');
  app.fail('POST /student_orders/change_achievements.json');
  await app.tap('确定');
  // The third toast is the failed request, after the one for the maximum and the one for the
  // missing share. The second tap then succeeds without anything being typed again.
  await expect.poll(() => app.toasts.length).toBe(3);
  await app.tap('确定');
  await app.windowClosed();
  expect(order.achievement).toEqual([
    { staff: one, percent: 60 },
    { staff: three, percent: 12.34 },
  ]);
});

test('a form gets the parts back; without anybody they are gone', async () => {
  const { staff } = sale();
  const [one, two] = staff.map(({ user_id: id, name }) => ({ id, name, percent: '50' }));
  const done: Achievement[][] = [];
  const open = (achievements: Achievement[]) =>
    openPage('set_sales_statistics', {
      achievements,
      // No `from` is given, so the edited parts come back through this callback.
      setSalesStatisticsAchievements: (edited) => done.push(edited),
    });
  await open([one, two]);
  await app.tap(`删除${one.name}`);
  await app.tap('确定');
  await app.windowClosed();
  // The one who is left goes from 50 to 100 because the page opened in average mode.
  expect(done).toEqual([[{ ...two, percent: '100', type: 'average' }]]);

  await open(done[0]);
  await app.tap('添加归属人');
  // Tapping somebody already chosen takes them off, so the picker returns an empty list.
  await app.tap(two.name);
  await app.tap('确定');
  await app.misses(two.name);
  await app.tap('确定');
  await app.windowClosed();
  expect(done[1]).toEqual([]);
});

test('commissions are sums of money', async () => {
  const { order, staff, student_order_id } = sale();
  const [one, two] = staff;
  order.commissions = [{ staff: one, amount: 12_050 }];
  // Amounts are in fen while the field is in yuan: 12_050 is 120.50 yuan, and the '0.5' typed
  // below is saved as 50.
  const given: Commission = {
    user_id: one.user_id,
    user_name: one.name,
    amount: new QXPriceFenDecimal(12_050),
  };
  await openPage('sel_sales_commission', {
    commissions: [given],
    from: 'student_order_detail',
    student_order_id,
  });
  await pick(two.name);
  await app.tap('确定');
  expect(app.toasts).toContain(`请给${two.name}设置定额提成`);
  await app.type(`${two.name}元`, '0.5');
  const [shown] = order.commissions;
  order.commissions = [{ ...shown, amount: 9000 }]; // by a colleague
  await app.tap('确定');
  await expect.poll(() => app.toasts.at(-1)).toBe('定额提成已变化，请返回后重试');
  // With the saved amount back to what the page was opened with, the same submit goes through.
  order.commissions = [shown];
  await app.tap('确定');
  await app.windowClosed();
  expect(order.commissions).toEqual([
    { staff: one, amount: 12_050 },
    { staff: two, amount: 50 },
  ]);
});
