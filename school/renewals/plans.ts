import { pick, round, uniq } from 'es-toolkit';
import type {
  NewRenewPlan,
  RenewFigures,
  RenewPlan,
  RenewPlanItem,
  RenewStatus,
} from '../../src/renewals/RenewPlan';
import type { Act } from '../books/Books';
import { purchasesOf } from '../books/card';
import { renewRulesOf } from '../books/renewal';
import { studentCard } from '../cards/studentCards';
import { administers } from '../common/family';
import { find } from '../common/find';
import { nextId } from '../common/lists';
import { isSeen } from '../common/parts';
import { type Caller, Refusal } from '../common/routes';
import { namedOf } from '../common/studentRow';
import type { Talk } from '../crm/leadActivities';
import { memberRow } from '../org/staffChoices';
import type { CardRecord, Org, School, Staff } from '../School';
import { followerOf } from './followers';

/** A campaign over cards that run out. Its `time` is when somebody began it. */
export interface RenewPlanRecord extends Act, NewRenewPlan {
  id: number;
  org_id: number;
}

/** A card in a plan, and since when it is there. */
export interface RenewItemRecord extends Act {
  id: number;
  plan: RenewPlanRecord;
  card: CardRecord;
  follower?: Staff;
  status: RenewStatus;
  /** It succeeded because something was bought, and does as long as that isn't taken back. */
  by_purchase?: boolean;
  /** Taken out of the plan. It can be put back. */
  deleted?: boolean;
}

/** What was said about one. */
export interface RenewTalk extends Omit<Talk, 'title'> {
  item: RenewItemRecord;
}

declare module '../School' {
  interface School {
    /** Oldest first, as are the others. */
    renewPlans: RenewPlanRecord[];
    renewItems: RenewItemRecord[];
    renewTalks: RenewTalk[];
  }
}

/** Whoever runs the org plans renewals, and whom they have asked to. The others follow up their own cards. */
export const mayPlan = (school: School, caller: Caller) =>
  administers(school, caller) ||
  renewRulesOf(school, caller.org.id).managers.includes(caller.staff);

export const plansOf = ({ renewPlans }: School, { id }: Org) =>
  renewPlans.filter(({ org_id }) => org_id === id);

export const planRow = ({ id, title, time }: RenewPlanRecord): RenewPlan => ({
  id,
  title,
  create_time: time,
});

const maySee = (school: School, caller: Caller, { follower }: RenewItemRecord) =>
  follower === caller.staff || mayPlan(school, caller);

/** Whether somebody plans renewals, or has a card to follow up. */
export const followsRenewals = (school: School, caller: Caller) =>
  mayPlan(school, caller) ||
  plansOf(school, caller.org).some((plan) => presentItems(school, caller, plan).length > 0);

/** Whoever is no student any more isn't in a plan. */
export function itemsIn(school: School, plan: RenewPlanRecord) {
  const students = new Set(school.students);
  return school.renewItems.filter((one) => one.plan === plan && students.has(one.card.student));
}

/** What somebody sees of a plan, newest first. */
export const itemsOf = (school: School, caller: Caller, plan: RenewPlanRecord) =>
  itemsIn(school, plan)
    .filter((one) => isSeen(caller.org, one) && maySee(school, caller, one))
    .reverse();

/** Those that are still in it. */
export const presentItems = (school: School, caller: Caller, plan: RenewPlanRecord) =>
  itemsOf(school, caller, plan).filter(({ deleted }) => !deleted);

export function itemToSee(school: School, caller: Caller, id: number) {
  const item = find(school, caller.org, 'renewItems', id);
  if (!maySee(school, caller, item)) throw new Refusal('此课卡由其他同事跟进', 403);
  return item;
}

/** Something was bought for a card since it is in the plan. */
const isRenewed = ({ card, time }: RenewItemRecord) =>
  purchasesOf(card).some(
    ({ order }) =>
      order?.delivered &&
      !order.cancelled &&
      order.time >= time &&
      order.cards.some((one) => one.card === card),
  );

export const statusOf = (item: RenewItemRecord): RenewStatus =>
  item.by_purchase && !isRenewed(item) ? 'waiting' : item.status;

/** Somebody says how it ended. */
export function conclude(item: RenewItemRecord, status: RenewStatus) {
  item.status = status;
  item.by_purchase = status === 'success' && isRenewed(item);
}

/** How far some cards of a plan are. */
export function figuresOf(items: RenewItemRecord[]): RenewFigures {
  const count = (status: RenewStatus) => items.filter((one) => statusOf(one) === status).length;
  const renew_success_count = count('success');
  return {
    total_renew_count: items.length,
    waiting_renew_count: count('waiting'),
    renew_success_count,
    renew_fail_count: count('fail'),
    renew_rate: items.length ? round((100 * renew_success_count) / items.length, 2) : 0,
  };
}

/** Those that are renewed, though nobody has said so yet. */
export const renewedOf = (items: RenewItemRecord[]) =>
  items.filter((one) => statusOf(one) === 'waiting' && isRenewed(one));

export const itemRow = (school: School, item: RenewItemRecord): RenewPlanItem => {
  const said = school.renewTalks.findLast((one) => one.item === item && one.content);
  return {
    renew_plan_item: { ...pick(item, ['id', 'deleted']), status: statusOf(item) },
    student: namedOf(item.card.student),
    student_card: studentCard(school, item.card),
    follow_staff: item.follower && memberRow(item.follower),
    student_activity: said && { content: said.content },
  };
};

/** Puts cards into a plan. What was taken out is put back, and what had failed waits again. */
export function addCards(school: School, plan: RenewPlanRecord, cards: CardRecord[], act: Act) {
  const there = new Map(
    school.renewItems.flatMap((one) => (one.plan === plan ? [[one.card, one]] : [])),
  );
  for (const card of uniq(cards)) {
    const known = there.get(card);
    if (known) {
      known.deleted = false;
      if (known.status === 'fail') known.status = 'waiting';
    } else {
      const id = nextId(school, 'renewItems');
      const follower = followerOf(school, plan, card);
      school.renewItems.push({ ...act, id, plan, card, follower, status: 'waiting' });
    }
  }
}

export function createPlan(
  school: School,
  { id: org_id }: Org,
  wish: NewRenewPlan,
  cards: CardRecord[],
  act: Act,
) {
  const plan: RenewPlanRecord = { ...wish, ...act, id: nextId(school, 'renewPlans'), org_id };
  school.renewPlans.push(plan);
  addCards(school, plan, cards, act);
  return plan;
}
