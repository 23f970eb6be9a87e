/*
 * Turns the ids and counts of a form into the goods part of an order, with the sum before any
 * discount.
 */
import { sumBy } from 'es-toolkit';
import type { SentSundries } from '../../src/sundries/SundrySelection';
import type { Enrolment, OrderRecord } from '../books/Books';
import { find } from '../common/find';
import type { Org, School } from '../School';

/** The goods that an order names by their ids. One that is changed keeps the prices of its day. */
export function orderedGoods(
  school: School,
  org: Org,
  { items: sent, discount_type, discount_value = 0 }: SentSundries,
  order?: OrderRecord,
): Enrolment['sundries'] {
  if (!sent.length) return;
  const items = sent.map(({ sundry_instance_id: id, count }) => {
    const before = order?.sundries?.items.find(({ instance }) => instance.id === id);
    // The kind in the order comes first, so goods that were taken off the list since can still be
    // kept.
    const instance = before?.instance ?? find(school, org, 'sundries', id);
    // A kind that is new to the order costs what it does today.
    return { instance, count, unit_amount: before?.unit_amount ?? instance.unit_amount };
  });
  return {
    items,
    origin_amount: sumBy(items, ({ unit_amount, count }) => unit_amount * count),
    discount: discount_type && { type: discount_type, value: discount_value },
  };
}
