/*
 * Lists trial lessons for the workbench, and the earlier trials and orders of a lead. Both routes
 * pair each lesson with the student's entry in it, sort the pairs by `newestFirst`, cut out a page
 * and turn just that page into records with `trialRecord`. What counts as earlier is whatever
 * `isPresent` doesn't claim for the lead as it stands now.
 */
import { orderBy } from 'es-toolkit';
import type * as Api from '../../src/crm/CrmApi';
import type { getTrialLessons, TrialLessonRecord } from '../../src/org/OrgApi/trials';
import { campusFrom } from '../common/family';
import { heldBy } from '../common/find';
import { namesOf, page } from '../common/lists';
import { answer, checkRight, type Routes } from '../common/routes';
import { namedOf } from '../common/studentRow';
import { rowOf, waitingIn } from '../orders/orderLists';
import type { LessonRecord, Org, RollCallEntry, School } from '../School';
import { takesPlace } from '../timetable/figures';
import { activitiesOf, isPresent, leadToSee, mayFollow, ordersOf, trialsOf } from './leads';

interface Trial {
  lesson: LessonRecord;
  entry: RollCallEntry;
}

/**
 * Joins a lesson and its entry with the student's last lead in `school.leads`. A student without a
 * lead gets an activity count of 0 and no `op_user`.
 */
function trialRecord(school: School, org: Org, { lesson, entry }: Trial): TrialLessonRecord {
  const { student, signed, tag } = entry;
  const { id, start_time, end_time, class: of, classroom, teachers } = lesson;
  const lead = school.leads.findLast((one) => one.student === student);
  const told = lead ? activitiesOf(school, lead) : [];
  // The last activity about this very class names who arranged the trial; `bring` records the
  // class for that. Failing that, the lead's salesman is named.
  const by = told.findLast((one) => one.class === of)?.by ?? lead?.salesman;
  return {
    student: namedOf(student),
    activity_count: told.length,
    op_user: by && { name: by.name },
    lesson: {
      id,
      start_time,
      end_time,
      class: { name: of.name },
      classroom: classroom && { name: classroom.name },
      teacher_name: namesOf(teachers),
    },
    org_name: campusFrom(school, org, lesson),
    sign: { signed, tag },
  };
}

const newestFirst = <Row extends Trial>(trials: Row[]) =>
  orderBy(trials, [({ lesson }) => lesson.start_time], ['desc']);

export const trialListRoutes: Routes = {
  'GET /workbench/trial_lessons': answer<typeof getTrialLessons>((school, paging, { org }) => {
    // An entry has to be a trial and be held by the org, and its lesson has to take place, before
    // it is sorted and paged.
    const isHeld = heldBy(school, org);
    const trials = school.lessons
      .flatMap((lesson) => lesson.students.map((entry) => ({ lesson, entry })))
      .filter(({ entry }) => entry.have_trial_lesson && isHeld(entry))
      .filter(({ lesson }) => takesPlace(school, lesson));
    return {
      trial_lessons_records: page(newestFirst(trials), paging).map((one) =>
        trialRecord(school, org, one),
      ),
    };
  }),
  'GET /crm/leads/history_data': answer<typeof Api.requestCrmLeadsHistoryData>(
    (school, { leads_id, history_data_type, ...paging }, caller) => {
      const { org } = caller;
      const lead = leadToSee(school, caller, leads_id);
      // Tells the present from the past for trials and orders alike.
      const isNow = isPresent(lead);
      if (history_data_type === 'student_orders') {
        checkRight(mayFollow(school, caller, lead)); // they tell of money
        const waiting = waitingIn(school, org);
        // `filter` makes a new array, so reversing it below doesn't disturb the one it came from.
        const earlier = ordersOf(school, lead).filter((one) => !isNow(one));
        return {
          student_orders: page(earlier.reverse(), paging).map((order) =>
            rowOf(school, order, waiting(order)),
          ),
        };
      }
      // Any type other than 'student_orders' gets trials, which don't ask for the right to follow
      // the lead.
      const earlier = newestFirst(trialsOf(school, lead).filter((one) => !isNow(one)));
      return { trial_lessons: page(earlier, paging).map((one) => trialRecord(school, org, one)) };
    },
  ),
};
