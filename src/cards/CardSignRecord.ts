import type { CardCategory } from '../common/CardCategory';
import type { SignTag } from '../lessons/LessonStudent';

/** A student's sign in a lesson, as a card and a class record list it. */
export interface CardSignRecord {
  student_id: number;
  lesson: {
    id: number;
    topic?: string;
    lesson_no?: number;
    start_time_str?: string;
    end_time_str?: string;
  };
  signed?: boolean;
  /** Empty when the lesson isn't made up. */
  makeup?: { signed?: boolean };
  tag?: SignTag;
  use_type?: CardCategory;
  /** Taken off for the lesson, and for the one that made it up. */
  used_count?: number;
  makeup_used_count?: number;
  /** Why the student was there for once. */
  temp_desc?: string;
  temp_shift_desc?: string;
  handwrite_image_uri?: string;
  note?: string;
}

/** What was taken off the card. Nothing is taken off a card for a time. */
export function amountText({
  use_type,
  used_count,
  makeup_used_count,
}: Pick<CardSignRecord, 'use_type' | 'used_count' | 'makeup_used_count'>) {
  if (use_type === 'duration') return '';
  if (used_count) return `-${used_count}`;
  return makeup_used_count ? `(补-${makeup_used_count})` : '';
}
