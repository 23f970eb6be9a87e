import { get, LOADING, post } from '../../app/api';
import type { JoinedIds } from '../../common/JoinedIds';

/** A reminder of a lesson, ready to be sent. */
export interface NotifyTemplate {
  /** Tells the templates apart; a name can stand for several. */
  template_code?: string;
  name: string;
  title: string;
  content: string;
}

export const notifyTemplatesLessonTime = (params: { lesson_id: number }) =>
  get<{ templates?: NotifyTemplate[] }>('/notify_templates/lesson_time', params, LOADING);
export const lessonTimeNotify = (params: {
  /** The template's. */
  notify_name: string;
  lesson_id: number;
  student_ids: JoinedIds;
}) => post('/lesson/time/notify', params, LOADING);
