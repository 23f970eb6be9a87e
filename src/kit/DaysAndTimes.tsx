/*
 * Shows a form with a day, a span of time and a note below.
 */
import { useState } from 'react';
import { Rows } from '../common/controls/Rows';
import { DayRow } from '../common/form/DayRow';
import { FormNote } from '../common/form/FormNote';
import { SpanRows } from '../common/form/SpanRows';

export function DaysAndTimes() {
  // The day is also passed to the rows for the span, so both controls always work from the same
  // date.
  const [day, setDay] = useState('2027-03-01');
  // Start and end are kept as one value and replaced together; the end begins unfilled.
  const [times, setTimes] = useState({ start: '09:00', end: '' });
  return (
    <>
      <Rows>
        <DayRow label="上课日期" title="选择上课日期" weekday value={day} onChange={setDay} />
        <SpanRows day={day} value={times} onChange={setTimes} />
      </Rows>
      <FormNote>上课前一天会提醒学员</FormNote>
    </>
  );
}
