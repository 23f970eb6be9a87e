/*
 * Makes request bodies for reviews, activities and test scores. New entries take their student
 * from `place`, while praising and deleting draw on what the school holds at that moment. The
 * scores include both 0 and 101 out of 100, so the bounds are tried too.
 */
import type { Actions, Walk } from './walk';

/** What teachers say of students, and take back. */
export const actions = ({ school, pick, place }: Walk): Actions => {
  // A function and not a value, so that reviews written during the walk can be drawn.
  const review = () => pick(school.moments.teacher_review);
  return {
    '/teacher_reviews/update.json': () => ({
      ...place(),
      content: pick(['很专注', '进步很大']),
      visual_range: pick(['org', 'all']),
    }),
    '/teacher_reviews/praise.json': () => ({ review_id: review().id, add: pick([true, false]) }),
    '/teacher_reviews/delete.json': () => ({ review_id: review().id }),
    '/students/activity/create.json': () => ({
      ...place(),
      content: '妈妈来电话了',
      save_to_moment: pick([true, false]),
    }),
    '/students/activity/delete.json': () => ({
      student_activity_id: pick(school.moments.student_activity).id,
    }),
    '/transcripts/single/create.json': () => ({
      student_id: place().student_id,
      title: '小测',
      score: pick([0, 60, 101]),
      total_score: 100,
      org_only_visible: false,
    }),
  };
};
