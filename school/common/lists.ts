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
