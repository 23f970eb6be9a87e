import { arranged } from '../common/family';
import type { Routes } from '../common/routes';
import { financeRoutes } from './finance';

export const routes: Routes = arranged({
  ...financeRoutes,
});
