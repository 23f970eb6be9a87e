/*
 * Formats arrangement times to the minute or day; a missing or zero time gives an empty string.
 */
import { formatTime } from '../../../common/CommonUtils/dateTexts';

export const minuteText = (time?: number) => (time ? formatTime(time, 'YYYY-MM-DD HH:mm') : '');
export const arrangedText = (time?: number) =>
  time ? `${formatTime(time, 'YYYY-MM-DD')} 安排` : '';
