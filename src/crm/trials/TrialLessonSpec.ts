import type { Lesson } from '../../lessons/Lesson';
import type { OwnTrialForm } from '../../lessons/LessonApi/trials';

/** A lesson for one student alone, to be arranged. */
export interface OwnTrialSpec extends OwnTrialForm {
  /** Another campus. */
  org_name?: string;
}

/** A trial that is still to be sent: in a lesson that is there, or in one of its own. */
export type TrialLessonSpec =
  ({ trail_lesson_type: 'follow' } & Lesson) | ({ trail_lesson_type: '1v1' } & OwnTrialSpec);

/** For `useSendOnce`. */
export const TRIAL_MAY_BE_THERE = { done: '试听可能已安排', seen: '课表' };
