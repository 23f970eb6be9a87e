import { omit, pick } from 'es-toolkit';
import type * as ClassApi from '../../src/classes/ClassSettingApi';
import { dayjs } from '../../src/common/CommonUtils/dayjs';
import type * as Api from '../../src/scheduling/BookingApi';
import type {
  AppointmentRules,
  RuleChange,
  RuleStrategy,
} from '../../src/scheduling/booking/AppointmentRules';
import { now } from '../common/clock';
import { arranging, settings } from '../common/family';
import { answer, offeredBy, Refusal, type Routes } from '../common/routes';
import type { ClassRecord, LessonRecord, Org, School } from '../School';
import { classOf } from '../timetable/find';
import { dayTimesOf } from './dayTimes';
import { bookableTeachers } from './teacherTimes';

declare module '../School' {
  interface School {
    bookingRules: BookingRulesRecord[];
  }
}
type ClassType = 'group' | '1v1';
/** How lessons are booked in an org, or in a class that has had rules of its own. */
interface BookingRulesRecord {
  org_id: number;
  type: ClassType;
  class?: ClassRecord;
  /** The class goes by the org's rules again. */
  unused?: boolean;
  rules: AppointmentRules;
}

/** What only the org is asked for: it holds for classes with rules of their own, too. */
const SHARED = [
  'classroom_allocate_strategy',
  'time_partition_strategy',
  'buffer_duration',
] as const;

/** What an org starts with. */
const FIRST: Record<ClassType, AppointmentRules> = {
  group: {
    start_before: '7d@20:00',
    lock_before: '2h',
    auto_cancel: true,
    min_count: 3,
    can_appointment_wait: true,
    student_appointment_count_by_week: 2,
  },
  '1v1': {
    start_before: '14d@9:00',
    end_before: '1d@20:00',
    classroom_allocate_strategy: 'default',
    time_partition_strategy: 'org_timeframe',
    buffer_duration: 10,
    lesson_duration: 45,
  },
};

function orgRules({ bookingRules }: School, { id: org_id }: Org, type: ClassType) {
  const known = bookingRules.find(
    (one) => one.org_id === org_id && one.type === type && !one.class,
  );
  if (known) return known;
  const fresh: BookingRulesRecord = { org_id, type, rules: { ...FIRST[type] } };
  bookingRules.push(fresh);
  return fresh;
}

const UNITS: Record<string, string> = { m: '分钟', h: '小时', d: '天' };

/** "提前3天20:00" */
function aheadText(ahead = '') {
  const [code, time = ''] = ahead.split('@');
  if (!Number.parseInt(code, 10)) return ahead && '开课时';
  return `提前${code.slice(0, -1)}${UNITS[code.slice(-1)]}${time}`;
}

const told = (rules: AppointmentRules): AppointmentRules => ({
  ...rules,
  start_before_desc: aheadText(rules.start_before),
  lock_before_desc: aheadText(rules.lock_before),
  end_before_desc: aheadText(rules.end_before),
});

const LIMITS = {
  min_count: 999,
  student_appointment_count: 10,
  buffer_duration: 30,
  lesson_duration: 240,
};

function check(change: RuleChange) {
  for (const [name, most] of Object.entries(LIMITS)) {
    const count = change[name as keyof typeof LIMITS] ?? 0;
    if (!(Number.isInteger(count) && count >= 0 && count <= most)) throw new Refusal('数量不正确');
  }
}

/** Changes what is named. */
function apply(school: School, record: BookingRulesRecord, change: RuleChange, unused?: boolean) {
  check(change);
  keepForLocked(school, record.org_id);
  const {
    student_appointment_count_rule: rule,
    student_appointment_count: count,
    ...rest
  } = change;
  record.unused = unused;
  record.rules = { ...record.rules, ...rest }; // new ones: locked lessons keep those that were
  if (rule === undefined) return;
  record.rules.student_appointment_count_by_day = rule === 'day' ? count : 0;
  record.rules.student_appointment_count_by_week = rule === 'week' ? count : 0;
}

const ownOf = ({ bookingRules }: School, of: ClassRecord) =>
  bookingRules.find((one) => one.class === of);
const rulesAbove = (school: School, of: ClassRecord) =>
  orgRules(school, school.orgs.find(({ id }) => id === of.org_id)!, of.type);

/** What the bookings of a class go by. */
export function rulesOf(school: School, of: ClassRecord): AppointmentRules {
  const own = ownOf(school, of);
  const { rules } = rulesAbove(school, of);
  return own && !own.unused ? { ...pick(rules, SHARED), ...own.rules } : rules;
}

/** "30m" or "2h" before a lesson, or "1d@20:00": at an hour of an earlier day. Else when it begins. */
export function momentBefore({ start_time }: LessonRecord, ahead = '') {
  const [, count, unit, hour] = /^(\d+)([mhd])(?:@(\d+))?/.exec(ahead) ?? [];
  if (!count) return start_time;
  const moment = dayjs.unix(start_time).subtract(Number(count), unit as 'm' | 'h' | 'd');
  return (hour ? moment.startOf('day').hour(Number(hour)) : moment).unix();
}

