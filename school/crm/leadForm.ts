import type * as Api from '../../src/crm/CrmApi';
import type { StudentForm } from '../../src/students/StudentApi/record';
import { now } from '../common/clock';
import { find, heldBy } from '../common/find';
import { nextId } from '../common/lists';
import { answer, type Caller, Refusal, type Routes } from '../common/routes';
import type { Org, School, StudentRecord } from '../School';
import { addStudent } from '../students/studentForm';
import { followedLead, type LeadRecord, receive } from './leads';

/** By what the org knows a lead again: "mobile+name|wechat_username+name". */
function isKnownBy(
  school: School,
  { id }: Org,
  sent: Parameters<typeof Api.requestAddLeadsCheckConflictByName>[0],
) {
  const wechat = sent.wechat_username.trim();
  const isSame: Record<string, (one: StudentRecord) => boolean | undefined> = {
    name: ({ name }) => name === sent.name,
    mobile: ({ mobiles }) =>
      mobiles?.some(({ mobile }) => sent.mobiles.some((one) => one.mobile === mobile)),
    wechat_username: ({ more }) => !!wechat && more?.wechat_username === wechat,
  };
  const ways = (school.leadStrategies.get(id) ?? 'mobile').split('|').map((way) => way.split('+'));
  return (student: StudentRecord) =>
    ways.some((traits) => traits.every((trait) => isSame[trait](student)));
}

/** Whom the org knows by these already. */
export const knownAs = (
  school: School,
  org: Org,
  sent: Parameters<typeof Api.requestAddLeadsCheckConflictByName>[0],
) => school.students.filter(heldBy(school, org)).filter(isKnownBy(school, org, sent));

const NOTES = { in_progress: '在读学员', history: '历史学员', suspect: '潜在学员' };

function knownLead({ leads }: School, { staff }: Caller, student: StudentRecord): Api.KnownLeads {
  const { id, name, avatar_uri, mobiles, new_status = 'in_progress' } = student;
  const lead = leads.findLast((one) => one.student === student);
  const follower = lead && !lead.ended ? lead.salesman : undefined;
  return {
    leads_id: lead?.id,
    student: { id, name, avatar_uri, mobiles },
    conflict_note: follower ? `${follower.name}跟进中` : lead ? '公海池' : NOTES[new_status],
    receivable: !follower,
    self_follow: follower === staff,
  };
}

export function addLead(
  school: School,
  { id: org_id }: Org,
  student: StudentRecord,
  more: Partial<LeadRecord>,
  time = now(),
) {
  const id = nextId(school, 'leads');
  const times = { assigned_time: time, create_time: time, since: time };
  const lead: LeadRecord = { id, org_id, student, ...times, ...more };
  school.leads.push(lead);
  return lead;
}

/** Whoever comes by themselves is talked with from then on. Who is known already isn't entered twice. */
export function leadFrom(
  school: School,
  org: Org,
  { channel_name, ...person }: Pick<StudentForm, 'name' | 'mobiles' | 'channel_name'>,
  { salesman, creator }: Pick<LeadRecord, 'salesman' | 'creator'>,
  time: number,
) {
  const { name, mobiles = [] } = person;
  const [known] = knownAs(school, org, { name, mobiles, wechat_username: '' });
  const before = school.leads.findLast((one) => one.student === known);
  if (before && !before.ended) return before;
  const talks = { salesman, assigned_time: time, since: time, ended: undefined };
  if (before) return Object.assign(before, talks);
  const student = known ?? addStudent(school, org, 'suspect', { ...person, channel_name });
  return addLead(school, org, student, { salesman, creator }, time);
}

/** Whoever is entered as a lead, and is perhaps known already. */
export const leadFormRoutes: Routes = {
  'POST /crm/add_leads/check_conflict.json': answer<typeof Api.requestAddLeadsCheckConflictByName>(
    (school, sent, caller) => ({
      students: knownAs(school, caller.org, sent).map((student) =>
        knownLead(school, caller, student),
      ),
    }),
  ),
  'POST /crm/add_leads.json': answer<typeof Api.requestCreateLeads>(
    (school, { source, salesman_id, intention, ...form }, { org, staff }) => {
      const salesman = school.staff.find(
        (one) => one.org_id === org.id && one.user_id === salesman_id,
      );
      if (!salesman) throw new Refusal('请选择线索跟进人');
      const student = addStudent(school, org, 'suspect', { ...form, channel_name: source });
      school.part?.scope.student_ids.push(student.id);
      addLead(school, org, student, { salesman, intention, creator: staff });
    },
  ),
  'POST /crm/add_leads/by_choice_student.json': answer<typeof Api.requestReceiveLeadsWithStudentId>(
    (school, { student_id }, caller) => {
      const student = find(school, caller.org, 'students', student_id);
      const lead =
        followedLead(school, student) ??
        addLead(school, caller.org, student, { creator: caller.staff });
      receive(lead, caller);
      return { leads: { id: lead.id } };
    },
  ),
};
