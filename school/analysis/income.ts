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

/** What has no course, no teaching site or no lesson at all has a row, too: rows add up to the total. */
const NO_COURSE: Named = { id: 0, name: '未设置课程' };
const NO_STATION: Named = { id: 0, name: '未设置教学点' };
const NO_LESSON: Named = { id: -1, name: '未关联课节' };

const KEYS = {
  card_type: ({ purchase }: CardEntry) => purchase?.card.card_type,
  student: ({ purchase }: CardEntry) => purchase?.card.student,
  course: (entry: CardEntry) =>
    entry.type === 'sign' ? (entry.cause.class.course ?? NO_COURSE) : NO_LESSON,
  learning_station: (entry: CardEntry) =>
    entry.type === 'sign' ? (entry.cause.classroom?.learning_station ?? NO_STATION) : NO_LESSON,
};

export type IncomeKey = keyof typeof KEYS;

/** Entries by what they have to do with. */
export const incomeGroups = (entries: CardEntry[], key: IncomeKey) =>
  [...Map.groupBy(entries, KEYS[key])].flatMap(([of, entries]) => {
    if (!of) return [];
    const { id, name, avatar_uri, deleted }: Named = of;
    return { of: { id, name, avatar_uri, deleted }, entries };
  });
interface Named {
  id: number;
  name: string;
  avatar_uri?: string;
  deleted?: boolean;
}

/** What lessons, or deductions without one, took off cards of a kind. */
export const usedOf = (entries: CardEntry[], category: CardCategory) =>
  0 -
  countOf(
    entries.filter(
      ({ type, purchase }) =>
        (type === 'sign' || type === 'simple_consume') &&
        purchase?.card.card_type.category === category,
    ),
  );

/**
 * The tuition of what students have had: not what expired, was ended or kept as a fee. What they had
 * before the school kept these books is no consumption of the day on which it was entered.
 */
export function consumedBy(entries: CardEntry[]) {
  const { sign, simple_consume, amortization } = earnedBy(
    entries.filter(({ type }) => type !== 'used_before'),
  );
  return sign + simple_consume + amortization;
}

function figuresOf(entries: CardEntry[]) {
  const ways = earnedBy(entries);
  return {
    total_recg_amount: sum(Object.values(ways)),
    class_hour_consume: usedOf(entries, 'class_hour'),
    fee_consume: usedOf(entries, 'fee'),
    consume_amount: consumedBy(entries),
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
    const rows = incomeGroups(earned, group_by).flatMap(({ of, entries }) => {
      const figures = figuresOf(entries);
      return Object.values(figures).some(Boolean) ? { [group_by]: of, ...figures } : [];
    });
    return { list: page(orderBy(rows, ['total_recg_amount'], ['desc']), { pn, cpp }) };
  }),
};
