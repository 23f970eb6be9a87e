import { type LoadOptions, useLoad } from '../../common/load/useLoad';
import { type Asks, askAll, type Parts } from './parts';
import { useArrived } from './useArrived';

type Loaded<Of, Query> = ReturnType<typeof useLoad<Parts<Of>, Query>>;

/**
 * Several requests for one period, or whatever else the query holds: each shows as it comes, and from
 * then on they change together, once all have ended. Drawn by `Loaded`, and by a `PartCard` each.
 *
 *   const { query, ...analysis } = useParts(
 *     { flow: ({ period }) => getFlow(rangeOf(period)), months: () => getMonths() },
 *     { query: { period: slotOf(given) } },
 *   );
 *   analysis.reload({ ...query, period }); // another period
 */
export function useParts<Query, Of extends Asks<Query>>(
  asks: Of,
  options: LoadOptions<Query> & { query: Query },
) {
  const { arrived, arrive } = useArrived<Query, Of>(asks);
  const loaded: Loaded<Of, Query> = useLoad((loading, query) => {
    const isSame = query === loaded.query;
    const isFirst = !loaded.data && isSame;
    const shown = { parts: loaded.data ?? {}, isSame, arrive: isFirst ? arrive : undefined };
    return askAll(asks, query, loading, shown);
  }, options);
  return { ...loaded, data: loaded.data ?? (loaded.error ? undefined : arrived) };
}
