import { dayjs } from '../../src/common/CommonUtils/dayjs';
import { eachAlone } from '../common/eachAlone';
import type { School } from '../School';
import type { OrderRecord } from './Books';
import { cancelOrder } from './cancel';
import { expire, isForTime, purchasesOf } from './card';
import { standingCards } from './cards';
import { passDay } from './days';
import { clearLapsedPoints } from './lapsedPoints';
import { isUnpaid } from './order';
import { daysBetween } from './periods';

/** An order that nobody has paid by then is cancelled. */
export const deadlineOf = ({ time }: OrderRecord) =>
  dayjs.unix(time).add(7, 'day').endOf('day').unix();

/** Closes the days that are over: each card for a time has used them, and what has ended expires. */
export function closeDays(school: School) {
  const midnight = dayjs().startOf('day').unix();
  const days = daysBetween(school.closed_until, midnight);
  if (!days.length) return;
  eachAlone(school.orders, (order) => {
    if (!isUnpaid(order) || deadlineOf(order) >= midnight) return;
    cancelOrder(school, order, {}, { time: deadlineOf(order), note: '逾期未支付' });
  });
  eachAlone(standingCards(school), (card) => {
    if (isForTime(card)) {
      for (const day of days) passDay(card, day);
    } else for (const purchase of purchasesOf(card)) expire(purchase);
  });
  clearLapsedPoints(school, midnight);
  school.closed_until = midnight;
}
