import { useState } from 'react';

const byId = (row: object) => ('id' in row ? row.id : undefined);

/** What is ticked where several can be chosen, in the order of choosing. */
export function useChosen<Entry extends object>(
  given: Entry[] = [],
  idOf: (row: Entry) => unknown = byId,
) {
  const [chosen, setChosen] = useState(given);
  const isChosen = (row: Entry) => chosen.some((entry) => idOf(entry) === idOf(row));
  return {
    chosen,
    isChosen,
    toggle: (row: Entry) =>
      setChosen(
        isChosen(row) ? chosen.filter((entry) => idOf(entry) !== idOf(row)) : [...chosen, row],
      ),
    /** Ticks all of them, or none if all are. */
    toggleAll: (rows: Entry[]) => setChosen(rows.every(isChosen) ? [] : rows),
    clear: () => setChosen([]),
  };
}
