import { LOADING, post } from '../app/api';
import type { WrittenActivity } from '../growth/follow_record/useFollowRecord';

declare module '../app/events' {
  interface AppEvents {
    /** Something was said about a card that is to be renewed: its id in the renewal plan. */
    renew_manage_refreshSingleItem: number;
  }
}

export const requestRenewPlanCreateActivity = (
  params: WrittenActivity & { renew_plan_item_id: number },
) => post('/renew_plan/item/activity/create.json', params, LOADING);
export const requestRenewPlanUpdateActivity = (params: WrittenActivity & { activity_id: number }) =>
  post('/renew_plan/item/activity/update.json', params, LOADING);
