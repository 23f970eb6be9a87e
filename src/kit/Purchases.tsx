/*
 * Shows order items for three card categories, a block of sundries and a bare card item. `itemOf`
 * builds the samples at load, and the component copies them into state, where removing an item or
 * changing its achievement type replaces the array and leaves `ITEMS` as it was.
 */
import { useState } from 'react';
import { toast } from '../app/NativeUtils/feedback';
import type { CardCategory } from '../common/CardCategory';
import { CreateStudentOrderCardItem } from '../orders/form/CreateStudentOrderCardItem';
import { CreateStudentOrderSundryItem } from '../orders/form/CreateStudentOrderSundryItem';
import { itemSpecOf } from '../orders/OrderSpecUtils/itemSpecOf';
import type { OrderCardItem } from '../orders/OrderSpecUtils/OrderCardItem';
import { initSpec } from '../orders/OrderSpecUtils/validity';
import { selectionOf } from '../sundries/SundrySelection';

function itemOf(
  name: string,
  category: CardCategory,
  offered: Parameters<typeof itemSpecOf>[0],
  more?: Partial<OrderCardItem>,
): OrderCardItem {
  // The spec is derived from what is offered for the category and then initialised for that same
  // category. `more` is spread last, so it can override any field set here.
  return {
    card_type: { id: 1, name, category },
    spec: initSpec(itemSpecOf(offered, category), category),
    origin_achievement_type: 'reg',
    achievement_type: 'renew',
    ...more,
  };
}
const year = { class_hour: 96, free_count: 8, price: 12880, expire_days: 365 };
const ITEMS = [
  itemOf(
    '少儿编程年卡',
    'class_hour',
    { name: '秋季续费年卡', free_ask_for_leave_count: 6, ...year },
    { discount: { type: 'percent', value: 88 } },
  ),
  itemOf('篮球体能季卡', 'duration', { days: 90, free_count: 5, price: 2880 }),
  itemOf(
    '少儿编程年卡',
    'fee',
    { price: 5000, yuan: 5500 },
    {
      will_upgrade_card_type: { id: 2, name: '少儿编程体验储值卡', category: 'fee' },
      selectClasses: [
        { id: 1, name: '硬笔书法三年级班' },
        { id: 2, name: '周日考级冲刺班' },
      ],
    },
  ),
];
const goods = { id: 1, unit: '件', unit_amount: 11_800 };
/**
 * Both lines share goods id 1 and differ by `sundry_instance_id`. Before the cut of 2_750 they
 * come to 3 × 11_800 = 35_400.
 */
const SUNDRIES = selectionOf(
  [
    { ...goods, sundry_instance_id: 1, title: '校服', attrTitles: ['红', 'XL'], count: 2 },
    { ...goods, sundry_instance_id: 2, title: '画材包', attrTitles: [], count: 1 },
  ],
  { type: 'cut', value: 2_750 },
);

export function Purchases() {
  // The list is keyed by category, so no two items may share one. The last card reads `ITEMS[0]`
  // directly and stays when its twin is removed.
  const [items, setItems] = useState(ITEMS);
  const edit = () => toast('修改');
  return (
    <>
      {items.map((item) => (
        <CreateStudentOrderCardItem
          key={item.card_type.category}
          item={item}
          clickEdit={edit}
          removeItem={() => setItems(items.filter((one) => one !== item))}
          order={{
            clickAllocateClass: () => toast('分班'),
            // Finds the item by identity and swaps in a copy, leaving the others the same objects.
            changeAchievementType: (achievement_type) =>
              setItems(items.map((one) => (one === item ? { ...one, achievement_type } : one))),
          }}
        />
      ))}
      <CreateStudentOrderSundryItem sundryData={SUNDRIES} clickEdit={edit} />
      <CreateStudentOrderCardItem item={ITEMS[0]} clickEdit={edit} removeItem={edit} />
    </>
  );
}
