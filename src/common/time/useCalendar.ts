import { CalendarSelectModule } from '../../app/NativeUtils/modules';
import { useAppWindow } from '../../app/WindowParams';
import { formatTime } from '../CommonUtils/dateTexts';
import type { Day } from './Day';

const dayOf = (seconds: number): Day => formatTime(seconds, 'YYYY-MM-DD');

/**
 * Asks for a day in the shell's calendar, as a rule one to come. Takes the present one in Unix
 * seconds, and resolves with the first second of the new one; cancelled, never.
 */
export function useCalendar() {
  const { vcIdentifier } = useAppWindow();
  return (present?: number) =>
    new Promise<number>((resolve) =>
      CalendarSelectModule.show(
        vcIdentifier,
        {
          select_today_after: true,
          single_style: true,
          start_date: present ? `${present}` : undefined,
        },
        ({ select_time }) => resolve(select_time),
      ),
    );
}

/** Asks for a range of days there: "YYYY-MM-DD", the last one included. Cancelled, it never resolves. `past`: up to today. */
export function useCalendarRange({ past = false } = {}) {
  const { vcIdentifier } = useAppWindow();
  return () =>
    new Promise<{ start_date: Day; end_date: Day }>((resolve) =>
      CalendarSelectModule.show(
        vcIdentifier,
        { select_today_after: !past, single_style: false },
        ({ start_time, end_time }) =>
          resolve({ start_date: dayOf(start_time), end_date: dayOf(end_time) }),
      ),
    );
}
