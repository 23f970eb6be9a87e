import { SelectDateModule } from '../../app/NativeUtils/modules';
import { formatTime } from '../CommonUtils/dateTexts';
import { type Limits, limitsOf } from './limits';

/** Asks for a month, "YYYY-MM". Takes the present one, and resolves with the new one; cancelled, never. */
export const chooseMonth = (
  present: string,
  { title = '选择日期', ...limits }: Limits & { title?: string } = {},
) =>
  new Promise<string>((resolve) =>
    SelectDateModule.show(
      {
        title,
        style: { year: true, month: true },
        ...limitsOf({ years: [10, 1], ...limits }, present),
      },
      (seconds) => resolve(formatTime(seconds, 'YYYY-MM')),
    ),
  );
