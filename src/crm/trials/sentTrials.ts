/*
 * Sorts a mixed list of trials into the two fields that `batchAddTrialLessons` takes.
 */
import type { batchAddTrialLessons, OwnTrial } from '../../lessons/LessonApi/trials';
import type { TrialLessonSpec } from './TrialLessonSpec';

type Sent = Pick<Parameters<typeof batchAddTrialLessons>[0], 'add_follow' | 'add_1v1'>;

/** What the server is told of trials: neither kind is sent without any. */
export function sentTrials(trials: TrialLessonSpec[]): Sent {
  const lesson_ids = trials.flatMap((one) => (one.trail_lesson_type === 'follow' ? one.id : []));
  const own = trials.flatMap((one): OwnTrial[] => {
    if (one.trail_lesson_type === 'follow') return [];
    // Copies just these five fields, so that names and the `classroom` object kept for display are
    // not sent.
    const { start_time, end_time, teacher_ids, classroom_id, dest_org_id } = one;
    return [{ start_time, end_time, teacher_ids, classroom_id, dest_org_id }];
  });
  // Spreading a length of 0 adds no key. Two lessons to join, 4 and 9, give only `{ add_follow: {
  // lesson_ids: [4, 9] } }`.
  return {
    ...(lesson_ids.length && { add_follow: { lesson_ids } }),
    ...(own.length && { add_1v1: own }),
  };
}
