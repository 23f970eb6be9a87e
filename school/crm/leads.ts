import type * as Api from '../../src/crm/CrmApi';
import type { Leads } from '../../src/crm/Leads';
import type { addFollowTrialLessonsV2 } from '../../src/lessons/LessonApi/trials';
import type { Act } from '../books/Books';
import { dueOf } from '../books/order';
import { momentsOf } from '../books/periods';
import { now, today } from '../common/clock';
import { find, heldBy } from '../common/find';
import { nextId } from '../common/lists';
import { answer, type Caller, Refusal, type Routes } from '../common/routes';
import type { Org, School, Staff, StudentRecord } from '../School';
import { timeOf } from '../sample/dates';
import { addStudent } from '../students/studentForm';
import { invite } from '../timetable/guests';

/** A student whom somebody talks with about enrolling, or did once. */
export interface LeadRecord
  extends Pick<Leads, 'id' | 'intention' | 'assigned_time' | 'next_follow_time' | 'create_time'> {
  org_id: number;
  student: StudentRecord;
  salesman?: Staff;
  /** When, by whom and why the talks were ended. */
  ended?: Act & { as: 'finished' | 'abandoned' };
}
declare module '../School' {
  interface School {
    leads: LeadRecord[];
  }
}

/** Those of students who are still there. */
const leadsOf = ({ leads, students }: School, { id }: Org) =>
  leads.filter(({ org_id, student }) => org_id === id && students.includes(student));

export const leadRow = (
  { lessons, orders }: School,
  { org_id: _, student, salesman, ended, ...lead }: LeadRecord,
): Leads => ({
  ...lead,
  student: {
    id: student.id,
    name: student.name,
    avatar_uri: student.avatar_uri,
    status: student.new_status,
    mobiles: student.mobiles,
    default_mobile: student.default_mobile,
    tags: student.tags,
  },
  source: student.channel_name,
  salesman: salesman && {
    id: salesman.user_id,
    name: salesman.name,
    avatar_uri: salesman.avatar_uri,
  },
  have_trial_lesson: lessons.some(
    (lesson) =>
      lesson.start_time > lead.create_time &&
      lesson.students.some((one) => one.student === student && one.have_trial_lesson),
  ),
  have_paid_order: orders.some(
    (order) =>
      order.student === student &&
      order.time > lead.create_time &&
      !order.cancelled &&
      dueOf(order) <= 0,
  ),
  status: ended?.as ?? 'following',
  last_terminal_time: ended?.time,
  abandoned_reason: ended?.note,
});

/** The student as a lead that somebody follows at present. */
export const followedLead = ({ leads }: School, student: StudentRecord) =>
  leads.find((one) => one.student === student && !one.ended);

/** What the caller has to do for their own leads. */
export function ownLeadCounts(school: School, { org, staff }: Caller) {
  const own = leadsOf(school, org).filter((one) => one.salesman === staff && !one.ended);
  const [from, to] = momentsOf(today());
  const next = own.flatMap(({ next_follow_time }) => next_follow_time || []);
  return {
    followed_leads_count: own.length,
    today_need_follow_leads_count: next.filter((time) => time >= from && time < to).length,
    overdue_leads_count: next.filter((time) => time < from).length,
  };
}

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

/** From now on the caller talks with them. */
function receive(lead: LeadRecord, { staff }: Caller) {
  const { salesman, ended, student } = lead;
  if (salesman && !ended) throw new Refusal(`${salesman.name}正在跟进${student.name}`);
  Object.assign(lead, { salesman: staff, assigned_time: now(), ended: undefined });
}

function addLead(
  school: School,
  { org }: Caller,
  student: StudentRecord,
  more: Pick<LeadRecord, 'salesman' | 'intention'>,
) {
  const time = now();
  const lead = {
    id: nextId(school, 'leads'),
    org_id: org.id,
    student,
    assigned_time: time,
    create_time: time,
    ...more,
  };
  school.leads.push(lead);
  return lead;
}

export const leadRoutes: Routes = {
  'POST /crm/add_leads/check_conflict.json': answer<typeof Api.requestAddLeadsCheckConflictByName>(
    (school, sent, caller) => ({
      students: school.students
        .filter(heldBy(school, caller.org))
        .filter(isKnownBy(school, caller.org, sent))
        .map((student) => knownLead(school, caller, student)),
    }),
  ),
  'POST /crm/add_leads.json': answer<typeof Api.requestCreateLeads>(
    (school, { source, salesman_id, intention, ...form }, caller) => {
      const { org } = caller;
      const salesman = school.staff.find(
        (one) => one.org_id === org.id && one.user_id === salesman_id,
      );
      if (!salesman) throw new Refusal('请选择线索跟进人');
      const student = addStudent(school, org, 'suspect', { ...form, channel_name: source });
      addLead(school, caller, student, { salesman, intention });
    },
  ),
  'POST /crm/receive_leads.json': answer<typeof Api.requestReceiveLeads>(
    (school, { leads_id }, caller) => receive(find(school, caller.org, 'leads', leads_id), caller),
  ),
  'POST /crm/add_leads/by_choice_student.json': answer<typeof Api.requestReceiveLeadsWithStudentId>(
    (school, { student_id }, caller) => {
      const student = find(school, caller.org, 'students', student_id);
      const lead = followedLead(school, student) ?? addLead(school, caller, student, {});
      receive(lead, caller);
      return { leads: { id: lead.id } };
    },
  ),

  'POST /trial_lessons/v2/add_follow.json': answer<typeof addFollowTrialLessonsV2>(
    (school, { lesson_id, leads_id }, caller) => {
      const lesson = find(school, caller, 'lessons', lesson_id);
      const { student } = find(school, caller, 'leads', leads_id);
      invite(school, lesson, [{ student, have_trial_lesson: true }]);
    },
  ),
};

/** Whoever is only interested so far, in every state that talks can be in. */
export function sampleLeads(school: School, { id: org_id }: Org) {
  const [lead, ...advisers] = school.staff.filter(
    (one) => one.org_id === org_id && /校长|课程顾问/.test(one.roles.join()),
  );
  const [adviser] = advisers;
  const states: Partial<LeadRecord>[] = [
    { salesman: lead, intention: 'A', next_follow_time: timeOf(0, '19:00') },
    { salesman: lead, intention: 'B', next_follow_time: timeOf(-2, '18:00') },
    { salesman: adviser, intention: 'C', next_follow_time: timeOf(3, '10:00') },
    { salesman: lead },
    {
      salesman: adviser,
      ended: { as: 'abandoned', time: timeOf(-3, '16:00'), by: adviser, note: '离家太远' },
    },
    {
      salesman: adviser,
      intention: 'A',
      ended: { as: 'finished', time: timeOf(-6, '11:00'), by: adviser },
    },
  ];
  const suspects = school.students.filter(
    (one) => one.org_id === org_id && one.new_status === 'suspect',
  );
  for (const [i, student] of suspects.entries()) {
    const create_time = timeOf(i - 30, '10:00');
    const state = states[i % states.length];
    school.leads.push({
      id: nextId(school, 'leads'),
      org_id,
      student,
      create_time,
      assigned_time: create_time,
      ...state,
    });
  }
}
