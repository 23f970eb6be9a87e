/*
 * Merges the route tables of renewals into one; for equal keys the later table wins.
 */
import type { Routes } from '../common/routes';
import { dueCardRoutes } from './dueCards';
import { itemRoutes } from './itemRoutes';
import { planRoutes } from './planRoutes';
import { reminderRoutes } from './reminders';

export const routes: Routes = {
  ...planRoutes,
  ...itemRoutes,
  ...dueCardRoutes,
  ...reminderRoutes,
};
