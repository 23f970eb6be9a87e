import { get, type Loading } from '../../app/api';

export const getStudentGradeNames = (loading?: Loading) =>
  get<{ grades_names?: string[] }>('/students/grades', {}, loading);
