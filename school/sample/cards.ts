import type { CardType } from '../../src/cards/CardType';
import { nextId } from '../lists';
import type { CardRecord, School, StudentRecord } from '../School';
import { dayOf } from './dates';
import type { Random } from './random';

/** A student's card with something left on it; now and then it is nearly used up. */
export function sampleCard(
  { cards }: School,
  student: StudentRecord,
  card_type: CardType,
  { between, chance }: Random,
) {
  const { category } = card_type;
  const low = chance(0.08);
  const days = low ? between(3, 20) : between(40, 300);
  const left = {
    class_hour: low ? between(1, 2) : between(4, 48),
    duration: days,
    fee: 100 * (low ? 1 : between(4, 40)),
  };
  const card: CardRecord = {
    id: nextId(cards),
    org_id: student.org_id,
    student,
    card_type,
    status: 'in_progress',
    remain_count: left[category],
    expire_date: category === 'duration' || low ? dayOf(days) : undefined,
  };
  cards.push(card);
  return card;
}
