import { dayjs } from '../common/CommonUtils/dayjs';
import type { Student } from './Student';

type Ages = Pick<Partial<Student>, 'birthday' | 'age' | 'age_desc'>;

/** How many months a student has lived; nothing without a birthday. */
function monthsOf(birthday?: string) {
  const born = dayjs(birthday || Number.NaN);
  const now = dayjs();
  if (!(born <= now)) return;
  const isEarlierInMonth = now.date() < born.date();
  return (now.year() - born.year()) * 12 + now.month() - born.month() - +isEarlierInMonth;
}

/** In whole years, if it is known. */
export function ageOf({ birthday, age }: Ages) {
  const months = monthsOf(birthday);
  return months === undefined ? age || undefined : Math.floor(months / 12);
}

/** "6岁3月", "11月" or "17天" by the birthday; without one, what else is known. */
export function ageText({ birthday, age, age_desc = '' }: Ages) {
  const months = monthsOf(birthday);
  if (months === undefined) return age ? `${age}岁` : age_desc;
  const [years, rest] = [Math.floor(months / 12), months % 12];
  if (!months) return `${dayjs().diff(dayjs(birthday), 'day')}天`;
  return (years ? `${years}岁` : '') + (rest ? `${rest}月` : '');
}
