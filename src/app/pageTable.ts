import type { pages } from '../pages';
import type { PageEntry } from './page';

export type PageName = keyof typeof pages;
export type PageParams<Name extends PageName> =
  (typeof pages)[Name] extends PageEntry<infer Params extends object> ? Params : never;

/** The argument of a page that can be opened without parameters may be left out. */
export type Given<Params> =
  NonNullable<unknown> extends Params ? [params?: Params] : [params: Params];

export type Table = Record<string, PageEntry<never>>;

/** The tables of this app, set when it starts: the frame imports no screen. */
export const tables = { tabPages: {} as Table, pages: {} as Table };

let fetchAll: () => Promise<Table>;
let all: Promise<Table> | undefined;

/** Begins with the tabs and the pages that the app may start on. The others can wait. */
export function setTables(tabPages: Table, firstPages: Table, fetchPages: () => Promise<Table>) {
  Object.assign(tables, { tabPages, pages: { ...firstPages } });
  fetchAll = fetchPages;
  all = undefined;
}

/** The table of all pages, fetched once; after a failure whoever asks next tries again. */
export function allPages() {
  if (!all) {
    all = fetchAll().then((pages) => Object.assign(tables.pages, pages));
    all.catch(() => {
      all = undefined;
    });
  }
  return all;
}
