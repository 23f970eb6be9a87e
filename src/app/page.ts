export type NoParams = Record<string, never>;

export interface PageEntry<Params> {
  /** In the header from the start; empty where the page puts its own there once it is fetched. */
  title: string;
  // biome-ignore lint/suspicious/noExplicitAny: to know a screen's result, TypeScript would read its body, which reads this table
  load: () => Promise<{ default: (params: Params) => any }>;
  /** The parameter that it can't be drawn without: an address that lacks it opens the home alone. */
  needed?: string;
  /** The page that a tab's rows open, fetched before anyone taps one. */
  rowPage?: string;
  /** No link opens it. */
  isInner?: boolean;
}

/** One parameter is named of a page that can't be opened without any. */
type NeededOf<Params> = NonNullable<unknown> extends Params ? [] : [needed: keyof Params & string];

/** A row of a page table: the screen's props are the page's parameters. */
export const page = <Params extends object = NoParams>(
  title: string,
  load: PageEntry<Params>['load'],
  ...[needed]: NeededOf<Params>
): PageEntry<Params> => ({ title, load, needed });

/**
 * A page that only the app opens: with what a link gives it, somebody could take over a login, or show
 * a page of theirs as if it were the school's.
 */
export const inner = <Params extends object>(entry: PageEntry<Params>): PageEntry<Params> => ({
  ...entry,
  isInner: true,
});
