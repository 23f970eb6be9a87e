/*
 * Turns an order record into the reply that shows it, and changes the discount on one part of it.
 * orderReply gathers the header, cards, sundries, transfers, refunds and payments, and statusOf
 * decides which button is offered. The detail route then adds what depends on the caller, and
 * limits the reply if the order isn't theirs. An order seen as it was at an earlier act carries
 * until, which makes the reply read-only. The price route goes through changeOrder instead of
 * writing to the order.
 */
import { isEqual } from 'es-toolkit';
import { dayjs } from '../../src/common/CommonUtils/dayjs';
import type {
  OrderCardEntry,
  OrderSundries,
  StudentOrder,
  StudentOrderItem,
} from '../../src/orders/StudentOrder';
import type * as Api from '../../src/orders/StudentOrderApi';
import { actOf } from '../books/act';
import type { Act, CardItem, OrderRecord, Priced } from '../books/Books';
import { entriesOf } from '../books/card';
import { paysClasses } from '../books/cards';
import { canPayAnew, canReprice, changeOrder } from '../books/change';
import { deadlineOf } from '../books/closeDays';
import { itemOf, type OrderToSee, orderToSee } from '../books/find';
import {
  discounted,
  inArrear,
  isUnpaid,
  itemIdOf,
  movedInOf,
  paidBack,
  paymentsOf,
  priceOf,
  receivedOf,
  saleOf,
  targetsOf,
  totalOf,
  waitingOf,
} from '../books/order';
import { pointNameIn } from '../books/pointRules';
import { isRefundable } from '../books/refund';
import { amountOf, countOf } from '../books/sums';
import { dayAt } from '../common/clock';
import { isTheirs } from '../common/parts';
import { answer, type Routes } from '../common/routes';
import { namedOf } from '../common/studentRow';
import { closedTo } from '../crm/leads';
import { paymentRow } from '../finance/paymentRow';
import type { School } from '../School';
import { hasLeft } from '../timetable/roll';
import { closeCollections } from './collections';
import { contractOf } from './contracts';
import { courtReply } from './courtOrders';
import { orderHeader } from './orderHeader';
import { goodsOf, saleReply } from './sales';

const discountRow = ({ discount }: Priced) => ({
  discount_type: discount?.type,
  discount_value: discount?.value,
});

/** The last day of something: days end when they are used up. */
function endOf({ card_type, start_date, expire_date, count, free_count = 0 }: CardItem) {
  // Only a duration card with a start has its end worked out, and the first day counts: 5 days and
  // 1 free one from the 10th end on the 15th. Anything else keeps the expire_date it was given, if
  // it has one.
  if (card_type.category !== 'duration' || !start_date) return expire_date;
  const days = count + free_count;
  return dayjs(start_date)
    .add(days - 1, 'day')
    .format('YYYY-MM-DD');
}

/** How long something is valid, from its first day on. */
function daysOf({ time }: Act, item: CardItem) {
  // Without a start, the day of the order counts as the first. Both ends are included, hence the 1
  // added below: from the 10th to the 15th are 6 days. Without an end there is no number.
  const { start_date = dayAt(time) } = item;
  const expire_date = endOf(item);
  return expire_date ? dayjs(expire_date).diff(start_date, 'day') + 1 : undefined;
}

