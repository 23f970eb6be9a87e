import { actOf } from '../../school/books/act';
import { placeOrder } from '../../school/books/enrol';
import { balanceOf } from '../../school/books/money';
import { dueOf } from '../../school/books/order';
import { othersOf } from '../../school/others';
import type { Actions, Walk } from './walk';

/** How orders are paid: by the school's own account, the wallet, and by whoever is asked to. */
export const actions = ({ school, between, chance, pick }: Walk): Actions => {
  /** What is asked for: all of an order that somebody has just made, or a part of it. */
  function money() {
    const student = pick(school.students);
    if (chance(0.4)) {
      const recharge = between(1, 500) * 100;
      placeOrder(school, 3, student, { cards: [], recharge }, actOf());
    } else {
      const { card_type } = pick(school.cards);
      const cards = [{ card_type, count: between(1, 9), origin_amount: between(1, 90_000) }];
      placeOrder(school, 3, student, { cards }, actOf());
    }
    const order = pick(school.orders.filter((one) => dueOf(one) > 0));
    const due = dueOf(order);
    const will_use_wallet_amount = chance(0.5)
      ? Math.min(due, balanceOf(school, order.student))
      : 0;
    const rest = due - will_use_wallet_amount;
    const pay_amount = chance(0.7) ? rest : between(0, rest);
    return { student_order_id: order.id, will_use_wallet_amount, pay_amount };
  }
  /** Whoever was asked before does something now. */
  function asked() {
    const [other] = othersOf(school, 3);
    if (other && chance(0.7)) pick(Object.values(other.answers))({});
    return money();
  }
  return {
    '/student_orders/self_pay.json': () => ({
      ...money(),
      method: pick(school.accounts.filter(({ org_id }) => org_id === 3)).name,
    }),
    '/student_orders/pos_pay.json': asked,
    '/student_orders/scan_pay.json': () => ({ ...asked(), scan_code: '130000000000000001' }),
    '/student_orders/remote_wx_prepay.json': () => {
      const { pay_amount: amount, ...order } = asked();
      return { ...order, amount };
    },
  };
};
