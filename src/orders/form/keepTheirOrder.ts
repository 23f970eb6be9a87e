import { isEqual } from 'es-toolkit';
import { getLocalOrg } from '../../app/NativeUtils/store';
import { getParamsAttachments } from '../../common/attachments/getParamsAttachments';
import { keepTheirChoice, keepTheirs } from '../../common/form/keepTheirs';
import type { OrderToChange } from '../StudentOrderApi/changing';
import type { SentCardItem, SentOrder } from '../StudentOrderApi/forming';
import { formOf } from './formOf';
import { sentOrder } from './sentOrder';

/** How much is bought, and for what: one's own price isn't mixed with a colleague's discount. */
const PRICE = [
  'card_type_spec_id',
  'custom_spec',
  'lesson_count',
  'days',
  'yuan',
  'free_lesson_count',
  'free_days',
  'origin_amount',
  'discount_type',
  'discount_value',
] as const;

const typeOf = ({ card_type_id }: SentCardItem) => card_type_id;

/** An order as its form sends it if nothing is changed there. */
function unchanged(order: OrderToChange) {
  const attachments = getParamsAttachments(order.order.attachments ?? []) ?? [];
  return sentOrder(formOf(order), attachments, getLocalOrg().sales_statistics_type);
}

/** `keepTheirs` for an order that is changed: purchase by purchase, of which there is one for a card type. */
export function keepTheirOrder(
  written: SentOrder,
  opened: OrderToChange,
  latest: OrderToChange,
): SentOrder {
  const { student_id } = written;
  const [given, now] = [opened, latest].map((one) => ({ student_id, ...unchanged(one) }));
  if (isEqual(given, now)) return written;
  const [own = [], before = [], theirs = []] = [written, given, now].map((one) => one.card_items);
  const card_items = keepTheirChoice(own, before, theirs, typeOf).map((item) => {
    const isIt = (one: SentCardItem) => typeOf(one) === typeOf(item);
    const [mine, old] = [own.find(isIt), before.find(isIt)];
    return mine && old ? keepTheirs(mine, old, item, PRICE) : item;
  });
  return { ...keepTheirs(written, given, now), card_items };
}
