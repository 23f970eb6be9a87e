/*
 * Tells who came to lessons and who didn't: for one student by month or as a CSV, and for all
 * students of some days. placesOf collects the lessons of a student and placesIn those of a
 * period, both as Places, and FITS decides which kinds each place counts for. Missed lessons that
 * were made up for are taken out before counting, so that a student isn't counted as missing and
 * as present for the same lesson. The lists of single records can still show them.
 */
import { findKey, groupBy, orderBy } from 'es-toolkit';
import type * as Api from '../../src/attendance/SignRecordApi';
import type { SignKind } from '../../src/attendance/SignRecordApi';
import type { StudentSignRecord } from '../../src/attendance/StudentSignRecord';
import { EXPORTED, type Mark } from '../../src/lessons/marks';
import { byMonth } from '../books/periods';
import { dayAt, now, spanText, today } from '../common/clock';
import { csv } from '../common/csv';
import { arranges } from '../common/family';
import { find, heldBy } from '../common/find';
import { idsOf, page } from '../common/lists';
import { answer, type Caller, type Routes } from '../common/routes';
import { isOwn } from '../common/see';
import { namedOf } from '../common/studentRow';
import { classNameFrom, makeupState } from '../lessons/lessonRows';
import type { LessonRecord, Org, RollCallEntry, School } from '../School';
import { isOnRecord, lessonsBetween, takesPlace } from '../timetable/figures';
import { dayOf, placeOf } from '../timetable/lessons';
import { usedCount } from '../timetable/signsBooks';

/** A student's place in a lesson. */
export interface Place {
  lesson: LessonRecord;
  /**
   * The student's own entry in that lesson's roll call; signed and tag are read from here.
   */
  entry: RollCallEntry;
}

/**
 * Without a card on the entry, use_type is undefined.
 */
function recordOf(school: School, org: Org, { lesson, entry }: Place): StudentSignRecord {
  return {
    class_name: classNameFrom(school, org, lesson.class),
    lesson_time: spanText(lesson),
    sign: {
      lesson_id: lesson.id,
      signed: entry.signed,
      tag: entry.tag,
      use_type: entry.card?.card_type.category,
      used_count: usedCount(lesson, entry),
    },
    makeup: makeupState(school, lesson, entry.student),
  };
}

const isMarked = (mark: Mark) => (entry: RollCallEntry) => entry.tag === mark;
/**
 * The kinds overlap. With 2 signed, 1 on leave, 1 absent and 1 without a mark, not_sign is 3, as
 * it takes in the other three, so the counts must not be added up. The two marks are matched by
 * tag alone, without a look at signed.
 */
const FITS: Record<SignKind, (entry: RollCallEntry) => boolean> = {
  not_sign: ({ signed }) => !signed,
  ask_for_leave: isMarked('请假'),
  absent: isMarked('旷课'),
  not_tag: ({ signed, tag }) => !signed && !tag,
  full_attendance: ({ signed }) => !!signed,
};
const isOf = (kind: SignKind) => (place: Place) => FITS[kind](place.entry);
export const countSigns = (places: Place[], kind: SignKind) => places.filter(isOf(kind)).length;

/** A missed lesson that was made up for counts where that was. */
export const withoutMadeUp = <Row extends Place>(school: School, places: Row[]) =>
  places.filter(
    ({ lesson, entry }) => entry.signed || !makeupState(school, lesson, entry.student)?.signed,
  );

/**
 * What attendance counts, on all pages but those of a roll call: who was expected in the lessons that have
 * begun, whoever asked for leave, too, and whoever is signed or marked early.
 */
export const attendancesOf = <Row extends Place>(school: School, places: Row[]) =>
  withoutMadeUp(school, places).filter(
    ({ lesson, entry }) => entry.signed || entry.tag || lesson.start_time <= now(),
  );

/**
 * Being signed goes before a mark; a mark is shown as it is.
 */
const stateOf = ({ signed, tag }: RollCallEntry) => (signed ? '已签到' : tag || '未签到');

/**
 * Only the student is required. Without from and to, all lessons count, and without class_ids, all
 * classes.
 */
interface Wanted {
  student_id: number;
  from?: number;
  to?: number;
  class_ids?: string;
}

/** The lessons that a student's records tell of. */
export function placesOf(
  school: School,
  caller: Caller,
  { student_id, class_ids, ...wanted }: Wanted,
) {
  // Looked up for the caller, before any lesson is read.
  const student = find(school, caller, 'students', student_id);
  const { from = 0, to = Infinity } = wanted;
  const classes = idsOf(class_ids);
  // For the caller's own student all lessons pass, wherever they were held; for others only those
  // that heldBy lets through. The time is copied to each row because the months are cut by it.
  // placeOf is asserted to find an entry, since the lessons were asked for by this student.
  return lessonsBetween(school, [from, to], { student })
    .filter((lesson) => isOwn(caller, student) || heldBy(school, caller)(lesson))
    .filter((lesson) => !classes.length || classes.includes(lesson.class.id))
    .map((lesson) => ({ lesson, entry: placeOf(lesson, student)!, time: lesson.start_time }))
    .filter(({ lesson, entry }) => isOnRecord(school, lesson, entry));
}

interface Range {
  start_ts: number;
  end_ts: number;
}

/**
 * Everybody's place in the lessons of some days, as the roll call of each tells it: up to the end of today,
 * unless all of the days are to come. Teachers see their own lessons.
 */
