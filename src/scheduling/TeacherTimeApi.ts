import { get, LOADING, type Loading, post, type ReadOnly } from '../app/api';
import type { DayTimeRange, NewDayTimeRange } from './timetables/DayTimeRange';

export interface TeacherAvailableTimeSummary {
  /** The id is the teacher's user id. */
  teacher: { id: number; name: string; avatar_uri?: string };
  /** How many times the teacher has set. */
  available_times?: number;
}
export const getOrgTeachersAvailableTimeList = (loading?: Loading) =>
  get<{ teacher_available_times?: TeacherAvailableTimeSummary[] }>(
    '/orgs/teacher_available_time/list',
    {},
    loading,
  );

/** When students can book a teacher, week by week. */
export interface TeacherAvailableTime extends DayTimeRange {
  /** From 1 for Monday to 7 for Sunday. */
  days?: number[];
  days_desc?: string;
}
/** Without an org, the one that the user works in. */
interface Whose {
  teacher_id: number;
  org_id: number;
}
export const getOrgTeacherAvailableTime = (params: Whose, loading?: Loading) =>
  get<ReadOnly & { list?: TeacherAvailableTime[] }>(
    '/users/appointment/v2/available_time',
    params,
    loading,
  );

export interface NewAvailableTime extends NewDayTimeRange, Whose {
  days: number[];
}
export const getOrgTeacherAvailableTimeAdd = (params: NewAvailableTime) =>
  post('/users/appointment/v2/add_available_time.json', params, LOADING);
export const getOrgTeacherAvailableTimeEdit = (
  params: NewAvailableTime & { teacher_available_times_id: number },
) => post('/users/appointment/available_time/edit.json', params, LOADING);
export const getOrgTeacherAvailableTimeDelete = (params: { teacher_available_times_id: number }) =>
  post('/users/appointment/available_time/delete.json', params, LOADING);
