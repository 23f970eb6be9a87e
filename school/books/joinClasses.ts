import type { School } from '../School';
import { canJoin, join } from '../timetable/members';
import type { Act, OrderRecord } from './Books';

/** Whoever has got a card joins the classes that were chosen with it, where that is still possible. */
export function joinClasses(school: School, { student, cards }: OrderRecord, act: Act) {
  if (!student) return;
  for (const item of cards) {
    const entry = { student, card: item.card };
    for (const of of item.classes ?? []) {
      if (canJoin(of, [entry], act.time)) join(school, of, [entry], act.time, act);
    }
    item.classes = undefined; // whoever leaves them later isn't brought back
  }
}
