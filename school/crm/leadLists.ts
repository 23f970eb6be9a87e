/*
 * Answers the lists of leads, the search among them and the sections they can be narrowed by.
 * Followed, found and due leads start from followedBy, which leaves out ended leads and, for
 * callers who don't administer, those of colleagues. The ended list starts from leadsOf instead
 * and asks mayFollow for each lead. Lists are filtered, then sorted, then cut into pages, so
 * totals are those of the filtered list and not of one page.
 */
import { sortBy } from 'es-toolkit';
import { DAY } from '../../src/common/time/Day';
import type * as Api from '../../src/crm/CrmApi';
import type { FilterSection } from '../../src/crm/filters/FilterSection';
import { INTENTIONS } from '../../src/crm/Leads';
import { findBy, traitsOf } from '../../src/students/findBy';
import { now } from '../common/clock';
import { administers, arranges } from '../common/family';
import { page } from '../common/lists';
import { answer, type Caller, type Routes } from '../common/routes';
import { sourcesOf } from '../org/sources';
import { memberRow, salesmenOf } from '../org/staffChoices';
import type { School } from '../School';
import {
  countDue,
  dueIn,
  hasPaid,
  type LeadRecord,
  lastContact,
  leadRow,
  leadsOf,
  mayFollow,
  nextFollow,
} from './leads';
import { publicSeaOf, willRecycle } from './publicSea';

/** The leads that are talked with: one's own, or all of them for whoever runs the org. */
const followedBy = (school: School, caller: Caller) =>
  leadsOf(school, caller.org).filter(
    (one) => !one.ended && (one.salesman === caller.staff || administers(school, caller)),
  );

/** What lists can be narrowed by: a single value, several, or two days. */
interface Filters {
  /**
   * Names a key of SUB_FILTERS; an unknown name narrows nothing.
   */
  sub_filter?: string;
  /**
   * Counts only when the request has no salesman_id of its own.
   */
  salesman_ids?: number[];
  intention?: string | string[];
  source?: string | string[];
  /**
   * Both are the first seconds of days, and isBetween adds a day to the second: 1 April to 3 April
   * takes in whatever was created before 4 April begins.
   */
  create_time?: [number, number];
}

/**
 * Wrapping and flattening treats one value and several alike. Without a choice everything passes,
 * but an empty list passes nothing: isIn([], 'B') is false. A lead without the value fails once
 * something is chosen.
 */
const isIn = <Value>(chosen: Value | Value[] | undefined, value?: Value) =>
  chosen === undefined || [chosen].flat().some((one) => one === value);

/** The last day is named by its first second. */
const isBetween = ([from, to]: [number, number] = [0, Infinity], time: number) =>
  time >= from && time < to + DAY;

/**
 * Leaves salesman and quick filter to filterOf, so the list of ended leads can share this test. A
 * criterion that wasn't sent lets each lead pass.
 */
const fits = ({ student, ...lead }: LeadRecord, { intention, source, create_time }: Filters) =>
  isIn(intention, lead.intention) &&
  isIn(source, student.channel_name) &&
  isBetween(create_time, lead.create_time);

/** The quick filters of the list. */
const SUB_FILTERS: Record<string, (school: School, lead: LeadRecord) => boolean | undefined> = {
  // Somebody last contacted eight days ago is in this one and not in the next; after 31 days they
  // are in both. Exactly seven days is not yet enough.
  not_contact_7: (school, lead) => lastContact(school, lead) < now() - 7 * DAY,
  not_contact_30: (school, lead) => lastContact(school, lead) < now() - 30 * DAY,
  // Takes the value from the row itself, so the filter can't disagree with what the list shows.
  have_trail_lesson: (school, lead) => leadRow(school, lead).have_trial_lesson,
  won: hasPaid,
};

/** The `filters` of a request, as a test. A salesman beside them counts more than those in them. */
function filterOf(school: School, text = '{}', salesman_id?: number) {
  // The text must be valid JSON, or parsing throws. salesman_ids stays among the filters, but fits
  // doesn't look at it.
  const { sub_filter = '', ...filters }: Filters = JSON.parse(text);
  const salesmen = salesman_id ?? filters.salesman_ids;
  // hasOwn keeps inherited names such as "toString" from being taken for a filter.
  const isQuick = Object.hasOwn(SUB_FILTERS, sub_filter) ? SUB_FILTERS[sub_filter] : () => true;
  // The quick filter comes last because it may have to look through the school; leads that fail
  // the simpler tests don't reach it.
  return (lead: LeadRecord) =>
    isIn(salesmen, lead.salesman?.user_id) && fits(lead, filters) && isQuick(school, lead);
}

/** What a type of follow-up is: which leads it has, and which of them comes first. */
const FOLLOW_TYPES: Record<
  Api.FollowType,
  (school: School, lead: LeadRecord) => boolean | undefined
