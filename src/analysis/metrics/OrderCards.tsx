/*
 * Holds what a page about paid and ordered amounts needs: the starting query, the asks for its
 * data, and the cards drawn from them. The line_chart of the query steers both sides: an ask that
 * doesn't fit it gives undefined, and OrderCards leaves out the cards that don't fit it. A page
 * spreads the result of orderAsks into its parts, then hands the loaded parts, the query and ask
 * to OrderCards.
 */
import type { ReactNode } from 'react';
import type { Loading } from '../../app/api';
import type { TimeSlot } from '../../common/time/TimeSlot';
import {
  getDashboardOrderAmountLineChart,
  getDashboardSaleroom,
  getStudentOrdersSuccessOrderDetail,
  type OrderTotal,
} from '../AnalysisApi/orders';
import { FigureTabs } from '../frame/FigureTabs';
import { PartCard } from '../frame/PartCard';
import type { Parts } from '../frame/parts';
import { isThisMonth, type Range, rangeOf } from '../frame/range';
import type { Query } from '../frame/useAnalysis';
import { PieChartList } from '../PieChartList';
import { goodsShares } from '../shares';
import { OrderParts } from './OrderParts';
import { SaleroomCard } from './SaleroomCard';
import { Trend } from './Trend';

/**
 * Serves as the value of line_chart, as the id of a tab, as a key of FIGURES and as the field read
 * from the totals. The text must therefore match the field name in the reply.
 */
export const PAID = 'total_paid_amount';
const ORDERED = 'total_success_order_amount';
/** What the rows show with each total. */
const FIGURES = { [PAID]: 'paid_amount', [ORDERED]: 'origin_amount' };

export interface OrderQuery extends Query {
  period: TimeSlot;
  /** The total that the rest is about. */
  line_chart: OrderTotal;
}

/** What it begins with. */
export const paidIn = (period: TimeSlot, dimension: string): OrderQuery => ({
  period,
  dimension,
  figure: FIGURES[PAID],
  line_chart: PAID,
});

/** What the cards are drawn from, with the range that the totals are asked for. */
export const orderAsks = (rangeIn: (period: TimeSlot) => Range) => ({
  // Asked for with either total, as the tabs show both amounts at once. The caller picks the range
  // through rangeIn; goods below uses rangeOf regardless.
  totals: ({ period, line_chart }: OrderQuery, loading: Loading) =>
    getDashboardOrderAmountLineChart({ ...rangeIn(period), line_chart }, loading),
  // This condition is repeated where OrderCards chooses between SaleroomCard and the trend. Change
  // them together, or the card would be drawn for a part that was never asked for.
  saleroom: async ({ period, line_chart }: OrderQuery, loading: Loading) =>
    line_chart === PAID && isThisMonth(period) ? getDashboardSaleroom(loading) : undefined,
  async goods({ period, line_chart }: OrderQuery, loading: Loading) {
    if (line_chart !== ORDERED) return;
    // This request names its bounds differently, so the two fields are renamed while they are
    // taken out.
    const { start_ts: start_date, end_ts: end_date } = rangeOf(period);
    return goodsShares(await getStudentOrdersSuccessOrderDetail({ start_date, end_date }, loading));
  },
});

interface Props {
  /**
   * Derived from orderAsks, so a new ask there shows up among the parts without a second
   * declaration.
   */
  parts: Parts<ReturnType<typeof orderAsks>>;
  query: OrderQuery;
  ask: (wish: Partial<OrderQuery>) => unknown;
  retry: () => void;
  /** Stands under them. */
  children?: ReactNode;
}

/** What was paid and what was ordered, and what the chosen one of them comes from. */
export const OrderCards = ({ parts, query, ask, retry, children }: Props) => {
  // Picking a tab asks for line_chart and its figure in one go, because the rows of one total have
  // no use for the figure of the other. The tab amounts are undefined until the totals are there.
  const { totals, saleroom, goods } = parts;
  return (
    <>
      <FigureTabs
        tabs={[
          { id: PAID, name: '实收金额', amount: totals.data?.[PAID] },
          { id: ORDERED, name: '订单金额', amount: totals.data?.[ORDERED] },
        ]}
        chosen={query.line_chart}
        onChange={(line_chart) => ask({ line_chart, figure: FIGURES[line_chart] })}
      />
      {query.line_chart === PAID &&
        (isThisMonth(query.period) ? (
          <SaleroomCard part={saleroom} retry={retry} />
        ) : (
          <PartCard title="趋势分析" part={totals} retry={retry}>
            {({ x, y }) => <Trend isMoney days={x?.data} values={y?.data} />}
          </PartCard>
        ))}
      {query.line_chart === ORDERED && (
        <>
          <PartCard title="内含" part={totals} retry={retry}>
            {(parts) => <OrderParts {...parts} />}
          </PartCard>
          <PartCard title="商品类型" part={goods} retry={retry}>
            {(shares) => <PieChartList list={shares} />}
          </PartCard>
        </>
      )}
      {children}
    </>
  );
};