/** Something ordered for a card, as every list of purchases shows it. */
export function cardItem(order: OrderRecord, item: CardItem): StudentOrderItem {
  const { card_type, count, free_count = 0 } = item;
  const { category } = card_type;
  // The category decides under which names count and free_count go out: lessons and days keep them
  // apart, while a fee adds them up. Spreading false or undefined adds nothing, so the other
  // categories' fields, and the goods of an order without any, are simply absent.
  return {
    ...goodsOf(order),
    id: itemIdOf(order, item),
    card_type_id: card_type.id,
    title: card_type.name,
    type: category,
    achievement_type: saleOf(order, item),
    card_type_spec_name: item.spec,
    custom_spec: !item.spec && !item.spec_id,
    ...(category === 'class_hour' && { lesson_count: count, free_lesson_count: free_count }),
    ...(category === 'duration' && { days: count, free_days: free_count }),
    ...(category === 'fee' && { yuan: count + free_count }),
    used_lesson_count: item.used_count,
    origin_amount: item.origin_amount,
    amount: priceOf(item),
    ...discountRow(item),
    aval_days: item.valid_days ?? daysOf(order, item),
    start_date: item.start_date,
    expire_date: endOf(item),
    free_ask_for_leave_count: item.free_leaves,
  };
}

function cardEntry(school: School, order: OrderToSee, item: CardItem): OrderCardEntry {
  // An item may have no purchase yet; student_card is then left undefined and the card can't be
  // allocated. An order seen in the past, one with until, never offers a new discount here. For
  // already_allocation the card is tested first, because otherwise a missing card would equal the
  // missing card of a class member. Members who have left don't count.
  const { card, card_type, purchase } = item;
  const contract = contractOf(school, itemIdOf(order, item));
  return {
    item: cardItem(order, item),
    contract: contract && { contract_id: contract.id, status: contract.status },
    student_card: purchase && { id: purchase.card.id },
    can_change_discount: !order.until && canReprice(order) && card_type.category !== 'fee',
    can_allocation: !order.cancelled && !!purchase && paysClasses(purchase.card),
    already_allocation: school.classes.some(({ members }) =>
      members.some((member) => card && member.card === card && !hasLeft(member)),
    ),
  };
}

export function sundriesOf(order: OrderRecord): OrderSundries | undefined {
  if (!order.sundries) return;
  const { items, origin_amount } = order.sundries;
  // The rows share an id made from the order alone, without an item, since the discount belongs to
  // the sundries as a whole. With 2 ordered and 1 received, 1 is still waiting.
  const rows = items.map(({ instance, count }) => {
    const received_count = receivedOf(order, instance);
    return {
      id: itemIdOf(order),
      title: instance.title,
      sundry_specs: instance.specs,
      count,
      unit: instance.unit,
      wait_received_count: count - received_count,
      received_count,
    };
  });
  return {
    items: rows,
    origin_total_amount: origin_amount,
    total_amount: discounted(order.sundries),
    ...discountRow(order.sundries),
    can_change_discount: canReprice(order),
    show_stock_record_menu: order.stock.length > 0,
    show_received_menu: waitingOf(order).length > 0,
    show_item_received_info: !!order.delivered && !order.cancelled,
    total_received_count: countOf(rows.map((row) => ({ count: row.received_count }))),
  };
}

function movedInFrom({ students }: School, order: OrderRecord): StudentOrder['move_out_from_info'] {
  // The first item moved in speaks for all of them: its card gives the student and the card type.
  // Each item moved in must have a purchase, as the assertions here rely on it.
  const [first] = order.moved_in;
  if (!first) return;
  const { student, card_type } = first.purchase!.card;
  // Several purchases may come from one card. The set keeps each card once, so that its service
  // charges aren't added up twice. Only charges caused by this order count, as the card may have
  // others.
  const cards = new Set(order.moved_in.map(({ purchase }) => purchase!.card));
  const charges = [...cards].flatMap(({ entries }) =>
    entries.filter(({ type, cause }) => type === 'service_charge' && cause === order),
  );
  // What the order costs beyond the value moved in. At a total of 1,000 with 1,200 moved in, the
  // balance is -200: nothing to add and 200 to refund. At most one of the two amounts is above
  // zero, and a cancelled order has neither.
  const balance = order.cancelled ? 0 : totalOf(order) - movedInOf(order);
  // Sums are taken from 0 instead of being negated, so that an empty sum stays 0 and doesn't
  // become -0.
  return {
    student: { ...namedOf(student), deleted: !students.includes(student) },
    card_type: { name: card_type.name, type: card_type.category },
    total_move_out_count: 0 - countOf(order.moved_in),
    total_move_out_amount: movedInOf(order),
    total_service_charge: 0 - amountOf(charges),
    should_supplemented_amount: Math.max(0, balance),
    should_refund_amount: Math.max(0, -balance),
  };
}

