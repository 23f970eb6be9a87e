/*
 * Serves two lists that aren't tied to one lesson: reviews and works by time and teacher, and the
 * caller's own reviews by keyword. Both narrow the records first, then cut a page, and only then
 * build rows through momentRow.
 */
import type * as MomentApi from '../../src/growth/MomentsAndTranscriptsApi';
import type * as Api from '../../src/growth/TeacherReviewAndStudentWorksApi';
import { arranges } from '../common/family';
import { heldBy } from '../common/find';
import { page } from '../common/lists';
import { answer, type Caller, type Routes } from '../common/routes';
import type { School } from '../School';
import type { MomentRecord } from './Growth';
import { momentRow } from './moments';
import { newestFirst, pageBefore } from './records';

const rowsOf = (school: School, moments: MomentRecord[], caller: Caller) =>
  moments.map((one) => momentRow(school, one, caller));

export const feedRoutes: Routes = {
  'GET /moments': answer<typeof MomentApi.getMoments>(
    (school, { teacher_id, ...wanted }, caller) => {
      // Without bounds every time passes. The start counts and the end doesn't, so ranges that
      // meet share no record.
      const { start_time = 0, end_time = Infinity } = wanted;
      const { teacher_review, student_works } = school.moments;
      const moments = [...teacher_review, ...student_works]
        .filter(heldBy(school, caller.org))
        .filter(
          ({ by, time }) =>
            (!teacher_id || by?.id === teacher_id) && time >= start_time && time < end_time,
        );
      // The filters have to come first, as pageBefore counts on what it is given. With cpp 2 and
      // times 50, 40, 40, 30 it gives three records, and cursor 40 goes on at 30.
      return {
        moments: rowsOf(school, pageBefore(moments, wanted), caller),
        can_view_staff: arranges(caller.staff),
      };
    },
  ),
  'GET /teacher_reviews/list/by_user': answer<typeof Api.getHistoryTeacherReviewList>(
    (school, { kw = '', ...paging }, caller) => {
      // An empty kw is part of every text, so it leaves all of the caller's reviews.
      const own = school.moments.teacher_review.filter(
        ({ by, content, student }) =>
          by === caller.staff && [content, student.name].some((text) => text.includes(kw)),
      );
      return { teacher_reviews: rowsOf(school, page(newestFirst(own), paging), caller) };
    },
  ),
};
