/*
 * Merges the route tables of the points feature into one, where a later table wins on equal keys.
 */
import type { Routes } from '../common/routes';
import { mallRoutes } from './mall';
import { recordRoutes } from './records';
import { redemptionRoutes } from './redemptions';
import { ruleRoutes } from './rules';

export const routes: Routes = {
  ...ruleRoutes,
  ...recordRoutes,
  ...mallRoutes,
  ...redemptionRoutes,
};
