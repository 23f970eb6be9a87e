/*
 * Joins the homework route tables into one; if two tables share a key, the one spread later wins.
 */
import type { Routes } from '../common/routes';
import { detailRoutes } from './detail';
import { listRoutes } from './lists';
import { markingRoutes } from './marking';
import { practiceRoutes } from './practice';
import { scoringRoutes } from './scoring';
import { settingRoutes } from './settingRoutes';

export const routes: Routes = {
  ...listRoutes,
  ...detailRoutes,
  ...markingRoutes,
  ...practiceRoutes,
  ...scoringRoutes,
  ...settingRoutes,
};
