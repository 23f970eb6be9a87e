import { LOADING, post } from '../../app/api';

export const requestStudentActivityDelete = (params: { student_activity_id: number }) =>
  post('/students/activity/delete.json', params, LOADING);
