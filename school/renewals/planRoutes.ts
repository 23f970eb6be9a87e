/*
 * Serves renewal plans as a whole: their list, the contents and analysis of one plan, and the
 * steps to create, change and delete it. New plans draw on dueCards, with followerOf naming who
 * takes which card. Reading mostly goes through presentItems, from which rows, figures and filters
 * are derived, so that the numbers match the items that the caller gets. Changes to the plans
 * themselves are grouped under mayPlan, while the managers have a group of their own under setsUp.
 * Plans, items and talks live in arrays on the school and refer to each other by identity.
 */
import { pull, remove, uniq, uniqBy } from 'es-toolkit';
import type * as Api from '../../src/renewals/RenewPlanApi';
import { findBy, traitsOf } from '../../src/students/findBy';
import { actOf } from '../books/act';
import { changeRenewRules, renewRulesOf } from '../books/renewal';
import { colleagueIn, setsUp } from '../common/family';
import { areAllTheirs, checkWhole, find } from '../common/find';
import { idsOf, page, pageBelow, under } from '../common/lists';
import { isTheirs, looksAfterAll } from '../common/parts';
import {
  answer,
  askedBy,
  type Caller,
  offer,
  offeredBy,
  Refusal,
  type Routes,
} from '../common/routes';
import type { School } from '../School';
import { dueCards } from './dueCards';
import { checkRule, followerOf } from './followers';
import {
  addCards,
  conclude,
  createPlan,
  figuresOf,
  itemRow,
  itemsIn,
  itemsOf,
  mayPlan,
  planRow,
  plansOf,
  presentItems,
  type RenewItemRecord,
  renewedOf,
  statusOf,
} from './plans';

/**
 * Looks a plan up by id within the caller's org; the handlers below then pass the record itself
 * on.
 */
const planOf = (school: School, { org }: Caller, id: number) => find(school, org, 'renewPlans', id);

/** A plan that is to change as a whole: only for whoever looks after all of its students. */
function wholePlan(school: School, caller: Caller, id: number) {
  // itemsIn is not told who asks, so the check covers the plan's items and not just the caller's
  // view of them.
  const plan = planOf(school, caller, id);
  checkWhole(caller.org, itemsIn(school, plan));
  return plan;
}

function titleFrom(title: string) {
  // Blanks alone do not make a title, and those around it are cut off: ' 春季 ' is kept as '春季'.
  if (!title.trim()) throw new Refusal('请输入计划名称');
  return title.trim();
}

/** What a plan can be narrowed to, as far as somebody sees it. */
const conditionsOf = (items: RenewItemRecord[]) => ({
  teachers: uniq(items.flatMap(({ follower }) => follower ?? [])).map(({ user_id, name }) => ({
    id: user_id,
    name,
  })),
  card_types: uniqBy(
    items.map(({ card }) => card.card_type),
    ({ id }) => id,
  ).map(({ id, name }) => ({ id, name })),
});

/**
 * Counts cards that were renewed but whose items still await a decision: two of them give
 * '2张课卡已办理续费，待确认'.
 */
function noteOf(items: RenewItemRecord[]) {
  const { length } = renewedOf(items);
  return length ? `${length}张课卡已办理续费，待确认` : '';
}

