import { useEffect, useRef } from 'react';

/** In milliseconds: a finger on its way down can't be held back any more. */
const REACTION = 500;

/**
 * Opens a row, unless the rows have just changed places: whoever tapped then meant the one that stood
 * there before.
 */
export function useSteadyRows<Row extends { id: number }>(rows: Row[], open: (row: Row) => void) {
  const moved = useRef(0);
  const order = rows.map(({ id }) => id).join();
  useEffect(() => {
    if (!order) return; // the first rows take no one's place
    return () => {
      moved.current = Date.now();
    };
  }, [order]);
  return (row: Row) => {
    if (Date.now() - moved.current >= REACTION) open(row);
  };
}
