/*
 * Keeps what parents say about lessons in school.ratings and reads it back for staff. Both the
 * sample data and a parent's answer go through rate, which numbers and stores the record. One
 * route lists ratings newest first with totals, and the other sums them up by teacher. The parent
 * side offers a lesson until a rating exists for that lesson and student, so storing one is also
 * what takes the offer away.
 */
import { maxBy, meanBy, minBy, orderBy, round } from 'es-toolkit';
import type { AttachmentItem } from '../../src/common/attachments/AttachmentItem';
import type * as Api from '../../src/parent/ratings/TeacherRatingApi';
import { settings } from '../../src/settings';
import { actOf } from '../books/act';
import type { Act } from '../books/Books';
import { sizedAttachments } from '../common/attachments';
import { now } from '../common/clock';
import { heldBy } from '../common/find';
import { nextId, pageBelow, under } from '../common/lists';
import { answer, type Routes } from '../common/routes';
import type { Others } from '../others';
import type { LessonRecord, Org, School, StudentRecord } from '../School';
import { pictureKey } from '../sample/files';
import { parentsMay } from './miniProgram';

/** What a parent thinks of a lesson and its teachers. */
export interface RatingRecord extends Act {
  id: number;
  org_id: number;
  student: StudentRecord;
  lesson: LessonRecord;
  /** Stars, from 1 to 5. */
  rating: number;
  content: string;
  attachments: AttachmentItem[];
  /** The school doesn't tell who it was. */
  anonymous?: boolean;
}
declare module '../School' {
  interface School {
    /** Oldest first. */
    ratings: RatingRecord[];
  }
}

/**
 * A caller has to name the student, the lesson and the stars. The other fields may be left out,
 * since rate fills them in or sets them itself.
 */
type Said = Pick<RatingRecord, 'student' | 'lesson' | 'rating'> & Partial<RatingRecord>;

export function rate(school: School, said: Said, { time }: Act) {
  const { org_id } = said.lesson;
  const id = nextId(school, 'ratings');
  // The order of the spread matters. The empty content and attachments come first and give way to
  // what was said, while id, org_id and time come last, so a caller can't replace them.
  school.ratings.push({ content: '', attachments: [], ...said, id, org_id, time });
}

/**
 * An empty text stands for a parent who gave stars without words. The list is used in rotation, so
 * its length also decides how many lessons are rated.
 */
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
  const time = now();
  // Lessons without a signed student are dropped here, which is what keeps the remainder by
  // signed.length below from being a remainder by zero.
  const held = school.lessons
    .filter(heldBy(school, org))
    .filter((one) => one.end_time < time && one.students.some((s) => s.signed));
  const drawn = { type: 'image' as const, url: settings.fileHost + pictureKey('castle') };
  // With eight texts this takes the last 24 lessons, or as many as there are. The place counts
  // from 0 within that slice, not within school.lessons.
  for (const [place, lesson] of held.slice(-3 * SAID.length).entries()) {
    const signed = lesson.students.filter((one) => one.signed);
    // The place picks a different student from lesson to lesson: at place 4 with three signed
    // students, 4 % 3 gives the second one.
    const { student } = signed[place % signed.length];
    const [rating, content] = SAID[place % SAID.length];
    // Just one text contains this word, the fourth, so places 3, 11 and 19 get the picture.
    const attachments = content.includes('进步') ? [drawn] : [];
    const said = { student, lesson, rating, content, attachments, anonymous: rating < 3 };
    rate(school, said, { time: lesson.end_time });
  }
}

/**
 * This limit decides both the filter and the count of negative feedback. For whole stars it agrees
 * with the samples, which hide the name below 3.
 */
const isBad = ({ rating }: RatingRecord) => rating <= 2;
const isIllustrated = ({ attachments }: RatingRecord) => attachments.length > 0;

/**
 * Copies just the name and picture, so that the other fields of a student or teacher record don't
 * go out with the answer.
 */
const faceOf = ({ name, avatar_uri }: { name: string; avatar_uri?: string }) => ({
  name,
  avatar_uri,
});

/**
 * For an anonymous rating the first spread adds nothing, so student, lesson times and class name
 * are absent from the row. The teachers stay, as the rating is about them.
 */