export function statusOf(order: OrderRecord): StudentOrder['top_status'] {
  const { cancelled, delivered, sale } = order;
  // The order of the tests matters, as the first that fits wins. A cancelled order is never shown
  // as unpaid, and an unpaid one doesn't ask for student details yet. Arrears are looked at only
  // once the order is delivered.
  if (cancelled) return paidBack(order).length ? 'refund' : 'cancel';
  if (isUnpaid(order)) return sale ? 'mini_unpaid' : 'app_unpaid';
  if (!delivered) return 'need_stu_info';
  return inArrear(order) ? 'in_arrear' : 'success';
}

/**
 * An unpaid sale gets no button: mini_unpaid falls to the default, and only app_unpaid can be paid
 * from here. If the order has no cards, what was ordered has to be filled in as well as the
 * student.
 */
function buttonsOf(order: OrderRecord): StudentOrder['buttons'] {
  switch (statusOf(order)) {
    case 'app_unpaid':
      return ['to_pay'];
    case 'in_arrear':
      return ['in_arrear'];
    case 'need_stu_info':
      return [order.cards.length ? 'need_stu_info' : 'need_stu_and_order_info'];
    default:
      return [];
  }
}

function menuOf(order: OrderRecord, isMovedOn: boolean) {
  const { cancelled, sale } = order;
  const menu: StudentOrder['top_menu'] = [];
  if (order.paid_first && !cancelled) menu.push('cancel_bind');
  if (!sale && canPayAnew(order)) menu.push('change_order');
  menu.push('log');
  // Items without a purchase drop out here. One refundable purchase is enough to offer the refund.
  const bought = order.cards.flatMap(({ purchase }) => purchase ?? []);
  if (!cancelled && bought.some(isRefundable)) menu.push('refund');
  if (!cancelled && !isMovedOn) menu.push('cancel'); // the transfer has to be cancelled first
  return menu;
}

/** What is hidden from whoever can only look at an order. */
const FIXED: Partial<StudentOrder> = {
  read_only: true,
  buttons: [],
  top_menu: [],
  can_change_note: false,
  can_change_achievement_or_commission: false,
  can_generate_contract: false,
};

/** What an order was before a change. */
const historyReply = (order: OrderRecord, until: Act): Partial<StudentOrder> => ({
  ...FIXED,
  order_payments: {
    payments: collectedFor(order).filter(({ finish_time }) => finish_time <= until.time),
  },
});

/** The order of a student whom others look after. */
const othersReply = ({ card_items, sundry_items, ...reply }: StudentOrder): StudentOrder => ({
  ...reply,
  ...FIXED,
  card_items: card_items.map((one) => ({
    ...one,
    can_change_discount: false,
    can_allocation: false,
  })),
  sundry_items: sundry_items && {
    ...sundry_items,
    can_change_discount: false,
    show_received_menu: false,
  },
});

/** Those that came in for an order. */
const collectedFor = (order: OrderRecord) => paymentsOf(order, 'order').map(paymentRow);

