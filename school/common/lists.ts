import type { Paging } from '../../src/app/api';
import type { JoinedIds } from '../../src/common/JoinedIds';
import type { School } from '../School';

export const page = <Row>(rows: Row[], { pn, cpp }: Paging) => rows.slice(pn * cpp, (pn + 1) * cpp);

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
