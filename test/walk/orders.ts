/*
 * Draws random requests to buy, change or cancel an order, or to turn a card into another type.
 * Creating and changing an order share items(), which invents one card item whose fields depend on
 * the category of the card type.
 */
import { left } from '../../school/books/card';
import { isClosed } from '../../school/books/cards';
import type { Actions, Walk } from './walk';

/** What people buy, change and pay. */
export const actions = ({ school, between, chance, pick, cardOf }: Walk): Actions => {
  const items = () => {
    const card_type = pick(school.cardTypes.filter(({ org_id }) => org_id === 3));
    const { id: card_type_id, category: type } = card_type;
    // The same number serves as lessons for class_hour and as days for duration; a fee uses amount
    // instead.
    const count = between(1, 9);
    // Counted in hundredths of a yuan: for a fee, 12,345 becomes 123.45, and between(0, 5) may add
    // a few yuan, say 2, which makes 125.45.
    const amount = between(0, 90_000);
    return {
      card_type_id,
      type,
      achievement_type: 'reg',
      custom_spec: true,
      origin_amount: amount,
      ...(type === 'class_hour' && { lesson_count: count, free_lesson_count: between(0, 2) }),
      ...(type === 'duration' && { days: count, start_date: '2027-04-02' }),
      ...(type === 'fee' && { yuan: amount / 100 + between(0, 5) }),
      ...(chance(0.3) && { discount_type: 'percent', discount_value: between(1, 100) }),
      ...(chance(0.4) && { pre_allocate_class_ids: [pick(school.classes).id] }),
    };
  };
  return {
    '/student_orders/create.json': () => {
      // Id and student come from the same card, so a renewal never names somebody else's card.
      const { id, student } = cardOf((card) => !isClosed(card));
      const item = { ...items(), ...(chance(0.5) && { student_card_id: id }) }; // renewed or upgraded
      return { student_id: student.id, card_items: [item] };
    },
    '/student_orders/change.json': () => {
      // Orders can lack a student, as those paid before they are bound do; they are left out
      // because the request names one. The filter does not narrow the type, hence the optional
      // chaining below.
      const { id, student } = pick(school.orders.filter((one) => one.student));
      return { student_order_id: id, student_id: student?.id, card_items: [items()] };
    },
    '/student_orders/cancel_v2.json': () => ({ student_order_id: pick(school.orders).id }),
    '/student_cards/change_card_type.json': () => ({
      student_card_id: cardOf((card) => !isClosed(card) && left(card) > 0).id,
      card_type_id: pick(school.cardTypes).id,
    }),
  };
};
