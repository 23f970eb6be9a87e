import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { type ApiError, type Gone, type Group, LOADING, type Loading } from '../../app/api';
import { useIsHere } from '../../app/navigation';
import { useStable } from '../../app/useStable';
import { useShownAgain } from '../load/useShownAgain';
import { joinGroups } from './joinGroups';
import { useOpenedRow } from './useOpenedRow';

export interface GrowingOptions<Reply, Row, Query, Page> {
  /** Filters of the first load. New ones are given to `reload` and count once their reply is there. */
  query?: Query;
  load: (page: Page, loading: Loading, query: Query) => Promise<Reply>;
  id: (row: Row) => string | number;
  open?: (row: Row) => void;
  /** Fetches one row anew. It runs when the screen shows again after `open`. */
  refresh?: (id: number, query: Query) => Promise<Row | Gone>;
  /** Loads all rows once more, without the overlay and in place, whenever the screen shows again. */
  again?: boolean;
  /** How many rows a page has. */
  size?: number;
}

/** How an endpoint is asked for its next page, and how its replies are read. */
export interface Road<Reply, Row, Page> {
  first: Page;
  /** Nothing once the list has ended. */
  next: (reply: Reply, page: Page) => Page | undefined;
  groups: (reply: Reply) => Group<Row>[];
}

/** What the lists of `usePagedList.ts` have in common. */
export function useGrowingList<Reply, Row extends object, Query, Page>(
  options: GrowingOptions<Reply, Row, Query, Page>,
  road: Road<Reply, Row, Page>,
) {
  const [list, setList] = useState({
    /** The reply to the first page, for what stands beside its rows. */
    first: undefined as Reply | undefined,
    groups: [] as Group<Row>[],
    query: options.query as Query,
    pages: 0,
    next: undefined as Page | undefined,
    moreFailed: false,
    /** Why there is nothing to show yet. */
    error: undefined as ApiError | undefined,
  });
  const [refreshing, setRefreshing] = useState(false);
  /** The load whose reply counts: replies to older ones come too late for rows that are there. */
  const newest = useRef(0);
  /** The page that was asked for last: each is asked for once, unless it fails. */
  const asked = useRef<Page>(undefined);

  const isHere = useIsHere();

  /** Asks for so many pages, and shows them together. Resolves with the first, if it came. */
  async function load(query: Query, loading: Loading, pages: number) {
    const turn = ++newest.current;
    try {
      const first = await options.load(road.first, loading, query);
      let groups = joinGroups([], road.groups(first));
      let next = road.next(first, road.first);
      for (let page = 1; page < pages && next && turn === newest.current; page++) {
        const reply = await options.load(next, false, query);
        groups = joinGroups(groups, road.groups(reply));
        next = road.next(reply, next);
      }
      const isLate = turn !== newest.current;
      const fresh = { first, groups, query, pages, next, moreFailed: false, error: undefined };
      setList((old) => (isLate && old.first ? old : fresh)); // a late reply is better than none
      if (!isLate) setRefreshing(false);
      return first;
    } catch (error) {
      if (turn !== newest.current) return;
      setList((old) => (old.first ? old : { ...old, error: error as ApiError }));
      setRefreshing(false);
    }
  }

  /** With the same filters the list stays where it is, however far down. */
  const reload = useStable((query: Query = list.query, loading: Loading = LOADING) =>
    load(query, loading, query === list.query ? Math.max(1, list.pages) : 1),
  );
  useEffect(() => void reload(), [reload]);

  /** The first page as the server has it now: see `useLoad`. */
  const latest = useStable(async () => {
    const first = await reload();
    return isHere() ? first : undefined;
  });

  const pull = useStable(() => {
    setRefreshing(true);
    load(list.query, false, 1);
  });

  const more = useStable(async () => {
    const page = list.next;
    if (!page || page === asked.current) return;
    asked.current = page;
    /** Not if the list has been loaded anew meanwhile. */
    const update = (fresh: (old: typeof list) => Partial<typeof list>) =>
      setList((old) => (old.next === page ? { ...old, ...fresh(old) } : old));

    update(() => ({ moreFailed: false }));
    try {
      const reply = await options.load(page, false, list.query);
      update(({ groups, pages }) => ({
        groups: joinGroups(groups, road.groups(reply)),
        pages: pages + 1,
        next: road.next(reply, page),
      }));
    } catch {
      update(() => ({ moreFailed: true }));
    }
  });
  useLayoutEffect(() => {
    if (list.moreFailed) asked.current = undefined; // the retry shows: scrolling on no longer asks
  }, [list.moreFailed]);

  /** Changes rows on the spot; a row for which nothing comes back is dropped. */
  const change = useStable((id: string | number, fresh: (row: Row) => Row | undefined) => {
    const replace = (row: Row) => (options.id(row) === id ? (fresh(row) ?? []) : row);
    setList((old) => ({
      ...old,
      groups: old.groups.map((group) => ({ ...group, list: group.list.flatMap(replace) })),
    }));
  });

  const opened = useOpenedRow(options, list.query, change);
  useShownAgain(() => {
    if (options.again) reload(undefined, false);
  });
  return { ...list, id: options.id, refreshing, reload, latest, pull, more, change, ...opened };
}
