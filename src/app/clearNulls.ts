import { remove } from 'es-toolkit/array';

/**
 * Makes what a reply holds as null the same as missing: `= []` and `?? 0` catch both, and lists have no
 * gaps. Whether a field came at all can still be told by `in`.
 */
export function clearNulls(reply: unknown) {
  if (typeof reply !== 'object' || !reply) return;
  if (Array.isArray(reply)) {
    if (reply.includes(null)) remove(reply, (one) => one === null);
    for (const one of reply) clearNulls(one);
    return;
  }
  const record = reply as Record<string, unknown>;
  for (const key in record) {
    const value = record[key];
    if (value === null) record[key] = undefined;
    else if (typeof value === 'object') clearNulls(value);
  }
}
