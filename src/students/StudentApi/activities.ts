import { get, LOADING, type Loading, post, type ReadOnly } from '../../app/api';
import type { Cursor } from '../../common/list/usePagedList';
import type { WrittenRecord } from '../../growth/follow_record/useFollowRecord';
import type { ActivityEntry, LeadsActivity } from '../../growth/LeadsActivity';

declare module '../../app/events' {
  interface AppEvents {
    /** A follow-up record of a student was written. */
    refresh_activity_list: { type: 'create' } | { type: 'edit'; activity: Partial<LeadsActivity> };
  }
}

/** All follow-up records of a student, the newest first. */
export const getStudentActivitiesV2 = (
  params: Cursor & { student_id: number },
  loading?: Loading,
) =>
  get<{ student_activities?: ActivityEntry[]; next_cursor?: string } & ReadOnly>(
    '/students/activities/v2',
    params,
    loading,
  );

interface StudentRecord extends WrittenRecord {
  /** Parents find it in the growth record, too, and are told. It stays there for good. */
  save_to_moment?: boolean;
}
/** It is about a student, and maybe about one of their lessons or deductions. */
export const requestCreateActivity = (
  params: StudentRecord & { student_id?: number; lesson_id?: number; simple_consume_id?: number },
) => post('/students/activity/create.json', params, LOADING);
/** What is left out is gone; only `save_to_moment` stays as it was. */
export const requestUpdateActivity = (params: StudentRecord & { student_activity_id: number }) =>
  post<{ student_activity?: LeadsActivity }>('/students/activity/update.json', params, LOADING);

export const requestStudentActivityDelete = (params: { student_activity_id: number }) =>
  post('/students/activity/delete.json', params, LOADING);

/** The ways of being in touch that the org tells apart. */
export const requestActivityContactMethod = () =>
  get<{ contact_method?: string[] }>('/students/activities/contact_method', {}, LOADING);
