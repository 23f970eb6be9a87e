import type { Routes } from '../common/routes';
import { allocationRoutes } from './allocation';
import { studentAttendanceRoutes } from './studentAttendance';
import { studentCopyRoutes } from './studentCopy';
import { studentRecordRoutes } from './studentRecord';
import { studentRoutes } from './students';
import { studentsHomeRoutes } from './studentsHome';
import { studentTagRoutes } from './studentTags';
import { waitingCardRoutes } from './waitingCards';
import { wechatRoutes } from './wechat';

export const routes: Routes = {
  ...allocationRoutes,
  ...studentRoutes,
  ...studentRecordRoutes,
  ...studentAttendanceRoutes,
  ...studentTagRoutes,
  ...studentsHomeRoutes,
  ...studentCopyRoutes,
  ...waitingCardRoutes,
  ...wechatRoutes,
};
