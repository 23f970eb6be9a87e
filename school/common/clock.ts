import { formatTime } from '../../src/common/CommonUtils/dateTexts';
import { DAY } from '../../src/common/time/Day';

/** In whole seconds, as records keep their times. */
export const now = () => Math.floor(Date.now() / 1000);

const two = (n: number) => String(n).padStart(2, '0');

/** "YYYY-MM-DD". A large school asks for it a million times, which a pattern would be too slow for. */
export function dayAt(seconds: number) {
  const date = new Date(seconds * 1000);
  return `${date.getFullYear()}-${two(date.getMonth() + 1)}-${two(date.getDate())}`;
}

/** The day that is some days from now. */
export const inDays = (days: number) => dayAt(now() + days * DAY);
export const today = () => inDays(0);

/** Too early for what parents are sent by itself. */
export const isNight = () => new Date().getHours() < 8;

/** "2027-01-05 18:30" */
export const timeText = (seconds: number) => formatTime(seconds, 'YYYY-MM-DD HH:mm');
/** "2027-01-05 18:30-19:30" */
export const spanText = ({ start_time, end_time }: { start_time: number; end_time: number }) =>
  `${timeText(start_time)}-${formatTime(end_time, 'HH:mm')}`;
/** "1月5日18:30", for what parents are told. */
export const spokenTime = (seconds: number) => formatTime(seconds, 'M月D日HH:mm');
