import { cardColors } from '../../app/look';

const TEXTS: Record<string, string> = { class_hour: '按课时', duration: '按时段', fee: '按金额' };

/** What a card counts by, with the two colours of its badge. */
export const getCategoryTextAndColors = (category?: string) => ({
  categoryText: TEXTS[category ?? ''] ?? '',
  categoryColors: cardColors[category ?? ''] ?? [],
});
