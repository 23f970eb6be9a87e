import type { FilterOption } from '../../students/filters/FilterSection';

/** What lists of leads can be narrowed by, as the server offers it. */
export type FilterSection = { key: string; title: string } & (
  | { type: 'select' | 'multi_select'; options?: FilterOption[] }
  /** Chosen, it is the first seconds of the first and of the last day. */
  | { type: 'date_range'; options?: undefined }
);

type Value = FilterOption['value'];

/** What has been chosen, by the keys of the sections. What isn't narrowed has no key. */
export type FilterValues = Record<string, Value | Value[] | undefined>;
