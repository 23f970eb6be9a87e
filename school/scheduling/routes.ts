/*
 * Merges the eight route tables of this folder into one object; keys are method and path, so a key
 * found in two tables would keep the entry spread later.
 */
import type { Routes } from '../common/routes';
import { appointmentRoutes } from './appointments';
import { bookingRulesRoutes } from './bookingRules';
import { dayTimeRoutes } from './dayTimes';
import { makeupRoutes } from './makeups';
import { pauseRoutes } from './pauses';
import { schedulingRoutes } from './scheduling';
import { streamRoutes } from './streams';
import { teacherTimeRoutes } from './teacherTimes';

export const routes: Routes = {
  ...schedulingRoutes,
  ...dayTimeRoutes,
  ...bookingRulesRoutes,
  ...teacherTimeRoutes,
  ...appointmentRoutes,
  ...streamRoutes,
  ...pauseRoutes,
  ...makeupRoutes,
};
