import type { Paging } from '../../src/app/api';
import type { JoinedIds } from '../../src/common/JoinedIds';

export const page = <Row>(rows: Row[], { pn, cpp }: Paging) => rows.slice(pn * cpp, (pn + 1) * cpp);

/** "小明、小红" */
export const namesOf = (rows: { name: string }[]) => rows.map(({ name }) => name).join('、');

/** The id of a record that is about to be added. */
export const nextId = (rows: { id: number }[]) => (rows.at(-1)?.id ?? 0) + 1;

export const idsOf = (joined: JoinedIds = '') => joined.split(',').filter(Boolean).map(Number);
