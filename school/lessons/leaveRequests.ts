/*
 * Shows requests for leave, by org or by lesson, and lets staff answer them. A request starts as
 * 'waiting' and can be answered once. Agreeing goes through the attendance of the lesson, refusing
 * sends the parents a message, and in both cases the request itself is written last. Staff can
 * also put themselves on the list of those who are told of new requests.
 */
import type * as Api from '../../src/lessons/AskForLeaveApi';
import type { LessonLeave } from '../../src/lessons/AskForLeaveApi';
import type { LeaveRequest } from '../../src/lessons/LeaveRequest';
import { placeToChange, tagStudent } from '../attendance/signs';
import { now } from '../common/clock';
import { find, heldBy } from '../common/find';
import { page } from '../common/lists';
import { isSeen } from '../common/parts';
import { answer, Refusal, type Routes } from '../common/routes';
import { namedOf } from '../common/studentRow';
import { tellParents } from '../phone';
import type { LeaveRecord, LessonRecord, Org, School, Staff } from '../School';
import { lessonOf } from '../timetable/lessons';
import { lessonRow } from './lessonRows';

/** What was asked for a lesson. */
export const leavesIn = (school: School, org: Org, lesson: LessonRecord) =>
  school.leaveRequests.filter((one) => one.lesson === lesson && isSeen(org, one));

/**
 * The short form, for a list within one lesson, which therefore doesn't name the lesson.
 */
const lessonLeave = ({ id, student, ask_for_reason, result }: LeaveRecord): LessonLeave => ({
  ask_for_leave_id: id,
  student_name: student.name,
  avatar_uri: student.avatar_uri,
  ask_for_leave_reason: ask_for_reason,
  ask_for_leave_result: result,
});

/**
 * The full form. What is left in `request` is passed on as it is, while student, lesson and staff
 * are cut down to what a page needs. A request without `op_user` keeps it undefined.
 */
const leaveRow = (
  school: School,
  { student, lesson, op_user, ...request }: LeaveRecord,
): LeaveRequest => ({
  ...request,
  student: namedOf(student),
  lesson: lessonRow(school, lesson),
  op_user: op_user && { name: op_user.name },
});

/**
 * Adds the field to the school's type from here, next to the routes that use it.
 */
declare module '../School' {
  interface School {
    /** Who is told of new requests. */
    leaveSubscribers: Staff[];
  }
}

export const leaveRequestRoutes: Routes = {
  'GET /ask_for_leave/by_org/list': answer<typeof Api.getAskForLeaveByOrg>(
    (school, { status, ...paging }, { org, staff }) => {
      // Without a `status` all are listed. They are turned round before paging, so the first page
      // starts with the request that was stored last.
      const requests = school.leaveRequests
        .filter(heldBy(school, org))
        .filter((one) => !status || one.result === status)
        .toReversed();
      return {
        ask_for_leaves: page(requests, paging).map((one) => leaveRow(school, one)),
        notify_subscribed: school.leaveSubscribers.includes(staff),
      };
    },
  ),
  'POST /ask_for_leave/notify_subscribed/update.json': answer<
    (params: { notify_subscribed: boolean }) => Promise<void>
  >((school, { notify_subscribed }, { staff }) => {
    // Taken out first in either case, so subscribing twice still leaves one entry.
    const others = school.leaveSubscribers.filter((one) => one !== staff);
    school.leaveSubscribers = notify_subscribed ? [...others, staff] : others;
  }),
  'GET /ask_for_leave_list': answer<typeof Api.getAskForLeaveListWithLesson>(
    (school, { lesson_id }, { org }) => {
      const requests = leavesIn(school, org, lessonOf(school, org, lesson_id));
      // `groupBy` makes no key for a group without members, hence the empty lists as defaults.
      // Whatever is not 'waiting' counts as processed, agreed or not.
      const { waiting = [], processed = [] } = Object.groupBy(requests, ({ result }) =>
        result === 'waiting' ? 'waiting' : 'processed',
      );
      return {
        ask_for_leave: {
          waiting: waiting.map(lessonLeave),
          processed: processed.map(lessonLeave),
        },
      };
    },
  ),
  'GET /ask_for_leave/detail': answer<typeof Api.getAskForLeaveListDetail>(
    (school, { ask_for_leave_id }, { org }) => ({
      ask_for_leave: leaveRow(school, find(school, org, 'leaveRequests', ask_for_leave_id)),
    }),
  ),
  'POST /v2/ask_for_leave_result/result.json': answer<typeof Api.requestAskForLeaveResult>(
    (school, { ask_for_leave_id, result, consume, refuse_reason }, { org, staff }) => {
      // The id may come as text, while records are found by number.
      const request = find(school, org, 'leaveRequests', Number(ask_for_leave_id));
      const { student, lesson } = request;
      // Keeps a second answer from changing attendance or writing to the parents again.
      if (request.result !== 'waiting') throw new Refusal('此申请已处理');
      if (result === 'agreed') {
        const place = placeToChange(school, org, { lesson_id: lesson.id, student_id: student.id });
        const outcome = tagStudent(school, place, '请假', consume, staff);
        // Returns before the request is touched: it stays 'waiting', and the same answer can be
        // sent again with what was lacking.
        if ('need_more_info' in outcome) return outcome;
      } else {
        // The reason can be left out, and then its colon goes too.
        const reason = refuse_reason ? `：${refuse_reason}` : '';
        tellParents(
          school,
          student,
          `「${lesson.class.name}」${student.name}的请假未通过${reason}。`,
        );
      }
      const time = now();
      // Reached only when attendance was changed or the parents were told, so a refusal on the way
      // leaves the request open.
      Object.assign(request, { result, refuse_reason, reply_time: time, op_user: staff });
      return {};
    },
  ),
};