export const planRoutes: Routes = {
  'GET /renew_plan/list': answer<typeof Api.getRenewPlanList>((school, cursor, caller) => {
    const { shown, next_cursor } = pageBelow(plansOf(school, caller.org).reverse(), cursor);
    // The figures rest on what this caller sees, so two people may get different numbers for the
    // same plan.
    return {
      list: shown.map((plan) => ({
        renew_plan: planRow(plan),
        ...figuresOf(presentItems(school, caller, plan)),
        op_staff: plan.by && { name: plan.by.name },
      })),
      next_cursor,
      view_configs: { show_create_renew_plan: mayPlan(school, caller) },
    };
  }),
  'GET /renew_plan/items': answer<typeof Api.getRenewPlanItems>(
    (school, { renew_plan_id, status, teacher_ids, card_type_ids, ...cursor }, caller) => {
      const { org } = caller;
      // A flag, not a list: whether the caller may plan.
      const plans = mayPlan(school, caller);
      // Without an id the last plan is meant, the one that the plan list shows first.
      const plan = renew_plan_id
        ? planOf(school, caller, renew_plan_id)
        : plansOf(school, org).at(-1);
      const rights = {
        show_top_menu: setsUp(school, caller),
        show_create_renew_plan: plans,
      };
      const renew_manager = renewRulesOf(school, org.id).managers.map(({ id, user_id, name }) => ({
        id,
        user_id,
        name,
      }));
      // An org without a plan still answers with its managers and rights, so that the first plan
      // can be created from there. Everything below needs a plan.
      if (!plan) return { renew_manager, view_configs: rights };

      // Kept apart from the narrowed items below: the filter choices and the note use all, so
      // picking one teacher does not make the other choices vanish.
      const all = presentItems(school, caller, plan);
      const [followers, types] = [idsOf(teacher_ids), idsOf(card_type_ids)];
      // An empty filter lets everything through. Items without a follower count as id 0, so 0
      // among the teacher ids finds the unassigned ones. Followers are compared by user_id, the
      // same id that conditionsOf offers.
      const items = all.filter(
        ({ follower, card }) =>
          (!followers.length || followers.includes(follower?.user_id ?? 0)) &&
          (!types.length || types.includes(card.card_type.id)),
      );
      // The status narrows the shown rows alone. figuresOf gets the items before this step, so its
      // figures do not shrink to the chosen status.
      const { shown, next_cursor } = pageBelow(
        items.filter((one) => statusOf(one) === status),
        cursor,
      );
      // Renaming and deleting are offered only if the whole plan is the org's own, in keeping with
      // wholePlan, which guards both requests. The note about renewed cards likewise counts just
      // the org's own items. Someone who may not plan has followed cards only if at least one item
      // is visible.
      return {
        renew_plan: planRow(plan),
        items: shown.map((one) => itemRow(school, one)),
        next_cursor,
        ...figuresOf(items),
        renew_manager,
        view_configs: {
          ...rights,
          have_followed_student_card: plans || all.length > 0,
          renew_plan_should_success_cards_info: noteOf(all.filter((one) => isTheirs(org, one))),
          show_bottom_menu: true,
        },
        bottom_menu: {
          more: plans
            ? [
                ...(areAllTheirs(org, itemsIn(school, plan))
                  ? (['change_title', 'delete'] as const)
                  : []),
                'deleted_renew_plan_item',
              ]
            : [],
          student_activity: true,
          add_renew_card: plans,
        },
        filter_conditions: conditionsOf(all),
      };
    },
  ),
  'GET /renew_plan/item/students/search': answer<typeof Api.getRenewPlanItemStudentsSearch>(
    (school, { renew_plan_id, kw }, caller) => {
      // The test is built once from the search text and then applied to each visible item's
      // student.
      const isMeant = findBy(kw);
      const items = presentItems(school, caller, planOf(school, caller, renew_plan_id));
      const found = items.filter(({ card }) => isMeant(traitsOf(card.student)));
      return { kw, list: found.map((one) => itemRow(school, one)) };
    },
  ),
  'GET /renew_plan/need_confirm_list': offer<typeof Api.getRenewPlanNeedConfirmList>(
    (school, { renew_plan_id, ...paging }, caller) => {
      // Uses the same selection as confirm_all, so this list shows what confirming all would
      // conclude.
      const items = presentItems(school, caller, planOf(school, caller, renew_plan_id));
      return { list: page(renewedOf(items), paging).map((one) => itemRow(school, one)) };
    },
  ),
  'POST /renew_plan/item/confirm_all.json': answer<typeof Api.confirmAllRenewPlanItem>(
    (school, { renew_plan_id }, caller) => {
      const items = presentItems(school, caller, planOf(school, caller, renew_plan_id));
      // Just the items with a renewal are concluded as a success; the others in the plan keep
      // their status.
      for (const item of renewedOf(items)) conclude(item, 'success');
    },
  ),
  'GET /renew_plan/analysis': answer<typeof Api.getRenewPlanAnalysis>(
    (school, { renew_plan_id, analysis_by }, caller) => {
      const items = presentItems(school, caller, planOf(school, caller, renew_plan_id));
      if (analysis_by === 'card_type') {
        // Each item goes under a single card type, so it enters the figures of one group.
        const groups = under(items, ({ card }) => [card.card_type]);
        return {
          list: groups.map(({ key, rows }) => ({
            card_type: { name: key.name },
            ...figuresOf(rows),
          })),
        };
      }
      // Items without a follower fall under an undefined key. That group has no teacher and is
      // marked undistributed.
      const groups = under(items, ({ follower }) => [follower]);
      return {
        list: groups.map(({ key, rows }) => ({
          teacher: key && { name: key.name, avatar_uri: key.avatar_uri },
          undistributed: !key,
          ...figuresOf(rows),
        })),
      };
    },
  ),
  ...offeredBy('GET /renew_plan/items', setsUp, {
    'POST /renew_plan/update_manager.json': answer<typeof Api.updateRenewPlanManager>(
      (school, { renew_plan_manager_ids }, { org }) => {
        // All ids are resolved before the rules change, so one that fails leaves the managers as
        // they were. The request carries the complete new list, not additions to the present one.
        const managers = renew_plan_manager_ids.map((id) => colleagueIn(school, org, id));
        changeRenewRules(school, org.id, { managers });
      },
    ),
  }),
  ...askedBy(mayPlan, {
    'GET /renew_plan/create_info': answer<typeof Api.getRenewPlanCreateInfo>(
      (school, _params, { org, staff }) => {
        const rules = renewRulesOf(school, org.id);
        // will_add_count comes from the same dueCards that creating a plan uses, so the two agree
        // unless cards change in between.
        return {
          can_change_rules: looksAfterAll(school, staff),
          remain_threshold: rules.remain_threshold,
          remain_yuan_threshold: rules.remain_yuan_threshold,
          expire_threshold: rules.expire_threshold,
          will_add_count: dueCards(school, org).length,
          show_learning_station: school.stations.some(({ org_id }) => org_id === org.id),
        };
      },
    ),
    'POST /renew_plan/pre_create.json': answer<typeof Api.renewPlanPreCreate>(
      (school, wish, { org }) => {
        // Has to come first: with an unknown strategy followerOf would fail with a type error
        // instead of a refusal that the user can read.
        checkRule(school, org, wish);
        // A trial run that stores nothing. Five due cards, three with one follower and two with
        // none, give two lines, the latter reading '未分配：2张课卡'.
        const groups = under(dueCards(school, org), (card) => [followerOf(school, wish, card)]);
        return {
          pre_create_info_list: groups.map(
            ({ key, rows }) => `${key?.name ?? '未分配'}：${rows.length}张课卡`,
          ),
        };
      },
    ),
    'POST /renew_plan/create.json': answer<typeof Api.renewPlanCreate>(
      (school, { title, renew_teacher_strategy, teachers }, { org, staff }) => {
        // Title and rule are both checked before createPlan, so a refused wish leaves no plan
        // behind. The due cards are worked out afresh here, not taken from the trial run.
        const wish = { title: titleFrom(title), renew_teacher_strategy, teachers };
        checkRule(school, org, wish);
        createPlan(school, org, wish, dueCards(school, org), actOf(staff));
      },
    ),
    'POST /renew_plan/update.json': answer<typeof Api.updateRenewPlan>(
      (school, { renew_plan_id, title }, caller) => {
        // The left side is evaluated first, so the check of the whole plan comes before that of
        // the title. A blank title throws before the assignment and the old one stays.
        wholePlan(school, caller, renew_plan_id).title = titleFrom(title);
      },
    ),
    'POST /renew_plan/delete.json': answer<typeof Api.deleteRenewPlan>(
      (school, { renew_plan_id }, caller) => {
        const plan = wholePlan(school, caller, renew_plan_id);
        // Talks point to items and items to the plan, so all three have to go. A talk left behind
        // would still turn up in the student's full history, which is gathered across plans. The
        // arrays are changed in place.
        remove(school.renewTalks, ({ item }) => item.plan === plan);
        remove(school.renewItems, (one) => one.plan === plan);
        pull(school.renewPlans, [plan]);
      },
    ),
    'GET /renew_plan/deleted_items': answer<typeof Api.getRenewPlanDeletedItems>(
      (school, { renew_plan_id, ...cursor }, caller) => {
        // Starts from itemsOf and then keeps the deleted ones, so that they can be found again and
        // restored.
        const items = itemsOf(school, caller, planOf(school, caller, renew_plan_id));
        const { shown, next_cursor } = pageBelow(
          items.filter(({ deleted }) => deleted),
          cursor,
        );
        return { items: shown.map((one) => itemRow(school, one)), next_cursor };
      },
    ),
    'POST /renew_plan/item/add.json': answer<typeof Api.addItemRenewPlan>(
      (school, { renew_plan_id, student_card_ids }, caller) => {
        const plan = planOf(school, caller, renew_plan_id);
        // All cards are looked up before any is added, so an id that fails leaves the plan
        // unchanged.
        const cards = student_card_ids.map((id) => find(school, caller.org, 'cards', id));
        addCards(school, plan, cards, actOf(caller.staff));
      },
    ),
  }),
};
