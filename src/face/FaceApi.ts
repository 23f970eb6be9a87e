import { LOADING, post } from '../app/api';
import type { NewDayTimeRange } from '../scheduling/timetables/DayTimeRange';

/** When students may leave the school: their faces are looked out for then. */
export const requestAddFaceLeaveTimeRange = (params: NewDayTimeRange) =>
  post('/face_recognition/face/leave_time_ranges/add.json', params, LOADING);
