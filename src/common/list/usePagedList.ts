import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import type { ApiError, Gone, Group, Loading, Paging } from '../../app/api';
import { LOADING } from '../../app/api';
import { useStable } from '../../app/useStable';
import { useShownAgain } from '../load/useShownAgain';
import { joinGroups } from './joinGroups';

const PAGE_SIZE = 20;

interface Options<Reply, Row, Query, Page = Paging> {
  /** Filters of the first load. New ones are given to `reload` and count once their reply is there. */
  query?: Query;
  load: (page: Page, loading: Loading, query: Query) => Promise<Reply>;
  rows: (reply: Reply) => Row[];
  id: (row: Row) => number;
  open?: (row: Row) => void;
  /** Fetches one row anew. It runs when the screen shows again after `open`. */
  refresh?: (id: number, query: Query) => Promise<Row | Gone>;
}

/** How an endpoint is asked for its next page, and how its replies are read. */
interface Road<Reply, Row, Page> {
  first: Page;
  /** Nothing once the list has ended. */
  next: (reply: Reply, page: Page) => Page | undefined;
  groups: (reply: Reply) => Group<Row>[];
}

const count = <Row>(groups: Group<Row>[]) =>
  groups.reduce((sum, group) => sum + group.list.length, 0);

const byNumber = <Reply, Row>(
  groups: (reply: Reply) => Group<Row>[],
): Road<Reply, Row, Paging> => ({
  first: { pn: 0, cpp: PAGE_SIZE },
  next: (reply, { pn, cpp }) => (count(groups(reply)) < cpp ? undefined : { pn: pn + 1, cpp }),
  groups,
});

/** A list that grows page by page. Drawn by `PagedList`. */
export const usePagedList = <Reply, Row extends object, Query = undefined>(
  options: Options<Reply, Row, Query>,
) =>
  useGrowingList(
    options,
    byNumber((reply: Reply) => [{ period_str: '', list: options.rows(reply) }]),
  );

/** The same for an endpoint that answers months; a month that spans two pages stays one. */
export const useMonthList = <Row extends object, Reply, Query = undefined>(
  options: Omit<Options<Reply & { periods: Group<Row>[] }, Row, Query>, 'rows'>,
) =>
  useGrowingList(
    options,
    byNumber((reply: Reply & { periods: Group<Row>[] }) => reply.periods),
  );

/** Where the next page of a cursor list begins. */
export interface Cursor {
  next_cursor?: string;
  cpp: number;
}

/** The same for an endpoint that names its next page itself. */
export const useCursorList = <
  Reply extends { next_cursor?: string },
  Row extends object,
  Query = undefined,
>(
  options: Options<Reply, Row, Query, Cursor>,
) =>
  useGrowingList(options, {
    first: { cpp: PAGE_SIZE },
    next: ({ next_cursor }) => (next_cursor ? { next_cursor, cpp: PAGE_SIZE } : undefined),
    groups: (reply) => [{ period_str: '', list: options.rows(reply) }],
  });

function useGrowingList<Reply, Row extends object, Query, Page>(
  options: Omit<Options<Reply, Row, Query, Page>, 'rows'>,
  road: Road<Reply, Row, Page>,
) {
  const [list, setList] = useState({
    /** The reply to the first page, for what stands beside its rows. */
    first: undefined as Reply | undefined,
    groups: [] as Group<Row>[],
    query: options.query as Query,
    next: undefined as Page | undefined,
    /** Why there is nothing to show yet. */
    error: undefined as ApiError | undefined,
  });
  const [refreshing, setRefreshing] = useState(false);
  const [moreFailed, setMoreFailed] = useState(false);
  /** The load whose reply counts: replies to older ones come too late. */
  const newest = useRef(0);
  /** The page that was asked for last: each is asked for once, unless it fails. */
  const asked = useRef<Page>(undefined);
  const opened = useRef<number>(undefined);

  const reload = useStable(async (query: Query = list.query, loading: Loading = LOADING) => {
    const load = ++newest.current;
    try {
      const reply = await options.load(road.first, loading, query);
      if (load !== newest.current) return;
      const groups = joinGroups([], road.groups(reply));
      setList({
        first: reply,
        groups,
        query,
        next: road.next(reply, road.first),
        error: undefined,
      });
      setMoreFailed(false);
    } catch (error) {
      if (load === newest.current) {
        setList((old) => (old.first ? old : { ...old, error: error as ApiError }));
      }
    }
    if (load === newest.current) setRefreshing(false);
  });
  useEffect(() => void reload(), [reload]);

  const pull = useStable(() => {
    setRefreshing(true);
    reload(list.query, false);
  });

  const more = useStable(async () => {
    const [load, page] = [newest.current, list.next];
    if (!page || page === asked.current) return;
    asked.current = page;
    setMoreFailed(false);
    try {
      const reply = await options.load(page, false, list.query);
      if (load !== newest.current) return;
      setList((old) => ({
        ...old,
        groups: joinGroups(old.groups, road.groups(reply)),
        next: road.next(reply, page),
      }));
    } catch {
      if (load === newest.current) setMoreFailed(true);
    }
  });
  useLayoutEffect(() => {
    if (moreFailed) asked.current = undefined; // the retry shows: scrolling on no longer asks
  }, [moreFailed]);

  const open = useStable((row: Row) => {
    opened.current = options.id(row);
    options.open?.(row);
  });

  /** Changes rows on the spot; a row for which nothing comes back is dropped. */
  const change = useStable((id: number, fresh: (row: Row) => Row | undefined) => {
    const replace = (row: Row) => (options.id(row) === id ? (fresh(row) ?? []) : row);
    setList((old) => ({
      ...old,
      groups: old.groups.map((group) => ({ ...group, list: group.list.flatMap(replace) })),
    }));
  });

  /** Fetches the row that was opened last. Runs by itself when the screen shows again. */
  const refreshOpened = useStable(async () => {
    const id = opened.current;
    if (id === undefined || !options.refresh) return;
    opened.current = undefined;
    const fresh = await options.refresh(id, list.query).catch(() => undefined);
    if (fresh) change(id, () => ('not_found_or_deleted' in fresh ? undefined : (fresh as Row)));
  });
  useShownAgain(refreshOpened);

  return {
    ...list,
    id: options.id,
    refreshing,
    moreFailed,
    reload,
    pull,
    more,
    open,
    change,
    refreshOpened,
  };
}
