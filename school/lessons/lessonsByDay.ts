/*
 * Answers which days have lessons and which lessons a day or period holds, for the timetable and
 * for the pickers of trial lessons, shifts, make-ups and assignments. A LessonKind runs through
 * everything: it selects the wrapper of the route, the campuses searched, whether teachers narrow
 * the result, and the rule in FITS. Both route factories and the period route get their lessons
 * from lessonsOf, so a day marked in the calendar and the list behind it follow the same rules.
 * lessonRow then shapes the lessons, and the timetable's day gets a summary of the roll call on
 * top.
 */
import type * as Api from '../../src/lessons/LessonApi/timetable';
import type { LessonKind } from '../../src/lessons/LessonApi/timetable';
import { withoutMadeUp } from '../attendance/signRecords';
import { daysBetween, momentsOf } from '../books/periods';
import { arranges } from '../common/family';
import { arrangesAt, heldBy, orgOf, wholeOf } from '../common/find';
import { idsOf } from '../common/lists';
import { answer, type Caller, offer, type Routes } from '../common/routes';
import type { LessonRecord, Org, RollCallEntry, School } from '../School';
import { lessonsBetween, takesPlace } from '../timetable/figures';
import { dayOf } from '../timetable/lessons';
import { lessonRow } from './lessonRows';

/**
 * Both days are included: a single day is asked for by giving the same date twice.
 */
interface Period {
  start_date: string;
  end_date: string;
}
/**
 * Lists of ids come as one string, which idsOf takes apart. Which fields matter depends on the
 * kind: lesson_id serves shifts, and to_makeup_lesson_ids serves make-ups.
 */
interface Wanted {
  teacher_ids?: string;
  lesson_id?: number;
  to_makeup_lesson_ids?: string;
  org_id?: number;
  dest_org_id?: number;
}

/** Which lessons a student can come to who isn't in the class. */
const isOpen = ({ class: of }: LessonRecord) => of.type === 'group';

/** Of the lessons that take place. The timetable itself shows the others, too. */
const FITS: Record<LessonKind, (lesson: LessonRecord, wanted: Wanted) => boolean> = {
  lessons: () => true,
  trial_lesson: isOpen,
  // A student can't be shifted into the lesson they are leaving. Without a lesson_id, no group
  // lesson is left out.
  temp_shift_lesson: (lesson, { lesson_id }) => isOpen(lesson) && lesson.id !== lesson_id,
  // Several missed lessons may be made up for at once, and none of them can be its own make-up.
  make_up_lesson: (lesson, { to_makeup_lesson_ids }) =>
    isOpen(lesson) && !idsOf(to_makeup_lesson_ids).includes(lesson.id),
  assignments: () => true,
};

/** Teachers see their own lessons, others those of whomever they ask for. */
function wantedTeachers(school: School, caller: Caller, org: Org, { teacher_ids }: Wanted) {
  const ids = idsOf(teacher_ids);
  // Comes before the requested ids are used, so a teacher who asks for a colleague's lessons still
  // gets their own.
  if (!arrangesAt(school, caller, { org_id: org.id })) return [caller.staff];
  // undefined stands for no choice of teachers. Ids that match nobody give an empty list instead,
  // which is not the same thing.
  return ids.length ? school.staff.filter(({ id }) => ids.includes(id)) : undefined;
}

/** The lessons of a campus from one day to another. */
function lessonsOf(
  school: School,
  caller: Caller,
  { start_date, end_date, kind = 'lessons', ...wanted }: Wanted & Period & { kind?: LessonKind },
) {
  // The campus asked for comes first, then the destination of a change, and last the caller's own.
  const campus = orgOf(school, caller, wanted.org_id ?? wanted.dest_org_id ?? caller.org.id);
  // Trial lessons, shifts and make-ups may lead to another campus, so they are searched through
  // wholeOf. The timetable and assignments stay with the one campus.
  const org = kind === 'lessons' || kind === 'assignments' ? campus : wholeOf(campus); // for guests
  // Only the timetable is narrowed to teachers. The pickers show lessons whoever teaches them.
  const teachers = kind === 'lessons' ? wantedTeachers(school, caller, org, wanted) : undefined;
  // The kind's own rule comes last and can take for granted that the lesson takes place. A lesson
  // with one booking and a minimum of two is thus missing from the pickers, yet still in the
  // timetable.
  return lessonsBetween(school, momentsOf(start_date, end_date), { teachers })
    .filter(heldBy(school, org))
    .filter((one) => kind === 'lessons' || takesPlace(school, one))
    .filter((one) => FITS[kind](one, wanted));
}

