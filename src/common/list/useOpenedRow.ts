import { useRef } from 'react';
import type { Gone } from '../../app/api';
import { useStable } from '../../app/useStable';
import { useShownAgain } from '../load/useShownAgain';
import { keyOf } from './keyOf';

interface Options<Row, Query> {
  id: (row: Row) => string | number;
  open?: (row: Row) => void;
  refresh?: (id: number, query: Query) => Promise<Row | Gone>;
}

/** Fetches the one row that the user has been to, instead of the whole list. */
export function useOpenedRow<Row extends object, Query>(
  options: Options<Row, Query>,
  query: Query,
  change: (id: number, fresh: () => Row) => void,
  drop: (id: number) => void,
) {
  const opened = useRef<number>(undefined);

  const open = useStable((row: Row) => {
    const id = keyOf(options.id, row);
    opened.current = typeof id === 'number' ? id : undefined; // rows told apart by a text come together
    options.open?.(row);
  });

  /** Runs by itself when the screen shows again. */
  const refreshOpened = useStable(async () => {
    const id = opened.current;
    if (id === undefined || !options.refresh) return;
    opened.current = undefined;
    const fresh = await options.refresh(id, query).catch(() => undefined);
    if (!fresh)
      opened.current ??= id; // the next time the screen shows tries again
    else if ('not_found_or_deleted' in fresh) drop(id);
    else change(id, () => fresh as Row);
  });
  useShownAgain(refreshOpened);

  return { open, refreshOpened };
}
