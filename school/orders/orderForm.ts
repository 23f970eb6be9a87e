/*
 * Takes order forms in and books them: as a new order, as a change of one, or as the details of an
 * order that was paid before its student was known. Each of these routes first looks up the
 * records within the org, then reads the form twice, with toldIn for notes and credits and with
 * wishFrom for what is bought. Only then does it touch the books, and what was told is put on the
 * order last. Two more routes answer questions a form has: which cards have an unpaid order, and
 * what points can pay.
 */
import { sumBy } from 'es-toolkit';
import type { JoinedIds } from '../../src/common/JoinedIds';
import type * as Api from '../../src/orders/StudentOrderApi/forming';
import { actOf } from '../books/act';
import type { Act, Enrolment, OrderRecord, Way } from '../books/Books';
import { changeOrder, checkPayAnew } from '../books/change';
import { deliverUnlessDue, placeOrder } from '../books/enrol';
import { orderOf } from '../books/find';
import { moveInto } from '../books/move';
import { dueOf, isUnpaid } from '../books/order';
import { bindOrder } from '../books/payFirst';
import { pointNameIn } from '../books/pointRules';
import { offsetOf, pointsFor, pointsPerYuan } from '../books/points';
import { partsOf } from '../cards/cardChanges';
import { closeCard } from '../cards/closeCard';
import { keptAttachments } from '../common/attachments';
import { find } from '../common/find';
import { idsOf } from '../common/lists';
import { answer, Refusal, type Routes, type Sending } from '../common/routes';
import type { Org, School, StudentRecord } from '../School';
import { closeCollections } from './collections';
import { tellOfOrder } from './orderNews';
import { creditsOf } from './orderNotes';
import { wishFrom } from './wishFrom';

/** What a form tells besides. Only what the org counts by can be told of those who sold it. */
export function toldIn(
  school: School,
  org: Org,
  sent: Omit<Api.SentOrder, 'student_id'>,
  order?: OrderRecord,
) {
  const { achievement, commissions } = creditsOf(school, org, sent, order);
  // A credit the org does not count by is left out altogether rather than set to undefined.
  // Object.assign then leaves what the order already has of it, while the note is overwritten even
  // when none was sent.
  const { sales_statistics_type: mode } = org;
  return {
    note: sent.note,
    attachments: keptAttachments(sent.attachments),
    ...(mode === 'achievement' && { achievement }),
    ...(mode === 'commission' && { commissions }),
  };
}

/** How a surplus goes back: to the wallet of whoever gave it, or out of one of the school's accounts. */
function wayIn({ accounts }: School, org: Org, info: Api.SentMoveOut): Way | undefined {
  // The wallet goes before an account. When neither is found the result is undefined and nothing
  // is refused yet, because a transfer without a surplus needs no way.
  if (info.student_wallet_id) return { way: 'wallet' };
  const account = accounts.find(
    ({ org_id, name }) => org_id === org.id && name === info.refund_channel,
  );
  return account && { way: 'self', account };
}

/** An order that is paid with what comes off a card. */
function transfer(
  school: School,
  org: Org,
  student: StudentRecord,
  wish: Enrolment,
  info: Api.SentMoveOut,
  act: Act,
) {
  // The giver and what comes off it are read from the form here, before anything is moved.
  const { giver, parts } = partsOf(school, org, info);
  // Everything of one type is on one card: a new one would be the giver again.
  const isGiver = ({ card, card_type }: Enrolment['cards'][number]) =>
    card ? card === giver : student === giver.student && card_type === giver.card_type;
  // This has to come before moveInto, so that a refused form leaves both cards and orders alone.
  // One wished card is enough to refuse the whole order.
  if (wish.cards.some(isGiver)) throw new Refusal('不能转入原课卡');
  const target = { org_id: org.id, student, way: wayIn(school, org, info) };
  const order = moveInto(school, target, wish, parts, act);
  // The card is closed after the move, when what goes to the new order has already been taken off
  // it.
  if (info.terminated_card) closeCard(school, giver, act);
  return order;
}

/**
 * Goes by the money still due, so an order that costs nothing or is covered by a transfer is told
 * as paid at once.
 */
const saved = (order: OrderRecord) => ({
  student_order: {
    id: order.id,
    status: dueOf(order) > 0 ? ('unpaid' as const) : ('paid' as const),
  },
});

