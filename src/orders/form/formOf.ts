/*
 * Builds what an order form starts with, from an order that is to be changed, from the header of
 * one already paid, or from nothing. The first fills in purchases, goods, note and sellers; a
 * header knows only note and sellers. Sums of commission are wrapped from fen on the way in.
 * `keepTheirOrder` passes the result straight on to `sentOrder` to learn what an untouched form
 * would send, so a value read differently here also alters that comparison.
 */
import { QXPriceFenDecimal } from '../../common/DecimalUtils/QXPriceFenDecimal';
import { type SundrySelection, selectionOf } from '../../sundries/SundrySelection';
import type { Achievement, Commission } from '../attribution/Attribution';
import type { Note } from '../note/Note';
import type { OrderCardItem } from '../OrderSpecUtils/OrderCardItem';
import type { OrderHeader } from '../StudentOrder';
import type { OrderToChange } from '../StudentOrderApi/changing';
import { itemToChange } from './itemToChange';

/** What the form of an order holds until it is sent. */
export interface OrderForm {
  items: OrderCardItem[];
  sundries: SundrySelection;
  note: Note;
  /** Who sold it: one of these, as the org counts. */
  achievements: Achievement[];
  commissions: Commission[];
}

function sundriesToChange({ sundry_items: sundries }: OrderToChange) {
  // An order without goods still gets a selection, so `sundries.items` can be read without a
  // check.
  if (!sundries) return selectionOf([]);
  const { discount_type: type, discount_value: value, origin_total_amount } = sundries;
  // The saved amount is that of the whole line: 3000 for 2 pieces becomes 1500 each. Dropping
  // counts of 0 first keeps the division from going through zero.
  const items = sundries.items
    .filter(({ count }) => count > 0)
    .map(({ sundry_id: id, origin_amount, sundry_specs = '', ...item }) => ({
      ...item,
      id,
      unit_amount: origin_amount / item.count,
      attrTitles: sundry_specs.split(',').filter(Boolean),
    }));
  // A discount needs both its type and a value other than 0; otherwise the selection gets none.
  return selectionOf(items, type && value ? { type, value } : undefined, origin_total_amount);
}

/**
 * Serves both sources, as both name these three fields alike. The form keeps a percentage as a
 * string, so 50 becomes '50'.
 */
const toldIn = ({ note, attachments, achievement }: OrderToChange['order'] | OrderHeader) => ({
  note: { note, attachments },
  achievements: (achievement?.owner ?? []).map(({ user_id, name, percent }) => ({
    id: user_id,
    name,
    percent: `${percent}`,
  })),
});
const commission = (user_id: number, user_name: string, amount: number) => ({
  user_id,
  user_name,
  amount: new QXPriceFenDecimal(amount),
});

/** What a form begins with: an order that is to be changed, or what is known of one that was paid first. */
export function formOf(changed?: OrderToChange, bound?: OrderHeader): OrderForm {
  const empty = { items: [], sundries: selectionOf([]) };
  if (changed) {
    return {
      items: changed.card_items.map((entry) => itemToChange(entry, changed.show_add_free)),
      sundries: sundriesToChange(changed),
      ...toldIn(changed.order),
      commissions: (changed.order.commissions ?? []).map((one) =>
        commission(one.user_id, one.name, one.amount),
      ),
    };
  }
  if (!bound) return { ...empty, note: {}, achievements: [], commissions: [] };
  return {
    ...empty,
    ...toldIn(bound),
    commissions: (bound.commissions ?? []).map(({ user, amount }) =>
      commission(user.id, user.name, amount),
    ),
  };
}
