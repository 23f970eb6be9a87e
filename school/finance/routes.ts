/*
 * Joins the routes of the finance folder into the one table that is passed on.
 */
import { arranged } from '../common/family';
import type { Routes } from '../common/routes';
import { accountRoutes } from './accounts';
import { cashierRoutes } from './cashier';
import { contractRoutes } from './contractList';
import { financeRoutes } from './finance';
import { flowAnalysisRoutes } from './flowAnalysis';
import { salesRoutes } from './salesFigures';
import { smsRoutes } from './sms';
import { walletRoutes } from './wallets';

/**
 * If two sets held the same method and path, the later one would win.
 */
export const routes: Routes = arranged({
  ...financeRoutes,
  ...accountRoutes,
  ...cashierRoutes,
  ...smsRoutes,
  ...flowAnalysisRoutes,
  ...salesRoutes,
  ...contractRoutes,
  ...walletRoutes,
});
