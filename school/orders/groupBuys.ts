/*
 * Lets invited friends join a group that buys together, and cancels the orders of groups that ran
 * out of time. A friend is offered for each paid order whose group is still in progress; joining
 * places an order of their own through `sell`, which adds them to the same group. `endGroupBuys`
 * works from the other side and pays back what the members had paid.
 */
import { yuanOf } from '../../src/common/DecimalUtils/yuanOf';
import { actOf } from '../books/act';
import type { OrderRecord, Payment, Way } from '../books/Books';
import { cancelOrder, paybacksOf } from '../books/cancel';
import { isOpen } from '../books/enrol';
import { dueOf, totalOf } from '../books/order';
import { now } from '../common/clock';
import { eachAlone } from '../common/eachAlone';
import { Refusal } from '../common/routes';
import type { Others } from '../others';
import type { School } from '../School';
import { askBuyer, sell } from './onlineSale';
import { type Group, stateOf } from './sales';

/** Somebody who was invited buys the same, for the same price. */
function joinGroup(
  school: School,
  first: OrderRecord,
  group: Group,
  written: Record<string, string>,
) {
  // Asked again although `friends` has checked it, because the group may have ended since the
  // invitation was listed.
  if (stateOf(group) !== 'in_progress') throw new Refusal('拼团已结束');
  const { sale, org_id, paid_first, ...order } = first;
  // Where `paid_first` is there, it goes before what the order holds now, so a later change to the
  // first order does not alter what a friend buys.
  const { cards, sundries, other } = paid_first ?? order;
  // Leaves out the fields that belong to the first buyer's own purchase. The rest, price included,
  // is wished for anew.
  const wish = {
    cards: cards.map(({ number, card, purchase, classes, upgrades, ...item }) => item),
    sundries,
    other,
  };
  sell(school, org_id, wish, { ...askBuyer(written), goods: sale?.goods, group });
}

/** Whoever was invited to buy something together with others. */
export const friends: Others = (school, org_id) =>
  school.orders
    .filter((one) => one.org_id === org_id && !one.cancelled && !dueOf(one))
    .flatMap((order) => {
      const { group, buyer } = order.sale ?? {};
      if (!group || stateOf(group) !== 'in_progress') return [];
      // A group that needs 3 and has 1 member is still short of 2.
      const missing = group.needs - group.members.length;
      return {
        to: `${buyer?.name ?? '家长'}的好友`,
        text: `收到拼团邀请：¥${yuanOf(totalOf(order))}，还差${missing}人`,
        about: { student_order_id: order.id },
        writes: { 学员姓名: '陆安和', 手机号: '13817720465' },
        answers: { 参加拼团: (written) => joinGroup(school, order, group, written) },
      };
    });

/** Whoever has bought with too few others gets their money back the way it came. */
export function endGroupBuys(school: School) {
  eachAlone(school.orders, (order) => {
    const { group } = order.sale ?? {};
    // Passes over orders without a time limit, those whose time has not come and those already
    // cancelled, so running this again does not cancel an order twice.
    if (!group?.until || group.until > now() || order.cancelled) return;
    if (stateOf(group) === 'succeeded' || !isOpen(order)) return;
    // Each payment that can be paid back is matched with the way it was made, so an order paid in
    // several ways is returned in the same parts.
    const ways = new Map(
      paybacksOf(order).map(({ payment }): [Payment, Way] => [payment, { way: payment.way }]),
    );
    cancelOrder(school, order, { ways }, actOf());
  });
}
