import {
  type Group,
  get,
  LOADING,
  type Loading,
  type Paging,
  post,
  type ReadOnly,
} from '../app/api';
import type { RewardPointRecord } from './RewardPointRecord';
import type { RewardPointRule, RuleCells } from './RewardPointRule';

export const getRewardPointSettings = (loading: Loading = LOADING) =>
  get<{ reward_point_setting: RewardPointRule } & ReadOnly>(
    '/org/reward_point_setting',
    {},
    loading,
  );
/** One change at a time; the reply has all rules. */
export const editRewardPointSettings = (
  params: { closed: boolean } | { point_name: string } | { cells: Partial<RuleCells> },
) =>
  post<{ reward_point_setting: RewardPointRule }>('/org/reward_point/edit.json', params, LOADING);
export const clearingOrgPoints = (params: { note: string }) =>
  post('/reward_point/clearing_org_points.json', params, LOADING);

/** What the org's students got or lost. */
export interface RewardPointDataRecord {
  record_content: string;
  negative: boolean;
  /** Without its sign. */
  point: number;
  /** Nobody, if it came about by itself. */
  op_user?: { name: string };
  record_date: number;
  student_name: string;
}
export type PointFilter = '' | 'offer' | 'deductions' | 'wiped';
/** Unix seconds; the last day is the one before `end_date`. */
interface PointPeriod {
  start_date: number;
  end_date: number;
}
export interface RewardPointData {
  reward_point_available?: boolean;
  offer_points?: number;
  deductions_points?: number;
  wiped_points?: number;
  point_data_list?: RewardPointDataRecord[];
}
export const getRewardPointDataList = (
  params: Paging & PointPeriod & { filter_type: PointFilter },
  loading: Loading = LOADING,
) => get<RewardPointData>('/reward_point/get_point_data_list', params, loading);

export interface RewardPointRankEntry {
  /** From 1. */
  rank: number;
  student: { id: number; name: string; avatar_uri?: string; total_reward_point: number };
}
interface RewardPointRanking {
  reward_point_available?: boolean;
  point_name?: string;
  total_reward_points?: number;
  reward_point_ranking?: RewardPointRankEntry[];
}
export const getRewardPointRank = (params: Paging, loading?: Loading) =>
  get<RewardPointRanking>('/workbench/reword_point_rank', params, loading);

/** A student's points, and by month what came and went. */
export interface StudentPoints extends ReadOnly {
  point_name?: string;
  total_point?: number;
  periods?: (Pick<Group<never>, 'period_str'> & { reward_points_record: RewardPointRecord[] })[];
}
export const requestStudentPointRecord = (
  params: Paging & { student_id: number },
  loading?: Loading,
) => get<StudentPoints>('/students/reward_point/list', params, loading);
/** Gives or takes points by hand. */
export const rewardPointOpt = (params: {
  student_id: number;
  point: number;
  note: string;
  refer_type: 'add' | 'reduce';
}) => post('/students/reward_point/add_or_reduce.json', params, LOADING);
