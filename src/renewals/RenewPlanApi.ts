import { get, LOADING, type Loading, lookUp, type Paging, post, type ReadOnly } from '../app/api';
import type { JoinedIds } from '../common/JoinedIds';
import type { Cursor } from '../common/list/usePagedList';
import type { WrittenActivity } from '../growth/follow_record/useFollowRecord';
import type { ActivityEntry, LeadsActivity } from '../growth/LeadsActivity';
import type { RenewNotifySettings } from '../org/OrgApi/renewals';
import type { ChosenStaff } from '../org/staff/SelectSaffsModal';
import type {
  NewRenewPlan,
  RenewFigures,
  RenewPlan,
  RenewPlanItem,
  RenewPlanSummary,
  RenewStatus,
} from './RenewPlan';

declare module '../app/events' {
  interface AppEvents {
    /** There is more to renew: in a plan, or in a new one if none is named. */
    refresh_renew_manage: { renew_plan_id?: number };
  }
}

interface OfPlan {
  renew_plan_id: number;
}
interface OfItem {
  renew_plan_item_id: number;
}

export const getRenewPlanList = (params: Cursor, loading?: Loading) =>
  get<{
    list?: RenewPlanSummary[];
    next_cursor?: string;
    view_configs?: { show_create_renew_plan?: boolean };
  }>('/renew_plan/list', params, loading);

export type PlanMenuKey = 'change_title' | 'delete' | 'deleted_renew_plan_item';

/** One page of a plan's cards, with all that stands beside them. */
export interface RenewPlanItemsPage extends Partial<RenewFigures> {
  /** Missing where there is none. */
  renew_plan?: RenewPlan;
  items?: RenewPlanItem[];
  next_cursor?: string;
  /** Who may create plans and look after them. */
  renew_manager?: ChosenStaff[];
  view_configs?: {
    show_top_menu?: boolean;
    show_create_renew_plan?: boolean;
    /** There is something in the plan that the user may see. */
    have_followed_student_card?: boolean;
    /** Says how many cards were renewed and wait for somebody to confirm it. */
    renew_plan_should_success_cards_info?: string;
    show_bottom_menu?: boolean;
  };
  bottom_menu?: { more?: PlanMenuKey[]; student_activity?: boolean; add_renew_card?: boolean };
  /** Who follows cards of the plan, and of which types these are. */
  filter_conditions?: {
    teachers?: { id: number; name: string }[];
    card_types?: { id: number; name: string }[];
  };
}
/** Without a plan, the newest one. */
export const getRenewPlanItems = (
  params: Cursor &
    Partial<OfPlan> & { status: RenewStatus; teacher_ids?: JoinedIds; card_type_ids?: JoinedIds },
  loading?: Loading,
) => get<RenewPlanItemsPage>('/renew_plan/items', params, loading);
export const getRenewPlanItemStudentsSearch = (params: OfPlan & { kw: string }) =>
  get<{ kw?: string; list?: RenewPlanItem[] }>('/renew_plan/item/students/search', params);

export type ItemMenuKey = 'change_follower' | 'deleted';

export interface RenewPlanItemDetailInfo
  extends Partial<Omit<RenewPlanItem, 'student_activity'>>,
    ReadOnly {
  /** The names of the classes that the card pays. */
  in_progress_class?: string;
  student_activities?: ActivityEntry[];
  more_menu?: ItemMenuKey[];
  next_cursor?: string;
}
export const getRenewPlanItemDetail = (
  params: OfItem & Cursor & { show_all_activity: '0' | '1' },
  loading?: Loading,
) => get<RenewPlanItemDetailInfo>('/renew_plan/item/detail', params, loading);

/** Cards that were renewed since, as the school's orders tell. */
export const getRenewPlanNeedConfirmList = (params: OfPlan & Paging, loading?: Loading) =>
  get<{ list?: RenewPlanItem[] }>('/renew_plan/need_confirm_list', params, loading);
export const getRenewPlanDeletedItems = (params: OfPlan & Cursor, loading?: Loading) =>
  get<{ items?: RenewPlanItem[]; next_cursor?: string }>(
    '/renew_plan/deleted_items',
    params,
    loading,
  );

/** A follow-up record among those of a whole plan. */
export interface RenewActivityRow extends ActivityEntry, Pick<RenewPlanItem, 'student'> {
  activity: LeadsActivity & Partial<OfItem>;
  student_card?: { card_type?: { name: string } };
}
export const getRenewPlanStudentActivityList = (params: OfPlan & Cursor, loading?: Loading) =>
  get<{ list?: RenewActivityRow[]; next_cursor?: string }>(
    '/renew_plan/student_activity/list',
    params,
    loading,
  );

/** What a plan has come to for one follower or one card type. */
export interface RenewShare extends RenewFigures {
  teacher?: { name: string; avatar_uri?: string };
  card_type?: { name: string };
  /** Nobody follows these. */
  undistributed?: boolean;
}
export const getRenewPlanAnalysis = (
  params: OfPlan & { analysis_by: 'teacher' | 'card_type' },
  loading?: Loading,
) => get<{ list?: RenewShare[] }>('/renew_plan/analysis', params, loading);

export interface RenewPlanCreateInfo extends RenewNotifySettings {
  /** How many cards a new plan begins with. */
  will_add_count?: number;
  show_learning_station?: boolean;
  /** What the org calls its places: a "venue" is "场馆". */
  location_type?: string;
  /** The user may change when cards are due for their renewal. */
  can_change_rules?: boolean;
}
export const getRenewPlanCreateInfo = (loading?: Loading) =>
  get<RenewPlanCreateInfo>('/renew_plan/create_info', {}, loading);
/** Tells who would get which cards. */
export const renewPlanPreCreate = (params: NewRenewPlan) =>
  lookUp<{ pre_create_info_list?: string[] }>('/renew_plan/pre_create.json', params, LOADING);
export const renewPlanCreate = (params: NewRenewPlan) =>
  post('/renew_plan/create.json', params, LOADING);
export const updateRenewPlan = (params: OfPlan & { title: string }) =>
  post('/renew_plan/update.json', params, LOADING);
export const deleteRenewPlan = (params: OfPlan) => post('/renew_plan/delete.json', params, LOADING);
/** For all plans of the org. They are named by their users' ids. */
export const updateRenewPlanManager = (params: { renew_plan_manager_ids: number[] }) =>
  post('/renew_plan/update_manager.json', params, LOADING);

export const addItemRenewPlan = (params: OfPlan & { student_card_ids: number[] }) =>
  post('/renew_plan/item/add.json', params, LOADING);
/** `follower_id` is a user's id. What is deleted can be put back. */
export const updateRenewPlanItem = (
  params: OfItem & ({ status: RenewStatus } | { follower_id: number } | { deleted: boolean }),
) => post('/renew_plan/item/update.json', params, LOADING);
export const confirmAllRenewPlanItem = (params: OfPlan) =>
  post('/renew_plan/item/confirm_all.json', params, LOADING);

export const requestRenewPlanCreateActivity = (params: WrittenActivity & OfItem) =>
  post('/renew_plan/item/activity/create.json', params, LOADING);
export const requestRenewPlanUpdateActivity = (params: WrittenActivity & { activity_id: number }) =>
  post('/renew_plan/item/activity/update.json', params, LOADING);
export const requestRenewPlanDeleteActivity = (params: { activity_id: number }) =>
  post('/renew_plan/item/activity/delete.json', params, LOADING);
