import { SelectDateModule } from '../../app/NativeUtils/modules';
import { formatTime } from '../CommonUtils/dateTexts';
import { dayjs } from '../CommonUtils/dayjs';
import type { Day } from './Day';

interface Limits {
  first?: Day;
  last?: Day;
}

/** A day or a month as the wheels take it. */
export const secondsOf = (day?: Day) => (day ? `${dayjs(day).unix()}` : undefined);

/** Asks for a day. Takes the present one, if any, and resolves with the new one; cancelled, never. */
export const chooseDay = (title: string, present?: Day, { first, last }: Limits = {}) =>
  new Promise<Day>((resolve) =>
    SelectDateModule.show(
      {
        title,
        minDate: secondsOf(first),
        maxDate: secondsOf(last),
        selectDate: secondsOf(present),
      },
      (seconds) => resolve(formatTime(seconds, 'YYYY-MM-DD')),
    ),
  );
