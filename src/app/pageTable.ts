import type { needed, pages, tabPages } from '../pages';
import type { PageEntry } from './page';

export type PageName = keyof typeof pages;
export type PageParams<Name extends PageName> =
  (typeof pages)[Name] extends PageEntry<infer Params extends object> ? Params : never;

/** The argument of a page that can be opened without parameters may be left out. */
export type Given<Params> =
  NonNullable<unknown> extends Params ? [params?: Params] : [params: Params];

/** One parameter of each page that can't be opened without any. */
export type Needed = {
  [Name in PageName as NonNullable<unknown> extends PageParams<Name>
    ? never
    : Name]: keyof PageParams<Name>;
};

export type Table = Record<string, PageEntry<never>>;

/** The tables of this app, set once when it starts: the frame imports no screen. */
export const tables = {
  pages: {} as Table,
  tabPages: {} as Table,
  needed: {} as Record<string, string>,
};

export const setTables = (given: {
  pages: typeof pages;
  tabPages: typeof tabPages;
  needed: typeof needed;
}) => Object.assign(tables, given);
