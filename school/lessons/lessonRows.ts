import type { ClassTeacher } from '../../src/classes/ClassTeacher';
import type { Lesson } from '../../src/lessons/Lesson';
import type { LessonStudent } from '../../src/lessons/LessonStudent';
import { isClosed, isUsedUp } from '../books/cards';
import { classRow } from '../classes/classes';
import { timeText, today } from '../common/clock';
import { campusFrom } from '../common/family';
import { namesOf } from '../common/lists';
import { isTheirs } from '../common/parts';
import { namedOf } from '../common/studentRow';
import { momentsIn } from '../growth/records';
import type {
  LessonRecord,
  Org,
  RollCallEntry,
  Room,
  School,
  StudentRecord,
  Teaching,
} from '../School';
import { bookingStateOf } from '../scheduling/bookingState';
import { dayOf, makeupOf, originsOf, placeOf } from '../timetable/lessons';
import { pauseOf } from '../timetable/roll';

/** How a missed lesson was made up for, if it is. */
export function makeupState(school: School, missed: LessonRecord, student: StudentRecord) {
  const makeup = makeupOf(school, missed, student);
  return makeup && { signed: !!placeOf(makeup.lesson, student)?.signed };
}

/** Nothing is left on the card of a student who comes every week. */
function isLeaving(lesson: LessonRecord, { card, signed, have_temp_class }: RollCallEntry) {
  const day = dayOf(lesson);
  if (!card || isClosed(card) || signed || have_temp_class || day < today()) return false;
  return isUsedUp(card, day);
}

/** A student as the roll call shows them. What is left on the card is asked for apart. */
export function rollRow(school: School, org: Org, lesson: LessonRecord, entry: RollCallEntry) {
  const { student, card, opsign_user, arrange_time, set_count, by_scan, before, ...marks } = entry;
  const makeup = makeupState(school, lesson, student);
  const row: LessonStudent = {
    ...marks,
    ...namedOf(student),
    pinyin_name: student.pinyin_name,
    signed_or_makeuped: !!(marks.signed || makeup?.signed),
    makeup,
    have_makeup_origins: originsOf(school, lesson, student).length > 0,
    have_temp_shift: school.shifts.some((one) => one.to === lesson && one.student === student),
    use_type: card?.card_type.category,
    card_terminated: card && isClosed(card),
    pause: !!pauseOf(school, student),
    reviewed: momentsIn(school, 'teacher_review', lesson, student).length > 0,
    activity_count: momentsIn(school, 'student_activity', lesson, student).length,
    opsign_user: opsign_user && { name: opsign_user.name },
    org_name: campusFrom(school, { id: lesson.org_id }, student),
    should_hide: isLeaving(lesson, entry),
    ...(!isTheirs(org, { lesson, student }) && { read_only: true }),
  };
  return row;
}

const BOOKING = {
  not_started: '约课未开始',
  in_progress: '约课中',
  locking: '约课锁定中',
  finished: '约课已结束',
  cancelled: '约课已取消',
};

const tagged = ({ students }: LessonRecord, tag: string) =>
  students.filter((one) => one.tag === tag).length;

/** Where only a class's name is told: those of two campuses may be named alike. */
export function classNameFrom(school: School, org: Org, of: LessonRecord['class']) {
  const campus = campusFrom(school, org, of);
  return campus ? `${of.name}（${campus}）` : of.name;
}

/** A lesson as lists show it. */
export function lessonRow(school: School, lesson: LessonRecord): Lesson {
  const { students, teachers, assistants, removed, aside, rule, bookable, ...one } = lesson;
  const appointment_status = bookingStateOf(school, lesson);
  const [only] = one.class.type === '1v1' ? students : [];
  return {
    ...one,
    appointment_status,
    appointment_status_desc: appointment_status && BOOKING[appointment_status],
    class: classRow(one.class),
    start_time_str: timeText(one.start_time),
    end_time_str: timeText(one.end_time),
    teacher_name: namesOf(teachers),
    student_count: students.length,
    signed_count: students.filter(({ signed }) => signed).length,
    ask_for_leave_tag_count: tagged(lesson, '请假'),
    absent_tag_count: tagged(lesson, '旷课'),
    ...(only && { tag: only.tag, makeup: makeupState(school, lesson, only.student) }),
  };
}

/** Whether a room is to be called a classroom or a court. */
export const areaOf = ({ classroom }: { classroom?: Room } = {}) =>
  classroom?.court ? 'court' : 'classroom';

/** Main teachers first. Whoever isn't on the staff any more has left the school. */
export const teachersOf = ({ staff }: School, { teachers, assistants }: Teaching) =>
  [...teachers, ...assistants].map(
    (one, place): ClassTeacher => ({
      id: one.id,
      name: one.name,
      avatar_uri: one.avatar_uri,
      teacher_type: place < teachers.length ? 'main' : 'assistant',
      resign: !staff.includes(one),
    }),
  );
