/*
 * Turns a repeat rule into short Chinese texts for how often and on which weekdays.
 */
import { getWeekStr } from '../common/CommonUtils/dateTexts';

interface Repeating {
  freq?: 'WEEKLY' | 'DAILY';
  interval?: number;
  /** 0 is Monday. */
  byweekday?: number[];
}

/**
 * The second text is for an interval of 2: DAILY with 2 gives 隔天, without an interval 每天.
 */
const OFTEN = { WEEKLY: ['每周', '每2周'], DAILY: ['每天', '隔天'] };

/** "每2周" */
export const oftenOf = ({ freq, interval }: Repeating) =>
  (freq && OFTEN[freq]?.[interval === 2 ? 1 : 0]) ?? '';

/** "周一、周三" */
export const weekdaysOf = ({ byweekday = [] }: Repeating) =>
  byweekday
    .filter((day) => day >= 0 && day < 7)
    .map((day) => `周${getWeekStr(day + 1)}`)
    .join('、');
