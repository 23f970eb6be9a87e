/** A row of an analysis: its figures by their names, and the record that they are about. */
export type DetailRow = object;

/** What a path such as "staff.name" leads to. */
export const getNestedValue = (row: unknown, path = '') =>
  path
    ? path
        .split('.')
        .reduce((value, name) => (value as Record<string, unknown> | undefined)?.[name], row)
    : undefined;

/** Rows are known by what they are about. */
export function idOf(row: DetailRow) {
  const record = Object.values(row).find((value) => value && typeof value === 'object') ?? row;
  return (record as { id: number }).id;
}
