/*
 * Answers requests about students: lists of ids, search, lists by letter, former students by
 * month, the spreadsheet, choices for forms, and a student's cards. Handlers take the school's
 * records, narrow them with heldBy to what the org or the caller may see, put them in order and
 * turn them into rows. Nothing is stored here between requests, and the handlers change no records
 * themselves. The ids and the spreadsheet share inProgress and filterOf, so the same filters give
 * the same students in both.
 */
import { groupBy, mapValues, sortBy, uniq } from 'es-toolkit';
import { formatTime } from '../../src/common/CommonUtils/dateTexts';
import { findBy, traitsOf } from '../../src/students/findBy';
import type { getWechatBindQRcode } from '../../src/students/StudentApi/binding';
import type * as CardApi from '../../src/students/StudentApi/cards';
import type * as ChoiceApi from '../../src/students/StudentApi/choices';
import type * as Api from '../../src/students/StudentApi/lists';
import { openCards } from '../books/cards';
import { studentCard } from '../cards/studentCards';
import { csv } from '../common/csv';
import { arranges, arranging } from '../common/family';
import { find, heldBy, wholeOf } from '../common/find';
import { page } from '../common/lists';
import { qrPicture } from '../common/qrPicture';
import { answer, offer, offeredBy, type Routes } from '../common/routes';
import { namedOf, rowsToOpen, studentRow } from '../common/studentRow';
import { sourcesOf } from '../org/sources';
import { bindingCode } from '../parents';
import type { Org, School, StudentRecord } from '../School';
import { classOf } from '../timetable/find';
import { lessonOf } from '../timetable/lessons';
import { objectionTo } from '../timetable/members';
import { hasLeft, membersOf, pauseOf } from '../timetable/roll';
import { filterOf } from './studentFilters';
import { infoOf } from './studentForm';

/**
 * Sent as it stands to every school, from the youngest to the oldest.
 */
const GRADES = ['小班', '中班', '大班', '一年级', '二年级', '三年级', '四年级', '五年级', '六年级'];

/** What has a column in each school's spreadsheet. */
const EXPORTED = new Set(['name', 'age+birthday', 'sex', 'grade', 'school', 'mobiles']);

/** How many were entered last. */
const FEW = 10;

const idsOf = (rows: { id: number }[]) => rows.map(({ id }) => id);
/**
 * The id decides between equal names, so the order is the same at each request and pages cut from
 * it neither repeat nor skip anyone while the records stay as they are.
 */
const inOrder = (students: StudentRecord[]) => sortBy(students, ['pinyin_name', 'id']);

/** Those of an org, in the order of their names. */
const studentsOf = (school: School, org: Org) =>
  inOrder(school.students.filter(heldBy(school, org)));

/**
 * Keeps the order by name that studentsOf gives.
 */
export const inProgress = (school: School, org: Org) =>
  studentsOf(school, org).filter(({ new_status }) => new_status === 'in_progress');

/** Former students, those who left last first. */
const formerOf = (school: School, org: Org) =>
  sortBy(
    school.students
      .filter(heldBy(school, org))
      .filter(({ new_status }) => new_status === 'history'),
    [({ gone }) => -(gone?.time ?? 0)],
  );

/**
 * "chen si yuan" goes under "C". A name with no pinyin, or with pinyin that begins with something
 * other than a Latin letter, goes under "#".
 */
const letterOf = ({ pinyin_name = '' }: StudentRecord) =>
  /^[a-z]/i.exec(pinyin_name)?.[0].toUpperCase() ?? '#';

/** Students as lists show them, under the letters that their names begin with. Guests from another campus are names. */
export const underLetters = (school: School, org: Org, students: StudentRecord[]) =>
  mapValues(groupBy(inOrder(students), letterOf), (all) =>
    all.map((one) => (one.org_id === org.id ? studentRow(school, org, one) : namedOf(one))),
  );

