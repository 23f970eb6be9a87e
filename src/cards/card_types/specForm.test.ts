/*
 * Checks that prices survive the way into the form and back, and that the price page, opened for
 * goods, refuses bad input and returns the finished price through its callback.
 */
import { expect, test } from 'vitest';
import { app, openPage } from '../../../test/openPage';
import type { CardCategory } from '../../common/CardCategory';
import type { NewSpec } from '../CardTypeApi';
import { formOf, specOf } from './specForm';

// The values are chosen for their edges: a price of 0, half an hour, and 100.1 yuan for 100, where
// plain subtraction gives 0.0999… and the sum must still come back as exactly 100.1.
test.each<[CardCategory, NewSpec]>([
  ['class_hour', { class_hour: 12.5, price: 0 }],
  ['class_hour', { name: '套餐', class_hour: 24, free_count: 2, price: 3600.5, expire_days: 180 }],
  ['duration', { days: 30, price: 480, expire_days: 60, free_ask_for_leave_count: 2 }],
  ['fee', { price: 100, yuan: 100.1 }],
  ['fee', { price: 1000, yuan: 1000, free_ask_for_leave_count: 9 }],
])('a price of a %s card is sent back as it came: %o', (category, spec) => {
  expect(specOf(formOf(spec, category), category)).toEqual(spec);
});

// For goods the price goes to `didEditFinish`, and `descs` holds the texts of those already there.
test('a price for goods is handed back, unless one reads alike', async () => {
  const specs: object[] = [];
  await openPage('card_type_add_edit_spec', {
    category: 'fee',
    is_add_card_type_goods: true,
    descs: ['储值1000元'],
    didEditFinish: (spec) => specs.push(spec),
  });
  expect(app.count('规格名(可选)')).toBe(0);
  const [count, gift] = ['储值金额', '赠送金额'];
  await app.type(count, '0');
  await app.tap('提交');
  await app.type(count, '1000');
  // 1000 without a gift reads “储值1000元”, which is in `descs`, so it is refused. The gift of 200
  // below makes the text differ.
  await app.tap('提交');
  expect(app.toasts).toEqual(['储值金额不能为0', '已存在该收费标准']);
  await app.type(gift, '200');
  await app.tap('限制请假次数');
  await app.type('可请假次数', '123');
  expect(app.toasts.at(-1)).toBe('最大输入99');
  // Lifts the limit again, so the result has no leave count.
  await app.tap('不限制请假次数');
  await app.tap('提交');
  await app.windowClosed();
  // `yuan` is what was paid plus the gift: 1000 + 200 = 1200.
  expect(specs).toEqual([{ price: 1000, yuan: 1200, desc: '储值1000元送200元' }]);
});
