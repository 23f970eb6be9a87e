import { dayjs } from '../CommonUtils/dayjs';
import type { Day } from './Day';

export interface Limits {
  /** The first and the last day, month ("YYYY-MM") or moment that can be chosen. */
  first?: Day;
  last?: Day;
  /** How many years back and ahead the wheels reach where these don't end them. */
  years?: [back: number, ahead: number];
}

/** A day, a month or a moment as the wheels take it. */
const secondsOf = (day?: Day) => (day ? `${dayjs(day).unix()}` : undefined);

/** What the wheels offer, so that a slip doesn't move a lesson to 1990. It takes in the present value. */
export function limitsOf({ first, last, years = [1, 1] }: Limits, present?: Day) {
  const year = dayjs().year();
  const earliest = `${year - years[0]}-01-01`;
  const latest = `${year + years[1]}-12-31T23:59`;
  return {
    minDate: secondsOf(first ?? (present && present < earliest ? present : earliest)),
    maxDate: secondsOf(last ?? (present && present > latest ? present : latest)),
    selectDate: secondsOf(present),
  };
}
