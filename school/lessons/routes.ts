/*
 * Joins the route tables of the lesson modules into a single one, keyed by method and path.
 */
import type { Routes } from '../common/routes';
import { leaveRequestRoutes } from './leaveRequests';
import { lessonGuestRoutes } from './lessonGuests';
import { lessonNoticeRoutes } from './lessonNotices';
import { lessonAddingRoutes } from './lessonsAdding';
import { lessonsByDayRoutes } from './lessonsByDay';
import { lessonChangingRoutes } from './lessonsChanging';
import { lessonDetailRoutes } from './lessonsDetail';
import { lessonMakeupRoutes } from './lessonsMakeups';
import { lessonRosterRoutes } from './lessonsRoster';
import { teachContentRoutes } from './teachContents';

/**
 * With spreading, a later table silently replaces an earlier one's handler of the same key, so
 * each method and path should stand in one table only.
 */
export const routes: Routes = {
  ...lessonsByDayRoutes,
  ...lessonDetailRoutes,
  ...teachContentRoutes,
  ...lessonChangingRoutes,
  ...lessonRosterRoutes,
  ...lessonGuestRoutes,
  ...lessonNoticeRoutes,
  ...leaveRequestRoutes,
  ...lessonAddingRoutes,
  ...lessonMakeupRoutes,
};
