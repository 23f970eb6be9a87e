import { useRef } from 'react';
import { QUIETLY, unlessLeft } from '../../app/api';
import { getDetail } from '../TeacherReviewAndStudentWorksApi';

/**
 * Finds the id of the review that a form sends. A new one may have arrived, though its reply got lost:
 * changed since, it is written anew. One by a colleague is not.
 */
export function useReviewId(place: { lesson_id: number; student_id: number }, given?: number) {
  const id = useRef(given);
  const tried = useRef<string>(undefined);
  return async (content: string) => {
    if (!id.current && tried.current !== undefined) {
      const found = getDetail('teacher_review', place, QUIETLY).catch(() => undefined);
      const review = (await unlessLeft(found))?.teacher_review;
      if (review && (review.content ?? '') === tried.current) id.current = review.id;
    }
    tried.current = content;
    return id.current;
  };
}
