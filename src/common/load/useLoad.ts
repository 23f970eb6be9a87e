import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { useCallback, useLayoutEffect, useRef, useState } from 'react';
import { type ApiError, LOADING, type Loading } from '../../app/api';
import { useStable } from '../../app/useStable';
import { useShownAgain } from './useShownAgain';

interface State<Data> {
  data?: Data;
  /** Why nothing could be shown yet; a later failure keeps the data. */
  error?: ApiError;
  /** The load that ended last. */
  turn: number;
}

interface Options {
  /** Loads once more, without the overlay, whenever the screen is shown again. */
  again?: boolean;
  /** The same, this many milliseconds after each load, for as long as the screen is in front. */
  every?: number;
}

/** Loads when the screen appears, and again on `reload`. Drawn by `Loaded`. */
export function useLoad<Data>(
  load: (loading: Loading) => Promise<Data>,
  { again = false, every }: Options = {},
) {
  const [{ turn: ended, ...state }, setState] = useState<State<Data>>({ turn: 0 });
  const [refreshing, setRefreshing] = useState(false);
  const newest = useRef(0);
  /** The load whose data is shown. */
  const shown = useRef(0);
  /** What has changed, and after which load was sent: replies to it and earlier ones may not know. */
  const changes = useRef<{ after: number; change: (data: Data) => Data }[]>([]);
  const send = useStable(load);
  const navigation = useNavigation();

  /** Resolves with what came, or with nothing after a failure. */
  const reload = useCallback(
    async (loading: Loading = LOADING) => {
      const turn = ++newest.current;
      const fresh = await send(loading).then(
        (data) => ({ data }),
        (error: ApiError) => ({ error }),
      );
      if ('data' in fresh) {
        if (turn < shown.current) return fresh.data;
        shown.current = turn;
        changes.current = changes.current.filter(({ after }) => after >= turn);
        const data = changes.current.reduce((before, { change }) => change(before), fresh.data);
        setState({ data, turn });
        return data;
      }
      if (turn === newest.current) {
        setState((old) => ({ ...(old.data ? old : fresh), turn }));
      }
    },
    [send],
  );
  useLayoutEffect(() => void reload(), [reload]); // before the empty page is painted
  useShownAgain(() => {
    if (again) reload(false);
  });
  useFocusEffect(
    useCallback(() => {
      if (!every || !ended) return;
      const timer = setTimeout(reload, every, false);
      return () => clearTimeout(timer);
    }, [every, ended, reload]),
  );

  /** For a list that is pulled down. */
  const pull = useCallback(async () => {
    setRefreshing(true);
    await reload(false);
    setRefreshing(false);
  }, [reload]);

  /**
   * What the server holds now, for a form that sends all of it back: what is shown may be older than
   * the last edit. Nothing after a failure, and once the page has been left.
   */
  const latest = useCallback(async () => {
    const data = await reload();
    return navigation.isFocused() ? data : undefined;
  }, [reload, navigation]);

  /** Puts what the user has just changed into the data on screen. */
  const change = useCallback((fresh: (data: Data) => Data) => {
    changes.current.push({ after: newest.current, change: fresh });
    setState((old) => (old.data ? { ...old, data: fresh(old.data) } : old));
  }, []);
  return { ...state, refreshing, reload, pull, latest, change };
}
