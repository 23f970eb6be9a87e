/*
 * Passes on the folder's route table as `routes`, adding nothing.
 */
import type { Routes } from '../common/routes';
import { webRoutes } from './hybridPages';

export const routes: Routes = {
  ...webRoutes,
};
