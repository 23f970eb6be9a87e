import { useRef } from 'react';
import type { Group, Loading } from '../../app/api';
import { useStable } from '../../app/useStable';
import { tellOnce } from '../load/tellOnce';
import { type Show, useLoad } from '../load/useLoad';
import { joinGroups, rowsOf } from './joinGroups';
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
  /** For numbered pages, which needn't wait for one another. */
  at?: (place: number) => Page;
  groups: (reply: Reply) => Group<Row>[];
}

interface Shown<Reply, Row, Page> {
  /** The reply to the first page, for what stands beside its rows. */
  first: Reply;
  /** What each page brought, and all of it together. */
  pages: Group<Row>[][];
  groups: Group<Row>[];
  next?: Page;
  moreFailed?: boolean;
}

const NONE: never[] = [];
/** So many numbered pages are asked for side by side. */
const AT_ONCE = 5;

/** What the lists of `usePagedList.ts` have in common. */
export function useGrowingList<Reply, Row extends object, Query, Page>(
  options: GrowingOptions<Reply, Row, Query, Page>,
  road: Road<Reply, Row, Page>,
) {
  const fromTop = useRef(false);
  /** With the same filters the list stays where it is, however far down. */
  const loadPages = async (loading: Loading, query: Query, show: Show<Shown<Reply, Row, Page>>) => {
    const isSame = query === list.query && !fromTop.current;
    const count = isSame ? (list.data?.pages.length ?? 1) : 1;
    fromTop.current = false;
    const first = await options.load(road.first, loading, query);
    let shown = withPage({ first, pages: [], groups: [] }, first, road.first);
    const ask = (page: Page) => options.load(page, false, query);
    const ahead: Promise<Reply>[] = [];
    while (shown.next && shown.pages.length < count) {
      show(over(shown));
      const place = shown.pages.length;
      while (road.at && ahead.length < Math.min(place + AT_ONCE, count) - 1) {
        ahead.push(ask(road.at(ahead.length + 1)));
      }
      tellOnce(ahead); // the first one that fails ends the load
      shown = withPage(shown, await (ahead[place - 1] ?? ask(shown.next)), shown.next);
    }
    return shown;
  };
  const withPages = (shown: Shown<Reply, Row, Page>, pages: Group<Row>[][]) => ({
    ...shown,
    pages,
    groups: pages.reduce<Group<Row>[]>((all, page) => joinGroups(all, page, options.id), []),
  });
  const withPage = (shown: Shown<Reply, Row, Page>, reply: Reply, page: Page) => ({
    ...withPages(shown, [...shown.pages, road.groups(reply)]),
    next: road.next(reply, page),
  });
  /** A long list doesn't wait for its last page to show what has changed on the first ones. */
  const over =
    ({ first, pages }: Shown<Reply, Row, Page>) =>
    (old: Shown<Reply, Row, Page>) => ({
      ...withPages(old, [...pages, ...old.pages.slice(pages.length)]),
      first,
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
    const replaced = (groups: Group<Row>[]) =>
      groups.map((group) => ({ ...group, list: rowsOf(group).flatMap(replace) }));
    list.change((old) => ({
      ...old,
      pages: old.pages.map(replaced),
      groups: replaced(old.groups),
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
