import { LOADING, post } from '../../app/api';
import type { CardDeductions, CountedCategory } from '../../common/CardCategory';
import type { JoinedIds } from '../../common/JoinedIds';

/** This lesson, or also the later ones of its class. */
export type Range = 'current' | 'after';
interface OneLesson {
  lesson_id: number;
  change_lesson: Range;
}

export const requestDeleteLesson = (params: OneLesson) =>
  post('/lesson/delete.json', params, LOADING);
/** All lessons of a class that nobody has signed or paid for, or chosen ones. */
export const requestBatchDeleteLesson = (
  params: { chage_all: '1'; class_id: number } | { chage_all: '0'; lesson_ids: number[] },
) => post('/lessons/batch_delete.json', params, LOADING);

export const requestBatchDelayLessonDate = (
  params: { delay_days: number } & (
    | { change_all: '1'; class_id: number }
    | { change_all: '0'; lesson_ids: JoinedIds }
  ),
) => post('/lesson/date/batch', params, LOADING);
/** Another time of day, "HH:mm". */
export const requestBatchChangeLessonTime = (params: {
  lesson_ids: JoinedIds;
  start_time: string;
  end_time: string;
}) => post('/lesson/time/batch', params, LOADING);

/** Without a classroom lessons get none. */
export const requestBatchChangeLessonClasroom = (params: {
  lesson_ids: number[];
  classroom_id?: number;
}) => post('/lesson/classroom/batch_change.json', params, LOADING);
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
  params: OneLesson & { category_type: CountedCategory; sign_use_count: number },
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
