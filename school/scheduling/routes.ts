import type { Routes } from '../common/routes';
import { bookingRulesRoutes } from './bookingRules';
import { dayTimeRoutes } from './dayTimes';
import { schedulingRoutes } from './scheduling';
import { teacherTimeRoutes } from './teacherTimes';

export const routes: Routes = {
  ...schedulingRoutes,
  ...dayTimeRoutes,
  ...bookingRulesRoutes,
  ...teacherTimeRoutes,
};
