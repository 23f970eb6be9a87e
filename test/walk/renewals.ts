/*
 * Draws random requests that create renewal plans, fill them with cards, follow up their items and
 * set when to notify. Items need a plan, and updates and activities need an item: while either
 * list is empty, pick throws a Refusal and the walk has to come back later.
 */
import type { Actions, Walk } from './walk';

/** Somebody plans renewals, and follows them up. */
export const actions = ({ school, pick, between, chance, sometimes }: Walk): Actions => {
  const renew_plan_id = () => pick(school.renewPlans).id;
  const renew_plan_item_id = () => pick(school.renewItems).id;
  // An item update carries either deleted or status, never both. The two cards added to a plan are
  // drawn separately and may be the same.
  return {
    '/renew_plan/create.json': () => ({
      title: '续费',
      renew_teacher_strategy: pick(['earliest_class_teacher', 'student_server']),
    }),
    '/renew_plan/item/add.json': () => ({
      renew_plan_id: renew_plan_id(),
      student_card_ids: [pick(school.cards).id, pick(school.cards).id],
    }),
    '/renew_plan/item/update.json': () => ({
      renew_plan_item_id: renew_plan_item_id(),
      ...(chance(0.5)
        ? { deleted: chance(0.5) }
        : { status: pick(['waiting', 'success', 'fail']) }),
    }),
    '/renew_plan/item/confirm_all.json': () => ({ renew_plan_id: renew_plan_id() }),
    '/renew_plan/item/activity/create.json': () => ({
      renew_plan_item_id: renew_plan_item_id(),
      content: '考虑中',
    }),
    '/renew_plan/delete.json': () => {
      // Throws when chance(0.8) holds, so plans tend to live long enough to be worked on.
      sometimes();
      return { renew_plan_id: renew_plan_id() };
    },
    '/org/renew_notify_settings/edit.json': () => ({
      remain_threshold: between(0, 9),
      expire_threshold: between(1, 60),
      renew_notify_open: chance(0.5),
    }),
  };
};
