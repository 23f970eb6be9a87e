import { remove } from 'es-toolkit/array';

/**
 * Makes what a reply holds as null the same as missing: `= []` and `?? 0` catch both, and lists have no
 * gaps. Whether a field came at all can still be told by `in`.
 */
export function clearNulls(reply: unknown) {
  if (typeof reply !== 'object' || !reply) return;
  if (Array.isArray(reply)) remove(reply, (one) => one === null);
  const record = reply as Record<string, unknown>;
  for (const key in record) {
    if (record[key] === null) record[key] = undefined;
    else clearNulls(record[key]);
  }
}
