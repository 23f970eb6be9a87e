import { formatTime } from '../src/common/CommonUtils/dateTexts';
import type { CardRecord } from './School';

const UNITS = { class_hour: '课时', duration: '天', fee: '元' };

/** A card is about to run out with no more than this on it, or within these days. */
const LOW = { class_hour: 3, duration: 0, fee: 200 };
const LAST_DAYS = 30;

/** "YYYY-MM-DD", some days from now. */
export const inDays = (days: number) => formatTime(Date.now() / 1000 + days * 86_400, 'YYYY-MM-DD');

export const isClosed = ({ status }: CardRecord) =>
  status === 'terminated' || status === 'refunded';

/** Cards for a time only end; the others run out as well. */
const isCounted = ({ card_type }: CardRecord) => card_type.category !== 'duration';

export const endsBefore = ({ expire_date }: CardRecord, day: string) =>
  !!expire_date && expire_date < day;
/** There is less on the card than this. */
export const lacks = (card: CardRecord, count: number) =>
  isCounted(card) && card.remain_count < count;

export const needsRenewal = (card: CardRecord) =>
  lacks(card, LOW[card.card_type.category] + 0.01) || endsBefore(card, inDays(LAST_DAYS));

export const countText = ({ card_type }: CardRecord, count: number) =>
  count + UNITS[card_type.category];

/** "剩余2课时，有效期至2026-10-08" */
export function remainOf(card: CardRecord) {
  const { remain_count: count, expire_date } = card;
  const left = `${count < 0 ? '欠' : '剩余'}${countText(card, Math.abs(count))}`;
  const isOver = endsBefore(card, inDays(0));
  const end = expire_date && (isOver ? `已于${expire_date}到期` : `有效期至${expire_date}`);
  return [isCounted(card) && left, end].filter(Boolean).join('，');
}

/** Takes something off a card; less than nothing gives it back. */
export function take(card: CardRecord, count: number) {
  if (isCounted(card)) card.remain_count = Math.round((card.remain_count - count) * 100) / 100;
}
