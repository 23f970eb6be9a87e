/*
 * Enters leads and finds out who is known already. The conflict check and leadFrom share knownAs,
 * which tests the students of one org by the strategy that org has chosen. New leads are made by
 * addLead, whether they come from the form, from a chosen student or from somebody who came by
 * themselves. One student may have several leads, of which the last in the list counts, so the
 * order of school.leads matters.
 */
import type * as Api from '../../src/crm/CrmApi';
import { joined } from '../../src/students/findBy';
import type { StudentForm } from '../../src/students/StudentApi/record';
import { now } from '../common/clock';
import { find } from '../common/find';
import { nextId } from '../common/lists';
import { isTheirs } from '../common/parts';
import { answer, type Caller, Refusal, type Routes } from '../common/routes';
import { namedOf } from '../common/studentRow';
import { leadStrategyOf } from '../resources/fields';
import type { Org, School, StudentRecord } from '../School';
import { addStudent } from '../students/studentForm';
import { tell } from './leadActivities';
import { followedLead, type LeadRecord, nextFollow, receive } from './leads';

/** By what the org knows a lead again: "mobile+name|wechat_username+name". */
function isKnownBy(
  school: School,
  org: Org,
  sent: Parameters<typeof Api.requestAddLeadsCheckConflictByName>[0],
) {
  // Blanks alone become an empty text, which the wechat_username test below takes as not given.
  const wechat = sent.wechat_username.trim();
  const isSame: Record<string, (one: StudentRecord) => boolean | undefined> = {
    // An unsent name agrees with everybody, so "mobile+name" then comes down to the mobile alone.
    name: ({ name }) => !sent.name || joined(name) === joined(sent.name),
    mobile: ({ mobiles }) =>
      mobiles?.some(({ mobile }) => sent.mobiles.some((one) => one.mobile === mobile)),
    // Unlike the name, an empty wechat_username agrees with nobody. Otherwise students saved with
    // an empty one would match each other.
    wechat_username: ({ more }) => !!wechat && more?.wechat_username === wechat,
  };
  // The bar separates alternatives and the plus joins what must hold together:
  // "mobile+name|wechat_username+name" becomes [mobile, name] and [wechat_username, name], and one
  // fulfilled pair is enough. Each trait has to be a key of isSame, since it is called without a
  // check.
  const ways = leadStrategyOf(school, org)
    .split('|')
    .map((way) => way.split('+'));
  return (student: StudentRecord) =>
    ways.some((traits) => traits.every((trait) => isSame[trait](student)));
}

/** All students of an org: nobody is entered twice because somebody else looks after them. */
const studentsIn = ({ students }: School, { id }: Org) =>
  students.filter(({ org_id }) => org_id === id);

/** Whom the org knows by these already. */
const knownAs = (
  school: School,
  org: Org,
  sent: Parameters<typeof Api.requestAddLeadsCheckConflictByName>[0],
) => studentsIn(school, org).filter(isKnownBy(school, org, sent));

/**
 * Keyed by new_status, and shown for students who have no lead at all.
 */
const NOTES = { in_progress: '在读学员', history: '历史学员', suspect: '潜在学员' };

/** Whoever isn't theirs is told by name alone, and can't be taken over. */
function knownLead(
  { leads }: School,
  { org, staff }: Caller,
  student: StudentRecord,
): Api.KnownLeads {
  // A student without a new_status counts as enrolled.
  const { mobiles, new_status = 'in_progress' } = student;
  const lead = leads.findLast((one) => one.student === student);
  // Stays undefined for an ended lead, even if it still names a salesman. The note therefore reads
  // "冯安歌跟进中" for a lead she follows, "公海池" for an ended one, and a text from NOTES without a lead.
  const follower = lead && !lead.ended ? lead.salesman : undefined;
  // If this is false, the mobiles are left out and both flags below are false, whoever follows the
  // lead.
  const isOpen = isTheirs(org, student);
  return {
    leads_id: lead?.id,
    student: { ...namedOf(student), ...(isOpen && { mobiles }) },
    conflict_note: follower ? `${follower.name}跟进中` : lead ? '公海池' : NOTES[new_status],
    receivable: isOpen && !follower,
    self_follow: isOpen && follower === staff,
  };
}

