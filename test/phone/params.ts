import type { School } from '../../school/School';
import { lessonOn } from '../../school/sample/stories';
import type { PageName, PageParams } from '../../src/app/pageTable';

/**
 * What the tests on phones open pages with: the ids of one lesson, and of one student there, for all.
 * A page that shows nothing with these has a row of its own.
 */
export function paramsIn(school: School) {
  const lesson = lessonOn(school, 0, '创意美术启蒙A班');
  const { student, card } = lesson.students[0];
  const now = Math.floor(Date.now() / 1000);
  const all = {
    lesson_id: lesson.id,
    class_id: lesson.class.id,
    stream_id: lesson.class.members.find((one) => one.student === student)!.id,
    student_id: student.id,
    student_card_id: card!.id,
    card_type_id: card!.card_type.id,
    rights_id: school.purchases.find((one) => one.card === card)!.id,
    start_time: now,
    end_time: now + 3600,
    start_ts: now - 86400,
    end_ts: now,
  };

  const own: { [Name in PageName]?: Partial<PageParams<Name>> } = {
    admin_management_scope: { staff_id: lesson.teachers[0].id },
    ask_for_leave_detail: { ask_for_leave_id: school.leaveRequests[0].id },
    authorized_application: { authorized_application_id: school.supportRequests[0].id },
    change_multi_lesson_consume: { lesson_ids: [lesson.id], support_card_categories: {} },
    class_group_list: { type: 'teacher', id: lesson.teachers[0].user_id },
    lesson_notify_select_student: { students: [], selectStudents: [] },
    select_lesson: { type: 'make_up_lesson' },
    staff_browser: { dest_org_id: lesson.org_id },
    student_card_consume_log: { data_id: school.deductions[0].id },
    student_card_move_in: { move_out_info: { student_card_id: card!.id, move_out_items: [] } },
    student_card_move_out: { student_card: { id: card!.id } },
    student_info_form: { from: 'register_student' },
    teacher_available_time_list: { teacher_id: lesson.teachers[0].user_id, org_id: lesson.org_id },
  };
  return (name: string) => ({ ...all, ...own[name as PageName] });
}
