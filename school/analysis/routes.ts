import { arranged } from '../common/family';
import type { Routes } from '../common/routes';
import { attendanceRoutes } from './attendance';
import { crmRoutes } from './crm';
import { incomeRoutes } from './income';
import { interactionRoutes } from './interaction';
import { orderRoutes } from './orders';
import { remainRoutes } from './remain';
import { reviewRoutes } from './reviews';

export const routes: Routes = arranged({
  ...incomeRoutes,
  ...remainRoutes,
  ...orderRoutes,
  ...crmRoutes,
  ...attendanceRoutes,
  ...reviewRoutes,
  ...interactionRoutes,
});
