import { useState } from 'react';
import { expect, test } from 'vitest';
import { app, openScreen } from '../../test/openPage';
import { CommonCalendarHeader } from './CommonCalendarHeader';

function Strip({ told }: { told: string[] }) {
  const [date, setDate] = useState('2024-01-17');
  return (
    <CommonCalendarHeader
      date={date}
      changeSelectDate={setDate}
      refreshLessonTimetable={(day) => told.push(day)}
    />
  );
}

test('the selected day is named, with the week of the year', async () => {
  const told: string[] = [];
  await openScreen(Strip, { told });
  await app.sees('第3周 2024年01月17日 周三');
  await app.tap('2024-01-21');
  await app.sees('第3周 2024年01月21日 周日');
  expect(told).toEqual([]);
});
