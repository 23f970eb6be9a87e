import { grouped } from '../common/grouped';
import { nextId } from '../common/lists';
import type { CardRecord, School, StudentRecord } from '../School';
import type { Act, CardItem, Enrolment, OrderRecord, Purchase } from './Books';
import { entriesBy, entriesOf, isForTime, put, strike } from './card';
import { startOn } from './days';
import { sharesOf } from './order';
import { amountOf, countOf, exact, share } from './sums';

/** What an order puts on a card, and what of its price that is. */
export interface Line {
  item: CardItem;
  amount: number;
}

export function linesOf(order: Enrolment): Line[] {
  const shares = sharesOf(order);
  return order.cards.map((item, place) => ({ item, amount: shares[place] }));
}

/** Puts on the cards what was ordered. Where something of it is there already, only the difference. */
export function fill(school: School, order: OrderRecord, lines: Line[], act: Act) {
  for (const line of lines) {
    const { item } = line;
    const { start_date, expire_date, free_leaves } = item;
    if (item.card?.status !== 'in_progress') {
      item.card = openCard(school, order.org_id, order.student!, item.card_type);
    }
    const source_type = order.moved_in.length ? 'move_in' : 'student_order_item';
    item.purchase ??= addPurchase(school, { card: item.card, source_type, order }, act);
    if (expire_date !== item.purchase.expire_date) {
      strike(item.card, entriesBy(item.card, item.purchase), act); // what had expired may come back
    }
    Object.assign(item.purchase, { expire_date, free_leaves });
    put(item.purchase, changesOf(line), act);
    if (start_date && isForTime(item.card) && start_date !== item.purchase.start_date) {
      startOn(school, item.purchase, start_date, act); // its first days may be over
    } else item.purchase.start_date = start_date;
  }
}

/** What a purchase lacks to be what was ordered, or has too much. */
export function changesOf({ item, amount }: Line) {
  const { purchase, count, free_count = 0, used_count = 0 } = item;
  const wanted = [
    { type: 'buy' as const, count, amount },
    { type: 'free' as const, count: free_count, amount: 0 },
    { type: 'used_before' as const, count: -used_count, amount: -share(amount, used_count, count) },
  ];
  return wanted
    .map(({ type, ...change }) => {
      const known = purchase ? entriesOf(purchase, type) : [];
      return {
        type,
        count: exact(change.count - countOf(known)),
        amount: change.amount - amountOf(known),
      };
    })
    .filter((change) => change.count || change.amount);
}

export function addPurchase(
  school: School,
  purchase: Omit<Purchase, 'id' | 'leaves' | 'changes' | keyof Act>,
  act: Act,
) {
  const id = nextId(school, 'purchases');
  const added: Purchase = { ...purchase, ...act, id, leaves: [], changes: [] };
  school.purchases.push(added);
  return added;
}

const byStudent = grouped(({ student }: CardRecord) => student);

export const cardsOf = ({ cards }: Pick<School, 'cards'>, student: StudentRecord) =>
  byStudent(cards).get(student) ?? [];

/** Everything that a student has of one card type is on one card. */
export function openCard(
  school: School,
  org_id: number,
  student: StudentRecord,
  card_type: CardItem['card_type'],
) {
  const known = cardsOf(school, student).find(
    (one) => one.card_type === card_type && one.org_id === org_id && one.status === 'in_progress',
  );
  if (known) return known;
  const id = nextId(school, 'cards');
  const card: CardRecord = { id, org_id, student, card_type, status: 'in_progress', entries: [] };
  school.cards.push(card);
  return card;
}
