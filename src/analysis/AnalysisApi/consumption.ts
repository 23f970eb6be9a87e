import { get, type Loading, type Paging } from '../../app/api';
import type { CardCategory } from '../../common/CardCategory';
import type { Range } from '../frame/range';
import type { Campus, Series } from './series';

/** How many came, and the tuition of what lessons took off cards, in fen. */
export const getDashboardLessonConsumeInfo = (params: Range, loading?: Loading) =>
  get<{ sign_count: number; consume_amount: number }>(
    '/dashboard/lesson_consume/info',
    params,
    loading,
  );

/** Signs, class hours, or yuan of stored value. */
export type ConsumeType = 'sign_count' | 'class_hour' | 'fee';

/** The total stands under the name of what was asked for. */
export interface ConsumeTrend {
  sign_count?: number;
  class_hour_consume?: number;
  fee_consume?: number;
  support_card_categories?: CardCategory[];
  x?: Series<string>;
  y?: Series;
}
type Trended = Range & { consume_type: ConsumeType };

export const getDashboardLessonConsumeLineChartByDay = (params: Trended, loading?: Loading) =>
  get<ConsumeTrend>('/dashboard/lesson_consume/line_chart/by_day', params, loading);

export const getDashboardLessonConsumeLineChartByMonth = (params: Trended, loading?: Loading) =>
  get<ConsumeTrend>('/dashboard/lesson_consume/line_chart/by_month', params, loading);

/** It carries what it is grouped by under that name. */
export interface ConsumeRow {
  org?: Campus;
  /** Class hours. */
  lesson_count: number;
  /** Yuan of stored value. */
  fee: number;
}
export const getDashboardLessonConsumeDetail = (
  params: Range &
    Partial<Paging> & {
      group_by: 'org' | 'course' | 'card_type' | 'student' | 'learning_station';
      /** The figure that is largest in the first row. */
      targets?: 'lesson_count' | 'fee';
    },
  loading?: Loading,
) => get<{ list: ConsumeRow[] }>('/dashboard/lesson_consume/detail', params, loading);
