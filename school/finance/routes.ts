import { arranged } from '../common/family';
import type { Routes } from '../common/routes';
import { accountRoutes } from './accounts';
import { financeRoutes } from './finance';

export const routes: Routes = arranged({
  ...financeRoutes,
  ...accountRoutes,
});
