/*
 * Reads, adds and deletes the org's usual lesson times; both changes pass `LOADING`, while for
 * reading the caller decides.
 */
import { get, LOADING, type Loading, post, type ReadOnly } from '../../app/api';
import type { DayTimeRange, NewDayTimeRange } from '../../scheduling/timetables/DayTimeRange';

/** When the org's lessons usually begin and end. */
export const getLessonsCommonTimePeriod = (loading?: Loading) =>
  get<{ common_time_periods?: DayTimeRange[] } & ReadOnly>(
    '/lessons/common_time_period',
    {},
    loading,
  );
export const requestAddLessonsCommonTimePeriod = (params: NewDayTimeRange) =>
  post('/lessons/common_time_period/add.json', params, LOADING);
/**
 * Goes by the period's id alone, so the times themselves needn't be sent.
 */
export const requestDeleteLessonsCommonTimePeriod = (params: { common_time_period_id: number }) =>
  post('/lessons/common_time_period/delete.json', params, LOADING);