/**
 * Appends the lead, which makes it the one that findLast returns for its student. `more` is spread
 * last, so it can replace the times as well as add a salesman. Nothing here looks for an earlier
 * lead; callers do that.
 */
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

interface Newcomer extends Pick<StudentForm, 'channel_name'> {
  /** Not everybody gives one. */
  name?: string;
  /**
   * Without it nobody is looked up, and a new student is entered.
   */
  mobile?: string;
  /** What they have done, and what they wrote. */
  title: string;
  content?: string;
}

/**
 * Whoever comes by themselves is talked with from then on. Who is known already isn't entered twice:
 * the talks with them are due. Whether another child with the same number is, the org has chosen.
 */
export function leadFrom(
  school: School,
  org: Org,
  { name, mobile = '', channel_name, title, content = '' }: Newcomer,
  { salesman, creator }: Pick<LeadRecord, 'salesman' | 'creator'>,
  time: number,
) {
  const sent = { name: name ?? '', mobiles: [{ mobile, relation: '' }], wechat_username: '' };
  // Without a mobile the search is skipped, since the empty number put into `sent` would be
  // compared like a real one.
  const same = mobile ? knownAs(school, org, sent) : [];
  // Several children may share a number. The one with the same name is preferred, and failing that
  // the first match is taken.
  const known = same.find((one) => joined(one.name) === joined(name ?? '')) ?? same[0];
  // If nobody is known, no lead matches either, and begin enters both student and lead.
  const before = school.leads.findLast((one) => one.student === known);
  const begin = () => {
    // A missing name is made up from the number: one ending in 1234 gives "1234的孩子".
    const form = {
      name: name || `${mobile.slice(-4)}的孩子`,
      mobiles: mobile ? [{ mobile, relation: '家长' }] : [],
      channel_name,
    };
    const student = known ?? addStudent(school, org, 'suspect', form);
    return addLead(school, org, student, { salesman, creator }, time);
  };
  const lead = before ?? begin();
  // A lead still being followed keeps its salesman. An ended one starts again with the salesman
  // passed in, even if that is undefined, and its new `since` opens a new period.
  if (lead.ended) {
    Object.assign(lead, { salesman, assigned_time: time, since: time, ended: undefined });
  }
  // Has to be read before tell records a new date. A talk planned for 500 stays at 500 if somebody
  // comes at 300, while one planned for 200, or none, becomes due at 300.
  const next_follow_time = Math.max(nextFollow(school, lead) ?? 0, time);
  tell(school, { lead, title, content, next_follow_time, time });
  return lead;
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
      // Both ids are needed, as one user can have a staff record at more than one org.
      const salesman = school.staff.find(
        (one) => one.org_id === org.id && one.user_id === salesman_id,
      );
      // Refused before addStudent, so that no student is left behind without a lead.
      if (!salesman) throw new Refusal('请选择线索跟进人');
      const student = addStudent(school, org, 'suspect', { ...form, channel_name: source });
      addLead(school, org, student, { salesman, intention, creator: staff });
    },
  ),
  'POST /crm/add_leads/by_choice_student.json': answer<typeof Api.requestReceiveLeadsWithStudentId>(
    (school, { student_id }, caller) => {
      const student = find(school, caller.org, 'students', student_id);
      // A new lead gets no salesman here; receive below settles that for both cases, and refuses
      // if a colleague is following the lead.
      const lead =
        followedLead(school, student) ??
        addLead(school, caller.org, student, { creator: caller.staff });
      receive(lead, caller);
      return { leads: { id: lead.id } };
    },
  ),
};
