/*
 * Checks what the form's purchases say, what they add up to, and how their cards react to swipes
 * and taps. `itemOf` builds a purchase and `told` flattens its facts into one string to compare.
 * The screen tests record each callback in a list, so that a tap which must do nothing can be told
 * from one that acts.
 */
import { expect, test } from 'vitest';
import { app, openScreen } from '../../../test/openPage';
import type { OfferedSpec } from '../../cards/CardTypeApi';
import type { CardCategory } from '../../common/CardCategory';
import { type SundryCartItem, selectionOf } from '../../sundries/SundrySelection';
import { itemSpecOf } from '../OrderSpecUtils/itemSpecOf';
import type { OrderCardItem } from '../OrderSpecUtils/OrderCardItem';
import { purchaseFacts } from '../OrderSpecUtils/purchaseFacts';
import { CreateStudentOrderCardItem } from './CreateStudentOrderCardItem';
import { CreateStudentOrderSundryItem } from './CreateStudentOrderSundryItem';
import { getResultPrice } from './getResultPrice';

/**
 * The value is in fen: 10_000 is told as 直减100元.
 */
const cut = (value: number) => ({ type: 'cut' as const, value });
/**
 * The value is the share that is still paid: 85 turns ¥100 into ¥85.
 */
const percent = (value: number) => ({ type: 'percent' as const, value });

/**
 * The dates are fixed after the spec is made, so the expected words don't depend on the day of the
 * run. `more` comes last and can override anything.
 */
const itemOf = (category: CardCategory, offered: OfferedSpec, more = {}): OrderCardItem => ({
  card_type: { id: 1, name: '口才课卡', category },
  spec: {
    ...itemSpecOf(offered, category),
    start_ts: +new Date('2024-03-11T10:00'),
    end_ts: +new Date('2024-09-06T10:00'),
    end_date_str: '2024年09月06日',
  },
  origin_achievement_type: 'reg',
  achievement_type: 'reg',
  ...more,
});
/**
 * 1000 yuan less 100 yuan: this is the ¥900 that the swipe test taps.
 */
const hours = itemOf(
  'class_hour',
  { name: 'A', class_hour: 10, price: 1000, expire_days: 180 },
  { discount: cut(10_000) },
);

/**
 * Empty facts are dropped; the parts of a fact are joined directly, the facts by '|'.
 */
const told = (item: OrderCardItem, hasDates?: boolean) =>
  purchaseFacts(item, hasDates)
    .flatMap((line) => line.filter((fact) => !!fact).map((fact) => fact.join('')))
    .join('|');

// For a 'fee' card the gift is what exceeds the price: 1200 for 1000 gives 200. An equal or
// smaller sum names no gift.
test.each([
  [hours, '规格名:  A|购买:  10课时|有效期:  180天(至2024-09-06)|优惠:  直减100元'],
  [
    itemOf('class_hour', { class_hour: 0.5, free_count: 2, free_ask_for_leave_count: 3 }),
    '购买:  0.5课时|赠送:  2课时|可请假次数:  3次',
  ],
  [itemOf('duration', { days: 30 }), '购买:  30天|有效期:  2024-03-11至2024-09-06'],
  [itemOf('fee', { price: 1000, yuan: 1200 }), '储值金额:  1000元送200元'],
  [itemOf('fee', { price: 1000, yuan: 1000 }, { discount: percent(50) }), '储值金额:  1000元'],
  [itemOf('fee', { price: 1000, yuan: 900 }), '储值金额:  1000元'],
])('a purchase in words: %#', (item, words) => {
  expect(told(item)).toBe(words);
});

test('a request for payment knows no dates yet', () => {
  expect(told(hours, false)).toContain('有效期:  180天|');
  expect(told(itemOf('duration', { days: 30 }), false)).toBe('购买:  30天');
});

test('each purchase and the goods are rounded, then added', () => {
  const goods = { id: 1, title: '校服', attrTitles: [], unit: '件' } as Partial<SundryCartItem>;
  const at = (unit_amount: number, count = 1) =>
    ({ ...goods, sundry_instance_id: unit_amount, unit_amount, count }) as SundryCartItem;
  const half = (price: number) =>
    itemOf('class_hour', { class_hour: 1, price }, { discount: percent(50) });
  // Half of 99 fen is 49.5, rounded to 50 for each purchase, so 100 in all; adding first would
  // give 99.
  expect(getResultPrice([half(0.99), half(0.99)])).toBe(100);
  expect(getResultPrice([], selectionOf([at(1999)]))).toBe(1999);
  // Goods are rounded as a whole: 333 fen at 33% is 109.89, so 110. Rounding each piece to 37
  // would give 111.
  expect(getResultPrice([], selectionOf([at(111, 3)], percent(33)))).toBe(110);
  expect(selectionOf([at(2010)], cut(20))).toMatchObject({
    totalPriceYuan: 20.1,
    discountPrice: 19.9,
    discoutText: '直减0.2元',
  });
});

test('a card that is swiped to the left can be deleted; a tap closes it again', async () => {
  const done: string[] = [];
  await openScreen(() => (
    <CreateStudentOrderCardItem
      item={hours}
      clickEdit={() => done.push('修改')}
      removeItem={() => done.push('删除')}
      order={{
        clickAllocateClass: () => done.push('分班'),
        changeAchievementType: (type) => done.push(type),
      }}
    />
  ));
  // `SlideView` uncovers 50 and stays open only beyond half of it: 20 springs back, 30 stays.
  await app.swipe('10课时', -20);
  await app.misses('删除');
  await app.swipe('10课时', -30);
  await app.sees('删除');
  // The first tap on an open card only closes it, so nothing is recorded until the second.
  await app.tap('¥900');
  await app.misses('删除');
  expect(done).toEqual([]);
  await app.tap('¥900');
  await app.swipe('10课时', -60);
  await app.tap('删除');
  // `removeItem` only records here, so the card is still there and open. This tap closes it, and
  // the next one on the same word opens the choice.
  await app.tap('新签');
  await app.misses('删除');
  await app.tap('新签');
  await app.tap('扩科');
  await app.tap('请选择班级');
  expect(done).toEqual(['修改', '删除', 'cross', '分班']);
});

test('goods are told with their colour and size', async () => {
  const shirt = { id: 1, sundry_instance_id: 1, title: '校服', unit: '件', unit_amount: 5000 };
  const items = [{ ...shirt, attrTitles: ['红', 'XL'], count: 2 }];
  await openScreen(() => (
    <CreateStudentOrderSundryItem
      sundryData={selectionOf(items, percent(85))}
      clickEdit={() => {}}
    />
  ));
  // Two pieces at 5000 fen make ¥100, and 85% of that is ¥85.
  for (const text of ['校服(红,XL)：2件', '折扣85%', '¥85', '¥100']) await app.sees(text);
});
