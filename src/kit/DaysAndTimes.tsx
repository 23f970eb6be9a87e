import { useState } from 'react';
import { Rows } from '../common/controls/Rows';
import { DayRow } from '../common/form/DayRow';
import { FormNote } from '../common/form/FormNote';
import { TimeRow } from '../common/form/TimeRow';

export function DaysAndTimes() {
  const [day, setDay] = useState('2027-03-01');
  const [start, setStart] = useState('09:00');
  const [end, setEnd] = useState('');
  return (
    <>
      <Rows>
        <DayRow label="上课日期" title="选择上课日期" weekday value={day} onChange={setDay} />
        <TimeRow label="开始时间" day={day} value={start} onChange={setStart} />
        <TimeRow
          label="结束时间"
          placeholder="选择结束时间"
          day={day}
          value={end}
          onChange={setEnd}
        />
      </Rows>
      <FormNote>上课前一天会提醒学员</FormNote>
    </>
  );
}
