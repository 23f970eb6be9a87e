import { maxBy, meanBy, minBy, orderBy, round } from 'es-toolkit';
import type * as Api from '../../src/parent/ratings/TeacherRatingApi';
import type { Act } from '../books/Books';
import { nextId, under } from '../common/lists';
import { answer, type Routes } from '../common/routes';
import type { LessonRecord, Org, School, StudentRecord } from '../School';

/** What a parent thinks of a lesson and its teachers. */
export interface RatingRecord extends Act {
  id: number;
  org_id: number;
  student: StudentRecord;
  lesson: LessonRecord;
  /** Stars, from 1 to 5. */
  rating: number;
  content: string;
  /** The school doesn't tell who it was. */
  anonymous?: boolean;
}
declare module '../School' {
  interface School {
    /** Oldest first. */
    ratings: RatingRecord[];
  }
}

const SAID: [rating: number, content: string][] = [
  [5, '孩子一下课就说下周还要来，老师很有耐心。'],
  [5, ''],
  [4, '讲得很清楚，要是能多留一点练习时间就更好了。'],
  [5, '每节课都有进步，谢谢老师！'],
  [3, '今天教室有点吵。'],
  [4, ''],
  [5, '老师记得每个孩子的名字，很用心。'],
  [2, '晚了十分钟才开始上课。'],
];

/** Of each of the last lessons, somebody's parents say something. */
export function sampleRatings(school: School, org: Org) {
  const time = Date.now() / 1000;
  const held = school.lessons.filter(
    (one) => one.org_id === org.id && one.end_time < time && one.students.some((s) => s.signed),
  );
  for (const [place, lesson] of held.slice(-3 * SAID.length).entries()) {
    const signed = lesson.students.filter((one) => one.signed);
    const [rating, content] = SAID[place % SAID.length];
    school.ratings.push({
      id: nextId(school, 'ratings'),
      org_id: org.id,
      student: signed[place % signed.length].student,
      lesson,
      rating,
      content,
      anonymous: rating < 3,
      time: lesson.end_time,
    });
  }
}

export const ratingRoutes: Routes = {
  'GET /teacher_ratings/analysis_by_teacher': answer<typeof Api.getTeacherRatingsAnalysis>(
    (school, { start_ts, end_ts }, { org }) => {
      const own = school.ratings.filter(
        (one) => one.org_id === org.id && one.time >= start_ts && one.time < end_ts,
      );
      const stars = ({ rating }: RatingRecord) => rating;
      const rows = under(own, ({ lesson }) => lesson.teachers).map(({ key, rows }) => ({
        teacher: { name: key.name, avatar_uri: key.avatar_uri },
        avg_rating: round(meanBy(rows, stars), 1),
        max_rating: maxBy(rows, stars)?.rating,
        min_rating: minBy(rows, stars)?.rating,
      }));
      return { list: orderBy(rows, ['avg_rating'], ['desc']) };
    },
  ),
};