export function orderReply(school: School, order: OrderToSee): StudentOrder {
  // A recharge is kept whole: it can't be collected in part, and it never counts as classes
  // attended before the order.
  const { delivered, recharge, until } = order;
  const top_status = statusOf(order);
  const purchases = order.cards.flatMap(({ purchase }) => purchase ?? []);
  // Cancelled refunds are left out of both the count and the amount.
  const refunds = school.refunds.filter((one) => one.purchase.order === order && !one.cancelled);
  const back = paidBack(order);
  // A refund may have no payment: it still counts as a record but adds nothing to the amount.
  // Money paid back for the order itself comes on top, so 2 refunds and 1 such payment make 3
  // records.
  const refunded = [...refunds.flatMap(({ payment }) => payment ?? []), ...back];
  const movedOut = purchases.flatMap((one) => entriesOf(one, 'move_out'));
  // These targets decide two things: how many transfers are shown, and whether the menu may still
  // offer to cancel the order.
  const targets = targetsOf(purchases);
  // The two spreads at the end must stay last. The history comes after everything else, so that
  // its empty buttons and menu, and the payments finished by that time, replace those of the order
  // today.
  return {
    order: orderHeader(order),
    top_status,
    deadline: top_status === 'app_unpaid' ? deadlineOf(order) : undefined,
    buttons: buttonsOf(order),
    top_menu: menuOf(order, targets.length > 0),
    order_change_count: order.versions.length,
    card_items: order.cards.map((item) => cardEntry(school, order, item)),
    sundry_items: sundriesOf(order),
    wallet_items: recharge ? [{ amount: recharge }] : [],
    refund_info: {
      total_refund_record_count: refunds.length + back.length,
      total_refund_amount: 0 - amountOf(refunded),
    },
    move_out_info: {
      total_move_out_record_count: targets.length,
      total_move_out_amount: 0 - amountOf(movedOut),
    },
    move_out_from_info: movedInFrom(school, order),
    court_order_items: courtReply(school, order),
    order_payments: { payments: collectedFor(order) },
    op_user: order.by && { name: order.by.name },
    can_partial_receivables: !recharge,
    attend_class_before_order: !delivered && !recharge,
    can_change_note: true,
    can_change_achievement_or_commission: true,
    can_generate_contract: !!order.student && !order.cancelled,
    view_config: { print_order_receipt: true },
    point_name: pointNameIn(school, order.org_id),
    ...saleReply(order),
    ...(until && historyReply(order, until)),
  };
}

export const studentOrderRoutes: Routes = {
  'GET /student_orders/v3/detail': answer<typeof Api.getStudentOrderDetailV3>(
    (school, { student_order_id }, caller) => {
      const order = orderToSee(school, caller.org, student_order_id);
      const reply = orderReply(school, order);
      const { student } = order;
      // Whether the student is closed depends on the caller, whom orderReply doesn't know, so the
      // header's student is replaced here. This has to happen before othersReply copies the reply.
      if (student)
        reply.order.student = { ...namedOf(student), ...closedTo(school, caller)(student) };
      return isTheirs(caller.org, order) ? reply : othersReply(reply);
    },
  ),
  'POST /student_orders/v2/change_price.json': answer<typeof Api.studentOrderChangeDiscount>(
    (school, { student_order_item_id, discount_type, discount_value = 0 }, { org, staff }) => {
      // There is no item when the id stands for the sundries or the other part; the code below
      // then falls back to those.
      const { order, item } = itemOf(school, org, student_order_item_id);
      const { cards, sundries, other, offset } = order;
      // Without a type there is no discount, which is how one is taken away.
      const discount = discount_type && { type: discount_type, value: discount_value };
      // Compared by content, as the discount is a new object each time. Asking for what already
      // holds leaves the order and its collections as they are.
      if (isEqual(discount, (item ?? sundries ?? other)?.discount)) return;
      // The wish states the whole order again and not just the difference. Whatever gets the new
      // discount is copied, so the order's own parts stay untouched until changeOrder takes over.
      const wish = {
        cards: cards.map((one) => (one === item ? { ...one, discount } : one)),
        sundries: sundries && !item ? { ...sundries, discount } : sundries,
        other: other && !item ? { ...other, discount } : other,
        offset,
      };
      changeOrder(school, order, wish, actOf(staff));
      closeCollections(school, order); // they ask for what it cost before
    },
  ),
};
