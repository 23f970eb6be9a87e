/*
 * Answers the requests about one class: its detail page, a search among its students, and their
 * sign-ins as a CSV table or as figures per student. The two sign-in requests work alike:
 * lessonsWithin picks the lessons of the period, studentsIn the students who belong to it, and
 * placeOf finds a student's entry in each lesson. The class is looked up through classOf with the
 * caller's org every time.
 */
import { round, uniq } from 'es-toolkit';
import type * as Api from '../../src/classes/ClassPageApi';
import type * as LessonApi from '../../src/lessons/LessonApi/detail';
import { findBy, traitsOf } from '../../src/students/findBy';
import { attendancesOf } from '../attendance/signRecords';
import { csv } from '../common/csv';
import { readByTeachers } from '../common/family';
import { isSeen, isTheirs } from '../common/parts';
import { answer, type Routes } from '../common/routes';
import { namedOf } from '../common/studentRow';
import { areaOf, lessonRow, teachersOf } from '../lessons/lessonRows';
import type { ClassRecord, LessonRecord, Org, School } from '../School';
import { allocatesRoomsOf } from '../scheduling/bookingRules';
import { isOnRecord } from '../timetable/figures';
import { classOf } from '../timetable/find';
import { dayOf, placeOf } from '../timetable/lessons';
import { covers, membersOf } from '../timetable/roll';
import { lessonsOf } from '../timetable/settle';
import { cardState } from '../timetable/signsBooks';
import { classRow } from './classes';

/** The lessons of a class in some days, or all. */
function lessonsWithin(
  school: School,
  org: Org,
  { class_id, start_date = '', end_date = '9999' }: Api.ClassPeriod,
) {
  // Days are compared as text and both ends are included. Without an end_date the bound '9999'
  // sorts after the day of any earlier year.
  const lessons = lessonsOf(school, classOf(school, org, class_id));
  return lessons.filter((one) => dayOf(one) >= start_date && dayOf(one) <= end_date);
}

/** Who is in a class, or was in it for the lessons of some days. */
function studentsIn(of: ClassRecord, lessons: LessonRecord[], { start_date }: Api.ClassPeriod) {
  // With a start date, everybody whose membership covers at least one of the lessons is included,
  // even if they have left since. Without one, or when the period has no lessons, the list falls
  // back to membersOf; an end date alone does not change that.
  const members =
    start_date && lessons.length
      ? of.members.filter((one) => lessons.some((lesson) => covers(one, lesson)))
      : membersOf(of);
  return uniq(members.map(({ student }) => student)); // some have left and come back
}

export const classPageRoutes: Routes = {
  ...readByTeachers({
    'GET /classes/detail': answer<typeof Api.getClasseDetail>((school, { class_id }, { org }) => {
      const of = classOf(school, org, class_id);
      // Every student of membersOf is named, but stream_id and the card's remainder are added only
      // where isSeen allows it for this org; otherwise the spread of false adds nothing.
      // has_other_students tells that the class has further memberships beyond those listed.
      return {
        area_type: areaOf(of),
        class: {
          ...classRow(of),
          read_only: !isTheirs(org, of),
          teachers: teachersOf(school, of),
          close_op_user: of.close_op_user && { name: of.close_op_user.name },
          show_distributable_court: allocatesRoomsOf(school, of),
          usable_card_types: of.usable_card_types,
          has_other_students: of.members.length > membersOf(of).length,
          students: membersOf(of).map((member) => ({
            ...namedOf(member.student),
            ...(isSeen(org, member) && {
              stream_id: member.id,
              remain_desc: cardState(school, member).remain_desc,
            }),
          })),
          lessons: lessonsOf(school, of).map((lesson) => lessonRow(school, lesson)),
        },
      };
    }),
  }),

  'GET /classes/search_student': answer<typeof LessonApi.getSearchClassStudent>(
    (school, { class_id, kw }, { org }) => {
      // Looks through all memberships, not just those membersOf gives to the detail page.
      const found = classOf(school, org, class_id).members.filter(({ student }) =>
        findBy(kw)(traitsOf(student)),
      );
      return {
        kw,
        students: found.map(({ student }) => ({
          ...namedOf(student),
          pinyin_name: student.pinyin_name,
        })),
      };
    },
  ),
  'GET /statics/classsign/excel_zh': answer<typeof Api.requestStaticsClasssignExcelExport>(
    (school, period, { org }) => {
      const of = classOf(school, org, period.class_id);
      const lessons = lessonsWithin(school, org, period);
      const rows = studentsIn(of, lessons, period).map((student) => {
        const signs = lessons.map((one) => {
          const entry = placeOf(one, student);
          // A sign-in wins over a tag. An entry that is not signed shows its tag, and a student
          // with no place in the lesson gets a blank cell, which keeps the columns in line.
          return entry?.signed ? '已签到' : (entry?.tag ?? '');
        });
        return [student.name, ...signs];
      });
      // The heading and the rows run over the same lessons array, so each cell stands under its
      // day. Two lessons on one day make two columns with the same heading.
      return csv(`${of.name}签到`, [['学员', ...lessons.map(dayOf)], ...rows]);
    },
  ),
  'GET /classes/sign_statics': answer<typeof Api.getClassesSignStatics>(
    (school, period, { org }) => {
      const of = classOf(school, org, period.class_id);
      const lessons = lessonsWithin(school, org, period);
      return {
        rows: studentsIn(of, lessons, period).map((student) => {
          // Keeps the lessons in which the student has an entry that isOnRecord accepts, paired
          // with that entry as attendancesOf takes them.
          const own = lessons.flatMap((lesson) => {
            const entry = placeOf(lesson, student);
            return entry && isOnRecord(school, lesson, entry) ? [{ lesson, entry }] : [];
          });
          const places = attendancesOf(school, own);
          const signs = places.filter(({ entry }) => entry.signed);
          // Both counts come from places, not from the raw lessons. Signed in 2 of 3 gives 0.6667;
          // with no places the divisor becomes 1, so the attendance is 0 and not NaN.
          return {
            student: { id: student.id, name: student.name },
            sign_count: signs.length,
            lesson_count: places.length,
            attendance: round(signs.length / (places.length || 1), 4),
          };
        }),
      };
    },
  ),
};
