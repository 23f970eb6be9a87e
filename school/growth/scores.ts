/*
 * Reads one student's scores out of the org's transcripts, as a paged list and as a curve. Both
 * routes start from `scoresOf`, which pairs each score with its transcript, oldest first. The list
 * turns that order round, while the curve keeps it and numbers its points by it.
 */
import { sortBy, uniq } from 'es-toolkit';
import { DAY } from '../../src/common/time/Day';
import type * as Api from '../../src/growth/MomentsAndTranscriptsApi';
import { heldBy } from '../common/find';
import { page, pageAt } from '../common/lists';
import { lookAt } from '../common/parts';
import { answer, type Routes } from '../common/routes';
import { isElsewhere } from '../common/see';
import type { Org, School } from '../School';

/** What a student has scored in the org, the oldest first. */
function scoresOf(school: School, org: Org, student_id: number) {
  // Students are compared by identity below, so an id that isn't found matches no score and gives
  // an empty result.
  const student = school.students.find(({ id }) => id === student_id);
  if (student) lookAt(org, student);
  // The `id` settles the order of transcripts with the same time. `scores` is split off so that
  // the other students' scores don't travel along.
  return sortBy(school.transcripts.filter(heldBy(school, org)), ['time', 'id']).flatMap(
    ({ scores, ...transcript }) =>
      scores.filter((one) => one.student === student).map(({ score }) => ({ transcript, score })),
  );
}

/**
 * The curve numbers its points before it cuts them to the time range: of five points, a range that
 * covers the last two returns indexes 4 and 5. A score of 2 out of 3 becomes 66.67 percent.
 * Without a `score_category_id` the curve holds the scores that have no category.
 */
export const scoreRoutes: Routes = {
  'GET /scores/student/list': answer<typeof Api.getStudentScoreList>(
    (school, { student_id, ...cursor }, { org }) => {
      // Reverses the new array that `scoresOf` built, not the school's own.
      const scores = scoresOf(school, org, student_id).reverse();
      const { paging, next_cursor } = pageAt(cursor, scores);
      // The categories come from the whole list, not from the page, so they stay the same while
      // paging.
      return {
        list: page(scores, paging).map(({ score, transcript }) => ({
          transcript_id: transcript.id,
          transcript_title: transcript.title,
          transcript_score_scope: transcript.lesson ? 'lesson' : 'single',
          score_category: transcript.category,
          score,
          total_score: transcript.total_score,
          create_time: transcript.time,
        })),
        next_cursor,
        score_categories: uniq(scores.flatMap(({ transcript }) => transcript.category ?? [])),
        read_only: isElsewhere(school, org, student_id),
      };
    },
  ),
  'GET /scores/student/curve': answer<typeof Api.getStudentScoreCurve>(
    (school, { student_id, score_category_id, start_ts = 0, end_ts = Infinity }, { org }) => ({
      points: scoresOf(school, org, student_id)
        .filter(({ transcript: { category } }) => category?.id === score_category_id)
        .map(({ score, transcript: { total_score, time } }, place) => ({
          index: place + 1,
          percentage: Number(((score / total_score) * 100).toFixed(2)),
          score,
          total_score,
          create_time: time,
        }))
        .filter(({ create_time }) => create_time >= start_ts && create_time < end_ts + DAY),
    }),
  ),
};