export const orderFormRoutes: Routes = {
  'POST /student_orders/create.json': answer<typeof Api.requestStudentOrderCreate>(
    (school, { wallet_items = [], move_out_info, leads_id, ...sent }, { org, staff }) => {
      const student = find(school, org, 'students', sent.student_id);
      // A lead that has no student yet is refused, too, as it cannot be equal to the one on the
      // form.
      if (leads_id && find(school, org, 'leads', leads_id).student !== student) {
        throw new Refusal('线索与学员不符');
      }
      const act = actOf(staff);
      const told = toldIn(school, org, sent);
      // Money put into the wallet makes an order without cards, and the rest of the form is not
      // read for it. Items of 30,000 and 20,000 give a recharge of 50,000.
      const wish = wallet_items.length
        ? { cards: [], recharge: sumBy(wallet_items, ({ origin_amount }) => origin_amount) }
        : wishFrom(school, org, student, sent);
      const order = move_out_info
        ? transfer(school, org, student, wish, move_out_info, act)
        : placeOrder(school, org.id, student, wish, act);
      // The credits can only be added now, since the order did not exist before. They are on it
      // before the news goes out and before anything is delivered.
      Object.assign(order, told);
      tellOfOrder(school, order);
      // An order that is already covered, by a transfer for instance, has no payment to come that
      // would hand it over, so this is done here.
      deliverUnlessDue(school, order, act);
      return saved(order);
    },
  ),
  'POST /student_orders/pre_change.json': answer<typeof Api.requestStudentOrderPreChange>(
    (school, { student_order_id }, { org }) => {
      const order = orderOf(school, org, student_order_id);
      // The check comes first: if it refuses, the collections stay open and can still be paid.
      checkPayAnew(order);
      closeCollections(school, order); // what has come in goes back with the change itself
    },
  ),
  'POST /student_orders/change.json': answer<typeof Api.requestStudentOrderChange>(
    (school, { student_order_id, ...sent }, { org, staff }) => {
      const order = orderOf(school, org, student_order_id);
      const { student } = order;
      // An order without a student is refused here as well. It gets one through the route that
      // binds it.
      if (student?.id !== sent.student_id) throw new Refusal('学员与订单不符');
      const act = actOf(staff);
      // The order is passed along here and to wishFrom, unlike for a new one, so that both can
      // take into account what it holds already.
      const told = toldIn(school, org, sent, order);
      const wish = wishFrom(school, org, student, sent, order);
      changeOrder(school, order, wish, act, { isPaidAnew: true });
      // A form may be sent without pre_change before it, so the collections are closed here as
      // well. After a refused change they remain as they were.
      closeCollections(school, order);
      Object.assign(order, told);
      return saved(order);
    },
  ),
  'POST /student_orders/bind_student_and_order_info.json': answer<
    typeof Api.requestBindStudentOrder
  >((school, { student_order_id, ...sent }, { org, staff }) => {
    const order = orderOf(school, org, student_order_id);
    const student = find(school, org, 'students', sent.student_id);
    const told = toldIn(school, org, sent, order);
    // The student is the one on the form, because the order is only now getting one.
    bindOrder(school, order, student, wishFrom(school, org, student, sent), actOf(staff));
    Object.assign(order, told);
  }),
  'GET /student_orders/check_not_pay': answer<
    Sending<{ student_card_ids: JoinedIds }, typeof Api.requestStudentOrderCheckNotPay>
  >((school, { student_card_ids }, { org }) => {
    const ids = idsOf(student_card_ids);
    const unpaid = school.orders.flatMap((order) => {
      // Finding one card is enough, so an order that renews several of the asked cards is listed
      // once. A card not opened yet has no id to compare and is passed over.
      const renewed = order.cards.find(({ card }) => card && ids.includes(card.id));
      const isWaiting = order.org_id === org.id && isUnpaid(order);
      return isWaiting && renewed ? { id: order.id, name: renewed.card_type.name } : [];
    });
    // The list carries ids alone. The name is kept for the sentence below, which tells just the
    // first order's, and without unpaid orders there is no sentence.
    return {
      list: unpaid.map(({ id }) => ({ id })),
      desc: unpaid.length
        ? `「${unpaid[0].name}」有未支付的续费订单，请先收款或取消该订单`
        : undefined,
    };
  }),
  'GET /students/reward_point/convert_info': answer<typeof Api.requestRewardPointConvertInfo>(
    (school, { student_id, discount_amount, student_order_id }, { org }) => {
      const student = find(school, org, 'students', student_id);
      // With an order given, the points it has used itself count as free again, so a form opened
      // to be changed can keep them.
      const order = student_order_id ? orderOf(school, org, student_order_id) : undefined;
      const total_point = pointsFor(school, student, order);
      const rate = pointsPerYuan(school, org.id);
      const offset = offsetOf(school, { student, org_id: org.id }, discount_amount, order);
      // The choice is also shown to somebody who cannot use it, as long as the org has a rate and
      // there is something to pay. With no points and 100,000 to pay, show_convert is true and
      // convertible false.
      return {
        show_convert: !!offset || (!!rate && discount_amount > 0),
        convertible: !!offset,
        convertible_point: offset?.points,
        total_point,
        setting_point: rate,
        point_name: pointNameIn(school, org.id),
        extra: { convertible_amount: offset?.amount },
      };
    },
  ),
};
