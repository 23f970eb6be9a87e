/*
 * Requests for recognised income: by day, by the way it came about, and in rows grouped by a
 * dimension. The first takes a `DayRange`, the other two a `Range`.
 */
import { get, type Loading, type Paging } from '../../app/api';
import type { DayRange, Range } from '../frame/range';
import type { Series } from './series';

/** Recognised income by day, in fen. Both days count. */
export const getAnalysisConsumeAmountByDay = (params: DayRange, loading?: Loading) =>
  get<{
    total_consume: number;
    /**
     * One set of labels for a list of lines, so even a single line is read from `y_series[0]`.
     */
    consume_amount: { x: Series<string>; y_series: Series[] };
  }>('/analysis/consume_amount/by_day', params, loading);

/** In fen, by how the income came about. */
export interface IncomeWays {
  sign: number;
  amortization: number;
  expire: number;
  service_charge: number;
  terminated: number;
  /**
   * May be missing: adding up the ways needs a 0 in its place, or the sum becomes NaN.
   */
  simple_consume?: number;
}
export const getDashboardIncomeRecognitionDistribution = (params: Range, loading?: Loading) =>
  get<IncomeWays>('/dashboard/income_recognition/distribution', params, loading);

/**
 * Each value is also the name of an optional field of `IncomeRow`, so `row[group_by]` finds the
 * subject of a row. A new dimension needs its field there too.
 */
export type IncomeDimension = 'card_type' | 'course' | 'student' | 'learning_station';

/** It carries what it is grouped by under that name. */
export interface IncomeRow {
  card_type?: { id: number; name: string; deleted?: boolean };
  course?: { id: number; name: string };
  student?: { id: number; name: string; avatar_uri?: string };
  learning_station?: { id: number; name: string };
  total_recg_amount: number;
  class_hour_consume: number;
  fee_consume: number;
  consume_amount: number;
  expire_amount: number;
  terminated_amount: number;
  service_charge_amount: number;
}
export const getDashboardIncomeRecognitionDetail = (
  params: Range & Partial<Paging> & { group_by: IncomeDimension },
  loading?: Loading,
) => get<{ list: IncomeRow[] }>('/dashboard/income_recognition/detail', params, loading);
