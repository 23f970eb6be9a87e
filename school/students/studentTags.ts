/*
 * Lists, counts, renames and removes the tags of students. Tags have no list of their own here:
 * they stand only on the students, so names and counts are worked out anew for each request.
 * Renaming or deleting therefore rewrites every student who has the tag, and a tag is gone once
 * nobody has it.
 */
import { countBy, uniq } from 'es-toolkit';
import type * as Api from '../../src/students/StudentApi/tags';
import { heldBy } from '../common/find';
import { page } from '../common/lists';
import { answer, Refusal, type Routes } from '../common/routes';
import { rowsToOpen } from '../common/studentRow';
import type { Org, School } from '../School';
import { studentOf } from './studentRecord';

/**
 * Without a tag, all students that the org holds pass, which `tagsOf` relies on.
 */
const taggedIn = (school: School, org: Org, tag?: string) =>
  school.students.filter(heldBy(school, org)).filter(({ tags = [] }) => !tag || tags.includes(tag));

const tagsOf = (school: School, org: Org) => taggedIn(school, org).flatMap(({ tags = [] }) => tags);

export const studentTagRoutes: Routes = {
  'GET /students/org_tags': answer<typeof Api.getStudentOrgTags>((school, _params, { org }) => ({
    tags: uniq(tagsOf(school, org)),
  })),
  'POST /students/tags.json': answer<typeof Api.requestUpdateStudentTags>(
    (school, { student_id, tags }, caller) => {
      // Replaces the whole list and drops doubles.
      studentOf(school, caller, student_id).tags = uniq(tags);
    },
  ),
  'GET /students/tag_list': answer<typeof Api.getStudentTagList>((school, paging, { org }) => {
    // Counting tags counts students only as long as nobody has a tag twice.
    const counts = countBy(tagsOf(school, org), (tag) => tag);
    const rows = Object.entries(counts).map(([tag, student_count]) => ({ tag, student_count }));
    return { list: page(rows, paging) };
  }),
  'GET /students/tag/student_list': answer<typeof Api.getStudentTagStudentList>(
    (school, { tag, ...paging }, caller) => ({
      list: page(taggedIn(school, caller.org, tag), paging).map(rowsToOpen(school, caller)),
    }),
  ),
  'POST /students/tag/update.json': answer<typeof Api.updateStudentsTag>(
    (school, { origin_tag, new_tag }, { org }) => {
      if (!new_tag.trim()) throw new Refusal('请输入内容');
      for (const student of taggedIn(school, org, origin_tag)) {
        const renamed = student.tags?.map((tag) => (tag === origin_tag ? new_tag : tag));
        // Renaming b to a turns [a, b] into [a, a]; `uniq` leaves one.
        student.tags = uniq(renamed ?? []);
      }
    },
  ),
  'POST /students/tag/delete.json': answer<typeof Api.deleteStudentsTag>(
    (school, { tag }, { org }) => {
      // `taggedIn` gives a list of its own, so changing tags doesn't disturb the loop.
      for (const student of taggedIn(school, org, tag)) {
        student.tags = student.tags?.filter((one) => one !== tag);
      }
    },
  ),
};
