/*
 * Fetches the same list as `getOrgCourses` in ResourceApi, typed without `ReadOnly`.
 */
import { get, type Loading } from '../app/api';
import type { Course } from './Course';

export const getOrgCourses = (params: object, loading?: Loading) =>
  get<{ courses?: Course[] }>('/course/list', params, loading);
