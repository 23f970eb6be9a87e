import { nextId } from '../common/lists';
import { Refusal } from '../common/routes';
import type { School } from '../School';
import type { Act, OrderRecord, StockRecord, SundryInstance, SundryItem, Way } from './Books';
import { book, checkAccount, unbook } from './money';
import { receivedOf, waitingOf } from './order';
import { countOf } from './sums';

/** How goods came or went, in words. */
export const STOCK_TYPES: Record<StockRecord['type'], string> = {
  purchase_in: '采购入库',
  manual_out: '手动出库',
  staff_apply: '员工领用',
  staff_return: '员工退领',
  stock_count: '盘库',
  order_out: '学员领取',
  order_return: '学员退领',
};

/** What there is of some goods. It may be below zero: they were handed out before they were counted. */
export const stockOf = ({ stock }: School, instance: SundryInstance) =>
  countOf(
    stock
      .filter(({ abandoned }) => !abandoned)
      .flatMap(({ items }) => items.filter((one) => one.instance === instance)),
  );

/** How many of them were bought and still wait to be handed out. */
export const waitingFor = ({ orders }: School, instance: SundryInstance) =>
  countOf(orders.flatMap((order) => waitingOf(order).filter((one) => one.instance === instance)));

const HANDED: StockRecord['type'][] = ['order_out', 'order_return'];

/**
 * Some goods are only sold, such as the fee of an exam. The others have come in, or have been counted:
 * even if that was voided, what is missing since must be seen.
 */
export const isCounted = ({ stock }: School, instances: SundryInstance[]) =>
  stock.some(
    ({ type, items }) =>
      !HANDED.includes(type) && items.some(({ instance }) => instances.includes(instance)),
  );

/** Goods that come in, or leave if they are below zero, with what was paid for them. */
export function moveGoods(
  school: School,
  { money, ...record }: Omit<StockRecord, 'id' | 'payment'> & { money?: Way & { amount: number } },
) {
  const { org_id, time, by, note, order } = record;
  if (money?.account) checkAccount(money.account);
  const payment = money && book(school, { ...money, org_id, time, by, note, type: 'stock' });
  const moved: StockRecord = { ...record, id: nextId(school, 'stock'), payment };
  school.stock.push(moved);
  order?.stock.push(moved);
  return moved;
}

/** Makes the stock what was counted. */
export function countGoods(
  school: School,
  counted: SundryItem[],
  record: Omit<StockRecord, 'id' | 'payment' | 'type' | 'items'>,
) {
  const items = counted.map(({ instance, count }) => ({
    instance,
    count: count - stockOf(school, instance),
  }));
  return moveGoods(school, { ...record, type: 'stock_count', items });
}

/** What came in as what goes out, and the other way round. */
export const turned = <Item extends { count: number }>(items: Item[]) =>
  items.map((one) => ({ ...one, count: -one.count }));

/** Each kind stands there once, with how many of it there can be. */
function checkCounts(
  items: SundryItem[],
  mostOf: (instance: SundryInstance) => number,
  way: string,
) {
  for (const [place, { instance, count }] of items.entries()) {
    const most = mostOf(instance);
    const isTwice = items.findIndex((one) => one.instance === instance) < place;
    if (isTwice || !Number.isInteger(count) || count < 0 || count > most) {
      throw new Refusal(`「${instance.title}」最多可${way}${most}`);
    }
  }
}

export function handOut(
  school: School,
  order: OrderRecord,
  items: SundryItem[],
  act: Act & Pick<StockRecord, 'attachments'>,
) {
  const waiting = waitingOf(order);
  const mostOf = (instance: SundryInstance) =>
    waiting.find((one) => one.instance === instance)?.count ?? 0;
  checkCounts(items, mostOf, '领取');
  const { org_id } = order;
  return moveGoods(school, { ...act, org_id, order, type: 'order_out', items: turned(items) });
}

export const checkReturn = (order: OrderRecord, items: SundryItem[]) =>
  checkCounts(items, (instance) => receivedOf(order, instance), '退');

export function takeBack(school: School, order: OrderRecord, items: SundryItem[], act: Act) {
  checkReturn(order, items);
  return moveGoods(school, { ...act, org_id: order.org_id, order, type: 'order_return', items });
}

/** What came back with a cancelled order was paid back with it, once and for all. */
export const canAbandon = ({ abandoned, type, order }: StockRecord) =>
  !abandoned && !(type === 'order_return' && order?.cancelled);

/** What was counted after a movement is there without it, too: the count has found so many more. */
function keepCounted({ stock }: School, record: StockRecord) {
  const counted = stock
    .slice(stock.indexOf(record) + 1)
    .filter(({ type, abandoned }) => type === 'stock_count' && !abandoned)
    .flatMap(({ items }) => items);
  for (const { instance, count } of record.items) {
    const next = counted.find((one) => one.instance === instance);
    if (next) next.count += count;
  }
}

/** As if a movement had never been, with its money. */
export function abandon(school: School, record: StockRecord, act: Act) {
  const { order, items } = record;
  if (record.abandoned) throw new Refusal('此记录已作废');
  if (!canAbandon(record)) throw new Refusal('订单已取消，不能作废');
  for (const { instance, count } of order ? items : []) {
    const received = receivedOf(order!, instance) + count;
    const bought = order!.sundries?.items.find((one) => one.instance === instance)?.count ?? 0;
    if (received < 0 || received > bought) throw new Refusal('此后还有领取或退领，不能作废');
  }
  if (record.payment) unbook(school, record.payment, act);
  keepCounted(school, record);
  record.abandoned = act;
}
