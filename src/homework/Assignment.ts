import type { AttachmentItem } from '../common/attachments/AttachmentItem';

/** A homework, a task for every chosen day of a period, or online practice of a course, a part a day. */
export type AssignmentType = 'normal' | 'daka' | 'practice';

/** What students are to do. Times are Unix seconds. */
export interface Assignment {
  id: number;
  title: string;
  assignment_type: AssignmentType;
  content?: string;
  attachments?: AttachmentItem[];
  /** Of a homework: students hand it in with their phones, by the deadline if there is one. */
  submit_online?: boolean;
  deadline?: number;
  /** The first and the last day; a practice ends with its last part. */
  start_date?: number;
  end_date?: number;
  /** On which days there is something to do; 0 is Monday. */
  byweekday?: number[];
  total_daka_days?: number;

  score_homework?: boolean;
  score_type?: 'score' | 'star' | 'level' | '';
  full_score?: number;
  level_range?: string[];
  score_desc?: string;

  /** Whom it is for. */
  class_name?: string;
  format_class_name?: string;
  lesson?: { id: number };
  /** Who set it. */
  user?: { name: string };
  create_time?: number;
  /** While its students wait to be told: when that will be. */
  count_down?: string;
}

/** A day of an assignment. A homework has one. */
export interface AssignmentInstance {
  id: number;
  /** Of a task for several days: which of them, from 1. */
  order_index?: number;
  planned_time: number;
}
