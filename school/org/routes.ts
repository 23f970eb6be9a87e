/*
 * Gathers the route tables of the org modules into a single one, keyed by method and path.
 */
import type { Routes } from '../common/routes';
import { hiringRoutes } from './hiring';
import { logRoutes } from './logs';
import { miniStoreRoutes } from './miniStore';
import { newOrgRoutes } from './newOrgs';
import { orgDataRoutes } from './orgData';
import { orgInfoRoutes } from './orgInfo';
import { orgRulesRoutes } from './orgRules';
import { orgRoutes } from './orgs';
import { printSettingRoutes } from './printSetting';
import { scopeRoutes } from './scopes';
import { sourceRoutes } from './sources';
import { staffRoutes } from './staff';
import { staffChoiceRoutes } from './staffChoices';
import { supportRoutes } from './support';

/**
 * With spreads a later table silently replaces an equal key of an earlier one, so a method and
 * path should stand in one table only. A key in both orgRoutes and staffRoutes would be answered
 * by staffRoutes.
 */
export const routes: Routes = {
  ...orgRoutes,
  ...orgInfoRoutes,
  ...orgRulesRoutes,
  ...newOrgRoutes,
  ...orgDataRoutes,
  ...sourceRoutes,
  ...logRoutes,
  ...supportRoutes,
  ...staffRoutes,
  ...staffChoiceRoutes,
  ...hiringRoutes,
  ...scopeRoutes,
  ...miniStoreRoutes,
  ...printSettingRoutes,
};
