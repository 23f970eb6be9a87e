import { expect, test } from 'vitest';
import { app, openPage, school, standIn } from '../../../test/openPage';
import { tryModal } from '../../../test/tryModal';
import type { CardCategory } from '../../common/CardCategory';
import { dayjs } from '../../common/CommonUtils/dayjs';
import { itemSpecOf } from '../OrderSpecUtils/itemSpecOf';
import type { OrderCardItem } from '../OrderSpecUtils/OrderCardItem';
import { AddExpireDaysModal } from './AddExpireDaysModal';

let made: OrderCardItem | undefined;

/** Opens the editor for a price of one's own, as on the way to a new order. */
async function edit(category: CardCategory, more = {}) {
  // Without this, finish could return the item of an earlier test, and the check that nothing was
  // made could fail on it.
  made = undefined;
  await standIn('create_student_order', ({ card_item }: { card_item: OrderCardItem }) => {
    made = card_item;
    return null;
  });
  const spec = itemSpecOf({ is_custom: true, name: '自定义' }, category);
  const card_type = school.cardTypes.find((one) => one.org_id === 3 && one.category === category)!;
  const rights = { can_change_discount: true, show_add_free: true };
  // more comes last and can replace the price and the rights before it, as the test of a fixed
  // price does.
  const item = { card_type, spec, ...rights, is_from_renew: true, ...more };
  return openPage('buy_student_card_info', item);
}
/**
 * The request follows some time after the tap, so made is polled and not read at once. A purchase
 * refused with a toast would leave it empty, and the poll would fail.
 */
const finish = async () => {
  await app.tap('确定');
  await expect.poll(() => made).toBeTruthy();
  return made!;
};

test('days need a number, and the dates follow', async () => {
  await edit('duration');
  await app.tap('到期时间');
  await app.tap('确定');
  await app.type('输入天数', '0');
  await app.tap('确定');
  // The point doesn't get into a number of days, so 12.5 typed here reads as 125.
  await app.type('购买天数', '12.5');
  await app.sees('共125天');
  await app.type('购买天数', '30');
  await app.tap('添加赠送');
  await app.type('赠送数量', '5');
  await app.tap('确定');
  await app.sees('共35天');
  await app.tap('确定');
  // The first comes from the tap on the end date while there are no days, the others from three
  // confirms: no days, 0 days in all, and 35 days without a price.
  expect(app.toasts).toEqual([
    '请输入购买天数',
    '请输入购买天数',
    '购买总天数不能是0',
    '请输入价钱',
  ]);
  // The third decimal is cut off and not rounded up.
  await app.type('总价', '2880.555');
  await app.sees('¥2880.55');
  const { spec } = await finish();
  expect([spec.days?.toNumber(), spec.free_count?.toNumber()]).toEqual([30, 5]);
  // Both the first and the last day count, so 35 days lie 34 apart. Rounding takes up an hour that
  // a clock change may add or take.
  expect(Math.round((spec.end_ts! - spec.start_ts!) / 86_400_000)).toBe(34);
});

test('stored value has a gift, and no discount', async () => {
  await edit('fee');
  await app.tap('确定');
  await app.type('输入储值金额', '1000');
  await app.type('（选填）', '200');
  await app.sees('总储值额1200元，小计：');
  expect([app.toasts, app.count('优惠')]).toEqual([['请输入储值金额'], 0]);
  await app.tap('不限');
  await app.tap('一年');
  await app.tap('确定');
  await app.misses('设置有效期'); // the sheet has its days, too
  await app.sees('365天');
  const { spec } = await finish();
  // In fen: 1000 paid and 200 given make 120,000 in all, while the price stays at the 100,000
  // paid.
  expect([spec.yuan?.toFenNumber(), spec.price?.toFenNumber()]).toEqual([120_000, 100_000]);
});

test('a discount that has become too large is taken off', async () => {
  await edit('class_hour');
  await app.tap('优惠');
  await app.type('购买课时', '10');
  await app.type('总价', '100');
  await app.tap('优惠');
  await app.tap('直减');
  await app.type('直减金额', '30');
  await app.tap('确定');
  await app.sees('已优惠¥30.00');
  // 30 off 100 is fine, but 30 off 20 leaves -10, so this confirm drops the discount and is
  // refused. The next one goes through without it.
  await app.type('总价', '20');
  await app.tap('确定');
  await app.misses('已优惠');
  expect(app.toasts).toEqual(['请设置价格信息', '设置优惠有误,请重新设置']);
  // A count of 0 comes out as undefined, while the 2.5 below is kept.
  await app.type('可请假次数', '0');
  await app.type('已耗数量', '2.5');
  const { spec, discount } = await finish();
  expect([discount, spec.free_ask_for_leave_count, spec.used_lesson_count?.toNumber()]).toEqual([
    undefined,
    undefined,
    2.5,
  ]);
});

test('what the school has set stands, and who may not give anything is told', async () => {
  const spec = itemSpecOf({ id: 1, class_hour: 10, price: 1000, expire_days: 90 }, 'class_hour');
  await edit('class_hour', { spec, show_add_free: false, can_change_discount: false });
  // The first three rows belong to the set price and share one refusal; the gift and the discount
  // each hang on a right that is switched off here.
  for (const row of ['购买课时', '总价', '90天', '添加赠送', '优惠']) await app.tap(row);
  const fixed = '无法直接修改，您可以在顶部更换收费标准';
  const refusals = ['您无权添加/修改赠送数量', '您无权修改优惠信息！'];
  expect(app.toasts).toEqual([fixed, fixed, fixed, ...refusals]);
});

test('a validity of its own needs its days', async () => {
  const answers = await tryModal(AddExpireDaysModal, { days: 45 });
  await app.type('输入天数', '');
  await app.tap('确定');
  expect(app.toasts).toEqual(['请输入天数']);
  await app.type('输入天数', '60');
  await app.tap('1个月');
  await app.tap('60'); // what was typed is still there
  await app.tap('确定');
  await app.tap('打开');
  await app.tap('1个月');
  await app.tap('确定');
  // One answer for each round: the typed 60, then 30 for the month chosen after opening again.
  await expect.poll(() => answers).toEqual([60, 30]);
});

test('a purchase whose last day is over is meant, or its year is put right', async () => {
  // The last day lies 11 months back, so the purchase is over whatever day the test runs on.
  const [first, last] = [dayjs().subtract(1, 'year'), dayjs().subtract(11, 'month')];
  const dates = {
    start_ts: first.valueOf(),
    start_date_str: first.format('YYYY年MM月DD日'),
    end_ts: last.valueOf(),
    end_date_str: last.format('YYYY年MM月DD日'),
  };
  const spec = itemSpecOf({ is_custom: true, name: '自定义' }, 'class_hour');
  await edit('class_hour', { spec: { ...spec, ...dates } });
  await app.type('购买课时', '10');
  await app.type('总价', '1000');
  await app.tap('确定');
  await app.sees(`有效期至${dates.end_date_str}，已过期，确定继续？`);
  await app.tap('取消');
  // Declining the question ends confirm before onFinish, so no order is requested.
  expect(made).toBeUndefined();
});
