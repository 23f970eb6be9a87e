import { SelectTimeSlotView } from '../common/time/SelectTimeSlotView';
import type { Period } from './GroupCount';

interface Props {
  period: Period;
  onChange: (period: Period) => void;
}

/** Names the time that an analysis is about, and lets another be chosen. */
export const PeriodMenu = ({ period, onChange }: Props) => (
  <SelectTimeSlotView
    timeSlot={{ start_time: period.start_ts, end_time: period.end_ts }}
    select_today_after
    dateChange={({ start_time, end_time }) => onChange({ start_ts: start_time, end_ts: end_time })}
  />
);
