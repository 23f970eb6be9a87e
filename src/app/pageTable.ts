import type { pages, tabPages } from '../pages';
import type { PageEntry } from './page';

export type PageName = keyof typeof pages;
export type PageParams<Name extends PageName> =
  (typeof pages)[Name] extends PageEntry<infer Params extends object> ? Params : never;

/** The argument of a page that can be opened without parameters may be left out. */
export type Given<Params> =
  NonNullable<unknown> extends Params ? [params?: Params] : [params: Params];

export type Table = Record<string, PageEntry<never>>;

/** The tables of this app, set once when it starts: the frame imports no screen. */
export const tables = { pages: {} as Table, tabPages: {} as Table };

export const setTables = (given: { pages: typeof pages; tabPages: typeof tabPages }) =>
  Object.assign(tables, given);
