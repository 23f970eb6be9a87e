/*
 * Shows the days of the week as rows to toggle and passes each accepted change to `onChange` at
 * once, so there is no step to confirm. The page works on its own copy of the days, which starts
 * from the prop and doesn't follow it later.
 */
import { xor } from 'es-toolkit';
import { useState } from 'react';
import { LocalizedString } from '../../app/LocalizationUtils';
import { toast } from '../../app/NativeUtils/feedback';
import { Page } from '../../app/Page';
import { getWeekStr } from '../../common/CommonUtils/dateTexts';
import { OptionRow } from '../../common/controls/OptionRow';
import { Rows } from '../../common/controls/Rows';
import { Scroll } from '../../common/form/Scroll';
import { EVERY_DAY } from '../taskDays';

interface Props {
  /** 0 is Monday. */
  byweekday?: number[];
  /** Hears of each change at once. */
  onChange?: (byweekday: number[]) => void;
}

/** On which days of the week there is something to do. */
export default function ByweekdayList({ byweekday = [], onChange }: Props) {
  const [chosen, setChosen] = useState(byweekday);
  function toggle(day: number) {
    // `xor` adds a day that is absent and drops one that is present: [0, 2] with 1 gives [0, 1,
    // 2], with 2 gives [0].
    const next = xor(chosen, [day]).sort();
    if (!next.length) return toast('必须选择一天');
    setChosen(next);
    onChange?.(next);
  }
  return (
    <Page>
      <Scroll>
        <Rows>
          {EVERY_DAY.map((day) => (
            <OptionRow
              key={day}
              name={LocalizedString(`周${getWeekStr(day + 1)}`)}
              chosen={chosen.includes(day)}
              onPress={() => toggle(day)}
            />
          ))}
        </Rows>
      </Scroll>
    </Page>
  );
}
