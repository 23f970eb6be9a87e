import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { useCallback, useLayoutEffect, useRef, useState } from 'react';
import { ApiError, LOADING, type Loading, QUIETLY } from '../../app/api';
import { useEvent } from '../../app/events';
import { seeNews, sender } from '../../app/sender';
import { useStable } from '../../app/useStable';
import { useShownAgain } from './useShownAgain';

/** A look that has brought nothing by then may hang: the next one doesn't wait for it. */
const PATIENCE = 10_000;

/** Somebody has deleted it, or it isn't for this user. */
const [GONE, FORBIDDEN] = [404, 403];

interface State<Data, Query> {
  data?: Data;
  /** What the data was asked for with. */
  query: Query;
  /** Why there is nothing to show. A later failure keeps the data, unless what it tells of is gone. */
  error?: ApiError;
  /** The load that ended last. */
  turn: number;
}

export interface LoadOptions<Query = undefined, Path = never, Reply = unknown> {
  /**
   * What the page can't be drawn without, by its place in the reply: `of: 'student'`, or
   * `of: 'lesson.class'`. A server that leaves it out has failed.
   */
  of?: Path | readonly Path[];
  /**
   * What the first load asks for, such as a month. Something else is given to `reload` and counts once
   * its reply is there.
   */
  query?: Query;
  /**
   * False for what is edited in place, such as a form. Everything else loads once more, without the
   * overlay, whenever the screen is shown again or its data may have changed.
   */
  again?: boolean;
  /**
   * Looks anew this many milliseconds after each load, for as long as the screen is in front. Nobody
   * is told when that fails. Left out for a while, it pauses.
   */
  every?: number;
  /** Ends that, once the data tells what it looks for. */
  until?: (data: Reply) => boolean;
}

/** Shows what has come so far of a load that goes on, unless something newer is known. */
export type Show<Reply> = (fresh: (old: Reply) => Reply) => void;

/** A reply that has the records which the page needs. */
type Whole<Reply, Path extends string> = [Path] extends [never]
  ? Reply
  : [First<Path>] extends [keyof Reply]
    ? Reply & { [Key in First<Path>]-?: NonNullable<Reply[Key]> }
    : never; // the compiler tells a misspelt name
type First<Path> = Path extends `${infer Name}.${string}` ? Name : Path;

const has = (reply: unknown, path: string) =>
  !!path.split('.').reduce((at, name) => (at as { [name: string]: unknown })?.[name], reply);

/** Loads when the screen appears, and again on `reload`. Drawn by `Loaded`. */
export function useLoad<Reply, Query = undefined, Path extends string = never>(
  load: (loading: Loading, query: Query, show: Show<Reply>) => Promise<Reply>,
  { of = [], again = true, until, ...options }: LoadOptions<Query, Path, Reply> = {},
) {
  type Data = Whole<Reply, Path>;
  const [{ turn: ended, ...state }, setState] = useState<State<Data, Query>>({
    query: options.query as Query,
    turn: 0,
  });
  const every = state.data && until?.(state.data) ? undefined : options.every;
  const [refreshing, setRefreshing] = useState(false);
  /** The load that was sent last; after a failure, it asked for what is shown. */
  const newest = useRef({ turn: 0, query: state.query });
  /** The load whose data is shown, and that data. */
  const shown = useRef<{ turn: number; query: Query; data?: Data }>({ ...newest.current });
  /** There is nothing to see. Only the user asks for it again: on Android each answer is toasted. */
  const isOver = useRef(false);
  /** What has changed, and after which load was sent: replies to it and earlier ones may not know. */
  const changes = useRef<{ after: number; change: (data: Data) => Data }[]>([]);
  const put = useCallback((data: Data) => {
    shown.current.data = data;
    setState((old) => ({ ...old, data }));
  }, []);
  const send = useStable(async (loading: Loading, query: Query, turn: number) => {
    const reply = await load(loading, query, (fresh) => {
      const { data } = shown.current;
      const isLate = turn < newest.current.turn || changes.current.some((one) => one.after >= turn);
      if (data && !isLate) put(fresh(data) as Data);
    });
    if ([of].flat().every((path) => has(reply, path))) return reply as Data;
    throw new ApiError(GONE, '');
  });
  const navigation = useNavigation();
  /** The page that it loads for. */
  const page = useRef(sender());

  const run = useCallback(
    async (query: Query = newest.current.query, loading: Loading = LOADING) => {
      const turn = newest.current.turn + 1;
      newest.current = { turn, query };
      const fresh = await send(loading, query, turn).then(
        (data) => ({ data }),
        (error: ApiError) => ({ error }),
      );
      if ('data' in fresh) {
        if (turn < shown.current.turn) return;
        if (shown.current.data) seeNews(page.current, shown.current.data, fresh.data);
        changes.current = changes.current.filter(({ after }) => after >= turn);
        const data = changes.current.reduce((before, { change }) => change(before), fresh.data);
        shown.current = { turn, query, data };
        isOver.current = false;
        setState({ data, query, turn });
        return data;
      }
      if (turn === newest.current.turn) {
        if (newest.current.query === query) newest.current.query = shown.current.query;
        const isClosed = [GONE, FORBIDDEN].includes(fresh.error.code);
        if (isClosed && query === shown.current.query) shown.current.data = undefined;
        const { data } = shown.current;
        isOver.current = !data && isClosed;
        setState((old) => ({ ...old, data, ...(!data && fresh), turn }));
      }
    },
    [send],
  );
  useLayoutEffect(() => {
    page.current = sender();
    run();
  }, [run]); // before the empty page is painted
  /** Resolves with what came, or with nothing after a failure or when a newer load was quicker. */
  const reload = useCallback(
    async (query?: Query, loading?: Loading) => {
      if (!again || navigation.isFocused()) return run(query, loading);
      if (query !== undefined) newest.current.query = query; // for the way back, which loads anyway
    },
    [again, run, navigation],
  );
  useShownAgain(() => {
    if (again || every) reload(undefined, every ? QUIETLY : false);
  });
  useEvent('may_have_changed', () => {
    if (again && !isOver.current) reload(undefined, QUIETLY);
  });
  useFocusEffect(
    useCallback(() => {
      if (!every || !ended || isOver.current) return;
      const next = setTimeout(reload, every, undefined, QUIETLY);
      const late = setInterval(reload, every + PATIENCE, undefined, QUIETLY);
      return () => {
        clearTimeout(next);
        clearInterval(late);
      };
    }, [every, ended, reload]),
  );

  /** For a list that is pulled down. */
  const pull = useCallback(async () => {
    setRefreshing(true);
    await reload(undefined, false);
    setRefreshing(false);
  }, [reload]);

  /**
   * What the server holds now, for a form that sends all of it back: what is shown may be older than
   * the last edit. Nothing after a failure, and once the page has been left.
   */
  const latest = useCallback(async () => {
    const before = newest.current.turn;
    await reload();
    const { turn, data } = shown.current;
    return turn > before && navigation.isFocused() ? data : undefined;
  }, [reload, navigation]);

  /** Puts what the user has just changed into the data on screen. */
  const change = useCallback(
    (fresh: (data: Data) => Data) => {
      changes.current.push({ after: newest.current.turn, change: fresh });
      const { data } = shown.current;
      if (data) put(fresh(data));
    },
    [put],
  );
  return { ...state, refreshing, reload, pull, latest, change };
}
