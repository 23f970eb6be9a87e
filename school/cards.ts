import { unitOf } from '../src/common/CardCategory';
import { lastDay, left } from './books/card';
import { dayAt } from './dayAt';
import type { CardRecord } from './School';

/** A card is about to run out with no more than this on it, or within these days. */
const LOW = { class_hour: 3, duration: 0, fee: 200 };
const LAST_DAYS = 30;

/** "YYYY-MM-DD", some days from now. */
export const inDays = (days: number) => dayAt(Date.now() / 1000 + days * 86_400);

export const isClosed = ({ status }: CardRecord) =>
  status === 'terminated' || status === 'refunded';

/** Cards for a time only end; the others run out as well. */
const isCounted = ({ card_type }: CardRecord) => card_type.category !== 'duration';

export const endsBefore = (card: CardRecord, day: string) => (lastDay(card) ?? day) < day;
/** There is less on the card than this. */
export const lacks = (card: CardRecord, count: number) => isCounted(card) && left(card) < count;

export const needsRenewal = (card: CardRecord) =>
  lacks(card, LOW[card.card_type.category] + 0.01) || endsBefore(card, inDays(LAST_DAYS));

export const countText = ({ card_type }: CardRecord, count: number) =>
  count + unitOf(card_type.category);

/** "剩余2课时，有效期至2026-10-08" */
export function remainOf(card: CardRecord) {
  const [count, day] = [left(card), lastDay(card)];
  const rest = `${count < 0 ? '欠' : '剩余'}${countText(card, Math.abs(count))}`;
  const end = day && (day < inDays(0) ? `已于${day}到期` : `有效期至${day}`);
  return [isCounted(card) && rest, end].filter(Boolean).join('，');
}
