/*
 * Answers the dashboard's questions about an org's leads and trial lessons: how many leads are
 * new, who came to try, and who enrolled afterwards. Handlers turn the query into a span, gather
 * leads, orders and trials, and have leadFigures or trialFigures reduce them to counts, amounts
 * and rates. For breakdowns, the records are first grouped by owner, source or teacher. Trials and
 * orders are matched by the student object, leads by student id plus campus.
 */
import { intersection, orderBy, uniq, uniqBy } from 'es-toolkit';
import type * as Api from '../../src/analysis/AnalysisApi/crm';
import type { LeadsDimension, LeadsRow, TrialRow } from '../../src/analysis/AnalysisApi/crm';
import { countSigns, type Place } from '../attendance/signRecords';
import type { OrderRecord } from '../books/Books';
import { saleOf } from '../books/order';
import { byDay } from '../books/periods';
import { under } from '../common/lists';
import { answer, type Routes } from '../common/routes';
import type { LeadRecord } from '../crm/leads';
import type { Org, School, Staff, StudentRecord } from '../School';
import { absencesOf, expectedIn } from './attendance';
import { ordersIn, salesOf } from './orders';
import { isIn, rateOf, type Span, spanOf, staffRow, within } from './scope';

/** A lead at each campus where it is or was: what came of it there stays there. */
const placesOf = (lead: LeadRecord) =>
  uniqBy(
    [lead, ...(lead.past ?? []).map((then) => ({ ...lead, ...then }))],
    ({ org_id }) => org_id,
  );

/**
 * A lead that moved yields one entry per campus, and the filter keeps those of the org. uniqBy
 * keeps the first hit, so at a campus the lead returned to, its present state wins over the past
 * one.
 */
const leadsIn = (school: School, org: Org) =>
  school.leads.flatMap(placesOf).filter(within(school, org));

/** An org's leads as it won them: one who changes to another campus stays a new lead of the first. */
const freshIn = (school: School, org: Org) =>
  school.leads.map((one) => ({ ...one, ...one.past?.[0] })).filter(within(school, org));

/** Tells a lead at one campus from the same at another one. */
const keyOf = (student: StudentRecord, org_id: number) => `${student.id} ${org_id}`;

/**
 * Compares student objects by reference: two trials of one student count once because both entries
 * hold the same object.
 */
const studentsIn = (places: Place[]) => uniq(places.map(({ entry }) => entry.student));
const cameTo = (places: Place[]) => places.filter(({ entry }) => entry.signed);

/** Who was to try a lesson in a time, as far as it has begun. */
const trialsIn = (school: School, org: Org, span: Span) =>
  expectedIn(school, org, span).filter(({ entry }) => entry.have_trial_lesson);

/** What enrols nobody: another trial, and what only moved from card to card. */
const NO_ENROLMENT = new Set<ReturnType<typeof saleOf>>([undefined, 'experience_course']);

/** Whoever orders or pays a deposit before enrols once they get what they have bought. */
const enrolledAt = ({ time, cards: [first] }: OrderRecord) => first.purchase?.time ?? time;

/** Of those who came to try a lesson, whoever has enrolled since. */
function enrolledAfter(trials: Place[], orders: OrderRecord[]) {
  // One card that counts is enough. An order without cards, such as a top-up or an unbound
  // deposit, enrols nobody, which also keeps enrolledAt from reading a first card that isn't
  // there.
  const enrols = (order: OrderRecord) =>
    order.cards.some((item) => !NO_ENROLMENT.has(saleOf(order, item)));
  // Orders of any time may come in, since they are compared with the start of the lesson: for a
  // trial on 12 May, a card bought on the 11th doesn't count, one bought on the 13th does.
  const own = Map.groupBy(orders.filter(enrols), ({ student }) => student);
  return studentsIn(
    cameTo(trials).filter(({ lesson, entry }) =>
      own.get(entry.student)?.some((order) => enrolledAt(order) >= lesson.start_time),
    ),
  );
}

/** What trials have come to: of the students who came, so many have enrolled. */
function trialFigures(trials: Place[], orders: OrderRecord[]) {
  // These are places, not students. If five trials were due and three students came to four of
  // them, of whom one enrolled, finish_rate is 4 of 5, 80.00%, and convert_rate 1 of 3, 33.33%.
  const came = cameTo(trials);
  const enrolled = enrolledAfter(trials, orders).length;
  const { ask_for_leave, absent } = absencesOf(trials);
  return {
    convert_rate: rateOf(enrolled, studentsIn(came).length),
    signatories_count: enrolled,
    finish_rate: rateOf(came.length, trials.length),
    finish_student_count: studentsIn(came).length,
    finish_count: came.length,
    absent_count: absent,
    ask_for_leave_count: ask_for_leave,
    expected_attendance_student_count: studentsIn(trials).length,
    expected_attendance_count: trials.length,
  };
}