/** Where a lesson is chosen for a change, only those that the caller may change: the timetable shows all. */
const answerOf = (kind: LessonKind) => (kind === 'lessons' ? answer : offer);

const timetable = (kind: LessonKind) =>
  answerOf(kind)<typeof Api.requestLessonTimetable>((school, params, caller) => {
    // dayOf has to give the day in the same form as the dates of daysBetween, because the set
    // compares them as text.
    const taken = new Set(lessonsOf(school, caller, { ...params, kind }).map(dayOf));
    // Starts from the calendar and not from the lessons, so that days without any are in the reply
    // too, with have_lesson false.
    const days = daysBetween(...momentsOf(params.start_date, params.end_date));
    return { timetable: days.map(({ date }) => ({ date, have_lesson: taken.has(date) })) };
  });

const lessonsOfDay = (kind: LessonKind) =>
  answerOf(kind)<typeof Api.requestLessonsByDay>((school, { date, ...wanted }, caller) => {
    const period = { start_date: date, end_date: date };
    // The period and the kind are spread after the request's own parameters, so nothing sent along
    // can override them.
    const lessons = lessonsOf(school, caller, { ...wanted, ...period, kind });
    // One person may have a staff entry at several campuses. The switch is offered only from the
    // second on.
    const places = school.staff.filter(({ user_id }) => user_id === caller.person.id);
    return {
      lessons: lessons.map((one) => lessonRow(school, one)),
      view_configs: {
        teacher_filter_enable: arranges(caller.staff),
        show_switch_org: places.length > 1,
      },
      ...(kind === 'lessons' && summary(school, lessons)),
    };
  });

/** How the roll call of a day stands. Lessons that don't take place aren't in it. */
function summary(school: School, lessons: LessonRecord[]) {
  const due = lessons.filter((one) => takesPlace(school, one));
  // Each entry keeps its lesson beside it, because withoutMadeUp needs the pair to decide and an
  // entry alone doesn't name its lesson.
  const places = due.flatMap((lesson) => lesson.students.map((entry) => ({ lesson, entry })));
  const students = withoutMadeUp(school, places).map(({ entry }) => entry);
  // Counts places, not people: a student with two lessons that day can count twice. With five
  // places, three signed, one tagged 请假 and one untouched, should_sign_count is 5,
  // all_no_tag_count 1, all_ask_for_leave_tag_count 1 and all_absent_tag_count 0.
  const count = (fits: (entry: RollCallEntry) => boolean) => students.filter(fits).length;
  return {
    sign_statistic_desc: students.length ? `共${students.length}人次` : '',
    should_sign_count: students.length,
    all_no_tag_count: count(({ signed, tag }) => !signed && !tag),
    all_ask_for_leave_tag_count: count(({ tag }) => tag === '请假'),
    all_absent_tag_count: count(({ tag }) => tag === '旷课'),
  };
}

/**
 * The course id picks the colour by its remainder, so a course keeps its colour from one reply to
 * the next. Id 8 leaves 2 and gets the third colour. A class without a course counts as 0 and gets
 * the first.
 */
const COLOURS = ['#4285F4', '#28A745', '#FD7334', '#8E63CE', '#00A3A3', '#D4577B'];

/**
 * The kinds are fixed here by path and not taken from the request. Each of the five has a route
 * for the calendar and one for a single day, which belong together and have to name the same kind.
 */
export const lessonsByDayRoutes: Routes = {
  'GET /timetable_simple': timetable('lessons'),
  'GET /lessons_by_day': lessonsOfDay('lessons'),
  'GET /trial_lessons/timetable_simple': timetable('trial_lesson'),
  'GET /trial_lessons/lessons_for_follow/by_day': lessonsOfDay('trial_lesson'),
  'GET /temp_shift/timetable_simple': timetable('temp_shift_lesson'),
  'GET /temp_shift/lessons/by_day': lessonsOfDay('temp_shift_lesson'),
  'GET /makeups/timetable_simple': timetable('make_up_lesson'),
  'GET /makeups/lessons_for_follow/by_day': lessonsOfDay('make_up_lesson'),
  'GET /assignments/timetable_simple': timetable('assignments'),
  'GET /assignments/lessons_for_create/by_day': lessonsOfDay('assignments'),

  'GET /lessons_by_period': answer<typeof Api.getLessonByPeriod>((school, params, caller) => ({
    lessons: lessonsOf(school, caller, params).map((one) => ({
      ...lessonRow(school, one),
      class_name: one.class.name,
      color: COLOURS[(one.class.course?.id ?? 0) % COLOURS.length],
    })),
    view_configs: { teacher_filter_enable: arranges(caller.staff) },
  })),
};
