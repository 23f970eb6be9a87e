/*
 * Merges the three route tables into one. A key present in two of them would be answered by the
 * later.
 */
import type { Routes } from '../common/routes';
import { courseResourceRoutes } from './courseResources';
import { fieldRoutes } from './fields';
import { resourceRoutes } from './resources';

export const routes: Routes = {
  ...resourceRoutes,
  ...courseResourceRoutes,
  ...fieldRoutes,
};
