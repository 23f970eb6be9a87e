/*
 * Keeps the times of day of an org for three uses in one list and serves routes to read, add and
 * delete them. The route settles the use, not the request, and the org comes from the caller. New
 * ranges pass through checkTimes before they are stored, and reading strips the org and the use
 * from what is handed out.
 */
import { pull } from 'es-toolkit';
import type * as Face from '../../src/face/FaceRecognitionApi/settings';
import type * as Common from '../../src/lessons/LessonApi/commonTimes';
import type * as Api from '../../src/scheduling/TimetableApi';
import type { DayTimeRange, NewDayTimeRange } from '../../src/scheduling/timetables/DayTimeRange';
import { settings, stocked } from '../common/family';
import { find } from '../common/find';
import { nextId } from '../common/lists';
import { answer, type Caller, Refusal, type Routes } from '../common/routes';
import type { Org, School } from '../School';

/**
 * Adds the list to the School type alone; whoever builds a school has to supply the array itself.
 */
declare module '../School' {
  interface School {
    dayTimes: DayTimeRecord[];
  }
}
/** A time of day that an org keeps for bookings, for new lessons, or for when students go home. */
interface DayTimeRecord extends DayTimeRange {
  org_id: number;
  use: 'booking' | 'lesson' | 'leave';
}
type Use = DayTimeRecord['use'];

/**
 * Typed as a record over Use, so a further use does not compile until it has an entry here.
 */
const SAMPLE: Record<Use, string[]> = {
  booking: ['09:00-09:45', '10:00-10:45', '14:00-14:45', '15:00-15:45', '18:30-19:15'],
  lesson: ['09:00-10:30', '10:45-12:15', '14:00-15:30', '18:00-19:30'],
  leave: ['11:45-12:30', '17:00-18:00'],
};

/**
 * Appends without looking at what is there, so a second call for the same org and use adds the
 * same ranges again.
 */
export function sampleDayTimes(
  school: School,
  org_id: number,
  uses: Use[] = ['booking', 'lesson', 'leave'],
) {
  for (const use of uses) {
    for (const range of SAMPLE[use]) {
      const [start_time, end_time] = range.split('-');
      const id = nextId(school, 'dayTimes');
      school.dayTimes.push({ id, org_id, use, start_time, end_time });
    }
  }
}

/**
 * Counts from midnight: '10:30' gives 630 and '09:00' gives 540, so the common period between them
 * is described as 90分钟.
 */
const minutes = (time: string) => {
  const [hour, minute] = time.split(':').map(Number);
  return hour * 60 + minute;
};

/** Refuses what is no time of one day. */
export function checkTimes({ start_time, end_time }: NewDayTimeRange) {
  // Both digits of the hour are required, from 00:00 to 23:59: '9:00' and '24:00' are refused.
  if (![start_time, end_time].every((time) => /^([01]\d|2[0-3]):[0-5]\d$/.test(time))) {
    throw new Refusal('请选择时间');
  }
  // Comparing as text is right because the pattern above has forced equal widths; '9:00' would
  // sort after '10:30'. Equal times are refused, and so is a range past midnight such as 22:00 to
  // 01:00.
  if (start_time >= end_time) throw new Refusal('结束时间要晚于开始时间');
}

/**
 * Ranges come in the order in which they were added, not by time of day. Callers get new objects,
 * so changing one does not touch the stored record.
 */
export const dayTimesOf = ({ dayTimes }: School, org: Org, use: Use): DayTimeRange[] =>
  dayTimes
    .filter((one) => one.org_id === org.id && one.use === use)
    .map(({ id, start_time, end_time }) => ({ id, start_time, end_time }));

/**
 * Takes just the two times from the request, so other fields sent along are not stored.
 */
function add(school: School, { org }: Caller, use: Use, { start_time, end_time }: NewDayTimeRange) {
  checkTimes({ start_time, end_time });
  const id = nextId(school, 'dayTimes');
  school.dayTimes.push({ id, org_id: org.id, use, start_time, end_time });
}

function remove(school: School, { org }: Caller, use: Use, id: number) {
  const range = find(school, org, 'dayTimes', id);
  // All three uses share one run of ids. An id of another use is answered as if it did not exist,
  // so the booking route cannot delete a lesson time.
  if (range.use !== use) throw new Refusal('记录不存在或已删除', 404);
  // Changes the array in place and compares by identity, so it needs the stored object and not a
  // copy from dayTimesOf.
  pull(school.dayTimes, [range]);
}

export const dayTimeRoutes: Routes = {
  ...settings({
    'GET /timetables/one': answer<typeof Api.getTimetablesOne>((school, _params, { org }) => ({
      timetable: dayTimesOf(school, org, 'booking'),
    })),
    'POST /timetables/add.json': answer<typeof Api.requestAddTimeTable>((school, range, caller) =>
      add(school, caller, 'booking', range),
    ),
    'POST /timetables/delete.json': answer<typeof Api.requestDeleteTimeTable>(
      (school, { frame_id }, caller) => remove(school, caller, 'booking', frame_id),
    ),
  }),

  ...stocked({
    'GET /lessons/common_time_period': answer<typeof Common.getLessonsCommonTimePeriod>(
      (school, _params, { org }) => ({
        common_time_periods: dayTimesOf(school, org, 'lesson').map((range) => ({
          ...range,
          desc: `${minutes(range.end_time) - minutes(range.start_time)}分钟`,
        })),
      }),
    ),
    'POST /lessons/common_time_period/add.json': answer<
      typeof Common.requestAddLessonsCommonTimePeriod
    >((school, range, caller) => add(school, caller, 'lesson', range)),
    'POST /lessons/common_time_period/delete.json': answer<
      typeof Common.requestDeleteLessonsCommonTimePeriod
    >((school, { common_time_period_id: id }, caller) => remove(school, caller, 'lesson', id)),
  }),

  ...settings({
    'GET /face_recognition/face/leave_time_ranges': answer<typeof Face.getFaceLeaveTimeRanges>(
      (school, _params, { org }) => ({ list: dayTimesOf(school, org, 'leave') }),
    ),
    'POST /face_recognition/face/leave_time_ranges/add.json': answer<
      typeof Face.requestAddFaceLeaveTimeRange
    >((school, range, caller) => add(school, caller, 'leave', range)),
    'POST /face_recognition/face/leave_time_ranges/delete.json': answer<
      typeof Face.requestDeleteFaceLeaveTimeRange
    >((school, { leave_time_range_id: id }, caller) => remove(school, caller, 'leave', id)),
  }),
};
