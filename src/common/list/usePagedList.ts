import type { Group, Loading, Paging } from '../../app/api';
import { useShownAgain } from '../load/useShownAgain';
import { countRows } from './joinGroups';
import { type GrowingOptions, type Road, useGrowingList } from './useGrowingList';

const PAGE_SIZE = 20;

interface Options<Reply, Row, Query, Page = Paging>
  extends GrowingOptions<Reply, Row, Query, Page> {
  rows: (reply: Reply) => Row[];
}

const byNumber = <Reply, Row>(
  groups: (reply: Reply) => Group<Row>[],
): Road<Reply, Row, Paging> => ({
  first: { pn: 0, cpp: PAGE_SIZE },
  next: (reply, { pn, cpp }) => (countRows(groups(reply)) < cpp ? undefined : { pn: pn + 1, cpp }),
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
  options: GrowingOptions<Reply & { periods: Group<Row>[] }, Row, Query, Paging>,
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

interface WholeOptions<Reply, Row>
  extends Pick<GrowingOptions<Reply, Row, undefined, object>, 'id' | 'open'> {
  load: (loading: Loading) => Promise<Reply>;
  rows: (reply: Reply) => Row[];
  /** Loads once more, without the overlay, whenever the screen is shown again. */
  again?: boolean;
}

/** The same for an endpoint that answers all rows at once. */
export function useWholeList<Reply, Row extends object>({
  load,
  again,
  ...options
}: WholeOptions<Reply, Row>) {
  const list = useGrowingList(
    { ...options, load: (_: object, loading) => load(loading) },
    {
      first: {},
      next: () => undefined,
      groups: (reply) => [{ period_str: '', list: options.rows(reply) }],
    },
  );
  useShownAgain(() => {
    if (again) list.reload(undefined, false);
  });
  return list;
}
