/*
 * Turns stored moments into the rows that pages show, and serves the moments of a lesson or a
 * student, praise, batch reviews and turned pictures. Requests find their records through the
 * helpers in records, and the lists send them through momentRow, which adds praise, comments and
 * what the caller may do. Changes are made on the found object, which is the one in
 * school.moments, so nothing is written back. The batch route depends on its order: it builds and
 * checks all reviews, sorts out which exist already, and only then stores.
 */
import { partition } from 'es-toolkit';
import type { MomentItem, MomentType } from '../../src/growth/MomentItem';
import type { getStudentGrowRecordList } from '../../src/growth/MomentsAndTranscriptsApi';
import type * as Api from '../../src/growth/TeacherReviewAndStudentWorksApi';
import type * as LessonApi from '../../src/lessons/LessonApi/reviews';
import { actOf } from '../books/act';
import { keptAttachments, sizedAttachments } from '../common/attachments';
import { arranges } from '../common/family';
import { wholeOf } from '../common/find';
import { namesOf } from '../common/lists';
import { isTheirs } from '../common/parts';
import { answer, type Caller, Refusal, type Routes, type Sending } from '../common/routes';
import { lessonToSee } from '../common/see';
import { namedOf } from '../common/studentRow';
import { isOpenTo } from '../crm/leads';
import type { Org, School } from '../School';
import { lessonOf, placeIn, rollOf } from '../timetable/lessons';
import { commentsUnder, sayerOf } from './comments';
import type { MomentRecord } from './Growth';
import {
  addMoment,
  findMoment,
  idIn,
  isReviewed,
  mayChange,
  momentsAbout,
  momentsIn,
  pageBefore,
} from './records';

/** An item as the lists and its page show it. */
export function momentRow(school: School, moment: MomentRecord, caller: Caller): MomentItem {
  const { id, type, student, lesson, content, attachments, read, by, time, praises } = moment;
  const { staff } = caller;
  // A row is read_only unless the moment or its lesson passes isTheirs; without a lesson the
  // moment is judged alone. The student's page opens only if isOpenTo agrees and the caller also
  // arranges lessons or teaches this one.
  return {
    id,
    type,
    content,
    attachments: sizedAttachments(school, attachments),
    read,
    student: namedOf(student),
    read_only: ![moment, lesson].some((one) => one && isTheirs(caller.org, one)),
    user: { name: by?.name },
    create_time: time,
    visual_range: moment.visual_range,
    lesson: lesson && { id: lesson.id },
    format_class_name: lesson?.class.name,
    praises: praises.map(sayerOf),
    comments: commentsUnder(school, moment, caller),
    view_student_detail:
      isOpenTo(school, caller)(student) && (arranges(staff) || !!lesson?.teachers.includes(staff)),
  };
}

type Praising = Sending<Api.PraiseParams, typeof Api.requestPraiseItem>;

const praising = (type: MomentType) =>
  answer<Praising>((school, { add, ...sent }, { org, staff }) => {
    const moment = findMoment(school, org, type, idIn(sent));
    // Taking the caller's praise out first makes "add" a switch: praising twice leaves one praise,
    // the later one, and a false "add" leaves none.
    moment.praises = moment.praises.filter(({ by }) => by !== staff);
    if (!add) return {};
    const praise = actOf(staff);
    moment.praises.push(praise);
    return { praise: sayerOf(praise) };
  });

/** What parents find in the growth record of a student. */
const archiveOf = (school: School, org: Org, student_id: number) =>
  momentsAbout(school, org, student_id, [
    'teacher_review',
    'student_works',
    'student_activity',
  ]).filter(({ type, save_to_moment }) => type !== 'student_activity' || save_to_moment);