/** Whatever became of leads in a time. */
interface Work {
  leads: LeadRecord[];
  fresh: LeadRecord[];
  orders: OrderRecord[];
  trials: Place[];
}

/**
 * Serves a whole org as well as one row of a breakdown: the caller may narrow leads and fresh,
 * while orders and trials stay whole and are matched here by student and campus.
 */
function leadFigures(school: School, { leads, fresh, orders, trials }: Work, span: Span) {
  const own = new Set(leads.map(({ student, org_id }) => keyOf(student, org_id)));
  // A talk is matched by the campus in by, or by the lead's own if by is undefined. Talks tied to
  // a class are left out.
  const talks = school.leadActivities.filter(
    ({ lead, by = lead, class: of }) => !of && own.has(keyOf(lead.student, by.org_id)),
  );
  const tried = trials.filter(({ lesson, entry }) => own.has(keyOf(entry.student, lesson.org_id)));
  // An order may have no student yet, and keyOf would fail on it, so that is checked first.
  const reg = salesOf(
    orders.filter(({ student, org_id }) => student && own.has(keyOf(student, org_id))),
    'reg',
  );
  return {
    new_leads_count: newLeads(fresh, span).length,
    activity_count: talks.filter(isIn(span)).length,
    trial_lesson_count: tried.length,
    trial_lesson_student_count: studentsIn(tried).length,
    trial_lesson_finish_count: countSigns(tried, 'full_attendance'),
    trial_lesson_finish_student_count: studentsIn(cameTo(tried)).length,
    reg_student_count: reg.students,
    reg_amount: reg.amount,
  };
}

/**
 * isIn goes by time, so the creation time takes its place. The results are copies: whoever
 * compares leads by reference must do so before this.
 */
const newLeads = (leads: LeadRecord[], span: Span) =>
  leads.map((one) => ({ ...one, time: one.create_time })).filter(isIn(span));

/**
 * Orders and trials are cut to the span here, leads and fresh are not: an order of May also counts
 * for a lead won in April.
 */
const workIn = (school: School, org: Org, span: Span): Work => ({
  leads: leadsIn(school, org),
  fresh: freshIn(school, org),
  orders: ordersIn(school, org, span),
  trials: trialsIn(school, org, span),
});

const NOBODY = '无';
const staffOrNone = (staff?: Staff) => ({ staff: staff ? staffRow(staff) : { name: NOBODY } });
const sourceOf = ({ channel_name }: StudentRecord) => channel_name || '未填写';

/** Whose a lead is, by what rows are about. */
const OWNERS: Record<LeadsDimension, (lead: LeadRecord) => Staff | string | undefined> = {
  follow_user: ({ salesman }) => salesman,
  create_user: ({ creator }) => creator,
  source: ({ student }) => sourceOf(student),
};
const ownerRow = (owner?: Staff | string) =>
  typeof owner === 'string' ? { source: owner } : staffOrNone(owner);

/** What the trials of a time have come to, by one of these; the best first. */
function trialRows(school: School, org: Org, span: Span, group_by: LeadsDimension | 'teacher') {
  const leads = new Map(
    leadsIn(school, org).map((lead) => [keyOf(lead.student, lead.org_id), lead]),
  );
  // Gives a list because a lesson may have several teachers. Its trials then count in full for
  // each of them, so the rows can add up to more than the whole.
  const ownersOf = ({ lesson, entry: { student } }: Place) => {
    if (group_by === 'teacher') return lesson.teachers;
    if (group_by === 'source') return [sourceOf(student)];
    // A student who is no lead at the campus of the lesson ends up under undefined, the row of
    // nobody.
    const lead = leads.get(keyOf(student, lesson.org_id));
    return [lead && OWNERS[group_by](lead)];
  };
  // Orders of all times, since students may enrol after the span of their trial.
  const orders = ordersIn(school, org, [0, Infinity]);
  const rows = under(trialsIn(school, org, span), ownersOf).map(
    ({ key, rows: trials }): TrialRow => {
      const figures = trialFigures(trials, orders);
      const convert_rate = figures.convert_rate ?? '0.00%'; // nobody came
      return { ...ownerRow(key), ...figures, convert_rate };
    },
  );
  // The rate is text, and as text 100.00% would sort below 33.33%.
  const rate = ({ convert_rate }: TrialRow) => Number.parseFloat(convert_rate);
  return orderBy(rows, [rate, 'signatories_count'], ['desc', 'desc']);
}

