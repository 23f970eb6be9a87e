/*
 * Answers the requests that move or count goods. Each handler turns the sent lines into stock
 * items with itemsFrom, works out the money where there is any, and hands one record to moveGoods
 * or countGoods. The refusals here are thrown while these parts are put together, before anything
 * is booked.
 */
import { sumBy } from 'es-toolkit';
import type * as Api from '../../src/sundries/SundryApi/stock';
import { actOf } from '../books/act';
import type { StockItem } from '../books/Books';
import { countGoods, moveGoods, turned } from '../books/goods';
import { checkFen } from '../books/sums';
import { keptAttachments } from '../common/attachments';
import { find } from '../common/find';
import { answer, Refusal, type Routes } from '../common/routes';
import type { Org, School, Staff } from '../School';
import { instancesOf } from './Goods';

type Told = Pick<Parameters<typeof Api.requestBatchStockIn>[0], 'note' | 'attachments'>;

const MOST = 9_999_999_999;

/** Each kind once, in whole numbers. */
function itemsFrom(
  school: School,
  org: Org,
  sent: { sundry_instance_id: number; count: number; amount?: number }[],
  least = 1,
): StockItem[] {
  if (!sent.length) throw new Refusal('请选择杂费项目');
  // The set is smaller than the list once an id comes twice. The stock count below relies on this
  // when it compares numbers of lines.
  if (new Set(sent.map((one) => one.sundry_instance_id)).size < sent.length) {
    throw new Refusal('杂费项目重复');
  }
  return sent.map(({ sundry_instance_id, count, amount }) => {
    const instance = find(school, org, 'sundries', sundry_instance_id);
    // The least is 1 for a movement and 0 for a stock count, where an empty shelf is a valid
    // answer.
    if (!Number.isInteger(count) || count < least || count > MOST) {
      throw new Refusal(`「${instance.title}」的数量不正确`);
    }
    return { instance, count, amount };
  });
}

const recordOf = (org: Org, staff: Staff, { note, attachments }: Told) => ({
  ...actOf(staff, note),
  org_id: org.id,
  attachments: keptAttachments(attachments),
});

/** Out of one of the school's own accounts, or into it when goods were sold. */
function moneyFrom({ accounts }: School, org: Org, amount: number, account_name?: string) {
  // Goods without a price need no account, so the name isn't looked at then. This holds for -0
  // too, which a purchase for nothing gives.
  if (!amount) return;
  const account = accounts.find((one) => one.org_id === org.id && one.name === account_name);
  if (!account) throw new Refusal('请选择账户');
  return { way: 'self' as const, account, amount };
}

/** What was paid for goods, line by line. */
function priceOf(items: StockItem[]) {
  // A line without an amount counts as 0. Negative amounts are refused because the callers set the
  // sign themselves.
  const amounts = items.map(({ amount = 0 }) => amount);
  checkFen(...amounts);
  if (amounts.some((amount) => amount < 0)) throw new Refusal('金额不正确');
  return sumBy(amounts, (amount) => amount);
}

export const movementRoutes: Routes = {
  'POST /sundry/stock_in_out.json': answer<typeof Api.requestAddSundryStockInOut>(
    (school, { stock_type, account_name, ...sent }, { org, staff }) => {
      // The request is itself the one line: what is left of it holds the id, the count and the
      // amount.
      const items = itemsFrom(school, org, [sent]);
      const price = priceOf(items);
      const record = recordOf(org, staff, sent);
      const isOut = stock_type === 'out';
      // Money runs against the goods: selling for 30,000 puts +30,000 into the account, buying for
      // as much takes it out as -30,000.
      const money = moneyFrom(school, org, isOut ? price : -price, account_name);
      moveGoods(school, {
        ...record,
        type: isOut ? 'manual_out' : 'purchase_in',
        items: isOut ? turned(items) : items,
        money,
      });
    },
  ),
  'POST /sundry/stock_in_out/batch_in.json': answer<typeof Api.requestBatchStockIn>(
    (school, { account_name, ...sent }, { org, staff }) => {
      const items = itemsFrom(school, org, sent.items);
      const money = moneyFrom(school, org, -priceOf(items), account_name);
      moveGoods(school, { ...recordOf(org, staff, sent), type: 'purchase_in', items, money });
    },
  ),
  'POST /sundry/stock_in_out/staff_in_out.json': answer<typeof Api.requestStaffStockInOut>(
    (school, { staff_id, stock_type, ...sent }, { org, staff }) => {
      const items = itemsFrom(school, org, sent.items);
      const record = { ...recordOf(org, staff, sent), taker: find(school, org, 'staff', staff_id) };
      // The request sends a positive count either way, so what staff take is turned and what they
      // bring back is not.
      if (stock_type === 'in') moveGoods(school, { ...record, type: 'staff_return', items });
      else moveGoods(school, { ...record, type: 'staff_apply', items: turned(items) });
    },
  ),
  'POST /sundry/stock_count.json': answer<typeof Api.requestTakeStockSundry>(
    (school, { sundry_id, data, ...sent }, { org, staff }) => {
      const kinds = instancesOf(find(school, org, 'goods', sundry_id));
      const counted = itemsFrom(school, org, data, 0);
      // Kinds are compared as objects, so both sides have to hold the very same ones.
      const isWhole = kinds.every((kind) => counted.some(({ instance }) => instance === kind));
      // Each kind is counted and there are no more lines than kinds; with duplicates refused, the
      // two sets are therefore the same. A kind that was added or removed while the form was open
      // is caught here.
      if (!isWhole || counted.length > kinds.length) throw new Refusal('规格已变动，请刷新后重试');
      countGoods(school, counted, recordOf(org, staff, sent));
    },
  ),
};
