import type { Key } from './Heights';

/** What a row is known by: its place if it lacks the very record that holds its id. */
export function keyOf<Row>(id: (row: Row) => Key, row: Row, place = 0): Key {
  try {
    return id(row) ?? `place ${place}`;
  } catch {
    return `place ${place}`;
  }
}
