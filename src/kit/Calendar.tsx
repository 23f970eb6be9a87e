import { useState } from 'react';
import { Card } from '../common/controls/Card';
import { todayIs } from '../common/time/Day';
import { MonthCalendar } from '../common/time/MonthCalendar';

export function Calendar() {
  const [date, setDate] = useState(todayIs);
  return (
    <Card>
      <MonthCalendar date={date} onChange={setDate} width={311} />
    </Card>
  );
}
