/*
 * Keeps the follow-up records of leads: lists them, takes in new ones, changes and deletes them,
 * and shapes them for pages. `tell` appends to `school.leadActivities`, and the list route
 * reverses what it filters, so the latest entry comes first. What a form sends goes through
 * `writtenIn`, which refuses an empty record before anything is stored. Changing or deleting goes
 * through `ownActivity`, which asks about both the lead and the record.
 */
import { pull, remove } from 'es-toolkit';
import type * as Api from '../../src/crm/CrmApi';
import type { WrittenActivity } from '../../src/growth/follow_record/useFollowRecord';
import type { ActivityEntry } from '../../src/growth/LeadsActivity';
import { actOf } from '../books/act';
import { keptAttachments } from '../common/attachments';
import { owns } from '../common/family';
import { find } from '../common/find';
import { nextId, page } from '../common/lists';
import { answer, type Caller, Refusal, type Routes } from '../common/routes';
import { type IconName, markUri } from '../icons/iconUri';
import { memberRow } from '../org/staffChoices';
import type { School } from '../School';
import { type LeadActivity, leadsOf, leadToFollow, mayFollow, maySee } from './leads';

/** Whomever it was said to. */
export type Talk = Omit<LeadActivity, 'lead'>;

/**
 * Only the lead and the time must be given; `tell` fills in the id, title, content and
 * attachments.
 */
type New = Pick<LeadActivity, 'lead' | 'time'> & Partial<LeadActivity>;

export function tell(school: School, activity: New) {
  const id = nextId(school, 'leadActivities');
  const said = { title: '添加了跟进', content: '', attachments: [] };
  // The activity is spread last, so what it brings wins over the defaults. A form sends no title,
  // so its record keeps 添加了跟进, which the list shows when the content is empty.
  school.leadActivities.push({ id, ...said, ...activity });
}

const ICONS: Record<string, IconName> = { 电话: 'phone', 到店: 'store', 上门: 'door-open' };

/**
 * A class outweighs the way of contact: with one the icon is `ticket`, without one 到店 gives
 * `store`, and an unknown or absent method gives `message-square-text`.
 */
export const iconOf = ({
  class: of,
  contact_method = '',
}: Partial<Pick<Talk, 'class' | 'contact_method'>>) =>
  markUri(of ? 'ticket' : (ICONS[contact_method] ?? 'message-square-text'));

/** Whoever wrote a record can change it, and so can whoever runs the org. */
const isOwn = (school: School, caller: Caller, one: LeadActivity) =>
  !one.class && !!one.by && owns(school, caller, one);

/** Whoever isn't of the staff. */
const PARENT = { name: '家长' };

/** A record as the page of whoever it was said to shows it. */
export const activityEntry = (one: Talk, canChange: boolean): ActivityEntry => ({
  activity: {
    id: one.id,
    title: one.title,
    icon_uri: iconOf(one),
    content: one.content,
    attachments: one.attachments,
    contact_method_desc: one.contact_method,
    next_follow_time: one.next_follow_time,
    create_time: one.time,
  },
  relationship: {
    create_staff: one.by ? { name: one.by.name, avatar_uri: one.by.avatar_uri } : PARENT,
    format_class_name: one.class?.name,
  },
  view_config: { menu: canChange ? ['edit', 'delete'] : [] },
});

/**
 * The menu needs both a record of one's own and a lead that the caller may follow. A record with a
 * class, or one without an author, offers no menu even to whoever runs the org.
 */
export const activityRow = (school: School, caller: Caller, one: LeadActivity) =>
  activityEntry(one, isOwn(school, caller, one) && mayFollow(school, caller, one.lead));

/** What the form of a follow-up record sends. It starts from the whole one, but a time that was set is never taken back. */
export function writtenIn(sent: WrittenActivity) {
  const { content = '', contact_method, next_follow_time } = sent;
  const said = { content, attachments: keptAttachments(sent.attachments) };
  checkFilled(said);
  // The time is left out when empty, so `Object.assign` in the update keeps the old one.
  // `contact_method` is always a key here, so an update without it clears what was there.
  return { ...said, contact_method, ...(next_follow_time && { next_follow_time }) };
}

function ownActivity(school: School, caller: Caller, id: number) {
  const found = find(school, caller.org, 'leadActivities', id);
  // Called only for its check of the lead; what it returns isn't needed.
  leadToFollow(school, caller, found.lead.id);
  if (!isOwn(school, caller, found)) throw new Refusal('只能修改自己的跟进记录', 403);
  return found;
}

export const checkFilled = ({
  content,
  attachments,
}: Pick<LeadActivity, 'content' | 'attachments'>) => {
  // Spaces alone count as no content, but a single attachment is enough without any text.
  if (!content.trim() && !attachments.length) throw new Refusal('请添加跟进内容或媒体信息');
};

export const leadActivityRoutes: Routes = {
  'GET /crm/activities': answer<typeof Api.getLeadsActivities>((school, paging, caller) => {
    const shown = new Set(leadsOf(school, caller.org).filter(maySee(school, caller)));
    // `filter` makes a new array, so `reverse` leaves the stored order as it was.
    const told = school.leadActivities.filter(({ lead }) => shown.has(lead)).reverse();
    return {
      activities: page(told, paging).map((one) => ({
        id: one.id,
        leads: { id: one.lead.id, title: one.lead.student.name },
        user: one.by ? memberRow(one.by) : { id: 0, ...PARENT },
        create_time: one.time,
        content: one.content || one.title,
        contact_method_desc: one.contact_method,
        next_follow_time: one.next_follow_time,
        attachments: one.attachments,
      })),
    };
  }),
  'POST /crm/activities/create.json': answer<typeof Api.createCrmActivities>(
    (school, { leads_id, ...sent }, caller) => {
      const lead = leadToFollow(school, caller, leads_id);
      // `writtenIn` runs before `tell`, so a refused form leaves no record behind. The time that
      // `tell` requires comes from `actOf`.
      tell(school, { lead, ...writtenIn(sent), ...actOf(caller.staff) });
    },
  ),
  'POST /crm/activities/v2/update.json': answer<typeof Api.updateCrmActivitiesV2>(
    (school, { activity_id, ...sent }, caller) => {
      // Both arguments are worked out before anything is assigned: if either refuses, the record
      // stays as it was. Its author and time aren't overwritten.
      Object.assign(ownActivity(school, caller, activity_id), writtenIn(sent));
    },
  ),
  'POST /crm/activities/delete.json': answer<typeof Api.requestDeleteActivies>(
    (school, { activity_id }, caller) => {
      pull(school.leadActivities, [ownActivity(school, caller, activity_id)]);
    },
  ),
};

/** Nothing is left of a lead that is deleted. */
export function deleteLead(school: School, lead: LeadActivity['lead']) {
  // Both calls change the school's arrays in place, matching the lead by identity.
  remove(school.leadActivities, (one) => one.lead === lead);
  pull(school.leads, [lead]);
}
