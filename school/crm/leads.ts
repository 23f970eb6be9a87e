import { memoize } from 'es-toolkit';
import type { AttachmentItem } from '../../src/common/attachments/AttachmentItem';
import type { Leads } from '../../src/crm/Leads';
import type { Student } from '../../src/students/Student';
import type { Act } from '../books/Books';
import { dueOf } from '../books/order';
import { momentsOf } from '../books/periods';
import { keyOf } from '../common/attachments';
import { now, today } from '../common/clock';
import { administers, arranges } from '../common/family';
import { find, heldBy, mayAt } from '../common/find';
import { type Caller, Refusal } from '../common/routes';
import type { ClassRecord, Org, School, Staff, StudentRecord } from '../School';
import { takesPlace, teaches } from '../timetable/figures';

/** A student whom somebody talks with about enrolling, or did once. */
export interface LeadRecord
  extends Pick<Leads, 'id' | 'intention' | 'assigned_time' | 'create_time'> {
  org_id: number;
  student: StudentRecord;
  salesman?: Staff;
  /** Whoever entered them. */
  creator?: Staff;
  /** When the last talks began: whoever comes back from the public pool begins anew. */
  since: number;
  /** The campuses that they have left since, with who followed them there: what came of it goes on counting there. */
  past?: Pick<LeadRecord, 'org_id' | 'salesman'>[];
  /** When, by whom and why they were ended. */
  ended?: Act & { as: 'finished' | 'abandoned' };
}

/** What was said to a lead, or done about them. */
export interface LeadActivity extends Act {
  id: number;
  lead: LeadRecord;
  /** Said after the name of whoever it was. */
  title: string;
  content: string;
  attachments: AttachmentItem[];
  contact_method?: string;
  next_follow_time?: number;
  /** They are to try it. */
  class?: ClassRecord;
}

declare module '../School' {
  interface School {
    leads: LeadRecord[];
    /** Oldest first. */
    leadActivities: LeadActivity[];
  }
}

/** Those of students who are still there. */
export const leadsOf = (school: School, org: Org) =>
  school.leads
    .filter(heldBy(school, org))
    .filter(({ student }) => school.students.includes(student));

/** The student as a lead that somebody follows at present. */
export const followedLead = ({ leads }: School, student: StudentRecord) =>
  leads.find((one) => one.student === student && !one.ended);

export const activitiesOf = ({ leadActivities }: School, lead: LeadRecord) =>
  leadActivities.filter((one) => one.lead === lead);

/** A lead's places in lessons that they try, unless those were called off. */
export const trialsOf = (school: School, { student }: LeadRecord) =>
  school.lessons.flatMap((lesson) => {
    const entry = lesson.students.find((one) => one.student === student && one.have_trial_lesson);
    return entry && takesPlace(school, lesson)
      ? [{ lesson, entry, time: entry.arrange_time ?? 0 }]
      : [];
  });

export const ordersOf = ({ orders }: School, { student }: LeadRecord) =>
  orders.filter((one) => one.student === student);

/** Whether the last talks have led to an order that is paid. */
export const hasPaid = (school: School, lead: LeadRecord) =>
  ordersOf(school, lead).some((one) => isSince(lead)(one) && !one.cancelled && dueOf(one) <= 0);

/** Tells what belongs to the last talks with a lead. */
const isSince =
  ({ since }: LeadRecord) =>
  ({ time }: { time: number }) =>
    time >= since;

/** Tells what belongs to the present talks with a lead: nothing does once they have ended. */
export const isPresent = (lead: LeadRecord) => (one: { time: number }) =>
  !lead.ended && isSince(lead)(one);

/** When somebody last saw to the lead. */
export const lastContact = (school: School, lead: LeadRecord) =>
  Math.max(lead.since, activitiesOf(school, lead).at(-1)?.time ?? 0);

/** When the next talk is due. Only a record after its hour has seen to it. */
export function nextFollow(school: School, lead: LeadRecord) {
  const talks = lead.ended ? [] : activitiesOf(school, lead).filter(isSince(lead));
  const place = talks.findLastIndex((one) => one.next_follow_time);
  if (place < 0) return;
  const time = talks[place].next_follow_time!;
  const isDone = talks.slice(place + 1).some((one) => one.time >= time);
  return isDone ? undefined : time;
}

/** Whether the next talk is late, due today or still to come. */
export function dueIn(school: School, lead: LeadRecord) {
  const time = nextFollow(school, lead);
  if (!time) return;
  const [from, to] = momentsOf(today());
  return time < from ? 'overdue' : time < to ? 'today' : 'future';
}

export function countDue(school: School, leads: LeadRecord[]) {
  const due = leads.map((one) => dueIn(school, one));
  return {
    today_need_follow_leads_count: due.filter((one) => one === 'today').length,
    overdue_leads_count: due.filter((one) => one === 'overdue').length,
  };
}