export const momentRoutes: Routes = {
  'GET /teacher_reviews/list': answer<typeof LessonApi.getTeacherReviewsList>(
    (school, { lesson_id }, caller) => {
      const reviews = momentsIn(school, 'teacher_review', lessonOf(school, caller.org, lesson_id));
      return { teacher_reviews: reviews.map((one) => momentRow(school, one, caller)) };
    },
  ),
  'GET /student_works/list': answer<typeof LessonApi.getStudentWorksList>(
    (school, { lesson_id }, caller) => {
      const works = momentsIn(school, 'student_works', lessonOf(school, caller.org, lesson_id));
      return { student_works_list: works.map((one) => momentRow(school, one, caller)) };
    },
  ),
  'GET /moments/v2/student': answer<typeof getStudentGrowRecordList>(
    (school, { student_id, ...wanted }, caller) => {
      // The key decides, not its value: without lesson_id the student's archive comes in pages,
      // with it all reviews and works of that one lesson.
      if (!('lesson_id' in wanted)) {
        const shown = pageBefore(archiveOf(school, caller.org, student_id), wanted);
        return { student_moments: shown.map((one) => momentRow(school, one, caller)) };
      }
      const lesson = lessonToSee(school, caller, wanted.lesson_id, student_id);
      const student = school.students.find(({ id }) => id === student_id);
      // Without a student momentsIn would return the moments of the whole lesson, so an unknown id
      // has to end here.
      if (!student) return { student_moments: [] };
      // Reviews come before works, each kind newest first; the two aren't merged by time.
      const moments = (['teacher_review', 'student_works'] as const).flatMap((type) =>
        momentsIn(school, type, lesson, student),
      );
      return { student_moments: moments.map((one) => momentRow(school, one, caller)) };
    },
  ),

  'POST /teacher_reviews/praise.json': praising('teacher_review'),
  'POST /student_works/praise.json': praising('student_works'),
  'POST /students/activity_praise.json': praising('student_activity'),

  'GET /teacher_reviews/student_list': answer<typeof LessonApi.getTeacherReviewsStudentList>(
    (school, { lesson_id }, { org }) => {
      const lesson = lessonOf(school, org, lesson_id);
      const reviews = momentsIn(school, 'teacher_review', lesson);
      // student_list holds who is still to be reviewed, so a student who isn't signed in is left
      // out of it; review_list holds what is there already.
      return {
        student_list: rollOf(lesson)
          .filter(
            ({ signed, student }) =>
              signed &&
              isTheirs(org, { lesson, student }) &&
              !reviews.some((one) => one.student === student),
          )
          .map(({ student }) => namedOf(student)),
        review_list: reviews.map(({ student, time }) => ({
          student: namedOf(student),
          create_time: time,
        })),
      };
    },
  ),
  'POST /teacher_reviews/batch_update.json': answer<typeof LessonApi.requestBatchReview>(
    (school, { lesson_id, student_ids = [], appends = [], ...common }, { org, staff }) => {
      const lesson = lessonOf(school, wholeOf(org), lesson_id);
      // Nothing is stored while this runs, so one student who hasn't signed in stops the batch for
      // all, with no review half done.
      const reviews = student_ids.map((id) => {
        const { student, signed } = placeIn(school, org, lesson_id, id).entry;
        if (!signed) throw new Refusal(`${student.name}还未签到，无法点评`);
        const own = appends.find(({ student_id }) => student_id === id);
        // What is said to all comes first, then the student's own words on a new line. Dropping
        // blank parts avoids an empty line where only one of them is there.
        const content = [common.content, own?.content].filter(Boolean).join('\n');
        const attachments = keptAttachments([
          ...(common.attachments ?? []),
          ...(own?.attachments ?? []),
        ]);
        return { student, content, attachments };
      });
      if (!reviews.length) throw new Refusal('没有选择学员');
      // Checked for each student: with nothing said to all, everyone needs words or attachments of
      // their own.
      if (reviews.some(({ content, attachments }) => !content && !attachments.length)) {
        throw new Refusal('点评内容不能为空');
      }
      // Has to run before addMoment, since isReviewed reads the stored reviews and would count the
      // new ones.
      const [known, added] = partition(reviews, (one) => isReviewed(school, lesson, one.student));
      // The same batch comes again if its first reply got lost.
      const batch = student_ids.join();
      // The joined ids mark the batch, so the same students in another order don't match, nor does
      // the same choice by another teacher.
      const again = momentsIn(school, 'teacher_review', lesson).filter(
        (one) => one.batch === batch && one.by === staff,
      );
      // What is kept came from outside this batch and isn't touched. Say student 1 had a review,
      // and the first sending for 1, 2 and 3 added two. The repeat finds all three known, those of
      // 2 and 3 as its own, and keeps one; one isn't three, so it passes and names student 1 as
      // before.
      const kept = known.filter(({ student }) => !again.some((one) => one.student === student));
      const reviewed = kept.map(({ student }) => namedOf(student));
      // Refuses only if every chosen student has a review from elsewhere; if just some have, the
      // answer names them and the others go through.
      if (kept.length === reviews.length) {
        throw new Refusal(`${namesOf(reviewed)}在此课节中已有点评`);
      }
      // A repeat overwrites content and attachments in place; id, time, praise and comments stay,
      // and no second review arises.
      for (const one of again) {
        Object.assign(
          one,
          known.find(({ student }) => student === one.student),
        );
      }
      for (const review of added) {
        // The batch is stored with the review, as a repeat is recognised by it.
        addMoment(school, { type: 'teacher_review', lesson, batch, ...review }, actOf(staff));
      }
      return { reviewed };
    },
  ),

  /** For the shell, where a stored picture has been turned. */
  'POST /pictures/replace.json': answer<(params: TurnedPicture) => Promise<void>>(
    (school, { ref_type, ref_id, idx, image }, caller) => {
      const moment = findMoment(school, caller.org, ref_type as MomentType, ref_id);
      if (!mayChange(moment, caller)) throw new Refusal('您不能修改此图片', 403);
      // idx counts pictures alone: with a video, picture A and picture B, idx 1 is B.
      const old = moment.attachments.filter(({ type }) => type === 'image')[idx];
      // An idx out of range gives undefined, and the new key must be in school.files; both are
      // settled before anything changes.
      if (!old || !school.files.has(image)) throw new Refusal('图片不存在或已删除', 404);
      // Matching by object and not by idx puts the new picture in the old one's place among all
      // attachments, videos included.
      moment.attachments = moment.attachments.map((one) =>
        one === old ? keptAttachments([{ image }])[0] : one,
      );
    },
  ),
};

/** Which of a record's pictures is replaced, counted from 0, and the key of the new one. */
export interface TurnedPicture {
  ref_type: string;
  ref_id: number;
  idx: number;
  image: string;
}