> = {
  // dueIn gives one answer per lead, so these three exclude each other. will_recycle is a test of
  // its own and may overlap with them.
  overdue: (school, lead) => dueIn(school, lead) === 'overdue',
  today: (school, lead) => dueIn(school, lead) === 'today',
  future: (school, lead) => dueIn(school, lead) === 'future',
  will_recycle: willRecycle,
};

function sectionsOf(school: School, { org }: Caller, isOwn: boolean): FilterSection[] {
  // Intentions and sources are sent back by name, so the name serves as value, too; salesmen go by
  // id.
  const named = (names: readonly string[]) => names.map((name) => ({ name, value: name }));
  const sources = sourcesOf(school, org).map(({ name }) => name);
  const salesmen = salesmenOf(school, org).map(memberRow);
  const options = salesmen.map(({ id, name = '' }) => ({ name, value: id }));
  return [
    { key: 'intention', title: '意向度', type: 'multi_select', options: named(INTENTIONS) },
    { key: 'source', title: '来源', type: 'multi_select', options: named(sources) },
    ...(isOwn ? [] : [{ key: 'salesman_id', title: '跟进人', type: 'select', options } as const]),
    { key: 'create_time', title: '创建时间', type: 'date_range' },
  ];
}

export const leadListRoutes: Routes = {
  'GET /crm/followed_leads': answer<typeof Api.requestOrgCrmFollowedLeads>(
    (school, { filters, salesman_id, ...paging }, caller) => {
      const isMeant = filterOf(school, filters, salesman_id);
      // Kept apart from the filtered leads, since the counts below start from it.
      const all = followedBy(school, caller);
      // The latest assigned comes first; a lead without the time counts as 0 and goes to the end.
      const leads = sortBy(all.filter(isMeant), [({ assigned_time = 0 }) => -assigned_time]);
      // Parsed once more because filterOf returns a test and not the values.
      const { salesman_ids } = JSON.parse(filters ?? '{}');
      // The due counts follow the chosen salesman but not intention, source, day or quick filter,
      // so they stay put while those are changed.
      const counted = all.filter((one) => isIn(salesman_id ?? salesman_ids, one.salesman?.user_id));
      return {
        leads: page(leads, paging).map((one) => leadRow(school, one)),
        view_config: {
          show_smart_form: arranges(caller.staff),
          show_salesman_filter: administers(school, caller),
        },
        ...countDue(school, counted),
      };
    },
  ),
  'GET /crm/leads/search': answer<typeof Api.searchOrgCrmFollowedLeads>(
    (school, { kw }, caller) => {
      const isMeant = findBy(kw);
      // Searches the same leads as the followed list, so an ended lead isn't found here.
      const found = followedBy(school, caller).filter(({ student }) => isMeant(traitsOf(student)));
      return { kw, leads: found.map((one) => leadRow(school, one)) };
    },
  ),
  'GET /crm/leads/filters': answer<typeof Api.getLeadsFilters>(
    (school, { query_from_self_leads }, caller) => ({
      list: sectionsOf(school, caller, query_from_self_leads !== '0'),
    }),
  ),
  'GET /crm/need_follow_leads': answer<typeof Api.getNeedFollowLeads>(
    (school, { follow_type, salesman_id, ...paging }, caller) => {
      // follow_type has to be a key of FOLLOW_TYPES, as the test is called without a check.
      const isDue = FOLLOW_TYPES[follow_type];
      const due = followedBy(school, caller).filter(
        (one) => isIn(salesman_id, one.salesman?.user_id) && isDue(school, one),
      );
      // The earliest planned talk comes first. A lead without a plan, as can happen under
      // will_recycle, is placed by its last contact instead.
      const leads = sortBy(due, [(one) => nextFollow(school, one) ?? lastContact(school, one)]);
      return {
        leads: page(leads, paging).map((one) => leadRow(school, one)),
        total_count: leads.length,
        show_salesman_filter: administers(school, caller),
        show_will_recycle: publicSeaOf(school, caller.org).auto_recycle,
      };
    },
  ),
  'GET /crm/terminaled_leads': answer<typeof Api.getTerminaledLeads>(
    (
      school,
      { pn, cpp, status = 'all', create_time_start, create_time_end, ...chosen },
      caller,
    ) => {
      // The end of the range is exclusive and taken as sent, unlike isBetween, which adds a day:
      // with an end of 1000 a lead created at 999 is in and one at 1000 is out.
      const isMeant = (lead: LeadRecord) =>
        lead.ended &&
        (status === 'all' || lead.ended.as === status) &&
        fits(lead, chosen) &&
        lead.create_time >= (create_time_start ?? 0) &&
        lead.create_time < (create_time_end ?? Infinity);
      const all = leadsOf(school, caller.org)
        .filter(isMeant)
        .filter((one) => mayFollow(school, caller, one));
      // The most recently ended come first.
      const leads = sortBy(all, [({ ended }) => -(ended?.time ?? 0)]);
      return {
        leads: page(leads, { pn, cpp }).map((one) => leadRow(school, one)),
        total_count: leads.length,
        view_configs: { show_public_sea_setting: administers(school, caller) },
      };
    },
  ),
};
