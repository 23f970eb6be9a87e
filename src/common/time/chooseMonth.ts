import { SelectDateModule } from '../../app/NativeUtils/modules';
import { formatTime } from '../CommonUtils/dateTexts';
import { secondsOf } from './chooseDay';

interface Limits {
  /** "YYYY-MM" */
  first?: string;
  last?: string;
}

/** Asks for a month. Takes the present one, and resolves with the new one; cancelled, never. */
export const chooseMonth = (present: string, { first, last }: Limits = {}) =>
  new Promise<string>((resolve) =>
    SelectDateModule.show(
      {
        title: '选择日期',
        style: { year: true, month: true },
        minDate: secondsOf(first),
        maxDate: secondsOf(last),
        selectDate: secondsOf(present),
      },
      (seconds) => resolve(formatTime(seconds, 'YYYY-MM')),
    ),
  );
