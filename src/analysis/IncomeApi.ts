import { get, type Loading, type Paging } from '../app/api';

/** Recognised income by day, in fen. Both days count. */
export const getAnalysisConsumeAmountByDay = (params: { start_date: string; end_date: string }) =>
  get<{
    total_consume: number;
    consume_amount: { x: { data: string[] }; y_series: { data: number[] }[] };
  }>('/analysis/consume_amount/by_day', params);

/** The first second of the first and of the last day. */
interface Range {
  start_ts: number;
  end_ts: number;
}

/** In fen, by how the income came about. */
export const getDashboardIncomeRecognitionDistribution = (params: Range) =>
  get<{
    sign: number;
    amortization: number;
    expire: number;
    service_charge: number;
    terminated: number;
    simple_consume?: number;
  }>('/dashboard/income_recognition/distribution', params);

/** It carries what it is grouped by under that name. */
export interface IncomeRow {
  card_type?: { name: string; deleted?: boolean };
  course?: { name: string };
  student?: { name: string; avatar_uri?: string };
  learning_station?: { name: string };
  total_recg_amount: number;
  class_hour_consume: number;
  fee_consume: number;
  consume_amount: number;
  expire_amount: number;
  terminated_amount: number;
  service_charge_amount: number;
}
export const getDashboardIncomeRecognitionDetail = (
  params: Range &
    Partial<Paging> & { group_by: 'card_type' | 'course' | 'student' | 'learning_station' },
  loading?: Loading,
) => get<{ list: IncomeRow[] }>('/dashboard/income_recognition/detail', params, loading);
