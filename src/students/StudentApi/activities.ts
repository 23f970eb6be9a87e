import { get, LOADING, post } from '../../app/api';

export const requestStudentActivityDelete = (params: { student_activity_id: number }) =>
  post('/students/activity/delete.json', params, LOADING);

/** The ways of being in touch that the org tells apart. */
export const requestActivityContactMethod = () =>
  get<{ contact_method?: string[] }>('/students/activities/contact_method', {}, LOADING);
