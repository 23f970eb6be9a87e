/*
 * Tells the caller which analysis menus to show. One handler asks maySee once per menu: a manager
 * of the org gets true straight away, anybody else needs at least one of the roles named there.
 * The flags answer for the menu and don't guard other routes.
 */
import type * as Api from '../../src/analysis/AnalysisApi/dashboard';
import { manages } from '../common/family';
import { answer, type Caller, type Routes } from '../common/routes';
import type { School } from '../School';

/** Whoever runs the org sees everything, the others what they have to do with. */
const maySee = (school: School, { person, org, staff }: Caller, ...roles: string[]) =>
  manages(school, person, org) || staff.roles.some((role) => roles.includes(role));

export const dashboardRoutes: Routes = {
  'GET /dashboard/sub_menu': answer<typeof Api.getDashboardSubMenu>((school, _, caller) => ({
    view_configs: {
      show_crm_analysis: maySee(school, caller, '教务', '课程顾问', '前台'),
      show_education_analysis: maySee(school, caller, '教务'),
      show_finance_analysis: maySee(school, caller, '教务', '财务'),
      show_interaction_analysis: maySee(school, caller, '教务'),
    },
  })),
};
