import { pickBy, remove, sortBy, union, unionBy } from 'es-toolkit';
import type { requestStudentMerge } from '../../src/students/StudentApi/moving';
import { actOf } from '../books/act';
import type { Act } from '../books/Books';
import { arranged } from '../common/family';
import { find } from '../common/find';
import { inherit } from '../common/inherit';
import { answer, Refusal } from '../common/routes';
import type { School, StudentRecord } from '../School';
import { settle } from '../timetable/settle';
import { unite } from '../timetable/unite';

/** What the one record lacks, the other one may tell. */
function complete(to: StudentRecord, from: StudentRecord) {
  const { id, new_status, gone, ...known } = from;
  const isActive = [from, to].some((one) => one.new_status === 'in_progress');
  const told = pickBy(to, (value) => value !== undefined && value !== '');
  Object.assign(to, known, told, {
    tags: union(to.tags ?? [], from.tags ?? []),
    aliases: union(to.aliases ?? [], from.aliases ?? []),
    mobiles: unionBy(to.mobiles ?? [], from.mobiles ?? [], ({ mobile }) => mobile),
    more: { ...from.more, ...to.more },
    bind_wechat: to.bind_wechat || from.bind_wechat,
    ...(isActive && { new_status: 'in_progress', gone: undefined }),
  });
}

/** Of two leads the one stays that is followed, with all that was said to either. */
function uniteLeads({ leads }: School, from: StudentRecord, to: StudentRecord) {
  const own = leads.filter(({ student }) => student === from || student === to);
  const [kept, ...others] = sortBy(own, [
    ({ ended }) => (ended ? 1 : 0),
    ({ student }) => (student === to ? 0 : 1),
  ]);
  return others.map((one) => [one, kept] as const);
}

/** Two records of one student become one: nothing of the first is lost, and nothing is there twice. */
export function merge(school: School, from: StudentRecord, to: StudentRecord, act: Act) {
  if (from === to) throw new Refusal('请选择其他学员');
  const classes = unite(school, from, to, act);
  for (const { scores } of school.transcripts) {
    if (scores.some(({ student }) => student === to)) {
      remove(scores, ({ student }) => student === from);
    }
  }
  for (const { student_ids } of school.scopes) {
    const place = student_ids.indexOf(from.id);
    if (place >= 0) student_ids.splice(place, 1, ...(student_ids.includes(to.id) ? [] : [to.id]));
  }
  complete(to, from);
  inherit(school, new Map<unknown, object>([[from, to], ...uniteLeads(school, from, to)]));
  school.leadActivities.sort((one, other) => one.time - other.time);
  settle(school, ...classes);
}

export const mergingRoutes = arranged({
  'POST /students/merge.json': answer<typeof requestStudentMerge>(
    (school, { from_student_id, to_student_id }, { org, staff }) => {
      const from = find(school, org, 'students', from_student_id);
      merge(school, from, find(school, org, 'students', to_student_id), actOf(staff));
    },
  ),
});
