/*
 * Assembles a complete school in layers: people and orgs, staff, campuses, shared cards and
 * courses, then the stories of these days, and finally contents, rules and the closing of days.
 * The steps change one `school` object in place and build on what earlier ones left there, so
 * their order matters. The number of students decides how much is told: below 230 there are no
 * stories, and only exactly 230 brings earlier terms and the funnel too.
 */
import { closeDays } from '../books/closeDays';
import { sampleSpecs } from '../cards/cardTypes';
import { nextId } from '../common/lists';
import { sampleFunnel } from '../crm/sampleFunnel';
import { sampleContents } from '../lessons/teachContents';
import { sampleSupport } from '../org/support';
import type { Org, School } from '../School';
import { sampleDayTimes } from '../scheduling/dayTimes';
import { sampleTeacherTimes } from '../scheduling/teacherTimes';
import { sampleCampus } from './campus';
import {
  bookedCourts,
  bookedMatch,
  cardWithHistory,
  extraLessons,
  leavesAtNoCost,
} from './cardHistory';
import { FIRST_DAY, tellSales } from './cards';
import { sampleClosedClasses } from './closedClasses';
import { beginToday, timeOf } from './dates';
import { sampleDeletedStudents } from './deletedStudents';
import { sampleEarlierTerms } from './earlierTerms';
import { emptySchool } from './emptySchool';
import { sampleFiles } from './files';
import { sampleHolidays } from './holidays';
import { orgs, people, places } from './people';
import { sampleRules } from './rules';
import { plans, sharedCourses } from './timetable';
import { rollCallOfToday } from './today';
import { lessonsOfTomorrow } from './tomorrow';
import { rollCallOfYesterday } from './yesterday';

/**
 * A samples.ts in a folder beside this one exports a list of these as `samples`. The glob finds it
 * without any import here, and each function gets the first campus only.
 */
type Sample = (school: School, campus: Org) => void;
/** What each room adds to the campus, once its people, classes, lessons and cards stand. */
const rooms = import.meta.glob<Sample[]>('../*/samples.ts', { eager: true, import: 'samples' });

interface SchoolOptions {
  /** How many students the sample campus has. */
  students?: number;
}

/** With fewer students there are too few to tell the stories of these days. */
const USUAL = 230;

/** A school as it stands when the server starts. */
export function sampleSchool({ students = USUAL }: SchoolOptions = {}): School {
  // Comes first because the holidays and `closed_until` below already count from today.
  beginToday();
  // People and orgs are cloned because their lists live as long as the module: changes made in one
  // school would otherwise show up in the next.
  const school: School = {
    ...emptySchool(),
    people: structuredClone(people),
    orgs: structuredClone(orgs),
    holidays: sampleHolidays(),
    closed_until: timeOf(FIRST_DAY),
    supportRequests: sampleSupport(),
    files: sampleFiles(),
    last_ids: { students: 1000, classes: 2000, lessons: 3000 },
  };
  for (const place of places) {
    const { mobile, avatar_uri } = school.people.find(({ id }) => id === place.user_id)!;
    school.staff.push({ ...place, id: nextId(school, 'staff'), mobile, avatar_uri });
  }

  const campuses = school.orgs.filter(({ type }) => type === 'campus');
  // Taken by their order in `orgs`: ids 3 and 4, then 5 and 6 as the young ones, which get staff
  // but no students or plans.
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

  const isUsual = students === USUAL; // a larger school isn't to take longer to open
  if (isUsual) for (const org of [xuhui, jingan]) sampleEarlierTerms(school, org);
  tellSales(school);
  if (students >= USUAL) {
    // The helpers in stories.ts find people by name and pass over suspects that a story has
    // already named, so moving a story can change whom the others get.
    rollCallOfToday(school);
    rollCallOfYesterday(school);
    lessonsOfTomorrow(school);
    cardWithHistory(school);
    leavesAtNoCost(school);
    extraLessons(school);
    bookedCourts(school);
    bookedMatch(school);
    sampleClosedClasses(school, xuhui);
    for (const sample of Object.values(rooms).flat()) sample(school, xuhui);
    if (isUsual) for (const org of [xuhui, jingan]) sampleFunnel(school, org);
  }
  sampleContents(school);
  // Goes through the classes that exist by now; one added later would get no rules of its own.
  sampleRules(school);
  // Stands last, as the steps above still book acts on past days.
  closeDays(school);
  return school;
}
