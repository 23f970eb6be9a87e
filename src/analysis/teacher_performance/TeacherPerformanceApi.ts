import { get, getExportFile, LOADING, type Loading, post } from '../../app/api';
import { type DayRange, sentDays } from '../frame/range';
import { metricOf, type PerfKey, type PerfValue } from './PerfMetric';

/** Who taught: all, or only "main" teachers or "assistant"s. */
export type TeacherType = '' | 'main' | 'assistant';

/** The last day counts. */
export interface PerfQuery extends DayRange {
  filter_teacher_type: TeacherType;
}

export interface PerfTeacherRow extends PerfValue {
  teacher: { id: number; name: string; avatar_uri?: string };
}
export interface PerfClassRow extends PerfValue {
  class: { id: number; name: string };
}
export interface PerfLessonRow extends PerfValue {
  lesson: {
    id: number;
    start_time: number;
    end_time: number;
    teacher_name?: string;
    signed_count: number;
    student_count: number;
  };
}

/** Rows stand under the name of what they tell, the largest first. */
type Rows<Row> = Partial<Record<PerfKey, Row[]>>;
interface Filters {
  /** Whether there are assistants to tell from teachers. */
  view_configs?: { show_teacher_type?: boolean };
}

const pathOf = (metric?: PerfKey) =>
  `/statics/teacher_performance/${metricOf(metric).key}` as const;

/** The best of this month, by each metric. */
export const getTeacherPerformanceStatics = (loading?: Loading) =>
  get<Rows<PerfTeacherRow> & { month?: string }>('/statics/teacher_performance', {}, loading);

export const getTeacherPerfStatics = (
  metric: PerfKey | undefined,
  query: PerfQuery,
  loading?: Loading,
) => get<Rows<PerfTeacherRow> & Filters>(pathOf(metric), sentDays(query), loading);

export const exportTeacherPerfStatics = (metric: PerfKey | undefined, query: PerfQuery) =>
  getExportFile(`${pathOf(metric)}/excel`, sentDays(query), LOADING);

type OfTeacher = PerfQuery & { teacher_id: number };

export const getTeacherPerfStaticsByClass = (
  metric: PerfKey | undefined,
  query: OfTeacher,
  loading?: Loading,
) => get<Rows<PerfClassRow>>(`${pathOf(metric)}/by_class`, sentDays(query), loading);

export const getTeacherPerfStaticsByLesson = (
  metric: PerfKey | undefined,
  query: OfTeacher & { class_id: number },
  loading?: Loading,
) => get<Rows<PerfLessonRow>>(`${pathOf(metric)}/by_lesson`, sentDays(query), loading);

/** What the user has done. What isn't theirs to see is left out. */
export const getTeacherPerformanceStaticsSelf = (query: PerfQuery, loading?: Loading) =>
  get<Partial<Record<PerfKey, number>> & Filters & { teacher: { id: number; name: string } }>(
    '/teacher_performance/self',
    sentDays(query),
    loading,
  );

export type ViewRange = Record<PerfKey, boolean>;
export interface PerfSetting {
  /** Whether staff with a role may look at their own performance. */
  self_view?: { role: { id: number; name: string }; self_view: boolean }[];
  /** What they see there. */
  self_view_range?: ViewRange;
  view_config?: { consume_amount?: boolean };
}
export const getTeacherPerformanceSetting = (loading?: Loading) =>
  get<PerfSetting>('/teacher_performance/setting', {}, loading);

export const changTeacherPerformanceSettingSelfView = (params: {
  role_id: number;
  self_view: boolean;
}) => post('/teacher_performance/setting/self_view.json', params, LOADING);

/** Answers with all of them. */
export const changTeacherPerformanceSettingViewRange = (params: Partial<ViewRange>) =>
  post<ViewRange>('/teacher_performance/setting/view_range.json', params, LOADING);
