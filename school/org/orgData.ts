/*
 * Tells how much data an org holds, takes orders to export it, and lists and restores deleted
 * students. Export requests first settle which org is meant, then count what it holds; the counts
 * end up in a message to the caller's phone. The time of the last export is kept per org, so
 * everybody who exports the same org shares one limit. Deleted students are handled in the
 * caller's own org alone.
 */
import type * as Api from '../../src/org/OrgApi/data';
import { now } from '../common/clock';
import { heldBy } from '../common/find';
import { page } from '../common/lists';
import { answer, type Caller, Refusal, type Routes } from '../common/routes';
import { studentRow } from '../common/studentRow';
import { tell } from '../phone';
import type { Org, School } from '../School';
import { restoreStudent } from './deletedStudents';
import { orgToManage } from './orgInfo';
import { leadOf } from './orgs';

/** The org whose data is asked for, one's own or one under it. Only whoever leads it may have all. */
const chosenOrg = (school: School, caller: Caller, org_id = caller.org.id) =>
  orgToManage(school, caller, org_id);

/**
 * Leads are students with the status 'suspect', so they are part of all_student_count as well.
 */
function countsOf(school: School, org: Org) {
  const isHeld = heldBy(school, org);
  const students = school.students.filter(isHeld);
  return {
    class_count: school.classes.filter(isHeld).length,
    order_count: school.orders.filter(isHeld).length,
    all_student_count: students.length,
    leads_count: students.filter(({ new_status }) => new_status === 'suspect').length,
  };
}

/**
 * In seconds, as now() counts.
 */
const HOUR = 3600;
/** When each org's data last went out. */
const exported = new WeakMap<Org, number>();

export const orgDataRoutes: Routes = {
  'GET /statics/all/excel': answer<typeof Api.getOrgAllExcelInfo>((school, { org_id }, caller) =>
    countsOf(school, chosenOrg(school, caller, org_id)),
  ),
  'POST /statics/all_export/excel.json': answer<typeof Api.requestExportOrgAllData>(
    (school, { email_addr, org_id, ...chosen }, caller) => {
      const org = chosenOrg(school, caller, org_id);
      const time = now();
      if (!/^[^\s@]+@[^\s@]+$/.test(email_addr)) throw new Refusal('请输入正确的邮箱');
      // An org that was never exported counts as exported at 0 and passes. After an export at
      // 10000, the next one passes from 13600 on.
      if (time < (exported.get(org) ?? 0) + HOUR) throw new Refusal('每小时最多导出1次');
      // Set after both checks, so a mistyped address does not use up the hour.
      exported.set(org, time);

      const counts = countsOf(school, org);
      // A part that was not chosen leaves a falsy entry, which filter(Boolean) drops before the
      // names are joined.
      const files = [
        chosen.all_classsigns && `所有班级签到记录（${counts.class_count}个班）`,
        chosen.student_orders && `报名记录（${counts.order_count}条）`,
        chosen.all_students_infos && `所有学员信息（${counts.all_student_count}名）`,
        chosen.all_leads && `所有线索（${counts.leads_count}条）`,
      ];
      const { mobile, name } = caller.person;
      const text = `发往${email_addr}的邮件：${org.name}的${files.filter(Boolean).join('、')}`;
      tell(school, { mobile, text, org_id: caller.org.id, to: name });
    },
  ),

  'GET /students/delete/list': answer<typeof Api.getOrgDeleteStudentList>(
    (school, paging, { org, person }) => {
      leadOf(school, person, org.id);
      const deleted = school.deletedStudents.filter(heldBy(school, org));
      return {
        students: page(deleted, paging).map(({ student, time, by }) => ({
          ...studentRow(school, org, student),
          delete_time: time,
          delete_op_user: by && { name: by.name },
        })),
      };
    },
  ),
  'POST /students/delete/cancel.json': answer<typeof Api.requestCancelDeleteStudent>(
    (school, { student_id }, { org, person }) => {
      leadOf(school, person, org.id);
      // Searched among the students that this org holds, so the id of another org's student ends
      // in the 404 below.
      const deleted = school.deletedStudents
        .filter(heldBy(school, org))
        .find(({ student }) => student.id === student_id);
      if (!deleted) throw new Refusal('学员不存在或已恢复', 404);
      restoreStudent(school, deleted.student);
    },
  ),
};
