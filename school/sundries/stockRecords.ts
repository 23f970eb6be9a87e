/*
 * Shows the stock records and the orders whose goods are still to be collected, and lets a record
 * be voided. The lists filter by campus, sort by time, cut out a page and turn each entry into a
 * row. What is waiting is worked out from the orders at each request. Voiding goes through abandon
 * in the books; a voided record is marked in its title.
 */
import { orderBy, sumBy, uniq } from 'es-toolkit';
import { goodsName } from '../../src/sundries/goodsText';
import type { StockRecord as StockRow, WaitReceivedSundry } from '../../src/sundries/StockRecord';
import type * as Api from '../../src/sundries/SundryApi/stock';
import { actOf } from '../books/act';
import type { OrderRecord, StockItem, StockRecord } from '../books/Books';
import { abandon, canAbandon, STOCK_TYPES } from '../books/goods';
import { waitingOf } from '../books/order';
import { wayTexts } from '../books/ways';
import { stocks } from '../common/family';
import { find, heldBy } from '../common/find';
import { page, pageAt } from '../common/lists';
import { answer, Refusal, type Routes } from '../common/routes';
import type { Org, School, Staff } from '../School';

/** The newest first. */
const recordsIn = (school: School, org: Org) =>
  orderBy(school.stock.filter(heldBy(school, org)).reverse(), ['time'], ['desc']);

const takerRow = (taker?: Staff) =>
  taker && { id: taker.id, name: taker.name, avatar_uri: taker.avatar_uri };

/**
 * A plus is added to gains alone: 3 gives +3, -1 gives -1 and 0 gives 0.
 */
const signed = (count: number) => (count > 0 ? `+${count}` : `${count}`);

/** Only a count may go either way; of the others, their kind tells. */
const shownCount = ({ type }: StockRecord, { count }: StockItem) =>
  type === 'stock_count' ? count : Math.abs(count);

/**
 * Six sets taken by staff are stored as -6 and shown as 6, while a count that found one missing
 * stays -1.
 */
const stockRow = (record: StockRecord): StockRow => ({
  id: record.id,
  title: STOCK_TYPES[record.type] + (record.abandoned ? '（已作废）' : ''),
  create_time: record.time,
  apply_staff: takerRow(record.taker),
  op_staff: record.by && { name: record.by.name },
  items: record.items.map((item) => ({
    sundry_title: item.instance.title,
    sundry_specs: item.instance.specs,
    unit: item.instance.unit,
    count: shownCount(record, item),
  })),
});

function itemText(record: StockRecord, item: StockItem) {
  const { title, specs, unit } = item.instance;
  const name = goodsName(title, specs);
  // A count that found one book less ends in -1本, a movement of six sets in x6套.
  return `${name} ${record.type === 'stock_count' ? signed(item.count) : `x${shownCount(record, item)}`}${unit}`;
}

/**
 * Tells what is left to collect, not what was bought: of 2 pieces with 1 handed out it says 1.
 */
const waitingRow = (order: OrderRecord): WaitReceivedSundry => ({
  student_order_id: order.id,
  student: order.student && { name: order.student.name },
  create_time: order.time,
  items: waitingOf(order).map(({ instance: { title, specs, unit }, count }) => ({
    title,
    sundry_specs: specs,
    unit,
    wait_received_count: count,
  })),
});

/** Whose goods haven't all been handed out. */
const waitingIn = (school: School, org: Org) =>
  orderBy(
    school.orders.filter(heldBy(school, org)).filter((order) => waitingOf(order).length),
    ['time'],
    ['desc'],
  );

export const stockRecordRoutes: Routes = {
  'GET /sundry/stock_record/list': answer<typeof Api.getSundryStockRecord>(
    (school, params, { org }) => {
      // The filtered copy is reversed before the stable sort by time, so of records with the same
      // time the one added last comes first. school.stock itself keeps its order.
      const all = recordsIn(school, org);
      const { paging, next_cursor } = pageAt(params, all);
      // The number waiting counts students rather than orders and covers the whole campus, not
      // just this page: two open orders of one student make 1.
      return {
        list: page(all, paging).map(stockRow),
        next_cursor,
        wait_received_count: uniq(waitingIn(school, org).map(({ student }) => student)).length,
      };
    },
  ),
  'GET /sundry/stock_record/detail': answer<typeof Api.getSundryStockRecordDetail>(
    (school, { stock_record_id }, caller) => {
      const record = find(school, caller.org, 'stock', stock_record_id);
      const { id, type, items, order, payment, by, abandoned } = record;
      // Keeps goods without prices apart from goods that cost nothing: if no line has an amount
      // there is no total, while one amount of 0 gives a total of 0.
      const isPriced = items.some(({ amount }) => amount !== undefined);
      return {
        stock_record: {
          id,
          record_type: type,
          type_desc: STOCK_TYPES[type],
          total_amount: isPriced ? sumBy(items, ({ amount = 0 }) => amount) : undefined,
          abandoned: !!abandoned,
          abandoned_reason: abandoned?.note,
          student_order_id: order?.id,
          op_user: by && { name: by.name },
          create_time: record.time,
          note: record.note,
          attachments: record.attachments,
        },
        stock_record_items: items.map((item) => ({
          item_desc: itemText(record, item),
          amount: item.amount,
        })),
        apply_staff: takerRow(record.taker),
        payment: payment && { account_desc: wayTexts(payment).account_desc },
        related_student_order: order && { id: order.id },
        show_refund: type === 'order_return',
        menu: canAbandon(record) && stocks(school, caller) ? ['abandoned'] : [],
      };
    },
  ),
  'POST /sundry/stock_record/abandoned.json': answer<typeof Api.requestAbandonedSundryStockRecord>(
    (school, { stock_record_id, abandoned_reason }, { org, staff }) => {
      if (!abandoned_reason) throw new Refusal('请输入作废原因');
      // The reason travels as the note of the act, and the detail page reads it back from there.
      abandon(school, find(school, org, 'stock', stock_record_id), actOf(staff, abandoned_reason));
    },
  ),
  'GET /sundry/stock_record_item/list': answer<typeof Api.getSundryInstanceStockRecord>(
    (school, { sundry_instance_id, ...paging }, { org }) => {
      // Voided records are passed over. Lines are flattened before the page is cut, so a page
      // holds moves of this one kind and not whole records.
      const moves = recordsIn(school, org).flatMap((record) =>
        record.abandoned
          ? []
          : record.items
              .filter(({ instance }) => instance.id === sundry_instance_id)
              .map(({ instance, count }) => ({ record, instance, count })),
      );
      // The sign is shown for each type here, since what came and what went stand in one list: -6套
      // taken, +2套 returned.
      return {
        stock_record_items: page(moves, paging).map(({ record, instance, count }) => ({
          stock_record_id: record.id,
          title: STOCK_TYPES[record.type],
          op_user: record.by && { name: record.by.name },
          create_time: record.time,
          count_desc: signed(count) + instance.unit,
        })),
      };
    },
  ),

  'GET /sundry/wait_received/list': answer<typeof Api.getSundryWaitReceivedList>(
    (school, params, { org }) => {
      // Orders with the same time stay in the order of school.orders, as nothing is reversed here.
      const all = waitingIn(school, org);
      const { paging, next_cursor } = pageAt(params, all);
      return { list: page(all, paging).map(waitingRow), next_cursor };
    },
  ),
};
