/*
 * Joins the routes of all analysis pages into one table. All but performanceRoutes pass through
 * arranged first.
 */
import { arranged } from '../common/family';
import type { Routes } from '../common/routes';
import { attendanceRoutes } from './attendance';
import { consumptionRoutes } from './consumption';
import { crmRoutes } from './crm';
import { dashboardRoutes } from './dashboard';
import { incomeRoutes } from './income';
import { interactionRoutes } from './interaction';
import { orderRoutes } from './orders';
import { performanceRoutes } from './performance';
import { remainRoutes } from './remain';
import { reviewRoutes } from './reviews';

/**
 * Routes for everybody on staff belong outside arranged, next to performanceRoutes; a path that
 * occurs twice is taken from the later spread.
 */
export const routes: Routes = {
  ...performanceRoutes,
  ...arranged({
    ...dashboardRoutes,
    ...consumptionRoutes,
    ...incomeRoutes,
    ...remainRoutes,
    ...orderRoutes,
    ...crmRoutes,
    ...attendanceRoutes,
    ...reviewRoutes,
    ...interactionRoutes,
  }),
};
