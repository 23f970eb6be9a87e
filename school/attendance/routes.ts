/*
 * Joins the routes for roll calls, sign records, deductions and courts into one table; if a path
 * occurred twice, the later spread would win.
 */
import type { Routes } from '../common/routes';
import { consumeRoutes } from './consumes';
import { courtRoutes } from './courts';
import { signRecordRoutes } from './signRecords';
import { signRoutes } from './signs';
import { signCreditRoutes } from './signsCredit';
import { signDetailRoutes } from './signsDetail';
import { signFixingRoutes } from './signsFixing';

export const routes: Routes = {
  ...signRoutes,
  ...signDetailRoutes,
  ...signCreditRoutes,
  ...signFixingRoutes,
  ...signRecordRoutes,
  ...consumeRoutes,
  ...courtRoutes,
};
