import { omit, xor } from 'es-toolkit';
import type { FilterOption } from '../../students/filters/StudentFilterSection';

/** What lists of leads can be narrowed by, as the server offers it. */
export type FilterSection = { key: string; title: string } & (
  | { type: 'select' | 'multi_select'; options?: FilterOption[] }
  /** Chosen, it is the first seconds of the first and of the last day. */
  | { type: 'date_range'; options?: undefined }
);

type Value = FilterOption['value'];

/** What has been chosen, by the keys of the sections. What isn't narrowed has no key. */
export type FilterValues = Record<string, Value | Value[] | undefined>;

export const without = (values: FilterValues, keys: string[]): FilterValues => omit(values, keys);

/** What of a section is chosen after a tap on an option; nothing when it was the last one. */
export function chosenAfter({ type }: FilterSection, before: FilterValues[string], tapped: Value) {
  if (type === 'select') return tapped === before ? undefined : tapped;
  const chosen = xor(before === undefined ? [] : [before].flat(), [tapped]);
  return chosen.length ? chosen : undefined;
}

/** Whether a list is narrowed by more than its quick filter. */
export const isNarrowed = (values: FilterValues, quick: string) =>
  Object.keys(values).some((key) => key !== quick);
