/*
 * Builds the page of one lead and carries out the changes made from it: intention, salesman,
 * ending, receiving and deletion. The detail route fetches the lead through leadToSee, then
 * mayFollow decides how much goes out: somebody who may look but not follow gets masked numbers,
 * no orders, no conflicts and no buttons. One predicate from isPresent splits both trials and
 * orders into current and past ones. The changing routes write straight to the records in the
 * school, so their checks come before the writes.
 */
import { sortBy } from 'es-toolkit';
import type * as Api from '../../src/crm/CrmApi';
import type { LeadsButton, LeadsMenuKey } from '../../src/crm/LeadsDetailInfo';
import { maskPhone } from '../../src/settlement/printer/receipt/maskPhone';
import { actOf } from '../books/act';
import type { OrderRecord } from '../books/Books';
import { totalOf } from '../books/order';
import { administers, campusFrom, colleagueIn, familyOf, headOf } from '../common/family';
import { find } from '../common/find';
import { isTheirs } from '../common/parts';
import { answer, type Caller, Refusal, type Routes } from '../common/routes';
import { statusOf } from '../orders/studentOrders';
import type { LessonRecord, Org, RollCallEntry, School, StudentRecord } from '../School';
import { infoOf, valuesOf } from '../students/studentForm';
import { activityRow, deleteLead } from './leadActivities';
import {
  activitiesOf,
  isPresent,
  type LeadRecord,
  leadRow,
  leadToFollow,
  leadToSee,
  mayFollow,
  ordersOf,
  receive,
  trialsOf,
} from './leads';
import { cancelTrials } from './trials';
import { friendsOf } from './wechatFriends';

/** As the teacher of a trial sees somebody whom others talk with. */
const withoutNumbers = (student: StudentRecord): StudentRecord => ({
  ...student,
  default_mobile: student.default_mobile && maskPhone(student.default_mobile),
  mobiles: student.mobiles?.map((one) => ({ ...one, mobile: maskPhone(one.mobile) })),
});

/**
 * The id is that of the lesson, while the sign comes from the roll-call entry of the one who tries
 * it. Two teachers are joined as "A、B", and a lesson without teachers gives an empty name.
 */
const trialRow = (
  school: School,
  org: Org,
  { lesson, entry }: { lesson: LessonRecord; entry: RollCallEntry },
) => ({
  id: lesson.id,
  start_time: lesson.start_time,
  end_time: lesson.end_time,
  org_name: campusFrom(school, org, lesson),
  class: { name: lesson.class.name, classroom: lesson.classroom },
  teacher_name: lesson.teachers.map(({ name }) => name).join('、'),
  sign: { signed: entry.signed, tag: entry.tag },
});

/**
 * Status and amount are worked out from the order at each request, so they follow later changes to
 * it. An order without sundries still gets an empty items list, which spares the page a check.
 */
const orderRow = (order: OrderRecord) => ({
  top_status: statusOf(order),
  order: { id: order.id, amount: totalOf(order), create_time: order.time },
  card_items: order.cards.map(({ card_type }) => ({ title: card_type.name })),
  sundry_items: {
    items: (order.sundries?.items ?? []).map(({ instance }) => ({ title: instance.title })),
  },
});

/** Other leads of the institution with one of the same numbers, which one it is, and who talks with them. */
function conflictsOf(school: School, org: Org, { student }: LeadRecord) {
  // Campuses are gathered from the head of the family downwards, so a match at a sister campus
  // counts as well as one at the caller's own.
  const campuses = familyOf(school, headOf(school, org)).map(({ id }) => id);
  // A student without mobiles leaves this empty; isSame then matches nothing and no conflicts are
  // found.
  const own = (student.mobiles ?? []).map(({ mobile }) => mobile);
  const isSame = ({ mobile }: { mobile: string }) => own.includes(mobile);
  // Students are compared as objects, so an earlier lead of the same student is no conflict,
  // whereas a separate record with the same number is.
  return school.leads
    .filter((one) => one.student !== student && campuses.includes(one.org_id))
    .filter((one) => one.student.mobiles?.some(isSame))
    .map(({ student: { name, avatar_uri, mobiles }, salesman, ended, ...one }) => {
      // What is left in `one` after the destructuring still has the org_id of the other lead,
      // which is the campus to be named here.
      const place = campusFrom(school, org, one);
      // With a place X and a salesman 冯安歌 the text becomes "X的冯安歌正在跟进"; for an ended lead it is
      // "X在公海池中", even if a salesman is still on record.
      const follower = !ended && salesman ? `${salesman.name}正在跟进` : '在公海池中';
      return {
        student: { name, avatar_uri },
        mobiles: mobiles?.filter(isSame),
        follower_desc: place ? `${place}${ended ? '' : '的'}${follower}` : follower,
      };
    });
}

/**
 * Decides by right first, then by state, then by office. Being allowed to follow isn't enough: the
 * lead must also pass isTheirs for the caller's org, or menu and buttons stay empty.
 */
