import { memoize } from 'es-toolkit';
import { dayOf } from './dates';

/** Public holidays by the common calendar, and by the one of the moon: "1/1" is its New Year. */
const FIXED = ['01-01', '04-05', '05-01', '05-02', '10-01', '10-02', '10-03'];
const MOON = ['1/1', '1/2', '1/3', '5/5', '8/15'];
/** The months that those of the moon can fall into: it is slow to ask. */
const MONTHS = ['01', '02', '05', '06', '09', '10'];
const moon = new Intl.DateTimeFormat('en-u-ca-chinese', { month: 'numeric', day: 'numeric' });

/** Years whose first new moon comes so close to midnight that the calendar is a day late, or early. */
const DAYS_LATE: Record<string, number> = { 2027: 1, 2030: -1 };

function moonDay(day: string) {
  const date = new Date(`${day}T12:00`);
  const [year, month] = day.split('-');
  if (!MONTHS.includes(month)) return '';
  if (month < '03') date.setDate(date.getDate() + (DAYS_LATE[year] ?? 0));
  return moon.format(date);
}

/** The holidays since before the first lessons, as "YYYY-MM-DD". */
const around = memoize((_today: string) => {
  const days = Array.from({ length: 1200 }, (_, place) => dayOf(place - 480));
  const moons = days.map(moonDay);
  const isEve = (place: number) => moons[place + 1] === '1/1';
  return days.filter(
    (day, place) => FIXED.includes(day.slice(5)) || MOON.includes(moons[place]) || isEve(place),
  );
});

export const sampleHolidays = () => [...around(dayOf(0))];
