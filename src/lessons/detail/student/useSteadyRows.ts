import { sortBy } from 'es-toolkit/array';
import { useEffect, useMemo, useState } from 'react';
import { useDebounce } from '../../../common/CommonUtils/useDebounce';

/** In milliseconds. Whoever signs a class in taps the next student sooner. */
const MOMENT = 2000;

/**
 * Keeps rows in their places while taps follow one another, so that each tap is for the row under the
 * finger. They go to where they belong once nothing has happened for a moment.
 */
export function useSteadyRows<Row extends { id: number }>(rows: Row[]) {
  const [placed, setPlaced] = useState(rows);
  const places = useMemo(() => new Map(placed.map(({ id }, place) => [id, place])), [placed]);
  if (!rows.every(({ id }) => places.has(id))) setPlaced(rows); // somebody has come
  const steady = useMemo(() => sortBy(rows, [({ id }) => places.get(id)]), [rows, places]);

  const settle = useDebounce(setPlaced, MOMENT);
  useEffect(() => settle(rows), [rows, settle]);
  /** To be called with each tap. */
  const stay = () => settle(rows);
  return { rows: steady, stay };
}
