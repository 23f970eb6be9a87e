/** Makes what a reply holds as null the same as missing, so that `= []` and `?? 0` catch both. */
export function dropNulls(reply: unknown) {
  if (typeof reply !== 'object' || !reply) return;
  const record = reply as Record<string, unknown>;
  for (const key in record) {
    if (record[key] === null) delete record[key];
    else dropNulls(record[key]);
  }
}
