import type { Routes } from '../common/routes';
import { listRoutes } from './lists';
import { settingRoutes } from './settingRoutes';

export const routes: Routes = {
  ...listRoutes,
  ...settingRoutes,
};
