import { partition } from 'es-toolkit';
import type { School } from '../School';
import { canJoin, join, takeBack } from '../timetable/members';
import type { Act, CardItem, OrderRecord } from './Books';
import { purchasesOf } from './card';
import { isTakenBack } from './cards';

/**
 * Whoever has got a card joins the classes that were chosen with it, where that is still possible. Others
 * that were chosen before were a mistake.
 */
export function joinClasses(school: School, { student, cards }: OrderRecord, act: Act) {
  if (!student) return;
  for (const item of cards) {
    const { classes = [], places = [] } = item;
    const entry = { student, card: item.card };
    const [kept, wrong] = partition(
      places,
      (one) => !classes.length || classes.includes(one.class),
    );
    takeBack(school, wrong, act);
    const joined = classes
      .filter((of) => school.classes.includes(of) && canJoin(of, [entry], act.time))
      .flatMap((of) => join(school, of, [entry], act.time, act));
    item.places = [...kept, ...joined];
    item.classes = undefined; // whoever leaves them later isn't brought back
  }
}

/**
 * What was bought by mistake takes the places along that came with it. If more was bought for the card since,
 * they belong to that from now on.
 */
export function leaveClasses(school: School, cards: CardItem[], act: Act) {
  for (const { card, purchase, places = [] } of cards) {
    if (!card || !purchase) continue;
    const own = places.filter((place) => place.card === card);
    const next = purchasesOf(card).find((one) => one.id > purchase.id && !isTakenBack(one));
    const heir = next?.order?.cards.find((one) => one.purchase === next);
    if (heir) heir.places = [...(heir.places ?? []), ...own];
    else if (!next) takeBack(school, own, act);
  }
}
