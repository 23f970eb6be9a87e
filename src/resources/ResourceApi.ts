/*
 * Reads and changes the courses, classrooms and learning stations of an org. Each kind has a list
 * call and calls to add, update and delete. The list calls leave `loading` to the caller, while
 * the writes pass `LOADING` themselves. Every list in a result is optional, so whoever reads it
 * needs a default, as `SelectCourseModal` has with its empty array.
 */
import { get, LOADING, type Loading, post, type ReadOnly } from '../app/api';
import type { AttachmentParam } from '../common/attachments/getParamsAttachments';
import type { Classroom } from './Classroom';
import type { Course } from './Course';
import type { LearningStation } from './LearningStation';

interface NewCourse {
  name: string;
  note?: string;
}
export const getOrgCourses = (params: object, loading?: Loading) =>
  get<{ courses?: Course[] } & ReadOnly>('/course/list', params, loading);
export const requestOrgCourseAdd = (params: NewCourse) => post('/course/add', params, LOADING);
export const requestOrgCourseUpdate = (params: NewCourse & { id: number }) =>
  post('/course/update', params, LOADING);
export const requestOrgCourseDelete = (params: { id: number }) =>
  post('/course/delete', params, LOADING);

interface NewClassroom {
  name: string;
  /**
   * Only the id is sent, whereas a `Classroom` that was read carries `learning_station` with both
   * id and name.
   */
  learning_station_id?: number;
  note?: string;
  attachments?: AttachmentParam[];
}
export const getClassroomList = (loading?: Loading) =>
  get<
    {
      classrooms?: Classroom[];
      /** The org has teaching sites. */
      show_learning_station?: boolean;
    } & ReadOnly
  >('/classroom/list', {}, loading);
/** What the form of a classroom asks for besides its name. */
export const getClassroomFields = () =>
  get<{ fields?: { field_key: string }[] }>('/classroom/fields', {}, LOADING);
export const requestAddClassroom = (params: NewClassroom) =>
  post('/classroom/add.json', params, LOADING);
/**
 * The id goes out as `classroom_id`, not as `id` like that of a course, so a `Classroom` can't be
 * passed as it was read.
 */
export const requestEditClassroom = (params: NewClassroom & { classroom_id: number }) =>
  post('/classroom/update.json', params, LOADING);
export const requestDeleteClassroom = (params: { classroom_id: number }) =>
  post('/classroom/delete.json', params, LOADING);

interface NewLearningStation {
  name: string;
  /**
   * Required for saving, though a `LearningStation` that was read may come without one.
   */
  address: string;
  note?: string;
  attachments?: AttachmentParam[];
}
export const getLearningStationList = (loading?: Loading) =>
  get<{ learning_stations?: LearningStation[] } & ReadOnly>('/learning_station/list', {}, loading);
export const requestAddLearningStation = (params: NewLearningStation) =>
  post('/learning_station/add.json', params, LOADING);
export const requestEditLearningStation = (
  params: NewLearningStation & { learning_station_id: number },
) => post('/learning_station/update.json', params, LOADING);
export const requestDeleteLearningStation = (params: { learning_station_id: number }) =>
  post('/learning_station/delete.json', params, LOADING);
