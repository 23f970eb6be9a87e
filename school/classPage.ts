/*
 * Answers for the page of one class: its details with students and lessons, and a sign-in table as
 * CSV. Both routes find the class through the caller's org, then read its members and lessons
 * without changing them.
 */
import type * as Api from '../src/classes/ClassPageApi';
import { classRow } from './classes';
import { csv } from './csv';
import { dayOf, lessonRow, namedOf, placeOf, teachersOf } from './lessons';
import { answer, type Routes } from './routes';
import { cardState } from './signsBooks';
import { classOf } from './timetable/find';
import { membersOf } from './timetable/roll';
import { lessonsOf } from './timetable/settle';

export const classPageRoutes: Routes = {
  'GET /classes/detail': answer<typeof Api.getClasseDetail>((school, { class_id }, { org }) => {
    const of = classOf(school, org, class_id);
    return {
      area_type: of.classroom?.court ? 'court' : 'classroom',
      class: {
        ...classRow(of),
        teachers: teachersOf(school, of),
        close_op_user: of.close_op_user && { name: of.close_op_user.name },
        usable_card_types: of.usable_card_types,
        students: membersOf(of).map((member) => ({
          ...namedOf(member.student),
          stream_id: member.id,
          remain_desc: cardState(member).remain_desc,
        })),
        lessons: lessonsOf(school, of).map((lesson) => lessonRow(school, lesson)),
      },
    };
  }),

  'GET /statics/classsign/excel_zh': answer<typeof Api.requestStaticsClasssignExcelExport>(
    (school, { class_id, start_date = '', end_date = '9999' }, { org }) => {
      const of = classOf(school, org, class_id);
      // Both end days are included. They are compared as text, and a bound that is not sent leaves
      // its side open.
      const lessons = lessonsOf(school, of).filter(
        (one) => dayOf(one) >= start_date && dayOf(one) <= end_date,
      );
      const rows = membersOf(of).map(({ student }) => {
        // Each student gets one cell per lesson, in the order of the header row. A lesson without
        // a place for them must still give an empty cell, or later signs would move under the
        // wrong day.
        const signs = lessons.map((one) => {
          const entry = placeOf(one, student);
          return entry?.signed ? '已签到' : (entry?.tag ?? '');
        });
        return [student.name, ...signs];
      });
      return csv(`${of.name}签到`, [['学员', ...lessons.map(dayOf)], ...rows]);
    },
  ),
};
