import { useRef } from 'react';
import type { Group, Loading } from '../../app/api';
import { useStable } from '../../app/useStable';
import { useLoad } from '../load/useLoad';
import { joinGroups } from './joinGroups';
import { keyOf } from './keyOf';

export interface GrowingOptions<Reply, Row, Query, Page> {
  /** Filters of the first load. New ones are given to `reload` and count once their reply is there. */
  query?: Query;
  load: (page: Page, loading: Loading, query: Query) => Promise<Reply>;
  id: (row: Row) => string | number;
  open?: (row: Row) => void;
  /** False keeps the rows when the screen shows again: see `useLoad`. */
  again?: boolean;
  /** Looks anew after so many milliseconds: see `useLoad`. */
  every?: number;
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

interface Shown<Reply, Row, Page> {
  /** The reply to the first page, for what stands beside its rows. */
  first: Reply;
  groups: Group<Row>[];
  pages: number;
  next?: Page;
  moreFailed?: boolean;
}

const NONE: never[] = [];

/** What the lists of `usePagedList.ts` have in common. */
export function useGrowingList<Reply, Row extends object, Query, Page>(
  options: GrowingOptions<Reply, Row, Query, Page>,
  road: Road<Reply, Row, Page>,
) {
  const fromTop = useRef(false);
  /** With the same filters the list stays where it is, however far down. */
  const loadPages = async (loading: Loading, query: Query) => {
    const pages = query === list.query && !fromTop.current ? (list.data?.pages ?? 1) : 1;
    fromTop.current = false;
    const first = await options.load(road.first, loading, query);
    let shown = withPage({ first, groups: [], pages: 0 }, first, road.first);
    while (shown.next && shown.pages < pages) {
      shown = withPage(shown, await options.load(shown.next, false, query), shown.next);
    }
    return shown;
  };
  const withPage = (
    { groups, pages, ...shown }: Shown<Reply, Row, Page>,
    reply: Reply,
    page: Page,
  ): Shown<Reply, Row, Page> => ({
    ...shown,
    groups: joinGroups(groups, road.groups(reply), options.id),
    pages: pages + 1,
    next: road.next(reply, page),
  });
  const list = useLoad<Shown<Reply, Row, Page>, Query>(loadPages, options);
  const { data, query, error, refreshing, reload } = list;

  /** The page that was asked for last: each is asked for once, unless it fails. */
  const asked = useRef<Page>(undefined);
  const more = useStable(async () => {
    const page = data?.next;
    if (!page || page === asked.current) return;
    asked.current = page;
    /** Not if the list has been loaded anew meanwhile. */
    const update = (fresh: (old: Shown<Reply, Row, Page>) => Shown<Reply, Row, Page>) =>
      list.change((old) => (old.next === page ? fresh(old) : old));

    update((old) => ({ ...old, moreFailed: false }));
    try {
      const reply = await options.load(page, false, query);
      update((old) => withPage(old, reply, page));
    } catch {
      asked.current = undefined;
      update((old) => ({ ...old, moreFailed: true }));
    }
  });

  /** Changes rows on the spot; a row for which nothing comes back is dropped. */
  const change = useStable((id: string | number, fresh: (row: Row) => Row | undefined) => {
    const replace = (row: Row) => (keyOf(options.id, row) === id ? (fresh(row) ?? []) : row);
    list.change((old) => ({
      ...old,
      groups: old.groups.map((group) => ({ ...group, list: group.list.flatMap(replace) })),
    }));
  });

  return {
    first: data?.first,
    groups: data?.groups ?? NONE,
    next: data?.next,
    moreFailed: !!data?.moreFailed,
    query,
    error,
    id: options.id,
    refreshing,
    reload,
    /** The first page as the server has it now: see `useLoad`. */
    latest: useStable(async () => (await list.latest())?.first),
    /** A row as the server has it now, for a form that sends all of it back; nothing once it is gone. */
    latestRow: useStable(async (id: string | number) => {
      const rows = (await list.latest())?.groups.flatMap((group) => group.list as Row[]);
      return rows?.find((row) => keyOf(options.id, row) === id);
    }),
    pull: useStable(() => {
      fromTop.current = true;
      return list.pull();
    }),
    more,
    change,
    open: useStable((row: Row) => options.open?.(row)),
  };
}
