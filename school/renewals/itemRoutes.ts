/*
 * Serves the single items of renewal plans, each a card to be followed up, together with the talks
 * written about them. An item is reached through itemToSee and a talk to be changed through
 * ownTalk, so access is settled before anything is altered. Whoever sees an item may record its
 * result and add talks, but removing or reassigning it takes the right to plan. Talks lie in
 * school.renewTalks in the order of writing, point to their item by identity, and are shown from
 * the last to the first.
 */
import { pull } from 'es-toolkit';
import type * as Api from '../../src/renewals/RenewPlanApi';
import { actOf } from '../books/act';
import { classesPaidBy } from '../classes/classCards';
import { colleagueIn, owns } from '../common/family';
import { find } from '../common/find';
import { nextId, pageBelow } from '../common/lists';
import { answer, type Caller, checkRight, Refusal, type Routes } from '../common/routes';
import { namedOf } from '../common/studentRow';
import { activityEntry, writtenIn } from '../crm/leadActivities';
import type { School } from '../School';
import { conclude, itemRow, itemToSee, mayPlan, presentItems, type RenewTalk } from './plans';

/** Whoever wrote a record can change it, and so can whoever runs the org. */
const talkRow = (school: School, caller: Caller, talk: RenewTalk) =>
  activityEntry({ title: '添加了跟进', ...talk }, owns(school, caller, talk));

/**
 * Updating and deleting both go through here: the talk is looked up within the caller's org first,
 * and then has to be one that the caller owns.
 */
function ownTalk(school: School, caller: Caller, id: number) {
  const found = find(school, caller.org, 'renewTalks', id);
  if (!owns(school, caller, found)) throw new Refusal('只能修改自己的跟进记录', 403);
  return found;
}

export const itemRoutes: Routes = {
  'GET /renew_plan/item/detail': answer<typeof Api.getRenewPlanItemDetail>(
    (school, { renew_plan_item_id, show_all_activity, ...cursor }, caller) => {
      const item = itemToSee(school, caller, renew_plan_item_id);
      const { student } = item.card;
      // All are those about the student's other cards and earlier plans, too.
      const isMeant =
        show_all_activity === '1'
          ? (one: RenewTalk) => one.item.card.student === student
          : (one: RenewTalk) => one.item === item;
      // filter copies, so the reverse leaves the stored order alone. If a student has cards A and
      // B, the item of A shows the talks about both with show_all_activity '1', and otherwise just
      // its own.
      const talks = school.renewTalks.filter(isMeant).reverse();
      const { shown, next_cursor } = pageBelow(talks, cursor);
      // Takes student_activity out of the row, because this answer carries the list
      // student_activities instead.
      const { student_activity, ...row } = itemRow(school, item);
      // The menu is empty for those who may not plan. An item already deleted can still get
      // another follower but is not offered for deletion again.
      return {
        ...row,
        in_progress_class: classesPaidBy(school, item.card),
        student_activities: shown.map((one) => talkRow(school, caller, one)),
        more_menu: !mayPlan(school, caller)
          ? []
          : item.deleted
            ? ['change_follower']
            : ['change_follower', 'deleted'],
        next_cursor,
      };
    },
  ),
  'POST /renew_plan/item/update.json': answer<typeof Api.updateRenewPlanItem>(
    (school, { renew_plan_item_id, ...change }, caller) => {
      const item = itemToSee(school, caller, renew_plan_item_id);
      // Handled and returned before the right to plan is asked for, so a follower without it can
      // still record how the talk with the parents ended.
      if ('status' in change) {
        // The type says nothing about what really arrives, so the value is compared at run time
        // before it is stored.
        if (!['waiting', 'success', 'fail'].includes(change.status)) {
          throw new Refusal('没有这种续费结果');
        }
        conclude(item, change.status);
        return;
      }
      checkRight(mayPlan(school, caller));
      // A false value brings a deleted item back. Without this key the change is taken for a new
      // follower, and if both are sent, deleted wins.
      if ('deleted' in change) item.deleted = !!change.deleted;
      else item.follower = colleagueIn(school, caller.org, change.follower_id);
    },
  ),
  'GET /renew_plan/student_activity/list': answer<typeof Api.getRenewPlanStudentActivityList>(
    (school, { renew_plan_id, ...cursor }, caller) => {
      const plan = find(school, caller.org, 'renewPlans', renew_plan_id);
      // Limits the talks to items that the caller gets to see in this plan; the set spares a
      // search through the items for each talk.
      const items = new Set(presentItems(school, caller, plan));
      const talks = school.renewTalks.filter(({ item }) => items.has(item)).reverse();
      const { shown, next_cursor } = pageBelow(talks, cursor);
      return {
        list: shown.map((one) => {
          // Talks about many items are mixed in this list, so each one gets the id of its item,
          // its student and its card type.
          const { activity, relationship } = talkRow(school, caller, one);
          const { id, card } = one.item;
          return {
            activity: { ...activity, renew_plan_item_id: id },
            relationship,
            student: namedOf(card.student),
            student_card: { card_type: { name: card.card_type.name } },
          };
        }),
        next_cursor,
      };
    },
  ),
  'POST /renew_plan/item/activity/create.json': answer<typeof Api.requestRenewPlanCreateActivity>(
    (school, { renew_plan_item_id, ...sent }, caller) => {
      const item = itemToSee(school, caller, renew_plan_item_id);
      // Read before the id is drawn and the talk pushed, so nothing is added if the text is
      // refused.
      const written = writtenIn(sent);
      const id = nextId(school, 'renewTalks');
      // The act is spread last, so its fields win over any of the same name in what was written.
      school.renewTalks.push({ id, item, ...written, ...actOf(caller.staff) });
    },
  ),
  'POST /renew_plan/item/activity/update.json': answer<typeof Api.requestRenewPlanUpdateActivity>(
    (school, { activity_id, ...sent }, caller) => {
      // ownTalk runs first, as the first argument, so another person's talk is refused before the
      // new text is looked at. Fields that writtenIn does not return keep their values, the item
      // among them.
      Object.assign(ownTalk(school, caller, activity_id), writtenIn(sent));
    },
  ),
  'POST /renew_plan/item/activity/delete.json': answer<typeof Api.requestRenewPlanDeleteActivity>(
    (school, { activity_id }, caller) => {
      // pull removes from the array in place, so other holders of school.renewTalks see the
      // change.
      pull(school.renewTalks, [ownTalk(school, caller, activity_id)]);
    },
  ),
};
