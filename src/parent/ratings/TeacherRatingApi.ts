import { get, LOADING, type Loading } from '../../app/api';

/** What parents think of a teacher: stars, from 1 to 5. */
export interface TeacherRatingStat {
  teacher?: { name?: string; avatar_uri?: string };
  avg_rating?: number;
  max_rating?: number;
  min_rating?: number;
}
export const getTeacherRatingsAnalysis = (
  /** Unix seconds, up to the first second after the last day. */
  params: { start_ts: number; end_ts: number },
  loading: Loading = LOADING,
) => get<{ list?: TeacherRatingStat[] }>('/teacher_ratings/analysis_by_teacher', params, loading);
