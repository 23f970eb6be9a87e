import { arranged } from '../common/family';
import type { Routes } from '../common/routes';
import { incomeRoutes } from './income';

export const routes: Routes = arranged({
  ...incomeRoutes,
});
