import { CalendarSelectModule } from '../../app/NativeUtils/modules';
import { useAppWindow } from '../../app/WindowParams';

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

/**
 * Asks for a range of days there. Resolves with the first second of the first one and of the last
 * one; cancelled, never.
 */
export function useCalendarRange() {
  const { vcIdentifier } = useAppWindow();
  return () =>
    new Promise<{ start_time: number; end_time: number }>((resolve) =>
      CalendarSelectModule.show(
        vcIdentifier,
        { select_today_after: true, single_style: false },
        resolve,
      ),
    );
}
