import type { ApiError, Loading } from '../../app/api';
import { tellOnce } from '../../common/load/tellOnce';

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

/** What a page shows at the moment, and whether it asks for the same again. */
export interface Shown<Of> {
  parts: { [Name in keyof Of]?: Part<unknown> };
  isSame: boolean;
  /** As long as nothing is shown, each part is handed over as it comes. */
  arrive?: (name: string, data: unknown) => void;
}

/**
 * Asks for all at once and waits for all. What failed is told by itself, unless the same is shown
 * already; if nothing new came, the whole has failed. What a query has no use for isn't asked: it
 * resolves with nothing, or with what it had.
 */
export async function askAll<Query, Of extends Asks<Query>>(
  asks: Of,
  query: Query,
  loading: Loading,
  shown: Shown<Of>,
) {
  const names = Object.keys(asks);
  const requests = tellOnce(names.map((name) => asks[name](query, loading)));
  const parts = await Promise.all(
    requests.map((request, place) =>
      request.then(
        (data): Part<unknown> => {
          if (data) shown.arrive?.(names[place], data);
          return { data };
        },
        (error: ApiError): Part<unknown> => ({ error }),
      ),
    ),
  );
  const before = names.map((name) => shown.parts[name]);
  const failed = parts.find(({ error }) => error);
  const isNew = ({ data }: Part<unknown>, place: number) => data && data !== before[place]?.data;
  if (failed && !parts.some(isNew)) throw failed.error;
  return Object.fromEntries(
    names.map((name, place) => {
      const isKept = parts[place].error && shown.isSame && before[place]?.data;
      return [name, isKept ? before[place] : parts[place]];
    }),
  ) as Parts<Of>;
}
