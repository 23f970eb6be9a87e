import { dayAt } from '../common/clock';

let today = new Date();
/** Today is the day of this call, also when midnight passes while a school is made up. */
export const beginToday = () => {
  today = new Date();
};

/** Unix seconds of a time such as "08:30", some days from today. */
export function timeOf(days: number, time = '00:00') {
  const [hours, minutes] = time.split(':').map(Number);
  const date = new Date(today);
  date.setDate(date.getDate() + days);
  return date.setHours(hours, minutes, 0, 0) / 1000;
}

/** "YYYY-MM-DD", some days from today. */
export const dayOf = (days: number) => dayAt(timeOf(days));

/** From "18:00" to "19:30", some days from today. */
export const spanOf = (days: number, start: string, end: string) => ({
  start_time: timeOf(days, start),
  end_time: timeOf(days, end),
});
