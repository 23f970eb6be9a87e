import { dayjs } from '../common/CommonUtils/dayjs';
import type { Student } from './Student';

type Ages = Pick<Partial<Student>, 'birthday' | 'age' | 'age_desc'>;

/** "6岁3月", "11月" or "17天" by the birthday; without one, what else is known. */
export function ageText({ birthday, age, age_desc = '' }: Ages) {
  const born = dayjs(birthday || Number.NaN);
  const now = dayjs();
  if (!(born <= now)) return age ? `${age}岁` : age_desc;

  const isEarlierInMonth = now.date() < born.date();
  const months = (now.year() - born.year()) * 12 + now.month() - born.month() - +isEarlierInMonth;
  const [years, rest] = [Math.floor(months / 12), months % 12];
  if (!months) return `${now.diff(born, 'day')}天`;
  return (years ? `${years}岁` : '') + (rest ? `${rest}月` : '');
}
