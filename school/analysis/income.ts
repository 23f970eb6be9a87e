import { orderBy, sum } from 'es-toolkit';
import type * as Api from '../../src/analysis/AnalysisApi/income';
import type { CardCategory } from '../../src/common/CardCategory';
import type { CardEntry } from '../books/Books';
import { earnedBy, earnedOf, earnings } from '../books/figures';
import { byDay } from '../books/periods';
import { countOf } from '../books/sums';
import { page } from '../common/lists';
import { answer, type Routes } from '../common/routes';
import { cardsIn } from './remain';
import { spanOf } from './scope';

const KEYS = {
  card_type: ({ purchase }: CardEntry) => purchase?.card.card_type,
  student: ({ purchase }: CardEntry) => purchase?.card.student,
  course: (entry: CardEntry) => (entry.type === 'sign' ? entry.cause.class.course : undefined),
  learning_station: (entry: CardEntry) =>
    entry.type === 'sign' ? entry.cause.classroom?.learning_station : undefined,
};

function incomeRow(
  group_by: keyof typeof KEYS,
  { id, name, ...key }: { id: number; name: string; avatar_uri?: string; deleted?: boolean },
  entries: CardEntry[],
) {
  const ways = earnedBy(entries);
  const used = (category: CardCategory) =>
    0 -
    countOf(
      entries.filter(
        ({ type, purchase }) =>
          (type === 'sign' || type === 'simple_consume') &&
          purchase?.card.card_type.category === category,
      ),
    );
  return {
    [group_by]: { id, name, avatar_uri: key.avatar_uri, deleted: key.deleted },
    total_recg_amount: sum(Object.values(ways)),
    class_hour_consume: used('class_hour'),
    fee_consume: used('fee'),
    consume_amount: ways.sign + ways.simple_consume + ways.amortization,
    expire_amount: ways.expire,
    terminated_amount: ways.terminated,
    service_charge_amount: ways.service_charge,
  };
}

export const incomeRoutes: Routes = {
  'GET /analysis/consume_amount/by_day': answer<typeof Api.getAnalysisConsumeAmountByDay>(
    (school, range, { org }) => {
      const span = spanOf(range);
      const earned = earnings(cardsIn(school, org), ...span);
      const { days, values } = byDay(earned, span, ({ amount }) => 0 - amount);
      return {
        total_consume: sum(values),
        consume_amount: { x: { data: days }, y_series: [{ data: values }] },
      };
    },
  ),
  'GET /dashboard/income_recognition/distribution': answer<
    typeof Api.getDashboardIncomeRecognitionDistribution
  >((school, range, { org }) => earnedOf(cardsIn(school, org), ...spanOf(range))),
  'GET /dashboard/income_recognition/detail': answer<
    typeof Api.getDashboardIncomeRecognitionDetail
  >((school, { group_by, pn = 0, cpp = Infinity, ...range }, { org }) => {
    const earned = earnings(cardsIn(school, org), ...spanOf(range));
    const groups = Map.groupBy(earned, KEYS[group_by]);
    const rows = [...groups].flatMap(([key, entries]) =>
      key ? [incomeRow(group_by, key, entries)] : [],
    );
    return { list: page(orderBy(rows, ['total_recg_amount'], ['desc']), { pn, cpp }) };
  }),
};
