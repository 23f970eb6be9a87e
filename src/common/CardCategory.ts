/** What a card counts: class hours, days of use or stored yuan. */
export type CardCategory = 'class_hour' | 'duration' | 'fee';

/** The kinds of card that a lesson takes, with what one sign deducts. Days are not counted down. */
export type CardDeductions = Partial<Record<CardCategory, { count?: number }>>;
