/** Groups the rows of a list, looking at each of them only once while the list grows. */
export function grouped<Row, Key>(keyOf: (row: Row) => Key) {
  interface Seen {
    count: number;
    last?: Row;
    groups: Map<Key, Row[]>;
  }
  const known = new WeakMap<Row[], Seen>();
  return (rows: Row[]): ReadonlyMap<Key, Row[]> => {
    let seen = known.get(rows);
    if (!seen || rows[seen.count - 1] !== seen.last) {
      seen = { count: 0, groups: new Map() };
      known.set(rows, seen);
    }
    const { groups } = seen;
    while (seen.count < rows.length) {
      const row = rows[seen.count++];
      const key = keyOf(row);
      const group = groups.get(key);
      if (group) group.push(row);
      else groups.set(key, [row]);
      seen.last = row;
    }
    return groups;
  };
}
