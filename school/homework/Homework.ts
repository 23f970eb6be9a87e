import type { AttachmentItem } from '../../src/common/attachments/AttachmentItem';
import type { AssignmentType } from '../../src/homework/Assignment';
import type { HomeworkScoreRule } from '../../src/homework/HomeworkScoreRule';
import type { Act } from '../books/Books';
import type { Said } from '../growth/Growth';
import type { PracticeTask, TaskGroup } from '../resources/practice';
import type { ClassRecord, LessonRecord, StudentRecord } from '../School';

/** What students are to do at home, and what they have done. */
export interface Homework {
  assignments: AssignmentRecord[];
  /** The days of all assignments, in order: the app's `assignment_instance_id`. */
  occurrences: OccurrenceRecord[];
  homeworks: HomeworkRecord[];
  practices: PracticeRecord[];
}
declare module '../School' {
  interface School extends Homework {}
}

/** Whom an assignment is for: a lesson or a class, or some of its students. */
export interface Target {
  class: ClassRecord;
  lesson?: LessonRecord;
  students?: StudentRecord[];
  /** When they were told. Until then they have nothing to do. */
  told?: number;
}

export interface AssignmentRecord extends Act {
  id: number;
  org_id: number;
  assignment_type: AssignmentType;
  title: string;
  content: string;
  attachments: AttachmentItem[];
  targets: Target[];
  submit_online: boolean;
  deadline?: number;
  /** Of a task for several days. */
  start_date?: number;
  end_date?: number;
  byweekday?: number[];
  /** Without one it isn't scored. */
  scoring?: HomeworkScoreRule;
}

export interface OccurrenceRecord {
  id: number;
  assignment: AssignmentRecord;
  /** From 1. */
  order_index: number;
  planned_time: number;
  /** What is practised on that day. */
  group?: TaskGroup;
}

/** Handed in by the student, at `time`. */
export interface HomeworkRecord {
  id: number;
  occurrence: OccurrenceRecord;
  student: StudentRecord;
  time: number;
  content: string;
  attachments: AttachmentItem[];
  praises: Said[];
  correction?: CorrectionRecord;
  /** The last return. Handed in again since, it is `answered`. */
  returned?: Act & { reason: string; answered?: boolean };
}

export interface CorrectionRecord extends Act, Omit<HomeworkScoreRule, 'desc'> {
  id: number;
  content: string;
  attachments: AttachmentItem[];
  display_value?: string;
}

/** A task of online practice that a student has done, at `time`. */
export interface PracticeRecord {
  occurrence: OccurrenceRecord;
  student: StudentRecord;
  task: PracticeTask;
  time: number;
  /** In seconds. */
  duration: number;
  attempts: number;
  /** What was handed in for it. */
  homework?: HomeworkRecord;
}
