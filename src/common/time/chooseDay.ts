import { SelectDateModule } from '../../app/NativeUtils/modules';
import { formatTime } from '../CommonUtils/dateTexts';
import type { Day } from './Day';
import { type Limits, limitsOf } from './limits';

/** Asks for a day. Takes the present one, if any, and resolves with the new one; cancelled, never. */
export const chooseDay = (title: string, present?: Day, limits: Limits = {}) =>
  new Promise<Day>((resolve) =>
    SelectDateModule.show({ title, ...limitsOf(limits, present) }, (seconds) =>
      resolve(formatTime(seconds, 'YYYY-MM-DD')),
    ),
  );
