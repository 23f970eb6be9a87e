/*
 * Draws random requests about receipt orders, and lets parents answer them in between. Changing a
 * note, closing and deleting all go through one(), which first has somebody answer and then picks
 * a receipt order.
 */
import { othersOf } from '../../school/others';
import type { Actions, Walk } from './walk';

/** Parents are asked to pay, and do, give up or come too late. */
export const actions = ({ school, between, chance, pick }: Walk): Actions => {
  const one = () => {
    // Others may be asked about other things too; only those whose subject carries a
    // receipt_order_id count here.
    const asked = othersOf(school, 3).filter(({ about }) => 'receipt_order_id' in about);
    const { answers, writes } = pick(asked);
    // The answer acts at once. Name and phone come after the spread, so they replace any that
    // writes already holds.
    pick(Object.values(answers))({ ...writes, 学员姓名: '小新', 学员手机号: '13900000001' });
    // Picked afresh, so it need not be the one just answered.
    return { receipt_order_id: pick(school.receiptOrders).id };
  };
  return {
    '/receipt_order/create.json': () => {
      const { id: card_type_id, category: type } = pick(school.cards).card_type;
      const price = { custom_spec: true, origin_amount: between(0, 90_000) };
      const count = type === 'duration' ? { days: 30 } : { lesson_count: between(1, 9) };
      return {
        card_items: [{ card_type_id, type, ...price, ...count, aval_days: 30 }],
        ...(chance(0.7) && { target_student_ids: school.students.slice(0, 3).map(({ id }) => id) }),
      };
    },
    '/receipt_order/change_note.json': () => ({ ...one(), note: '请尽快', attachments: [] }),
    '/receipt_order/closed.json': one,
    '/receipt_order/deleted.json': one,
  };
};
