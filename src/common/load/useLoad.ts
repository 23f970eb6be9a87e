import { useCallback, useEffect, useRef, useState } from 'react';
import { type ApiError, LOADING, type Loading } from '../../app/api';
import { useStable } from '../../app/useStable';
import { useShownAgain } from './useShownAgain';

interface State<Data> {
  data?: Data;
  /** Why nothing could be shown yet; a later failure keeps the data. */
  error?: ApiError;
}

interface Options {
  /** Loads once more, without the overlay, whenever the screen is shown again. */
  again?: boolean;
}

/** Loads when the screen appears, and again on `reload`. Drawn by `Loaded`. */
export function useLoad<Data>(
  load: (loading: Loading) => Promise<Data>,
  { again = false }: Options = {},
) {
  const [state, setState] = useState<State<Data>>({});
  const [refreshing, setRefreshing] = useState(false);
  const newest = useRef(0);
  const send = useStable(load);

  const reload = useCallback(
    async (loading: Loading = LOADING) => {
      const turn = ++newest.current;
      const fresh = await send(loading).then(
        (data) => ({ data }),
        (error: ApiError) => ({ error }),
      );
      if (turn !== newest.current) return;
      setState((old) => ('error' in fresh && old.data ? old : fresh));
    },
    [send],
  );
  useEffect(() => void reload(), [reload]);
  useShownAgain(() => {
    if (again) reload(false);
  });

  /** For a list that is pulled down. */
  const pull = useCallback(async () => {
    setRefreshing(true);
    await reload(false);
    setRefreshing(false);
  }, [reload]);

  /** Puts what the user has just changed into the data on screen. */
  const change = useCallback(
    (fresh: (data: Data) => Data) =>
      setState((old) => (old.data ? { data: fresh(old.data) } : old)),
    [],
  );
  return { ...state, refreshing, reload, pull, change };
}
