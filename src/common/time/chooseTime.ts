import { SelectDateModule } from '../../app/NativeUtils/modules';
import { dayjs } from '../CommonUtils/dayjs';
import { type Day, todayIs } from './Day';

/** In minutes. */
const STEP = 5;

/** Now, moved up to whole five minutes. */
const nextStep = () => Math.ceil(Date.now() / 1000 / (STEP * 60)) * STEP * 60;
export const nextTime = () => dayjs.unix(nextStep()).format('HH:mm');

/**
 * Asks for a time of day, in steps of five minutes unless told otherwise. Resolves with it as "HH:mm"; cancelled, never.
 * The wheel begins at the present time of day, or else now.
 */
export const chooseTime = (title: string, present: string, day: Day = todayIs(), step = STEP) =>
  new Promise<string>((resolve) =>
    SelectDateModule.show(
      {
        title,
        style: { hour: true, minute: true },
        minuteInterval: step,
        selectDate: `${present ? dayjs(`${day}T${present}`).unix() : nextStep()}`,
      },
      (seconds) => resolve(dayjs.unix(seconds).format('HH:mm')),
    ),
  );
