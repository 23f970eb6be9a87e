/** What a card counts: class hours, days of use or stored yuan. */
export type CardCategory = 'class_hour' | 'duration' | 'fee';

/** The kinds of which a sign takes a number. Days pass by themselves. */
export const COUNTED = ['class_hour', 'fee'] as const;
export type CountedCategory = (typeof COUNTED)[number];

/** The kinds of card that a lesson takes, with what one sign deducts. Days are not counted down. */
export type CardDeductions = Partial<Record<CardCategory, { count?: number }>>;

export const countedIn = (taken: CardDeductions) => COUNTED.filter((kind) => kind in taken);

/** The kind that counts for a student whose card doesn't name one. */
export const usualCategory = ({
  class_hour,
  fee,
}: CardDeductions = {}): CardCategory | undefined => (class_hour ? 'class_hour' : fee && 'fee');

/** How each kind is counted: its unit, the decimal places, and the most that a field takes. */
export const CARD_COUNTS = {
  class_hour: { unit: '课时', places: 2, max: 9999.99 },
  duration: { unit: '天', places: 0, max: 9999 },
  fee: { unit: '元', places: 2, max: 99_999_999.99 },
} satisfies Record<CardCategory, { unit: string; places: number; max: number }>;

/** "课时", "天" or "元"; nothing for a card of no known kind. */
export const unitOf = (category?: CardCategory) => (category && CARD_COUNTS[category]?.unit) ?? '';

/** What was taken off a card: "-1.5", or "0" where nothing was. */
export const takenText = (count = 0) => (count ? `-${count}` : '0');
