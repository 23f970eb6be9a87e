/*
 * Finds the birthdays in a span of days and sends greetings to parents on the day. An org's
 * greeted field is both the switch and the memory: unset means no greetings, otherwise it holds
 * the last day dealt with. greet moves it forward, so calling it again on the same day does
 * nothing more, and the route that changes the setting writes the same field.
 */
import { sortBy } from 'es-toolkit';
import { dayjs } from '../../src/common/CommonUtils/dayjs';
import { DAY } from '../../src/common/time/Day';
import type * as Api from '../../src/lifecycle/birthdays/BirthdayApi';
import { daysBetween, momentsOf } from '../books/periods';
import { inDays, isNight, today } from '../common/clock';
import { setsUp } from '../common/family';
import { heldBy } from '../common/find';
import { answer, type Routes, writtenBy } from '../common/routes';
import { namedOf } from '../common/studentRow';
import { tellParents } from '../phone';
import type { Org, School } from '../School';

declare module '../School' {
  interface Org {
    /** The last day whose birthdays the school has seen to; none if it doesn't congratulate. */
    greeted?: string;
  }
}

const greeting = ({ name }: Pick<Org, 'name'>, student: string) =>
  `亲爱的${student}，今天是你的生日，${name}全体老师祝你生日快乐，天天进步！`;

/** Who has a birthday on some days, the first one first. In most years, 29 February is a day early. */
export function birthdaysIn(school: School, org: Org, days: string[]) {
  // From month and day to the full day asked for: '2025-03-07' is kept under '03-07'. Going
  // backwards lets the earliest day win when a long span holds a date twice.
  const dayOf = new Map<string, string>();
  for (const day of days.toReversed()) {
    const [year, date] = [day.slice(0, 4), day.slice(5)];
    dayOf.set(date, day);
    if (date === '02-28' && dayjs(`${year}-02-01`).daysInMonth() === 28) dayOf.set('02-29', day);
  }
  // Nobody without a birthday or with another status gets in. The difference of the years is the
  // exact age, because it is taken for the birthday itself: 2025 - 2015 = 10.
  const students = school.students.filter(heldBy(school, org)).flatMap((student) => {
    const { new_status, birthday } = student;
    const day = birthday && dayOf.get(birthday.slice(5));
    return new_status === 'in_progress' && day
      ? { student, day, age: Number(day.slice(0, 4)) - Number(birthday.slice(0, 4)) }
      : [];
  });
  return sortBy(students, [({ day }) => day, ({ student }) => student.pinyin_name]);
}

/** The day whose birthdays are due by now. */
const dueDay = () => (isNight() ? inDays(-1) : today());

/** Congratulates whoever has their birthday today, at the first request after eight o'clock. */
export function greet(school: School) {
  const due = dueDay();
  for (const org of school.orgs) {
    // Dates written year first compare correctly as text.
    if (!org.greeted || org.greeted >= due) continue;
    // Set before the check below, so a day that was missed is also done with. At night the due day
    // is yesterday, and nothing is sent for it.
    org.greeted = due;
    if (due !== today()) continue; // too late
    for (const { student } of birthdaysIn(school, org, [due])) {
      tellParents(school, student, greeting(org, student.name));
    }
  }
}

export const birthdayRoutes: Routes = writtenBy(setsUp, {
  'GET /students/birthday': answer<typeof Api.getOrgStudentsBirthday>(
    (school, { start_time, end_time }, { org }) => {
      // The start of today, from which count_down is measured in days: 0 is today, and a day
      // already past is negative.
      const [now] = momentsOf(today());
      const days = daysBetween(start_time, end_time).map(({ date }) => date);
      return {
        birthday_notify: !!org.greeted,
        notify_content: greeting(org, '同学'),
        students: birthdaysIn(school, org, days).map(({ student, day, age }) => ({
          ...namedOf(student),
          birthday: day,
          age,
          count_down: Math.round((momentsOf(day)[0] - now) / DAY),
        })),
      };
    },
  ),
  'POST /students/birthday_notify.json': answer<typeof Api.requestChangeBirthdayNotify>(
    (_, { birthday_notify }, { org }) => {
      // Switched on by day, today counts as done and its birthdays get no greeting. At night it is
      // yesterday that counts as done.
      org.greeted = birthday_notify ? dueDay() : undefined;
      return { birthday_notify };
    },
  ),
});
