/*
 * Works out how many of the students who came to lessons got a review from the teacher, and how
 * many of those reviews a parent answered. signsIn makes one Sign for each student signed in a
 * lesson, and reviewsOf turns any list of them into counts and rates. The routes differ only in
 * how they group the signs before that: by day, by teacher or by class. Totals are worked out from
 * the signs again, not averaged from the rates of the groups.
 */
import { orderBy } from 'es-toolkit';
import type * as Api from '../../src/analysis/AnalysisApi/reviews';
import type { ReviewRow } from '../../src/analysis/AnalysisApi/reviews';
import type { DayRange, Range } from '../../src/analysis/frame/range';
import type { Place } from '../attendance/signRecords';
import { answer, type Routes, type Sending } from '../common/routes';
import type { Org, School } from '../School';
import { dayOf } from '../timetable/lessons';
import { expectedIn, lessonsIn, placesBy } from './attendance';
import { rateOf, spanOf } from './scope';

/** A student who was there, and what came of it. */
interface Sign extends Place {
  /**
   * True from the first review on: two reviews for one student in one lesson count once.
   */
  reviewed: boolean;
  /** A parent has said something to it. */
  answered: boolean;
}

/** Everybody who came to the lessons of some days: each of them can get a review. */
function signsIn(school: School, org: Org, range: DayRange | Range): Sign[] {
  // Lessons, students and reviews are matched as objects, not by id, so a copied record would find
  // nothing here.
  const reviews = Map.groupBy(school.moments.teacher_review, ({ lesson }) => lesson);
  // Only comments with a parent count; what staff write under a review doesn't make it answered.
  const answered = new Set(school.comments.flatMap(({ parent, under }) => (parent ? under : [])));
  return expectedIn(school, org, spanOf(range))
    .filter(({ entry }) => entry.signed)
    .map(({ lesson, entry }) => {
      // A review belongs to a lesson and a student, so those for classmates have to be dropped.
      const own = (reviews.get(lesson) ?? []).filter(({ student }) => student === entry.student);
      return {
        lesson,
        entry,
        reviewed: own.length > 0,
        answered: own.some((one) => answered.has(one)),
      };
    });
}

/**
 * The two rates have different bases. Of 4 signs with 3 reviewed and 1 answered, review_rate is
 * 75.00% and reply_review_rate is 1 of 3, 33.33%. Without signs, or without reviews, the rate
 * concerned is undefined.
 */
function reviewsOf(signs: Sign[]) {
  const teacher_review_count = signs.filter(({ reviewed }) => reviewed).length;
  const reply_teacher_review_count = signs.filter(({ answered }) => answered).length;
  return {
    teacher_review_count,
    reply_teacher_review_count,
    review_rate: rateOf(teacher_review_count, signs.length),
    reply_review_rate: rateOf(reply_teacher_review_count, teacher_review_count),
  };
}

/** How many of those who came in some days got a review. */
export const countReviews = (school: School, org: Org, range: DayRange | Range) =>
  reviewsOf(signsIn(school, org, range)).teacher_review_count;

const by = (dimension: 'teacher' | 'class') =>
  answer<Sending<DayRange, typeof Api.getAnalysisTeacherReviewRateByMore>>(
    (school, range, { org }) => {
      const signs = signsIn(school, org, range);
      // The ! on review_rate holds as long as a row has at least one place, since rateOf gives
      // undefined only for a whole of 0.
      const rows = placesBy(signs, dimension).map(
        ({ of, places }): ReviewRow => ({
          ...of,
          ...reviewsOf(places),
          review_rate: reviewsOf(places).review_rate!,
          sign_count: places.length,
          lesson_count: lessonsIn(places),
        }),
      );
      // Rates are text, so they are parsed for sorting: as text, "9.00%" would come before
      // "75.00%".
      return {
        total_review_rate: reviewsOf(signs).review_rate,
        teacher_review: orderBy(rows, [(row) => Number.parseFloat(row.review_rate)], ['desc']),
      };
    },
  );

export const reviewRoutes: Routes = {
  'GET /analysis/teacher_review_rate/by_day': answer<typeof Api.getAnalysisTeacherReviewRateByDay>(
    (school, range, { org }) => {
      const signs = signsIn(school, org, range);
      // A day on which nobody was signed has no group and so no point on the chart. It also means
      // that review_rate is defined for each day, while a day without reviews needs the 0.00% for
      // replies.
      const days = Map.groupBy(signs, ({ lesson }) => dayOf(lesson));
      const rates = Array.from(days.values(), reviewsOf);
      const total = reviewsOf(signs);
      return {
        total_review_rate: total.review_rate,
        total_reply_review_rate: total.reply_review_rate,
        teacher_review: {
          x: [...days.keys()],
          y_series: [
            { data: rates.map(({ review_rate }) => review_rate!) },
            { data: rates.map(({ reply_review_rate = '0.00%' }) => reply_review_rate) },
          ],
        },
      };
    },
  ),
  'GET /analysis/teacher_review_rate/by_teacher': by('teacher'),
  'GET /analysis/teacher_review_rate/by_class': by('class'),
};