const hasLocked = (lesson: LessonRecord, { lock_before }: AppointmentRules) =>
  momentBefore(lesson, lock_before) <= now();

/** What the bookings of a lesson go by: once it has locked, later rules are only for others. */
export function rulesFor(school: School, lesson: LessonRecord) {
  const { locked_by, class: of } = lesson;
  return locked_by && hasLocked(lesson, locked_by) ? locked_by : rulesOf(school, of);
}

/** Before an org's rules change, or those of a class: what has locked by them goes on with them. */
function keepForLocked(school: School, org_id: number) {
  for (const lesson of school.lessons) {
    if (!lesson.bookable || lesson.org_id !== org_id) continue;
    const rules = rulesFor(school, lesson);
    if (hasLocked(lesson, rules)) lesson.locked_by = rules;
  }
}

/** Whose rules a class goes by, and its own ones if it has any. */
export function bookingRulesOf(school: School, of: ClassRecord) {
  const own = ownOf(school, of);
  const appointment_strategy: RuleStrategy = own && !own.unused ? 'custom' : 'org_default';
  const { rules } = rulesAbove(school, of);
  const appointment_setting = told(own ? { ...pick(rules, SHARED), ...own.rules } : rules);
  return { appointment_strategy, appointment_setting };
}

/** Whether bookings of one-to-one lessons take any of several rooms, in an org or in a class. */
export const allocatesRooms = (school: School, org: Org) =>
  orgRules(school, org, '1v1').rules.classroom_allocate_strategy === 'auto';
export const allocatesRoomsOf = (school: School, of: ClassRecord) =>
  of.type === '1v1' &&
  !!of.appointment_enable &&
  rulesOf(school, of).classroom_allocate_strategy === 'auto';

/** A class begins with the rules that it had, or else with the org's. */
export function ownRules(school: School, of: ClassRecord) {
  const known = ownOf(school, of);
  if (known) return known;
  const { org_id, type, rules } = rulesAbove(school, of);
  const fresh: BookingRulesRecord = { org_id, type, class: of, rules: omit(rules, SHARED) };
  school.bookingRules.push(fresh);
  return fresh;
}

/** A copy of a class is booked as that is. */
export function copyBookingRules(school: School, of: ClassRecord, copy: ClassRecord) {
  const own = ownOf(school, of);
  if (own) school.bookingRules.push({ ...own, class: copy });
}

export const bookingRulesRoutes: Routes = {
  ...settings({
    'GET /orgs/appointment_setting/group': answer<typeof Api.getGroupClassAppointmentSetting>(
      (school, _params, { org }) => ({
        org_group_appointment_setting: told(orgRules(school, org, 'group').rules),
      }),
    ),
    'POST /orgs/appointment_setting/group/update.json': answer<
      typeof Api.requestUpdateGroupClassAppointmentSetting
    >((school, change, { org }) => {
      const record = orgRules(school, org, 'group');
      apply(school, record, change);
      return { org_group_appointment_setting: told(record.rules) };
    }),
    'GET /orgs/appointment_setting/1v1': answer<typeof Api.get1v1ClassAppointmentSetting>(
      (school, _params, { org }) => ({
        org_1v1_appointment_setting: told(orgRules(school, org, '1v1').rules),
        teacher_time_table_count: bookableTeachers(school, org),
        org_timeframe_count: dayTimesOf(school, org, 'booking').length,
        view_config: { area_type: 'classroom' },
      }),
    ),
    'POST /orgs/appointment_setting/1v1/update.json': answer<
      typeof Api.requestUpdate1v1ClassAppointmentSetting
    >((school, change, { org }) => {
      const record = orgRules(school, org, '1v1');
      apply(school, record, change);
      return { org_1v1_appointment_setting: told(record.rules) };
    }),
  }),

  ...offeredBy('GET /classes/setting', arranging, {
    'POST /classes/v2/change_appointment_setting.json': answer<
      typeof ClassApi.requestChangeAppointmentSetting
    >((school, { class_id, appointment_strategy, ...change }, { org }) => {
      const of = classOf(school, org, class_id);
      check(change); // before the class has rules of its own
      const known = ownOf(school, of);
      const record = ownRules(school, of);
      if (!known) record.unused = true; // so far it went by the org's
      const unused = appointment_strategy ? appointment_strategy !== 'custom' : known?.unused;
      apply(school, record, change, unused);
      return bookingRulesOf(school, of);
    }),
  }),
  'GET /classes/1v1/lesson_duration': answer<typeof ClassApi.get1v1ClassLessonDuration>(() => ({
    durations: [30, 45, 60, 90, 120].map((minutes) => `${minutes}分钟`),
  })),
};
