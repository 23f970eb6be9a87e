import { remove } from 'es-toolkit';
import type { School } from '../School';

/**
 * Records that are gone leave their places to others: whatever named the one names its heir from now
 * on, in all records that there are, and no list names anybody twice. So no kind can be forgotten.
 */
export function inherit(school: School, heirs: Map<unknown, object>) {
  const seen = new Set<object>([school]);
  for (const record of seen as Set<Record<string, unknown>>) {
    if (Array.isArray(record)) {
      remove(record, (one) => heirs.has(one) && record.includes(heirs.get(one)));
    }
    for (const key in record) {
      const heir = heirs.get(record[key]);
      if (heir) record[key] = heir;
      const value = record[key];
      if (typeof value === 'object' && value) seen.add(value);
    }
  }
  // What was `grouped` by the old names is grouped anew.
  for (const [name, list] of Object.entries(school)) {
    if (Array.isArray(list)) Object.assign(school, { [name]: [...list] });
  }
}
