/*
 * Joins the route tables of the student modules into a single one, keyed by method and path.
 */
import type { Routes } from '../common/routes';
import { allocationRoutes } from './allocation';
import { birthdayRoutes } from './birthdays';
import { campusMoveRoutes } from './campusMove';
import { mergingRoutes } from './merging';
import { pendingLossRoutes } from './pendingLoss';
import { studentAttendanceRoutes } from './studentAttendance';
import { studentCopyRoutes } from './studentCopy';
import { studentRecordRoutes } from './studentRecord';
import { studentRoutes } from './students';
import { studentsHomeRoutes } from './studentsHome';
import { studentTagRoutes } from './studentTags';
import { waitingCardRoutes } from './waitingCards';
import { wechatRoutes } from './wechat';

/**
 * When two tables hold the same key, the one spread later silently replaces the earlier, so a new
 * route needs a method and path that no other table here uses.
 */
export const routes: Routes = {
  ...allocationRoutes,
  ...birthdayRoutes,
  ...campusMoveRoutes,
  ...mergingRoutes,
  ...pendingLossRoutes,
  ...studentRoutes,
  ...studentRecordRoutes,
  ...studentAttendanceRoutes,
  ...studentTagRoutes,
  ...studentsHomeRoutes,
  ...studentCopyRoutes,
  ...waitingCardRoutes,
  ...wechatRoutes,
};