function rowOf(school: School, one: RatingRecord): Api.TeacherRatingItem {
  const { lesson, anonymous, student } = one;
  const { start_time, end_time } = lesson;
  return {
    // The lesson would tell who it was, too.
    ...(!anonymous && {
      student: faceOf(student),
      lesson: { start_time, end_time },
      class_name: lesson.class.name,
    }),
    teacher_rating: {
      id: one.id,
      rating: one.rating,
      content: one.content,
      attachments: sizedAttachments(school, one.attachments),
      teachers: lesson.teachers.map(faceOf),
      is_anonymous: anonymous,
      create_time: one.time,
    },
  };
}

export const ratingRoutes: Routes = {
  'GET /teacher_ratings/list': answer<typeof Api.getTeacherRatings>(
    (school, { negative_feedback, have_attachments, ...cursor }, { org }) => {
      // The three counts below are taken from this list before the filters of the request apply,
      // so they stay the same whichever filter is chosen.
      const own = school.ratings.filter(heldBy(school, org));
      const wanted = own.filter(
        (one) => (!negative_feedback || isBad(one)) && (!have_attachments || isIllustrated(one)),
      );
      // reverse changes the array in place. That is harmless to the stored order because wanted is
      // a new array made by filter, and it has to happen before the page is cut so that the newest
      // come first.
      const { shown, next_cursor } = pageBelow(wanted.reverse(), cursor);
      return {
        list: shown.map((one) => rowOf(school, one)),
        next_cursor,
        all_teacher_rating_count: own.length,
        negative_feedback_count: own.filter(isBad).length,
        have_attachments_count: own.filter(isIllustrated).length,
      };
    },
  ),
  'GET /teacher_ratings/analysis_by_teacher': answer<typeof Api.getTeacherRatingsAnalysis>(
    (school, { start_ts, end_ts }, { org }) => {
      // The start belongs to the period and the end doesn't, so two adjoining periods don't count
      // the same rating twice.
      const own = school.ratings
        .filter(heldBy(school, org))
        .filter((one) => one.time >= start_ts && one.time < end_ts);
      const stars = ({ rating }: RatingRecord) => rating;
      // A rating is grouped under the teachers of its lesson, so with two teachers it counts for
      // both. Stars of 5, 4 and 4 give an average of 4.3.
      const rows = under(own, ({ lesson }) => lesson.teachers).map(({ key, rows }) => ({
        teacher: faceOf(key),
        avg_rating: round(meanBy(rows, stars), 1),
        max_rating: maxBy(rows, stars)?.rating,
        min_rating: minBy(rows, stars)?.rating,
      }));
      // The order goes by the rounded average: 4.33 and 4.28 both became 4.3 and rank as equal.
      return { list: orderBy(rows, ['avg_rating'], ['desc']) };
    },
  ),
};

/** Whose parents can still say what they think of a lesson. */
const silentIn = (school: School, lesson: LessonRecord) =>
  lesson.students.filter(
    ({ signed, student }) =>
      signed &&
      student.bind_wechat &&
      !school.ratings.some((one) => one.lesson === lesson && one.student === student),
  );

/** A parent who may say what they think of a lesson that is over, the last one first. */
export const raters: Others = (school, org_id) => {
  const org = school.orgs.find(({ id }) => id === org_id);
  if (!org || !parentsMay(org).teacher_rating) return [];
  // The search runs from the end of school.lessons, and a length of 0 counts as no match. A lesson
  // that ends at this very moment is already over.
  const lesson = school.lessons.findLast(
    (one) => one.org_id === org_id && one.end_time <= now() && silentIn(school, one).length,
  );
  if (!lesson) return [];
  return silentIn(school, lesson)
    .slice(0, 1)
    .map(({ student }) => {
      // The stars are fixed when the answers are built, and the text arrives when one is chosen.
      // Once rate has run, silentIn leaves this student out, so the next call moves on to another
      // student or an earlier lesson.
      const say =
        (rating: number) =>
        ({ 想说的话: content }: Record<string, string>) =>
          rate(school, { student, lesson, rating, content }, actOf());
      return {
        to: `${student.name}的家长`,
        text: `「${lesson.class.name}」下课了，点评老师`,
        about: { pageName: 'teacher_rating_list' },
        writes: { 想说的话: '孩子很喜欢这节课。' },
        answers: { 非常满意: say(5), 差: say(2) },
      };
    });
};
