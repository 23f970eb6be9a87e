/*
 * Keeps the SMS credit of each org as two lists, purchases and uses. What is left is never stored
 * but summed up anew from both, so a change to either list shows at once. A purchase starts out
 * unpaid and begins to count when settleSms finds it by its order number. Code that sends SMS has
 * to call checkSms before spendSms, which writes down the use without looking at the balance.
 */
import { sumBy } from 'es-toolkit';
import type * as Api from '../../src/org/OrgApi/sms';
import type { SmsPackage } from '../../src/org/OrgApi/sms';
import { actOf } from '../books/act';
import type { Act } from '../books/Books';
import { now, timeText } from '../common/clock';
import { nextId, page } from '../common/lists';
import { answer, Refusal, type Routes } from '../common/routes';
import type { School, Staff } from '../School';

declare module '../School' {
  interface School {
    smsOrders: SmsPurchase[];
    /** What the SMS of each org went for. */
    smsLogs: SmsUse[];
  }
}

interface SmsPurchase extends Act {
  id: number;
  org_id: number;
  order_no: string;
  count: number;
  /** When the money came, in Unix seconds. */
  paid?: number;
}

interface SmsUse extends Act {
  org_id: number;
  name: string;
  receivers: number;
}

/**
 * A purchase takes only the count from here; the prices just go to the app.
 */
const PACKAGES: SmsPackage[] = [
  { item_id: 1, count: 500, unit_price: 0.06, iap_price: 40, iap_product_id: 'sms_500' },
  { item_id: 2, count: 1000, unit_price: 0.05, iap_price: 68, iap_product_id: 'sms_1000' },
  { item_id: 3, count: 5000, unit_price: 0.045, iap_price: 298, iap_product_id: 'sms_5000' },
];

/**
 * Purchases still waiting for their money are left out, both of the balance and of the list of
 * orders.
 */
const boughtBy = ({ smsOrders }: School, org_id: number) =>
  smsOrders.filter((one) => one.org_id === org_id && one.paid);
const usedBy = ({ smsLogs }: School, org_id: number) =>
  smsLogs.filter((one) => one.org_id === org_id);

/** How many an org has left. */
export const smsLeft = (school: School, org_id: number) =>
  sumBy(boughtBy(school, org_id), ({ count }) => count) -
  sumBy(usedBy(school, org_id), ({ receivers }) => receivers);

/** Before staff write to so many parents. */
export function checkSms(school: School, org_id: number, receivers: number) {
  // Using up exactly what is left is allowed: with 1,409 left, 1,409 receivers pass and 1,410 are
  // refused. Nothing is set aside here.
  if (receivers > smsLeft(school, org_id)) throw new Refusal('公费短信余量不足，请先购买');
}

export function buySms(school: School, org_id: number, count: number, act: Act) {
  const id = nextId(school, 'smsOrders');
  // The number joins id and time, so id 3 at 1700000000 gives SMS31700000000. There is no paid
  // yet; the caller gets the very object in the list and may set it there, as the samples do.
  const order: SmsPurchase = { ...act, id, org_id, count, order_no: `SMS${id}${act.time}` };
  school.smsOrders.push(order);
  return order;
}

export function spendSms(
  school: School,
  org_id: number,
  name: string,
  receivers: number,
  by?: Staff,
) {
  // Nobody to write to leaves no log. Each receiver counts as one SMS.
  if (receivers) school.smsLogs.push({ ...actOf(by), org_id, name, receivers });
}

/** The money has come for the purchase that an order of a payment service names. */
export function settleSms({ smsOrders }: School, order: string) {
  // The text may hold more than the number, as the pay_sign of the pay route does, hence includes.
  // Paid purchases are skipped, so a second notice for the same one is refused and keeps the first
  // time of payment.
  const bought = smsOrders.find(({ order_no, paid }) => !paid && order.includes(order_no));
  if (!bought) throw new Refusal('订单不存在或已支付', 404);
  bought.paid = now();
}

/**
 * The lists grow at the end, so orders and logs are turned round to show the latest first, and
 * logs before they are cut into pages.
 */
export const smsRoutes: Routes = {
  'GET /sms/count': answer<typeof Api.getSmsCount>((school, _, { org }) => ({
    sms: { total_count: Math.max(0, smsLeft(school, org.id)) },
  })),
  'GET /sms/price2': answer<typeof Api.getSmsPrice>(() => ({ sms_price: { sms_item: PACKAGES } })),
  'GET /sms/orders': answer<typeof Api.getSmsOrders>((school, _, { org }) => ({
    sms_orders: boughtBy(school, org.id)
      .map(({ count, paid = 0 }) => ({
        subject: `公费短信${count}条`,
        time: timeText(paid),
        sms_count: count,
      }))
      .toReversed(),
  })),
  'GET /sms/logs': answer<typeof Api.getSmsLogs>((school, paging, { org }) => ({
    sms_logs: page(usedBy(school, org.id).toReversed(), paging).map(
      ({ name, receivers, time, by }) => ({
        name,
        receiver_count: receivers,
        op_user: by?.name,
        create_time: time,
        sms_count: receivers,
      }),
    ),
  })),
  'GET /sms/share/resource': answer<typeof Api.getSmsShareResource>((_school, _, caller) => ({
    sms_share: {
      url: `https://www.example.com/invite?org_id=${caller.org.id}`,
      title: '用Tovrel管理机构，省心又省力',
      description: `${caller.org.name}推荐给您`,
      image_url: caller.org.logo_uri ?? '',
    },
  })),
  'POST /sms/pay2': answer<typeof Api.requestSmsPay>(
    (school, { item_id, channel }, { org, staff }) => {
      const wanted = PACKAGES.find((one) => one.item_id === item_id);
      if (!wanted) throw new Refusal('套餐不存在，请重新选择');
      // The purchase is stored before any money has come, and adds nothing to the balance until
      // settleSms marks it.
      const { order_no } = buySms(school, org.id, wanted.count, actOf(staff));
      const pay_sign = channel === 'alipay' ? `out_trade_no=${order_no}` : undefined;
      return { order_no, pay_sign };
    },
  ),
};
