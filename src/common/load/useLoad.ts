import { useCallback, useEffect, useState } from 'react';
import type { ApiError } from '../../app/api';
import { useStable } from '../../app/useStable';

interface Loaded<Data> {
  data?: Data;
  /** Why nothing could be shown yet; a later failure keeps the data. */
  error?: ApiError;
}

/** Loads when the screen appears, and again on `reload`. Drawn by `Loaded`. */
export function useLoad<Data>(load: () => Promise<Data>) {
  const [state, setState] = useState<Loaded<Data>>({});
  const newest = useStable(load);

  const reload = useCallback(
    () =>
      newest().then(
        (data) => setState({ data }),
        (error: ApiError) => setState(({ data }) => (data ? { data } : { error })),
      ),
    [newest],
  );
  useEffect(() => void reload(), [reload]);

  return { ...state, reload };
}