function offers(school: School, caller: Caller, lead: LeadRecord) {
  const follows = isTheirs(caller.org, lead) && mayFollow(school, caller, lead);
  if (!follows) return { menu: [], button: [] };
  const runs = administers(school, caller);
  if (lead.ended) {
    const menu: LeadsMenuKey[] = runs ? ['log', 'merge_to', 'delete'] : ['log'];
    return { menu, button: ['receive', 'add_activity', 'call'] satisfies LeadsButton[] };
  }
  const menu: LeadsMenuKey[] = [
    'add_order',
    'change_intention',
    'change_salesman',
    'closed',
    'show_migrate',
    'merge_to',
    'log',
  ];
  // This is the one answer with the two can_ flags, so neither intention nor tags are offered for
  // editing on an ended lead. "delete" is added to a copy of the menu, at its end.
  return {
    menu: runs ? [...menu, 'delete' as const] : menu,
    button: ['add_activity', 'arrange_trial_lesson', 'call'] satisfies LeadsButton[],
    can_change_intention: true,
    can_edit_tags: true,
  };
}

/** As many records as fit below the rest, unless all are asked for. */
const FEW = 3;

export const leadDetailRoutes: Routes = {
  'GET /crm/leads/detail/:leads_id': answer<typeof Api.getLeadsDetail>(
    (school, { leads_id, show_all_activity }, caller) => {
      const { org } = caller;
      // Has to come first: it refuses callers who may not see the lead, and what follows relies on
      // having one.
      const lead = leadToSee(school, caller, leads_id);
      const follows = mayFollow(school, caller, lead);
      // Rows, form values and the mobiles entry below are built from this student, so the masking
      // has to happen here. withoutNumbers copies, which leaves the stored numbers whole.
      const student = follows ? lead.student : withoutNumbers(lead.student);
      const isNow = isPresent(lead);
      // The negated start puts the latest lesson first, and the filter for current trials keeps
      // that order.
      const trials = sortBy(trialsOf(school, lead), [({ lesson }) => -lesson.start_time]);
      const orders = follows ? ordersOf(school, lead) : [];
      // The order is turned round before the cut to FEW, so of five activities the last three that
      // activitiesOf gave remain. reverse works in place, hence activitiesOf must hand out an
      // array of its own.
      const told = activitiesOf(school, lead).reverse();
      return {
        leads: leadRow(school, lead, student),
        view_config: offers(school, caller, lead),
        student_info_list: infoOf(school, org, student)
          .filter(({ refer_key }) => refer_key !== 'name')
          .map((one) =>
            one.refer_key === 'mobiles' ? { ...one, value: student.mobiles ?? [] } : one,
          ),
        student_info_dict: valuesOf(school, org, student),
        wechat_work_contacts: friendsOf(school, lead.student),
        current_pipeline_trial_lessons: trials
          .filter(isNow)
          .map((one) => trialRow(school, org, one)),
        history_pipeline_trial_lessons_count: trials.filter((one) => !isNow(one)).length,
        current_pipeline_student_orders: orders.filter(isNow).map(orderRow).reverse(),
        history_pipeline_student_orders_count: orders.filter((one) => !isNow(one)).length,
        conflict_leads: follows ? conflictsOf(school, org, lead) : [],
        activities: (show_all_activity === '1' ? told : told.slice(0, FEW)).map((one) =>
          activityRow(school, caller, one),
        ),
      };
    },
  ),
  'POST /crm/leads_intention/change.json': answer<typeof Api.changeLeadsIntention>(
    (school, { leads_id, intention }, caller) => {
      // leadToFollow throws for whoever may not follow the lead, so the assignment isn't reached
      // and the intention stays.
      leadToFollow(school, caller, leads_id).intention = intention;
    },
  ),
  'POST /crm/change_leads_salesman.json': answer<typeof Api.changeLeadsSalesman>(
    (school, { leads_id, salesman_id }, caller) => {
      const lead = leadToFollow(school, caller, leads_id);
      // An ended lead has to be received first; otherwise it would get a new salesman while still
      // counting as ended.
      if (lead.ended) throw new Refusal('请先领取此线索');
      const salesman = colleagueIn(school, caller.org, salesman_id);
      // assigned_time moves along with the salesman, which brings the lead to the top of the
      // followed list, sorted by that time. `since` stays as it was.
      Object.assign(lead, { salesman, assigned_time: actOf().time });
    },
  ),
  'POST /crm/terminate_leads.json': answer<typeof Api.requestTerminateLeads>(
    (school, { leads_id, action, abandoned_reason }, caller) => {
      const lead = leadToFollow(school, caller, leads_id);
      // A second ending would overwrite who ended the lead, when and why.
      if (lead.ended) throw new Refusal('此线索已结束跟进');
      // Giving up needs a reason, and an empty text counts as none; other endings go through
      // without one.
      if (action === 'abandoned' && !abandoned_reason) throw new Refusal('请输入放弃跟进原因');
      // The list of ended leads filters by `as` and sorts by the time that actOf adds.
      lead.ended = { as: action, ...actOf(caller.staff, abandoned_reason) };
      // Trials are called off for somebody given up. After another ending they stay as arranged.
      if (action === 'abandoned') cancelTrials(school, lead, caller.staff);
    },
  ),
  'POST /crm/receive_leads.json': answer<typeof Api.requestReceiveLeads>(
    (school, { leads_id }, caller) => receive(find(school, caller.org, 'leads', leads_id), caller),
  ),
  'POST /crm/leads/delete.json': answer<typeof Api.requestDetletLeads>(
    (school, { leads_id }, caller) => {
      const lead = leadToFollow(school, caller, leads_id);
      // Following the lead isn't enough to delete it, so a salesman who doesn't administer is
      // turned away before anything is cancelled.
      if (!administers(school, caller)) throw new Refusal('您没有权限进行此操作', 403);
      // Trials are cancelled while the lead is still among the records; deleting it comes last.
      cancelTrials(school, lead, caller.staff);
      deleteLead(school, lead);
    },
  ),
};
