import { get, LOADING } from '../../app/api';

type Area = 'crm' | 'education' | 'finance' | 'interaction';

/** What of the dashboard somebody may see. */
export const getDashboardSubMenu = () =>
  get<{ view_configs?: Partial<Record<`show_${Area}_analysis`, boolean>> }>(
    '/dashboard/sub_menu',
    {},
    LOADING,
  );
