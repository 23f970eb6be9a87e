import { orderBy, sum } from 'es-toolkit';
import type * as Api from '../../src/analysis/IncomeApi';
import type { CardCategory } from '../../src/common/CardCategory';
import { formatTime } from '../../src/common/CommonUtils/dateTexts';
import type { CardEntry } from '../books/Books';
import { DAY } from '../books/card';
import { earnedBy, earnedOf, earnings } from '../books/figures';
import { byDay, momentsOf } from '../books/periods';
import { countOf } from '../books/sums';
import { page } from '../common/lists';
import { answer, type Routes } from '../common/routes';
import type { Org, School } from '../School';

const cardsIn = ({ cards }: School, org: Org) => cards.filter(({ org_id }) => org_id === org.id);

/** The moments of a range that names the first second of its last day. */
const spanBetween = ({ start_ts, end_ts }: { start_ts: number; end_ts: number }) =>
  momentsOf(formatTime(start_ts, DAY), formatTime(end_ts, DAY));

const KEYS = {
  card_type: ({ purchase }: CardEntry) => purchase?.card.card_type,
  student: ({ purchase }: CardEntry) => purchase?.card.student,
  course: (entry: CardEntry) => (entry.type === 'sign' ? entry.cause.class.course : undefined),
  learning_station: (entry: CardEntry) =>
    entry.type === 'sign' ? entry.cause.classroom?.learning_station : undefined,
};

function incomeRow(
  group_by: keyof typeof KEYS,
  { name, ...key }: { name: string; avatar_uri?: string },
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
    [group_by]: { name, avatar_uri: key.avatar_uri },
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
    (school, { start_date, end_date }, { org }) => {
      const span = momentsOf(start_date, end_date);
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
  >((school, range, { org }) => earnedOf(cardsIn(school, org), ...spanBetween(range))),
  'GET /dashboard/income_recognition/detail': answer<
    typeof Api.getDashboardIncomeRecognitionDetail
  >((school, { group_by, pn = 0, cpp = Infinity, ...range }, { org }) => {
    const earned = earnings(cardsIn(school, org), ...spanBetween(range));
    const groups = Map.groupBy(earned, KEYS[group_by]);
    const rows = [...groups].flatMap(([key, entries]) =>
      key ? [incomeRow(group_by, key, entries)] : [],
    );
    return { list: page(orderBy(rows, ['total_recg_amount'], ['desc']), { pn, cpp }) };
  }),
};
