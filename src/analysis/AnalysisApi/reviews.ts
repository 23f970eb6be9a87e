/*
 * Requests for how teachers' reviews and parents' answers went. The review rates come by day, or
 * by teacher or class through one function that builds the path; the exchanges between teachers
 * and parents come as totals, or as pages of rows for each student.
 */
import { get, type Loading, type Paging } from '../../app/api';
import type { DayRange, Range } from '../frame/range';
import type { Series } from './series';

/** How many signs got a review, and how many reviews an answer, of some days and of each. */
export const getAnalysisTeacherReviewRateByDay = (params: DayRange, loading?: Loading) =>
  get<{
    total_review_rate?: string;
    total_reply_review_rate?: string;
    /**
     * The labels are a bare array, while the lines are `Series` of strings, so their values must
     * be turned into numbers before calculating.
     */
    teacher_review: { x: string[]; y_series: Series<string>[] };
  }>('/analysis/teacher_review_rate/by_day', params, loading);

export interface ReviewRow {
  id?: number;
  name: string;
  avatar_uri?: string;
  review_rate: string;
  reply_review_rate?: string;
  reply_teacher_review_count: number;
  teacher_review_count: number;
  sign_count: number;
  lesson_count: number;
}

/**
 * `__group_by` is taken out of the parameters because it belongs to the path: `class` asks
 * `/analysis/teacher_review_rate/by_class`, and only the rest is sent as params.
 */
export const getAnalysisTeacherReviewRateByMore = (
  { __group_by, ...params }: DayRange & { __group_by: 'teacher' | 'class' },
  loading?: Loading,
) =>
  get<{ total_review_rate?: string; teacher_review: ReviewRow[] }>(
    `/analysis/teacher_review_rate/by_${__group_by}`,
    params,
    loading,
  );

/**
 * The grouping is set after the spread, so nothing in `params` can replace it.
 */
export const getAnalysisTeacherReviewRateByTeacher = (params: DayRange, loading?: Loading) =>
  getAnalysisTeacherReviewRateByMore({ ...params, __group_by: 'teacher' }, loading);

/** What passed between teachers and parents; by day, what `analysis_by` names. */
export const getDashboardParentTeacherInteraction = (
  params: Range & { analysis_by?: 'parent_comment_count' | 'parent_praise_count' },
  loading?: Loading,
) =>
  get<{
    teacher_review_count: number;
    assignment_arrange_count: number;
    parent_comment_count: number;
    parent_praise_count: number;
    /**
     * Optional, as `analysis_by` is: the four totals above come without it.
     */
    x?: Series<string>;
    y?: Series;
  }>('/dashboard/parent_teacher_interaction', params, loading);

export interface ParentRow {
  student_agent: { id?: number; name: string; avatar_uri?: string };
  comment_count: number;
  praise_count: number;
  parent_read_count: number;
}

export const getDashboardParentTeacherInteractionDetail = (
  params: Range & Paging,
  loading?: Loading,
) => get<{ list: ParentRow[] }>('/dashboard/parent_teacher_interaction/detail', params, loading);