export const studentRoutes: Routes = {
  'GET /students/v2/ids_in_org': answer<typeof Api.getOrgStudentIds>(
    (school, { status, filters, class_id }, { org, staff }) => {
      // Without a status former students are among them.
      const all = status ? inProgress(school, org) : studentsOf(school, org);
      const shown = all.filter(filterOf(school, filters));
      // Without a class nothing is selected. Members who have left it are dropped, and the filters
      // don't narrow the selection, so a selected id may be absent from the ids shown.
      const members = class_id ? classOf(school, org, class_id).members : [];
      return {
        student_ids: idsOf(shown),
        total_count: shown.length,
        can_export_student: arranges(staff),
        selected_ids: members.flatMap((one) => (hasLeft(one) ? [] : one.student.id)),
        bind_card_before_class: !org.no_card_before_class,
      };
    },
  ),
  'GET /student_list/filter_conditions': answer<typeof Api.getOrgStudentFilterConditions>(
    (school, _, { org }) => {
      // Choices are gathered from the students themselves, so none is offered that would fit
      // nobody.
      const students = inProgress(school, org);
      // uniq compares servers by identity: students share one record of a staff member, and it is
      // listed once.
      const servers = uniq(students.flatMap(({ server }) => server ?? []));
      return {
        filter_conditions: {
          channel_names: uniq(students.flatMap(({ channel_name }) => channel_name ?? [])),
          servers: servers.map(({ id, name }) => ({ id, name })),
          student_tags: uniq(students.flatMap(({ tags = [] }) => tags)),
          have_pause_student: students.some((one) => pauseOf(school, one)),
        },
      };
    },
  ),
  'GET /students/search': answer<typeof Api.getStudentSearch>(
    (school, { kw, search_all, exclude_student_id, pn = 0, cpp = Infinity }, caller) => {
      // The caller as a whole may reach further than the org that is open, which is how search_all
      // finds students of other campuses.
      const isHeld = heldBy(school, search_all ? caller : caller.org);
      // The keyword is prepared once, and the resulting test then runs on each student.
      const isFound = findBy(kw);
      const found = school.students.filter(
        (one) => isHeld(one) && one.id !== exclude_student_id && isFound(traitsOf(one)),
      );
      // With cpp 20, page 2 is slice(40, 60). Without cpp the end is Infinity and everything is
      // shown; "pn &&" keeps the start at 0 there, as 0 * Infinity is NaN.
      const rows = inOrder(found).slice(pn && pn * cpp, (pn + 1) * cpp);
      return { kw, students: rows.map(rowsToOpen(school, caller)) };
    },
  ),
  'GET /lessons/students/alpha': offer<typeof Api.requestLessonsStudentAlphaList>(
    (school, { lesson_id }, { org }) => {
      const students = lessonOf(school, org, lesson_id).students.map((one) => one.student);
      return { students: underLetters(school, org, students) };
    },
  ),
  'GET /class/students/alpha': offer<typeof Api.requestClassStudentAlphaList>(
    (school, { class_id }, { org }) => {
      const students = membersOf(classOf(school, org, class_id)).map((one) => one.student);
      return { students: underLetters(school, org, students) };
    },
  ),
  'GET /students/recent': offer<typeof Api.getStudentRecent>((school, _params, { org }) => {
    // Former students count here as well, since the status is not looked at.
    const own = school.students.filter(heldBy(school, org));
    // The highest ids are taken for the newest.
    const newest = sortBy(own, [({ id }) => -id]).slice(0, FEW);
    return { students: newest.map((one) => studentRow(school, org, one)) };
  }),
  'GET /students/mobiles_by_org': answer<typeof Api.getStudentsMobiles>(
    (school, _params, { org }) => ({
      mobiles: uniq(
        school.students
          .filter(heldBy(school, org))
          .flatMap(({ mobiles = [] }) => mobiles.map(({ mobile }) => mobile)),
      ),
    }),
  ),
  'GET /history_students': answer<typeof Api.getOrgHistoryStudents>(
    (school, { month, ...paging }, { org }) => {
      // Year first and two digits for the month make these texts sort as the months do, so they
      // can be compared with <=.
      const monthOf = ({ gone }: StudentRecord) => formatTime(gone?.time ?? 0, 'YYYY-MM');
      const all = formerOf(school, org);
      // A month shows itself and whatever came before it: "2024-03" leaves out those who left in
      // April 2024. The filter comes before the paging, so pages are full.
      const rows = page(month ? all.filter((one) => monthOf(one) <= month) : all, paging);
      // The total counts all former students, whatever month was asked for. Groups are made from
      // one page of rows and keep their order, latest month first; a month that a page boundary
      // cuts appears on both pages, with different students.
      return {
        total_count: all.length,
        periods: [...Map.groupBy(rows, monthOf)].map(([month, students]) => ({
          period_str: month,
          month,
          students: students.map((one) => ({
            ...studentRow(school, org, one),
            to_history_time: one.gone?.time,
            to_history_op_user: one.gone?.by && { name: one.gone.by.name },
          })),
        })),
      };
    },
  ),
  ...offeredBy('GET /students/v2/ids_in_org', arranging, {
    'GET /students/export_by_org/with_filters': answer<typeof Api.getExportOrgStudents>(
      (school, { status, filters }, { org }) => {
        // Filters apply to students in progress; former ones are exported in full, those who left
        // last first.
        const isFormer = status === 'history';
        const students = isFormer
          ? formerOf(school, org)
          : inProgress(school, org).filter(filterOf(school, filters));
        // Fields with a fixed column are left out of the school's own ones, or they would appear
        // twice. Values and titles both go through this test and must keep doing so.
        const isOwn = (one: { refer_key: string }) => !EXPORTED.has(one.refer_key);
        // The seven fixed cells stand in the order of the seven fixed titles below. A birthday is
        // preferred to an age; with neither the cell is empty, and an age of 9 alone gives "9岁".
        const rows = students.map((one) => [
          one.name,
          one.sex,
          one.birthday || (one.age ? `${one.age}岁` : ''),
          one.grade,
          one.school,
          one.default_mobile,
          one.tags?.join(' '),
          ...infoOf(school, org, one)
            .filter(isOwn)
            .map(({ value }) => value),
        ]);
        // Values line up with titles only while infoOf gives the same fields in this same order,
        // so a field skipped on one side must be skipped on the other. A picture has no place in a
        // cell.
        const own = school.studentFields.filter(
          ({ org_id, refer_key }) => org_id === org.id && refer_key !== 'avatar',
        );
        const titles = own.filter(isOwn).map(({ title }) => title);
        const title = ['姓名', '性别', '生日', '年级', '学校', '手机号', '标签', ...titles];
        return csv(isFormer ? '历史学员' : '在读学员', [title, ...rows]);
      },
    ),
  }),
  'GET /students/grades': answer<typeof ChoiceApi.getStudentGradeNames>(() => ({
    grades_names: GRADES,
    view_config: { student_auto_upgrade: false },
  })),
  'GET /students/channels': answer<typeof ChoiceApi.getStudentChannelNames>(
    (school, _, { org }) => ({ channel_names: sourcesOf(school, org).map(({ name }) => name) }),
  ),

  'GET /students/wechat_bind/personal_qrcode': answer<typeof getWechatBindQRcode>(
    (school, { student_id }, { org }) =>
      qrPicture(bindingCode(find(school, org, 'students', student_id))),
  ),

  'GET /student_cards/by_student': answer<typeof CardApi.requestStudentCards>(
    (school, { student_id, lesson_id }, caller) => {
      // The student is looked up for the caller and the lesson in the whole that the org belongs
      // to, so neither has to be of the org that is open.
      const student = find(school, caller, 'students', student_id);
      const lesson = lesson_id ? lessonOf(school, wholeOf(caller.org), lesson_id) : undefined;
      return {
        student_cards: openCards(school, student).map((card) => {
          // Without a lesson, or without an objection to the card, nothing is added. Otherwise the
          // later spread overrides whatever can_bind the card's row has, and the card stays in the
          // list with the reason.
          const error_msg = lesson && objectionTo(card, lesson);
          return { ...studentCard(school, card), ...(error_msg && { can_bind: false, error_msg }) };
        }),
        student: studentRow(school, caller.org, student),
      };
    },
  ),
};
