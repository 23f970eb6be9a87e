import type { CardType } from '../../cards/CardType';

/** What a list can be narrowed by, as the filter sheet offers it. */
export type StudentFilterSection = { title: string } & (
  | { type: 'select' | 'multi_select'; key: string; options: FilterOption[] }
  | { type: 'card_type'; key: 'card_type'; options: CardType[] }
  | { type: 'age'; key: 'age' }
  | { type: 'grade'; key: 'grade' }
);
export interface FilterOption {
  name: string;
  value: string | number;
}

/** The keys that a section sets. */
export const keysOf = ({ type, key }: StudentFilterSection) => {
  if (type === 'age') return ['min_age', 'max_age'];
  return [type === 'card_type' ? 'card_types' : key];
};

/** Sections that may have to be asked for. */
export type FilterOptions = StudentFilterSection[] | (() => Promise<StudentFilterSection[]>);

/** What has been chosen, by the keys of the sections, but for the ages and the card types. */
export interface Filters {
  min_age?: string;
  max_age?: string;
  grade?: string;
  card_types?: CardType[];
  tags?: string[];
  [key: string]: unknown;
}

/** The filters as the text that requests for students carry. */
export function filterParams({ card_types, ...filters }: Filters) {
  const card_type = card_types?.flatMap(({ id }) => id || []);
  const chosen = Object.entries(filters).filter(([, value]) => value);
  return JSON.stringify({ ...Object.fromEntries(chosen), card_type });
}
