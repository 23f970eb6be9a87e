import { LOADING, post } from '../app/api';
import type { ChosenTeachers } from '../lessons/LessonApi/changing';

/** A default of a class has changed, or the server asks whether its later lessons change, too. */
interface Changed {
  need_more_info?: unknown;
}

/** Teachers who aren't named leave the class. */
export const requestUpdateClassTeachers = (
  params: ChosenTeachers & { class_id: number; change_lesson?: boolean },
) => post<Changed>('/classes/teachers/update.json', params, LOADING);
