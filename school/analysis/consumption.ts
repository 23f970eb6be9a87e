/*
 * Shows what students have used up in a time, as signs, class hours or fees. Signs come from the
 * roll calls of lessons, hours and fees from the entries on cards. Both are brought to the same
 * shape, a time and a count, so that one trend can draw any of them by day or by month. The detail
 * list groups the card entries by campus or by another key, then sorts and pages the rows.
 */
import { orderBy, sumBy } from 'es-toolkit';
import type * as Api from '../../src/analysis/AnalysisApi/consumption';
import type { ConsumeType } from '../../src/analysis/AnalysisApi/consumption';
import { countSigns } from '../attendance/signRecords';
import { earnings } from '../books/figures';
import { byDay } from '../books/periods';
import { exact } from '../books/sums';
import { page } from '../common/lists';
import { answer, type Routes } from '../common/routes';
import type { Org, School } from '../School';
import { expectedIn } from './attendance';
import { byCampus } from './campuses';
import { consumedBy, type IncomeKey, incomeGroups, usedOf } from './income';
import { cardsIn, categoriesOf } from './remain';
import { type Span, soFar, spanOf } from './scope';

const consumedIn = (school: School, org: Org, span: Span) =>
  earnings(cardsIn(school, org), ...span);

/**
 * Counted by the same rule as on the attendance pages, from the places expected in lessons.
 */
const signsIn = (school: School, org: Org, span: Span) =>
  countSigns(expectedIn(school, org, span), 'full_attendance');

/** What was consumed, each with its time. */
function partsOf(school: School, org: Org, span: Span, type: ConsumeType) {
  // A sign counts on the day its lesson begins, whenever it was made. Places that aren't signed
  // give nothing, not a zero.
  if (type === 'sign_count') {
    return expectedIn(school, org, span).flatMap(({ lesson, entry }) =>
      entry.signed ? { time: lesson.start_time, count: 1 } : [],
    );
  }
  // Each entry is worked out by itself, so that its count keeps its own time.
  return consumedIn(school, org, span).map((entry) => ({
    time: entry.time,
    count: usedOf([entry], type),
  }));
}

/**
 * The name under which the total is sent depends on what was asked for: "fee" answers with
 * fee_consume.
 */
const TOTALS = {
  sign_count: 'sign_count',
  class_hour: 'class_hour_consume',
  fee: 'fee_consume',
} as const;

/** A trend whose labels are the first letters of its days: 10 for days, 7 for months. */
const trendBy = (letters: 7 | 10) =>
  answer<typeof Api.getDashboardLessonConsumeLineChartByDay>(
    (school, { consume_type, ...range }, { org }) => {
      const span = spanOf(range);
      const parts = partsOf(school, org, span, consume_type);
      // Days and values are two lists in step: the value of a day stands at the same index.
      const { days, values } = byDay(parts, soFar(span, parts), ({ count }) => count);
      // By month, days of the same month share a label and are added up: two days with 2 and 3,
      // then one in the next month with 1, become 5 and 1. By day, each label has its one day.
      const points = Map.groupBy(
        days.map((day, place) => ({ label: day.slice(0, letters), value: values[place] })),
        ({ label }) => label,
      );
      // The total is added up from the parts themselves, not from the points of the trend.
      return {
        [TOTALS[consume_type]]: exact(sumBy(parts, ({ count }) => count)),
        support_card_categories: categoriesOf(cardsIn(school, org)),
        x: { data: [...points.keys()] },
        y: { data: Array.from(points.values(), (all) => exact(sumBy(all, ({ value }) => value))) },
      };
    },
  );

export const consumptionRoutes: Routes = {
  'GET /dashboard/lesson_consume/info': answer<typeof Api.getDashboardLessonConsumeInfo>(
    (school, range, { org }) => {
      const span = spanOf(range);
      return {
        sign_count: signsIn(school, org, span),
        consume_amount: consumedBy(consumedIn(school, org, span)),
      };
    },
  ),
  'GET /dashboard/lesson_consume/line_chart/by_day': trendBy(10),
  'GET /dashboard/lesson_consume/line_chart/by_month': trendBy(7),
  'GET /dashboard/lesson_consume/detail': answer<typeof Api.getDashboardLessonConsumeDetail>(
    (school, { group_by, targets = 'lesson_count', pn = 0, cpp = Infinity, ...range }, { org }) => {
      const span = spanOf(range);
      // The order of these two matters: byCampus ranks by the first, so campuses are sorted by
      // lesson_count.
      const figuresOf = (entries: ReturnType<typeof consumedIn>) => ({
        lesson_count: usedOf(entries, 'class_hour'),
        fee: usedOf(entries, 'fee'),
      });
      // Campuses are handled apart, as each needs its own cards read; the other groupings split up
      // one list of entries.
      if (group_by === 'org') {
        const list = byCampus(school, org, { pn, cpp }, (campus) =>
          figuresOf(consumedIn(school, campus, span)),
        );
        return { list };
      }
      // A row stays if either figure isn't zero: no hours and a fee of 50 is kept, while nothing
      // of both is dropped. This comes before paging, so that pages aren't filled with empty rows.
      const rows = incomeGroups(consumedIn(school, org, span), group_by as IncomeKey)
        .map(({ of, entries }) => ({ [group_by]: of, ...figuresOf(entries) }))
        .filter(({ lesson_count, fee }) => lesson_count || fee);
      // The field to sort by is named in the request, and is lesson_count if none is given.
      return { list: page(orderBy(rows, [targets], ['desc']), { pn, cpp }) };
    },
  ),
};
