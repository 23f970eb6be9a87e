import { LocalizedString } from '../../app/LocalizationUtils';
import { toast } from '../../app/NativeUtils/feedback';

/** When lessons begin and end, as "HH:mm" or nothing yet. */
export interface LessonTimes {
  start: string;
  end: string;
  /** How long they are to stay when the start changes; 0 is open. */
  minutes: number;
}

const DAY = 24 * 60;

const minutesOf = (time: string) => {
  const [hour, minute] = time.split(':').map(Number);
  return hour * 60 + minute;
};
const timeAt = (minutes: number) =>
  [Math.floor(minutes / 60), minutes % 60].map((part) => String(part).padStart(2, '0')).join(':');

const between = (start: string, end: string) => Math.max(0, minutesOf(end) - minutesOf(start));

/** A lesson ends on the day on which it begins. What would make it later is told, and not done. */
function lasting(times: LessonTimes, start: string, minutes: number): LessonTimes {
  const end = (start ? minutesOf(start) : 0) + minutes;
  if (end < DAY) return { start, end: timeAt(end), minutes };
  toast('课节时间超过允许范围，无法设置');
  return times;
}

/** The end moves along, unless it is open how long the lessons are. */
export function withStart(times: LessonTimes, start: string): LessonTimes {
  const { end, minutes } = times;
  if (minutes) return lasting(times, start, minutes);
  return { start, end, minutes: end ? between(start, end) : 0 };
}

export const withEnd = ({ start, minutes }: LessonTimes, end: string): LessonTimes => ({
  start,
  end,
  minutes: start ? between(start, end) : minutes,
});

export const withLength = (times: LessonTimes, minutes: number) =>
  lasting(times, times.start, minutes);

const inHours = (minutes: number) => minutes >= 60 && minutes % 30 === 0;

/** "1.5小时" or "45分钟" */
export const lengthText = (minutes: number) =>
  inHours(minutes)
    ? `${minutes / 60}${LocalizedString('小时')}`
    : `${minutes}${LocalizedString('分钟')}`;

/** "1.5小时（90分钟）" */
export const lengthOption = (minutes: number) =>
  lengthText(minutes) + (inHours(minutes) ? `（${minutes}${LocalizedString('分钟')}）` : '');
