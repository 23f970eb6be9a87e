/*
 * Edits one deadline, held as Unix seconds with 0 for none. Both pickers and the row for no
 * deadline end in `change`, which updates the page and emits `changeDeadline` together, so the two
 * can't drift apart. Without a deadline the date and time rows are hidden, and choosing to set one
 * goes straight to the day picker.
 */
import { useState } from 'react';
import { emit } from '../../app/events';
import { Page } from '../../app/Page';
import { assignmentDateStr, formatTime } from '../../common/CommonUtils/dateTexts';
import { dayjs } from '../../common/CommonUtils/dayjs';
import { ListRow } from '../../common/controls/ListRow';
import { OptionRow } from '../../common/controls/OptionRow';
import { Rows } from '../../common/controls/Rows';
import { FormNote } from '../../common/form/FormNote';
import { Scroll } from '../../common/form/Scroll';
import { chooseDay } from '../../common/time/chooseDay';
import { chooseTime } from '../../common/time/chooseTime';
import { moveDay, todayIs } from '../../common/time/Day';

declare module '../../app/events' {
  interface AppEvents {
    /** In Unix seconds; 0 is none. */
    changeDeadline: number;
  }
}

interface Props {
  /** Unix seconds; 0 is none. */
  deadline?: number;
  /** The first day that can be chosen, in Unix seconds; today unless told otherwise. */
  edit_deadline_min_date?: string;
}

const END_OF_DAY = '23:59';

/** Until when a homework can be handed in. The editor hears of each change at once. */
export default function DeadlineSetting({ deadline: given = 0, edit_deadline_min_date }: Props) {
  const [deadline, setDeadline] = useState(given);
  const { date_str, hhmm } = assignmentDateStr(deadline);
  // Empty without a deadline. `pickTime` builds on this day, which works because its row is shown
  // only once a deadline is set.
  const day = deadline ? formatTime(deadline, 'YYYY-MM-DD') : '';

  function change(next: number) {
    setDeadline(next);
    emit('changeDeadline', next);
  }
  async function pickDay() {
    // The minimum arrives as a string of digits, so it is turned into a number before it is
    // formatted as a day.
    const first = edit_deadline_min_date
      ? formatTime(Number(edit_deadline_min_date), 'YYYY-MM-DD')
      : todayIs();
    const picked = await chooseDay('截止日期', day, {
      first,
      last: moveDay(todayIs(), 48, 'month'),
    });
    // A new day keeps the time that was set before, down to the second. The first day gets
    // 23:59:59, so that the deadline covers all of it.
    const time = deadline ? formatTime(deadline, 'HH:mm:ss') : `${END_OF_DAY}:59`;
    change(dayjs(`${picked}T${time}`).unix());
  }
  async function pickTime() {
    const time = await chooseTime('具体时间', hhmm, day, 1); // 23:59 is one
    // The chosen minute counts to its end: 23:59 becomes 23:59:59, equal to the default, so
    // confirming the default unchanged leaves the same deadline.
    change(dayjs(`${day}T${time}:59`).unix());
  }

  return (
    <Page>
      <Scroll>
        <FormNote>有无截止时间</FormNote>
        <Rows>
          <OptionRow name="无截止时间" chosen={!deadline} onPress={() => change(0)} />
          <OptionRow
            name="设置截止时间"
            chosen={!!deadline}
            onPress={() => void (deadline || pickDay())}
          />
        </Rows>
        {!!deadline && (
          <Rows>
            <ListRow title="截止日期" value={date_str} onPress={pickDay} />
            {hhmm === END_OF_DAY ? (
              <ListRow title={`截止时间默认${hhmm}`} value="修改时间" onPress={pickTime} />
            ) : (
              <ListRow title="具体时间" value={hhmm} onPress={pickTime} />
            )}
          </Rows>
        )}
      </Scroll>
    </Page>
  );
}
