import { formatTime } from '../../src/common/CommonUtils/dateTexts';

/** Unix seconds of a time such as "08:30", some days from today. */
export function timeOf(days: number, time = '00:00') {
  const [hours, minutes] = time.split(':').map(Number);
  const date = new Date();
  date.setDate(date.getDate() + days);
  return date.setHours(hours, minutes, 0, 0) / 1000;
}

/** "YYYY-MM-DD", some days from today. */
export const dayOf = (days: number) => formatTime(timeOf(days), 'YYYY-MM-DD');
