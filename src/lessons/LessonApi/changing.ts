import { LOADING, post } from '../../app/api';
import type { CardDeductions } from '../../common/CardCategory';

/** This lesson, or also the later ones of its class. */
export type Range = 'current' | 'after';
interface OneLesson {
  lesson_id: number;
  change_lesson: Range;
}

export const requestDeleteLesson = (params: OneLesson) =>
  post('/lesson/delete.json', params, LOADING);
/** Without a classroom it gets none. */
export const requestUpdateLessonClassroom = (params: OneLesson & { classroom_id?: number }) =>
  post('/lesson/classroom/change.json', params, LOADING);

export interface ChosenTeachers {
  main_teacher_ids?: number[];
  assistant_ids?: number[];
}
/** Teachers who aren't named leave the lesson. */
export const requestUpdateLessonTeachers = (
  params: ChosenTeachers & { lesson_id: number; change_lesson: boolean },
) => post('/lesson/teachers/update.json', params, LOADING);
/** A list that isn't sent stays as it is. */
export const requestBatchChangeLessonTeacher = (
  params: ChosenTeachers & { lesson_ids: number[] },
) => post('/lesson/teachers/batch_update.json', params, LOADING);

/** What one sign takes off a card: class hours, or yuan. */
export const requestUpdateLessonConsume = (
  params: OneLesson & { category_type: 'class_hour' | 'fee'; sign_use_count: number },
) => post('/lesson/sign_use_count', params, LOADING);
/** The same for all cards at once: those that aren't named aren't taken any more. */
export const requestUpdateMultiLessonConsume = (
  params: OneLesson & { support_card_categories: CardDeductions },
) => post('/lesson/sign_use_count/update.json', params, LOADING);
export const requestBatchChangeLessonConsume = (params: {
  lesson_ids: number[];
  support_card_categories: CardDeductions;
}) => post('/lesson/sign_use_count/batch.json', params, LOADING);

interface Suspension {
  suspended: boolean;
  /** Tells the students. */
  notify: boolean;
  suspended_reason?: string;
  cancel_suspended_reason?: string;
}
export const requestUpdateSuspend = (params: Suspension & { lesson_id: number }) =>
  post('/lesson/update_suspend.json', params, LOADING);
export const requestBatchLessonSuspend = (params: Suspension & { lesson_ids: number[] }) =>
  post('/lesson/batch_suspend/by_choice.json', params, LOADING);

/** An empty link takes the meeting away. */
export const requestUpdateMeeting = (params: { lesson_id: number; meeting_link: string }) =>
  post('/lesson/meeting/update.json', params, LOADING);
