/*
 * Keeps the names of where students come from, in one list for all orgs with an org_id on each
 * entry. addSources gives an org its starting names, and the routes read, add and delete through
 * sourcesOf, so that an org reaches only its own.
 */
import { pull } from 'es-toolkit';
import type * as Api from '../../src/org/OrgApi/sources';
import { settings } from '../common/family';
import { answer, Refusal } from '../common/routes';
import type { Org, School } from '../School';

interface Source extends Api.StudentSource {
  org_id: number;
}
declare module '../School' {
  interface School {
    /** Where students come from, as the orgs name it. */
    sources: Source[];
  }
}

/** Those that the system itself gives to a student are there for good. */
const FIXED = ['老学员转介绍', '智能表单'];
export const sourceNames = [...FIXED, '社区活动', '门店到访', '地推', '短视频'];

/**
 * Adds without looking for existing entries, so call it once for an org. 老学员转介绍 gets can_edit
 * false, 地推 gets true.
 */
export const addSources = ({ sources }: School, org_id: number) =>
  sources.push(...sourceNames.map((name) => ({ name, org_id, can_edit: !FIXED.includes(name) })));

export const sourcesOf = ({ sources }: School, org: Org) =>
  sources.filter(({ org_id }) => org_id === org.id);

export const sourceRoutes = settings({
  'GET /org/student_source': answer<typeof Api.getOrgStudentSource>((school, _params, { org }) => ({
    sources: sourcesOf(school, org).map(({ name, can_edit }) => ({ name, can_edit })),
  })),
  'POST /org/student_source/add.json': answer<typeof Api.requestAddStudentSource>(
    (school, { source }, { org }) => {
      // Trimmed before both checks, so that ' 地推 ' counts as the existing 地推 and blanks count as
      // empty.
      const name = source.trim();
      if (!name) throw new Refusal('请输入来源名称');
      // Names must be unique within an org because deleting finds a source by its name.
      if (sourcesOf(school, org).some((one) => one.name === name)) {
        throw new Refusal('该来源已存在');
      }
      school.sources.push({ name, org_id: org.id, can_edit: true });
    },
  ),
  'POST /org/student_source/deleted.json': answer<typeof Api.requestDeleteStudentSource>(
    (school, { source }, { org }) => {
      const found = sourcesOf(school, org).find(({ name }) => name === source);
      if (!found) throw new Refusal('该来源不存在或已删除', 404);
      if (!found.can_edit) throw new Refusal('该来源不可更改');
      // sourcesOf returns a filtered copy, so the removal has to be made in the school's list. It
      // goes by identity, and another org's source of the same name stays.
      pull(school.sources, [found]);
    },
  ),
});
