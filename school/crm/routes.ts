/*
 * Merges the CRM's route tables into one. All of them but the friend links go through
 * `readByTeachers` together; the friend links are spread in after it and stay unwrapped.
 */
import { readByTeachers } from '../common/family';
import type { Routes } from '../common/routes';
import { formEntryRoutes } from './formEntries';
import { leadActivityRoutes } from './leadActivities';
import { leadDetailRoutes } from './leadDetail';
import { leadFormRoutes } from './leadForm';
import { leadListRoutes } from './leadLists';
import { publicSeaRoutes } from './publicSea';
import { smartFormRoutes } from './smartForms';
import { trialListRoutes } from './trialLists';
import { trialRoutes } from './trials';
import { friendLinkRoutes, wechatFriendRoutes } from './wechatFriends';

/**
 * On the same key the later spread wins, so the order matters should two tables ever share a
 * route.
 */
export const routes: Routes = {
  ...readByTeachers({
    ...leadFormRoutes,
    ...leadListRoutes,
    ...leadDetailRoutes,
    ...leadActivityRoutes,
    ...publicSeaRoutes,
    ...trialRoutes,
    ...trialListRoutes,
    ...smartFormRoutes,
    ...formEntryRoutes,
    ...wechatFriendRoutes,
  }),
  ...friendLinkRoutes,
};
