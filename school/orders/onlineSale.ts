import { actOf } from '../books/act';
import type { Enrolment } from '../books/Books';
import { pay, placeOrder } from '../books/enrol';
import { checkOnline } from '../books/money';
import { dueOf } from '../books/order';
import { mobileOf } from '../common/people';
import { Refusal } from '../common/routes';
import type { School } from '../School';
import { faceOf } from '../sample/faces';
import { tellOfOrder } from './orderNews';
import type { Sale } from './sales';

/** What everybody tells who buys in the mini program. */
export function askBuyer({ 学员姓名: name = '', 手机号: mobile = '' }: Record<string, string>) {
  if (!name.trim()) throw new Refusal('请填写学员姓名');
  return { about: { name: name.trim(), mobile: mobileOf(mobile), relation: '家长' } };
}

/** A parent buys in the mini program and pays at once. The staff find out later who gets it. */
export function sell(school: School, org_id: number, wish: Enrolment, sale: Sale, act = actOf()) {
  checkOnline(school, org_id);
  const order = placeOrder(school, org_id, undefined, wish, act);
  const { id } = order;
  const buyer = { id, name: `${sale.about.name}的家长`, avatar_uri: faceOf('女', id) };
  order.sale = { ...sale, buyer };
  sale.group?.members.push({ user: buyer, group_buy_time: act.time });
  const amount = dueOf(order);
  pay(school, order, { way: 'remote', amount }, act);
  tellOfOrder(school, order, amount);
  return order;
}
