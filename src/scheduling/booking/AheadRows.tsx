import { Rows } from '../../common/controls/Rows';
import { AheadRow } from './AheadRow';
import type { RuleRowsProps } from './AppointmentRules';

/** When a one-to-one lesson can be booked, for an org and for a class. */
export const AheadRows = (props: RuleRowsProps) => (
  <Rows>
    <AheadRow {...props} label="最早提前时间" name="start_before" />
    <AheadRow {...props} label="最晚提前时间" name="end_before" />
  </Rows>
);
