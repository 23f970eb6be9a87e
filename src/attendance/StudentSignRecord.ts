import type { CardCategory } from '../common/CardCategory';
import type { SignTag } from '../lessons/LessonStudent';

/** How a student attended a lesson, and what that took off the card. */
export interface StudentSignRecord {
  class_name?: string;
  /** As it is shown. */
  lesson_time?: string;
  sign: {
    lesson_id: number;
    signed?: boolean;
    tag?: SignTag;
    use_type?: CardCategory;
    used_count?: number;
  };
  /** Empty when the lesson isn't made up. */
  makeup?: { signed?: boolean };
}
