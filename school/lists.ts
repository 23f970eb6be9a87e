import type { Paging } from '../src/app/api';

export const page = <Row>(rows: Row[], { pn, cpp }: Paging) => rows.slice(pn * cpp, (pn + 1) * cpp);

/** The id of a record that is about to be added. */
export const nextId = (rows: { id: number }[]) => (rows.at(-1)?.id ?? 0) + 1;