export const crmRoutes: Routes = {
  'GET /dashboard/crm/base_info': answer<typeof Api.getDashboardCrmBaseInfo>(
    (school, { line_chart, ...range }, { org }) => {
      const span = spanOf(range);
      const work = workIn(school, org, span);
      const figures = leadFigures(school, work, span);
      const { days, values } = byDay(newLeads(work.fresh, span), span, () => 1);
      return {
        new_leads_count: figures.new_leads_count,
        trial_lesson_count: figures.trial_lesson_count,
        reg_order_student_count: figures.reg_student_count,
        reg_order_paid_amount: figures.reg_amount,
        ...(line_chart && { x: { data: days }, y: { data: values } }),
      };
    },
  ),
  'GET /dashboard/leads_source': answer<typeof Api.getDashboardLeadsSource>(
    (school, range, { org }) => {
      const fresh = newLeads(freshIn(school, org), spanOf(range));
      const sources = under(fresh, ({ student }) => [sourceOf(student)]);
      return {
        new_leads_source_distribution: sources.map(({ key, rows }) => ({ x: rows.length, y: key })),
      };
    },
  ),
  'GET /dashboard/leads_follow_analysis': answer<typeof Api.getDashboardLeadsFollowAnalysis>(
    (school, { group_by, ...range }, { org }) => {
      const span = spanOf(range);
      const work = workIn(school, org, span);
      // Both lists are needed: a lead that moved may have one owner in fresh and another in leads.
      const groups = under(uniq([...work.leads, ...work.fresh]), (lead) => [
        OWNERS[group_by](lead),
      ]);
      const rows = groups.map(({ key, rows: own }): LeadsRow => {
        // The group mixes both lists. intersection takes them apart again by reference, so the
        // grouped objects must be the very ones in work, not copies.
        const [leads, fresh] = [work.leads, work.fresh].map((all) => intersection(all, own));
        return { ...ownerRow(key), ...leadFigures(school, { ...work, leads, fresh }, span) };
      });
      return { list: orderBy(rows, ['new_leads_count', 'activity_count'], ['desc', 'desc']) };
    },
  ),

  'GET /dashboard/trial_lesson_convert': answer<typeof Api.getDashboardTrialLessonConvert>(
    (school, range, { org }) => {
      const span = spanOf(range);
      // The total comes from the trials themselves, not from the rows, so it includes those of
      // students without a salesman, whose row the list drops.
      const orders = ordersIn(school, org, [0, Infinity]);
      const rows = trialRows(school, org, span, 'follow_user');
      return {
        trail_lesson_convert_rate: trialFigures(trialsIn(school, org, span), orders).convert_rate,
        list: rows.flatMap(({ staff, convert_rate }) =>
          staff?.id ? { staff, trail_lesson_convert_rate: convert_rate } : [],
        ),
      };
    },
  ),
  'GET /dashboard/trial_lesson_convert_analysis': answer<
    typeof Api.getDashboardTrialLessonConvertAnalysis
  >((school, { group_by, ...range }, { org }) => ({
    list: trialRows(school, org, spanOf(range), group_by),
  })),
  'GET /dashboard/trial_lesson_convert/funnel': answer<
    typeof Api.getDashboardTrialLessonConvertFunnel
  >((school, range, { org }) => {
    // The three steps count students, not places, so somebody who tries twice doesn't widen the
    // funnel.
    const trials = trialsIn(school, org, spanOf(range));
    const figures = trialFigures(trials, ordersIn(school, org, [0, Infinity]));
    return {
      funnel: [
        { name: '安排试听', count: figures.expected_attendance_student_count },
        { name: '试听完成', count: figures.finish_student_count },
        { name: '报课', count: figures.signatories_count },
      ],
    };
  }),
  'GET /dashboard/trial_lesson/no_attendances_reason': answer<
    typeof Api.getDashboardTrialLessonNoAttendancesReason
  >((school, range, { org }) => absencesOf(trialsIn(school, org, spanOf(range)))),
};
