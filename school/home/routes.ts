/*
 * Gathers the routes of the home pages in one table.
 */
import type { Routes } from '../common/routes';
import { workbenchRoutes } from './workbench';

export const routes: Routes = {
  ...workbenchRoutes,
};
