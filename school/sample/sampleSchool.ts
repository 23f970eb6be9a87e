import { sampleCourts } from '../attendance/courts';
import { closeDays } from '../books/days';
import { sampleSpecs } from '../cards/cardTypes';
import { nextId } from '../common/lists';
import { sampleLeads } from '../crm/leads';
import { noGrowth } from '../growth/Growth';
import { sampleContents } from '../lessons/teachContents';
import { sampleSupport } from '../org/support';
import type { School } from '../School';
import { sampleDayTimes } from '../scheduling/dayTimes';
import { sampleTeacherTimes } from '../scheduling/teacherTimes';
import { sampleCampus } from './campus';
import { bookedCourts, bookedMatch, cardWithHistory, leavesAtNoCost } from './cardHistory';
import { FIRST_DAY } from './cards';
import { sampleClosedClasses } from './closedClasses';
import { beginToday, timeOf } from './dates';
import { sampleDeletedStudents } from './deletedStudents';
import { sampleFiles } from './files';
import { sampleGrowth } from './growth';
import { sampleHolidays } from './holidays';
import { orgs, people, places } from './people';
import { sampleRules } from './rules';
import { plans, sharedCourses } from './timetable';
import { rollCallOfToday } from './today';
import { lessonsOfTomorrow } from './tomorrow';
import { rollCallOfYesterday } from './yesterday';

interface SchoolOptions {
  /** How many students the sample campus has. */
  students?: number;
}

/** With fewer students there are too few to tell the stories of these days. */
const USUAL = 230;

/** A school as it stands when the server starts. */
export function sampleSchool({ students = USUAL }: SchoolOptions = {}): School {
  beginToday();
  const school: School = {
    people: structuredClone(people),
    orgs: structuredClone(orgs),
    staff: [],
    courses: [],
    stations: [],
    classrooms: [],
    cardTypes: [],
    specs: [],
    dayTimes: [],
    bookingRules: [],
    teacherTimes: [],
    studentFields: [],
    leadFields: [],
    leadStrategies: new Map(),
    students: [],
    leads: [],
    cards: [],
    classes: [],
    lessons: [],
    makeups: [],
    rules: [],
    moves: [],
    pauses: [],
    holidays: sampleHolidays(),
    purchases: [],
    deductions: [],
    courtBookings: [],
    orders: [],
    refunds: [],
    payments: [],
    collections: [],
    accounts: [],
    sundries: [],
    stock: [],
    points: [],
    closed_until: timeOf(FIRST_DAY),
    shifts: [],
    leaveRequests: [],
    leaveSubscribers: [],

    contents: [],
    scopes: [],
    orgRules: [],
    supportRequests: sampleSupport(),
    sources: [],
    deletedStudents: [],
    changes: [],
    ...noGrowth(),
    files: sampleFiles(),
    last_ids: { students: 1000, classes: 2000, lessons: 3000 },
    logins: new Map(),
    messages: [],
    codes: new Map(),
    usedCaptchas: new Set(),
    loginTickets: new Map(),
    unboundWechats: new Map(),
    webPages: new Map(),
  };
  for (const place of places) {
    const { mobile, avatar_uri } = school.people.find(({ id }) => id === place.user_id)!;
    school.staff.push({ ...place, id: nextId(school, 'staff'), mobile, avatar_uri });
  }

  const campuses = school.orgs.filter(({ type }) => type === 'campus');
  const [xuhui, jingan, ...young] = campuses;
  sampleCampus(school, xuhui, { students, staff: 28, plans });
  if (students >= USUAL) sampleDeletedStudents(school, xuhui);
  sampleCampus(school, jingan, { students: 60, staff: 10, plans: plans.slice(3, 9) });
  for (const org of young) sampleCampus(school, org, { students: 0, staff: 3, plans: [] });

  const [{ id: org_id }] = school.orgs;
  school.cardTypes.push({
    id: nextId(school, 'cardTypes'),
    org_id,
    name: '集团通用课时卡',
    category: 'class_hour',
    note: '所有校区的常规课程',
    limited_org_ids: [xuhui.id, jingan.id],
  });
  sampleSpecs(school);
  sampleDayTimes(school, xuhui.id);
  sampleTeacherTimes(school, xuhui.id);
  for (const course of sharedCourses) {
    school.courses.push({ ...course, id: nextId(school, 'courses'), org_id });
  }

  if (students >= USUAL) {
    rollCallOfToday(school);
    rollCallOfYesterday(school);
    lessonsOfTomorrow(school);
    cardWithHistory(school);
    leavesAtNoCost(school);
    bookedCourts(school);
    bookedMatch(school);
    sampleCourts(school, xuhui.id);
    sampleGrowth(school);
    sampleClosedClasses(school, xuhui);
    sampleLeads(school, xuhui);
  }
  sampleContents(school);
  sampleRules(school);
  closeDays(school);
  return school;
}
