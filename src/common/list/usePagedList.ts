import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import { type Gone, type Group, LOADING, type Loading, type Paging } from '../../app/api';
import { useStable } from '../../app/useStable';

const PAGE_SIZE = 20;

interface Options<Reply, Row, Query> {
  /** Filters of the first load. New ones are given to `reload` and count once their reply is there. */
  query?: Query;
  load: (paging: Paging, loading: Loading, query: Query) => Promise<Reply>;
  rows: (reply: Reply) => Row[];
  id: (row: Row) => number;
  open: (row: Row) => void;
  /** Fetches one row anew. It runs when the screen shows again after `open`. */
  refresh: (id: number, query: Query) => Promise<Row | Gone>;
}
type Ungrouped<Reply, Row, Query> = Omit<Options<Reply, Row, Query>, 'rows'>;

/** A list that grows page by page. Drawn by `PagedList`. */
export const usePagedList = <Reply, Row extends object, Query = undefined>(
  options: Options<Reply, Row, Query>,
) => useGroups(options, (reply) => [{ period_str: '', list: options.rows(reply) }]);

/** The same for an endpoint that answers months; a month that spans two pages stays one. */
export const useMonthList = <Reply, Row extends object, Query = undefined>(
  options: Ungrouped<Reply & { periods: Group<Row>[] }, Row, Query>,
) => useGroups(options, (reply) => reply.periods);

function useGroups<Reply, Row extends object, Query>(
  options: Ungrouped<Reply, Row, Query>,
  groupsOf: (reply: Reply) => Group<Row>[],
) {
  const [list, setList] = useState({
    first: undefined as Reply | undefined,
    groups: [] as Group<Row>[],
    query: options.query as Query,
    pn: 0,
    ended: false,
  });
  const [refreshing, setRefreshing] = useState(false);
  const loadingMore = useRef(false);
  const opened = useRef<number>(undefined);

  const load = async (pn: number, loading: Loading, query: Query) => {
    const reply = await options.load({ pn, cpp: PAGE_SIZE }, loading, query);
    const groups = groupsOf(reply);
    const ended = groups.reduce((sum, group) => sum + group.list.length, 0) < PAGE_SIZE;
    setList((old) => {
      if (pn === 0) return { first: reply, groups: merge([], groups), query, pn, ended };
      const filteredSince = old.query !== query;
      return filteredSince ? old : { ...old, groups: merge(old.groups, groups), pn, ended };
    });
  };

  const reload = useStable(async (query: Query = list.query, loading: Loading = LOADING) => {
    await load(0, loading, query).catch(() => setList((old) => ({ ...old, ended: true })));
    setRefreshing(false);
  });
  useEffect(() => void reload(), [reload]);

  const pull = useStable(() => {
    setRefreshing(true);
    reload(list.query, false);
  });

  const more = useStable(async () => {
    if (loadingMore.current || list.ended || !list.groups.length) return;
    loadingMore.current = true;
    await load(list.pn + 1, false, list.query).catch(() => {});
    loadingMore.current = false;
  });

  const open = useStable((row: Row) => {
    opened.current = options.id(row);
    options.open(row);
  });

  const refreshOpened = useStable(async () => {
    const id = opened.current;
    if (id === undefined) return;
    const fresh = await options.refresh(id, list.query);
    opened.current = undefined;
    const kept = 'not_found_or_deleted' in fresh ? [] : [fresh as Row];
    const replace = (row: Row) => (options.id(row) === id ? kept : [row]);
    setList((old) => ({
      ...old,
      groups: old.groups.map((group) => ({ ...group, list: group.list.flatMap(replace) })),
    }));
  });
  useFocusEffect(useCallback(() => void refreshOpened().catch(() => {}), [refreshOpened]));

  return { ...list, refreshing, id: options.id, reload, pull, more, open };
}

/** Appends a page's groups; one that goes on from the page before joins it. */
function merge<Row>(shown: Group<Row>[], page: Group<Row>[]) {
  const groups = [...shown];
  for (const group of page) {
    const last = groups.at(-1);
    if (last?.period_str === group.period_str) {
      groups[groups.length - 1] = { ...last, list: [...last.list, ...group.list] };
    } else if (group.list.length) {
      groups.push(group);
    }
  }
  return groups;
}