/** What the caller has to do for their own leads. */
export function ownLeadCounts(school: School, { org, staff }: Caller) {
  const own = leadsOf(school, org).filter((one) => one.salesman === staff && !one.ended);
  return { followed_leads_count: own.length, ...countDue(school, own) };
}

/** What its lists and pages tell of a lead, with the student as the caller may see them. */
export const leadRow = (school: School, lead: LeadRecord, student = lead.student): Leads => {
  const { salesman, ended } = lead;
  return {
    id: lead.id,
    intention: lead.intention,
    assigned_time: lead.assigned_time,
    create_time: lead.create_time,
    student: {
      id: student.id,
      name: student.name,
      avatar: keyOf(student.avatar_uri),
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
    next_follow_time: nextFollow(school, lead),
    latest_activity_content: activitiesOf(school, lead).findLast((one) => one.content)?.content,
    have_trial_lesson: trialsOf(school, lead).some(isSince(lead)),
    have_paid_order: hasPaid(school, lead),
    status: ended?.as ?? 'following',
    last_terminal_time: ended?.time,
    abandoned_reason: ended?.note,
  };
};

/** Whether somebody may work on a lead: their own, any in the public pool, or all that they run. */
export const mayFollow = (school: School, caller: Caller, lead: LeadRecord) =>
  arranges(caller.staff) &&
  (!!lead.ended || lead.salesman === caller.staff || administers(school, caller));

/** Tells which leads the caller may look at: those to follow, and whoever tries one of their lessons. */
export function maySee(school: School, caller: Caller) {
  const taught = memoize(() => {
    const own = school.lessons.filter((one) => teaches(one, caller.staff));
    const trying = own.flatMap(({ students }) => students.filter((one) => one.have_trial_lesson));
    return new Set(trying.map(({ student }) => student));
  });
  return (lead: LeadRecord) => mayFollow(school, caller, lead) || taught().has(lead.student);
}

const followedByOther = ({ salesman, student }: LeadRecord) =>
  new Refusal(`${salesman?.name ?? '同事'}正在跟进${student.name}`, 403);

/** The lead that a request looks at. */
export function leadToSee(school: School, caller: Caller, id: number) {
  const lead = find(school, caller.org, 'leads', id);
  if (!maySee(school, caller)(lead)) throw followedByOther(lead);
  return lead;
}

/** The lead that a request is about to change. */
export function leadToFollow(school: School, caller: Caller, id: number) {
  const lead = find(school, caller.org, 'leads', id);
  if (!mayFollow(school, caller, lead)) throw followedByOther(lead);
  return lead;
}

/** The same as `maySee`, by the role that the caller has at the campus of each lead. */
function maySeeThere(school: School, caller: Caller) {
  const seenFrom = memoize((there: Caller) => maySee(school, there), {
    getCacheKey: ({ org, staff }) => `${org.id} ${staff.id}`,
  });
  return (lead: LeadRecord) => mayAt(school, caller, (_, there) => seenFrom(there)(lead), lead);
}

/**
 * Until students enrol, their own page shows and changes no more than their lead's, by the role that the caller
 * has at their campus. Whoever stands at the desk enrols them all the same.
 */
export function checkLeadOf(school: School, caller: Caller, student: StudentRecord) {
  const lead = student.new_status === 'suspect' && followedLead(school, student);
  if (!lead) return;
  if (mayAt(school, caller, (_, there) => mayFollow(school, there, lead), lead)) return;
  if (!caller.look || !maySeeThere(school, caller)(lead)) throw followedByOther(lead);
  caller.look.isBeyond = true;
}

const OPEN = {};

/** Tells of students whose own page `checkLeadOf` closes who follows them: nothing leads to that page. */
export function closedTo(school: School, caller: Caller) {
  const isOpen = maySeeThere(school, caller);
  const followed = new Map<StudentRecord, LeadRecord>();
  for (const one of school.leads) if (!one.ended) followed.set(one.student, one);
  return (student: StudentRecord): Pick<Student, 'followed_by'> => {
    const lead = student.new_status === 'suspect' && followed.get(student);
    return lead && !isOpen(lead) ? { followed_by: lead.salesman?.name ?? '同事' } : OPEN;
  };
}

/** Whether the caller may open a student's own page. */
export function isOpenTo(school: School, caller: Caller) {
  const [isHeld, closed] = [heldBy(school, caller), closedTo(school, caller)];
  return (student: StudentRecord) => isHeld(student) && !closed(student).followed_by;
}

/** From now on the caller talks with them. */
export function receive(lead: LeadRecord, { staff }: Caller) {
  const { salesman, ended, student } = lead;
  if (salesman && !ended) throw new Refusal(`${salesman.name}正在跟进${student.name}`);
  const time = now();
  Object.assign(lead, { salesman: staff, assigned_time: time, since: time, ended: undefined });
}
