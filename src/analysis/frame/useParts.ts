import { type LoadOptions, useLoad } from '../../common/load/useLoad';
import { type Asks, askAll, type Parts } from './parts';

type Loaded<Of, Query> = ReturnType<typeof useLoad<Parts<Of>, Query>>;

/**
 * Several requests for one period, or whatever else the query holds: they change together, and count
 * once all have ended. Drawn by `Loaded`, and by a `PartCard` each.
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
  const loaded: Loaded<Of, Query> = useLoad(
    (loading, query) =>
      askAll(asks, query, loading, { parts: loaded.data ?? {}, isSame: query === loaded.query }),
    options,
  );
  return loaded;
}
