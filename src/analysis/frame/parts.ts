import type { ApiError, Loading } from '../../app/api';

/** What one request tells, or why it doesn't. */
export interface Part<Data> {
  data?: Data;
  error?: ApiError;
}

/** What a page asks for, by names of its own. */
export type Asks<Query> = Record<string, (query: Query, loading: Loading) => Promise<unknown>>;

export type Parts<Of> = {
  [Name in keyof Of]: Of[Name] extends (...args: never[]) => Promise<infer Data>
    ? Part<NonNullable<Data>>
    : never;
};

/**
 * Asks for all at once and waits for all. What failed is told by itself; if nothing came, the whole
 * has failed. What is `known` already stays where it isn't told anew. What a query has no use for
 * isn't asked: it resolves with nothing.
 */
export async function askAll<Query, Of extends Asks<Query>>(
  asks: Of,
  query: Query,
  loading: Loading,
  known: { [Name in keyof Of]?: Part<unknown> } = {},
) {
  const names = Object.keys(asks);
  const parts = await Promise.all(
    names.map((name) =>
      asks[name](query, loading).then(
        (data): Part<unknown> => ({ data }),
        (error: ApiError): Part<unknown> => ({ error }),
      ),
    ),
  );
  const failed = parts.find(({ error }) => error);
  if (failed && !parts.some(({ data }) => data)) throw failed.error;
  return Object.fromEntries(
    names.map((name, place) => {
      const before = known[name];
      return [name, parts[place].error && before?.data ? before : parts[place]];
    }),
  ) as Parts<Of>;
}
