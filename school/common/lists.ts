import { orderBy } from 'es-toolkit';
import type { Paging } from '../../src/app/api';
import type { JoinedIds } from '../../src/common/JoinedIds';
import type { Cursor } from '../../src/common/list/usePagedList';
import type { School } from '../School';

export const page = <Row>(rows: Row[], { pn, cpp }: Paging) => rows.slice(pn * cpp, (pn + 1) * cpp);

/** Which page a cursor names, and the cursor of the one after it, if there is one. */
export function pageAt({ next_cursor, cpp }: Cursor, rows: unknown[]) {
  const pn = Number(next_cursor) || 0;
  const isLast = (pn + 1) * cpp >= rows.length;
  return { paging: { pn, cpp }, next_cursor: isLast ? undefined : String(pn + 1) };
}

/**
 * The same for lists that rows leave while somebody reads them, newest first: there a cursor names the
 * last row that was shown.
 */
export function pageBelow<Row extends { id: number }>(rows: Row[], { next_cursor, cpp }: Cursor) {
  const rest = next_cursor ? rows.filter(({ id }) => id < Number(next_cursor)) : rows;
  const shown = rest.slice(0, cpp);
  return { shown, next_cursor: rest.length > cpp ? `${shown.at(-1)?.id}` : undefined };
}

/** "小明、小红" */
export const namesOf = (rows: { name: string }[]) => rows.map(({ name }) => name).join('、');

/**
 * The id of a record that is about to be added. None is given twice: somebody may still have the last
 * one open. Each kind counts from a number of its own, so that another kind's id finds nothing.
 */
export function nextId({ last_ids }: School, kind: keyof School) {
  const last = last_ids[kind] ?? (Object.keys(last_ids).length + 1) * 10_000;
  last_ids[kind] = last + 1;
  return last + 1;
}

export const idsOf = (joined: JoinedIds = '') => joined.split(',').filter(Boolean).map(Number);

/** Rows under each thing that they have to do with; where there are most comes first. */
export function under<Row, Key>(rows: Row[], keysOf: (row: Row) => readonly Key[]) {
  const pairs = rows.flatMap((row) => keysOf(row).map((key) => ({ key, row })));
  const groups = Array.from(
    Map.groupBy(pairs, ({ key }) => key),
    ([key, all]) => ({
      key,
      rows: all.map(({ row }) => row),
    }),
  );
  return orderBy(groups, [(group) => group.rows.length], ['desc']);
}
