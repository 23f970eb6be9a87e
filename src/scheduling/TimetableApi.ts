import { get, LOADING, type Loading, post } from '../app/api';
import type { DayTimeRange, NewDayTimeRange } from './timetables/DayTimeRange';

/** When one-to-one lessons can take place, if the org has the same times for all. */
export const getTimetablesOne = (loading?: Loading) =>
  get<{ timetable?: DayTimeRange[] }>('/timetables/one', {}, loading);
export const requestAddTimeTable = (params: NewDayTimeRange) =>
  post('/timetables/add.json', params, LOADING);
export const requestDeleteTimeTable = (params: { frame_id: number }) =>
  post('/timetables/delete.json', params, LOADING);
