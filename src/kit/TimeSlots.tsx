/*
 * Three time pickers over two states. The first two share one range, so a change in either shows
 * in both, while the single day is separate.
 */
import { useState } from 'react';
import { getDateMmethodTs } from '../common/CommonUtils/dateRanges';
import { Card } from '../common/controls/Card';
import { SelectTimeSlotView } from '../common/time/SelectTimeSlotView';
import type { TimeSlot } from '../common/time/TimeSlot';

export function TimeSlots() {
  // Passed as a function so that the range is worked out on the first render only, not again on
  // each one.
  const [slot, setSlot] = useState<TimeSlot>(() => getDateMmethodTs('thisWeek'));
  const [day, setDay] = useState<TimeSlot>(() => getDateMmethodTs('today'));
  return (
    <>
      <SelectTimeSlotView timeSlot={slot} dateChange={setSlot} styleMode="block" />
      <Card>
        <SelectTimeSlotView timeSlot={slot} dateChange={setSlot} select_today_after />
        <SelectTimeSlotView timeSlot={day} dateChange={setDay} is_single />
      </Card>
    </>
  );
}
