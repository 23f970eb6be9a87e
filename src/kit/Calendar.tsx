/*
 * Shows a month calendar whose chosen day is kept in local state.
 */
import { useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { space } from '../app/look';
import { Card } from '../common/controls/Card';
import { todayIs } from '../common/time/Day';
import { MonthCalendar } from '../common/time/MonthCalendar';

export function Calendar() {
  // The calendar is at most 311 wide; on a narrower window it gives up the text margin on both
  // sides instead.
  const { width } = useWindowDimensions();
  // Passed uncalled, so today is read on the first render only and later renders keep the chosen
  // day.
  const [date, setDate] = useState(todayIs);
  return (
    <Card>
      <MonthCalendar date={date} onChange={setDate} width={Math.min(311, width - 2 * space.text)} />
    </Card>
  );
}
