/** A text's row in a table. One without a row stays as it is. */
export const translate = (table: Record<string, string>, text = '') =>
  Object.hasOwn(table, text) ? table[text] : text;
