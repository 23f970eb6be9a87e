import type { PageName } from '../../app/pageTable';
import type { TimeSlot } from '../../common/time/TimeSlot';
import type { Parts } from '../frame/parts';

export type AreaId = 'crm' | 'education' | 'finance' | 'interaction';

export interface DashboardQuery {
  area: AreaId;
  period: TimeSlot;
}

/** What the cards of an area are drawn from. */
export interface AreaCardsProps<Asks> {
  parts: Parts<Asks>;
  query: DashboardQuery;
  retry: () => void;
  /** Opens an analysis for the same time. */
  open: (page: PageName) => () => void;
}