function placesIn(school: School, { start_ts, end_ts }: Range, { org, staff }: Caller) {
  // No teachers means no restriction, so those who arrange lessons see everybody's.
  const lessons = lessonsBetween(school, [start_ts, end_ts], {
    teachers: arranges(staff) ? undefined : [staff],
  })
    .filter(heldBy(school, org))
    .filter((lesson) => takesPlace(school, lesson));
  // Only the first day decides: a range that begins today or earlier is not to come, even if most
  // of it is.
  const isToCome = dayAt(start_ts) > today();
  const places = lessons.flatMap((lesson) => {
    const isDue = isToCome || dayOf(lesson) <= today();
    // In a lesson after today, only students already signed or marked count. For a range from
    // Monday to Sunday asked for on Wednesday, Friday's lesson adds the one who asked for leave
    // but not the classmates. Lessons later today count in full, unlike in attendancesOf, which
    // waits until they begin.
    const due = lesson.students.filter(({ signed, tag }) => isDue || signed || tag);
    return due.map((entry): Place => ({ lesson, entry }));
  });
  return withoutMadeUp(school, places);
}

export const signRecordRoutes: Routes = {
  'GET /students/signs/v2': answer<typeof Api.requestSignRecord>(
    (school, { student_id, start_ts: from, end_ts: to, class_ids, status, ...paging }, caller) => {
      // Read without the filters, so that the choice of classes doesn't shrink once one of them is
      // picked.
      const all = placesOf(school, caller, { student_id });
      const places = placesOf(school, caller, { student_id, from, to, class_ids });
      // Used for the list only when a status is asked for; without one, the list shows made-up
      // lessons as well.
      const counted = withoutMadeUp(school, places);
      const attended = attendancesOf(school, counted);
      const classes = new Set(all.map(({ lesson }) => lesson.class));
      return {
        classes: [...classes].map(({ id, name }) => ({ id, name })),
        view_configs: { show_sign_analysis: true },
        periods: byMonth(status ? counted.filter(isOf(status)) : places, paging).map(
          ({ month, span, list }) => {
            // The totals of a month come from attended, not from list, so they stay the same
            // whichever status is picked. The end of the span is left out, so a lesson at midnight
            // on the first belongs to the new month only.
            const whole = attended.filter(({ time }) => time >= span[0] && time < span[1]);
            return {
              month,
              period_str: month,
              total_signed_count: countSigns(whole, 'full_attendance'),
              total_absent_count: countSigns(whole, 'absent'),
              total_ask_for_leave_count: countSigns(whole, 'ask_for_leave'),
              list: list.map((place) => recordOf(school, caller.org, place)),
            };
          },
        ),
      };
    },
  ),
  'GET /sign/list/excel': answer<typeof Api.requestSignRecordExport>(
    (school, { filter_student_ids: student_id, filter_sign_status: status, ...wanted }, caller) => {
      const { start_date: from, end_date: to, filter_class_ids: class_ids } = wanted;
      const places = placesOf(school, caller, { student_id, from, to, class_ids });
      // Turns the code from the export form back into a kind. A code that isn't in EXPORTED gives
      // undefined, and then all places are exported, made-up ones included.
      const kind = findKey(EXPORTED, (code) => code === status);
      const rows = (kind ? withoutMadeUp(school, places).filter(isOf(kind)) : places).map(
        ({ lesson, entry }) => [
          lesson.class.name,
          spanText(lesson),
          stateOf(entry),
          usedCount(lesson, entry),
        ],
      );
      const { name } = find(school, caller, 'students', student_id);
      return csv(`${name}考勤记录`, [['班级', '上课时间', '签到状态', '扣课数'], ...rows]);
    },
  ),

  'GET /signs/statistic_in_period': answer<
    (range: Range) => ReturnType<typeof Api.getSignStatisticInPeriod>
  >((school, range, caller) => {
    // One list of places for all five counts, so that they fit together.
    const places = placesIn(school, range, caller);
    return {
      signed_count: countSigns(places, 'full_attendance'),
      not_sign_count: countSigns(places, 'not_sign'),
      absent_tag_count: countSigns(places, 'absent'),
      ask_for_leave_count: countSigns(places, 'ask_for_leave'),
      no_tag_count: countSigns(places, 'not_tag'),
    };
  }),
  'GET /signs/no_signed_in_period/v2': answer<typeof Api.getNoSignedList>(
    (school, { type, pn, cpp, ...range }, caller) => {
      // All places of a student are kept next to those meant, as the list tells both: 1 missed of
      // 4 gives a top_count of 1 and a bottom_count of 4.
      const byStudent = groupBy(placesIn(school, range, caller), ({ entry }) => entry.student.id);
      // Full attendance asks for each lesson to be signed, so 3 of 4 isn't enough, while for the
      // other kinds one fitting place will do.
      const rows = Object.values(byStudent)
        .map((places) => ({ places, meant: places.filter(isOf(type)) }))
        .filter(({ places, meant }) =>
          type === 'full_attendance' ? meant.length === places.length : meant.length,
        );
      // Sorted before paging, so the first page has the students with the most.
      const most = orderBy(rows, [({ meant }) => meant.length], ['desc']);
      return {
        students: page(most, { pn, cpp }).map(({ places, meant }) => ({
          student: namedOf(places[0].entry.student),
          info: { top_count: meant.length, bottom_count: places.length },
          signs: meant.map((place) => recordOf(school, caller.org, place)),
        })),
      };
    },
  ),
  'GET /signs/no_signed_in_period/export': answer<typeof Api.requestNoSignExport>(
    (school, range, caller) => {
      // Takes in those on leave and absent too; the last column tells them apart by their mark.
      const rows = placesIn(school, range, caller)
        .filter(isOf('not_sign'))
        .map(({ lesson, entry }) => [
          entry.student.name,
          lesson.class.name,
          spanText(lesson),
          stateOf(entry),
        ]);
      return csv('未签到', [['学员', '班级', '上课时间', '签到状态'], ...rows]);
    },
  ),
};
