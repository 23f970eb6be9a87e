import { useRef } from 'react';
import { dayjs } from '../common/CommonUtils/dayjs';
import { type Day, todayIs } from '../common/time/Day';

/**
 * When a payment was made, of which a form knows the day: in Unix seconds. One of today was made when it
 * was first sent: tried again, it is the same one.
 */
export function usePaymentTime() {
  const tried = useRef({ day: '', time: 0 });
  return (day: Day) => {
    if (day !== todayIs()) return dayjs(day).endOf('day').unix();
    if (day !== tried.current.day) tried.current = { day, time: dayjs().unix() };
    return tried.current.time;
  };
}
