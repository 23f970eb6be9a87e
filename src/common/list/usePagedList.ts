import type { Group, Loading, Paging } from '../../app/api';
import { countRows } from './joinGroups';
import { type GrowingOptions, type Road, useGrowingList } from './useGrowingList';

const PAGE_SIZE = 20;

interface Options<Reply, Row, Query, Page = Paging>
  extends GrowingOptions<Reply, Row, Query, Page> {
  rows: (reply: Reply) => Row[];
}

const byNumber = <Reply, Row>(
  groups: (reply: Reply) => Group<Row>[],
  cpp = PAGE_SIZE,
): Road<Reply, Row, Paging> => ({
  first: { pn: 0, cpp },
  at: (pn) => ({ pn, cpp }),
  next: (reply, { pn, cpp }) => (countRows(groups(reply)) < cpp ? undefined : { pn: pn + 1, cpp }),
  groups,
});

/** A list that grows page by page. Drawn by `PagedList`. */
export const usePagedList = <Reply, Row extends object, Query = undefined>(
  options: Options<Reply, Row, Query>,
) =>
  useGrowingList(
    options,
    byNumber((reply: Reply) => [{ period_str: '', list: options.rows(reply) }], options.size),
  );

/** The same for an endpoint that answers months; a month that spans two pages stays one. */
export const useMonthList = <Row extends object, Reply, Query = undefined>(
  options: GrowingOptions<Reply & { periods: Group<Row>[] }, Row, Query, Paging>,
) =>
  useGrowingList(
    options,
    byNumber((reply: Reply & { periods: Group<Row>[] }) => reply.periods, options.size),
  );

/** Where the next page of a cursor list begins. */
export interface Cursor {
  next_cursor?: string;
  cpp: number;
}

/** After the last page there is none, or "end". */
const nextCursor = ({ next_cursor }: { next_cursor?: string }, cpp: number) =>
  next_cursor && next_cursor !== 'end' ? { next_cursor, cpp } : undefined;

interface CursorOptions<Reply, Row, Query> extends Options<Reply, Row, Query, Cursor> {
  /** All that a page brought, where `rows` leaves some out: only an empty page ends the list. */
  all?: (reply: Reply) => unknown[];
  /** A page that isn't full ends it, too, though it may name another. */
  shortIsLast?: boolean;
}

/** The same for an endpoint that names its next page itself. */
export const useCursorList = <
  Reply extends { next_cursor?: string },
  Row extends object,
  Query = undefined,
>(
  options: CursorOptions<Reply, Row, Query>,
) => {
  const { size: cpp = PAGE_SIZE, all = options.rows, shortIsLast } = options;
  return useGrowingList(options, {
    first: { cpp },
    next: (reply) =>
      all(reply).length < (shortIsLast ? cpp : 1) ? undefined : nextCursor(reply, cpp),
    groups: (reply) => [{ period_str: '', list: options.rows(reply) }],
  });
};

/** The same by month. A page that isn't full is the last one. */
export const useCursorMonths = <
  Row extends object,
  Reply extends { next_cursor?: string; periods: Group<Row>[] },
  Query = undefined,
>(
  options: GrowingOptions<Reply, Row, Query, Cursor>,
) => {
  const cpp = options.size ?? PAGE_SIZE;
  return useGrowingList(options, {
    first: { cpp },
    next: (reply) => (countRows(reply.periods) < cpp ? undefined : nextCursor(reply, cpp)),
    groups: ({ periods }) => periods,
  });
};

interface WholeOptions<Reply, Row, Query>
  extends Pick<
    GrowingOptions<Reply, Row, Query, object>,
    'query' | 'id' | 'open' | 'again' | 'every'
  > {
  load: (loading: Loading, query: Query) => Promise<Reply>;
  rows: (reply: Reply) => Row[];
}

/** The same for an endpoint that answers all rows at once. */
export const useWholeList = <Reply, Row extends object, Query = undefined>({
  load,
  ...options
}: WholeOptions<Reply, Row, Query>) =>
  useGrowingList(
    { ...options, load: (_: object, loading, query: Query) => load(loading, query) },
    {
      first: {},
      next: () => undefined,
      groups: (reply) => [{ period_str: '', list: options.rows(reply) }],
    },
  );
