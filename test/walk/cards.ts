/*
 * Makes request bodies for the card endpoints, keyed by path. Each entry is a function, so it
 * draws from the school as it is at the moment of the call, after whatever earlier requests
 * changed. Expiry dates are drawn from the past as well as the future.
 */
import { leftOf, purchasesOf, tuitionOf } from '../../school/books/card';
import { isClosed } from '../../school/books/cards';
import { inDays } from '../../school/common/clock';
import type { Actions, Walk } from './walk';

/** What comes on cards and goes off them. */
export const actions = ({ school, between, chance, pick, cardOf, used_count }: Walk): Actions => ({
  '/signs/simple.json': () => {
    const { id, student } = cardOf((card) => !isClosed(card));
    return {
      student_id: student.id,
      student_card_id: id,
      used_count: used_count(),
      reason: '器材',
    };
  },
  '/signs/simple_consume/change_use_count.json': () => ({
    simple_consume_id: pick(school.deductions).id,
    used_count: used_count(),
  }),
  '/order_rights/class_hour/change_expire_date.json': () => ({
    rights_id: pick(school.purchases).id,
    swOn: 1,
    expire_date: inDays(between(-9, 30)),
  }),
  '/order_rights/v2/move_out.json': () => {
    // Starting from a purchase with something left ensures that its card has at least one item to
    // move. Everything left on that card goes: purchases with 4, 0 and 6 left give two items, of 4
    // and 6. What the other card receives is drawn separately.
    const { card } = pick(school.purchases.filter((one) => leftOf(one) > 0));
    const items = purchasesOf(card).filter((one) => leftOf(one) > 0);
    const to = cardOf((one) => one !== card && !isClosed(one));
    return {
      student_id: to.student.id,
      student_card_id: to.id,
      move_in_count: between(1, 6),
      move_out_info: {
        student_card_id: card.id,
        terminated_card: chance(0.5),
        move_out_items: items.map((one) => ({
          order_rights_id: one.id,
          move_out_count: leftOf(one),
          move_out_amount: tuitionOf(one),
          service_charge: 0,
        })),
      },
    };
  },
  '/student_cards/change_property.json': () => {
    // Flips the state: a card in progress is terminated, and one with another status is sent
    // false.
    const { id, status } = pick(school.cards);
    return { student_card_id: id, terminated: status === 'in_progress' };
  },
});
