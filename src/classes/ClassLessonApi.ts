import { type Group, get, LOADING, type Loading, post, type ReadOnly } from '../app/api';
import type { Cursor } from '../common/list/usePagedList';
import type { Lesson } from '../lessons/Lesson';
import type { AreaType } from '../resources/Classroom';

/** The lessons of a class, from a month on ("YYYY-MM") or from where the server begins. */
export const getClassLessonsByMonth = (
  params: Cursor & { class_id: number; month?: string },
  loading?: Loading,
) =>
  get<
    {
      periods?: (Group<Lesson> & { month: string })[];
      next_cursor?: string;
      view_config?: { area_type?: AreaType };
    } & ReadOnly
  >('/lessons_by_class/by_month', params, loading);
/** A day from which on the lessons of a class are numbered from 1 again. */
export interface LessonResetTime {
  id: number;
  /** Unix seconds: its first one. */
  reset_time: number;
}
export const getClasseLessonResetTimes = (params: { class_id: number }, loading?: Loading) =>
  get<{ lesson_reset_times?: LessonResetTime[] }>('/classes/lesson_reset_times', params, loading);
export const requestAddClasseLessonResetTime = (params: { class_id: number; reset_time: number }) =>
  post('/classes/lesson_reset_times/add.json', params, LOADING);
export const requestDeleteClasseLessonResetTime = (params: { reset_time_id: number }) =>
  post('/classes/lesson_reset_times/delete.json', params, LOADING);
