import type { MarkKey } from '../../lessons/marks';
/** The notices about a student's lessons. One is sent as long as its key is there. */
export type Notice = 'sign' | 'cancel_sign' | MarkKey;
export interface NotifyRules extends Partial<Record<Notice, string>> {
  /** When students are reminded of a lesson, in words. */
  lesson_time_before_title?: string;
  /** When teachers hear of their day: the same evening or the next morning. "" is never. */
  teacher_daily_work_report_notify_time?: 'today' | 'tomorrow' | '';
}
