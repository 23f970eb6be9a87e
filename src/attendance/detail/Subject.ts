import type { ConsumeType } from '../ConsumeApi';

/** A student in a lesson, or what was taken off a card without one. */
export interface Subject {
  lesson_id: number;
  student_id: number;
  data_type?: ConsumeType;
  data_id: number;
}
