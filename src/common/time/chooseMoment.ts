import { SelectDateModule } from '../../app/NativeUtils/modules';
import { formatTime } from '../CommonUtils/dateTexts';
import { type Limits, limitsOf } from './limits';

interface Options extends Limits {
  title?: string;
  /** Whole hours only. */
  hours?: boolean;
}

/** Asks for a day with its time. Takes the present one, and resolves with the new one, in Unix seconds. */
export const chooseMoment = (present: number, { title = '', hours, ...limits }: Options = {}) =>
  new Promise<number>((resolve) =>
    SelectDateModule.show(
      {
        title,
        style: { year: true, month: true, day: true, hour: true, minute: !hours },
        ...limitsOf(limits, formatTime(present, 'YYYY-MM-DDTHH:mm:ss')),
      },
      (seconds) => resolve(Math.floor(Number(seconds))),
    ),
  );
