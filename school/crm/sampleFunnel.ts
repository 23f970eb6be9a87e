/*
 * Invents a past for the CRM: ended talks for students with a recent enrolment order, and for
 * made-up people who came to nothing. `sampleFunnel` picks the orders, and `follow` writes the
 * lead, two talks and perhaps a trial lesson through `tryLesson`. Orders, students and lessons are
 * read from the school, so they have to be there beforehand. One random generator is handed
 * through all of it.
 */
import { DAY } from '../../src/common/time/Day';
import { soldAs } from '../books/order';
import { sourceNames } from '../org/sources';
import { salesmenOf } from '../org/staffChoices';
import type { Org, School, Staff, StudentRecord } from '../School';
import { timeOf } from '../sample/dates';
import { during } from '../sample/lessons';
import { namesFrom } from '../sample/names';
import { type Random, randomFrom } from '../sample/random';
import { addStudent } from '../students/studentForm';
import { invite } from '../timetable/guests';
import { placeOf } from '../timetable/lessons';
import { membershipsOf } from '../timetable/roll';
import { tell } from './leadActivities';
import { addLead } from './leadForm';

type Span = [from: number, to: number];

/** How far back leads are told. */
const DAYS = 400;
/** For each one who enrolled, so many others asked, too. */
const LOST = 2;

const FIRST: [contact_method: string, content: string][] = [
  ['电话', '介绍了课程和校区位置，妈妈想先看看课表。'],
  ['微信', '发了课表和学费，晚上和家里商量。'],
  ['到店', '带孩子来看了教室，对老师印象不错。'],
  ['电话', '问了班额和上课时间，约好周末再联系。'],
];
const REASONS = ['离家太远', '选了别家机构', '时间对不上', '孩子没有兴趣', '学费超出预算'];

/** What became of those who asked in the last year: some came to try a lesson, and a third enrolled. */
export function sampleFunnel(school: School, org: Org) {
  const random = randomFrom(org.id);
  // Students who have a lead already are left out, so that they get no second history here.
  const known = new Set(school.leads.map(({ student }) => student));
  const won = school.orders.filter(
    (one) =>
      one.org_id === org.id &&
      one.student &&
      !known.has(one.student) &&
      one.time > timeOf(-DAYS) &&
      one.delivered &&
      soldAs(one, 'reg').length,
  );
  const taken = new Set(school.students.map(({ name }) => name));
  const names = namesFrom(random);
  const newName = () => {
    let name = '';
    do name = names.next().value;
    while (taken.has(name));
    return name;
  };
  const [adviser] = salesmenOf(school, org).filter(({ roles }) => roles.includes('课程顾问'));
  for (const { student, time, by = adviser } of won) {
    follow(school, org, student!, random, { time, by });
    // Two lost for each order won make one in three enrol.
    for (let n = 0; n < LOST; n++) {
      const mobile = `137${random.between(10_000_000, 99_999_999)}`;
      const form = {
        name: newName(),
        mobiles: [{ mobile, relation: '妈妈' }],
        channel_name: random.pick(sourceNames),
      };
      const other = addStudent(school, org, 'suspect', form);
      // Up to ten days either side of the order, but no later than yesterday at 17:00. For an
      // order of today and a draw of 5 the cap wins, so no talks end in the future.
      const end = Math.min(time + random.between(-10, 10) * DAY, timeOf(-1, '17:00'));
      follow(school, org, other, random, { time: end, by, note: random.pick(REASONS) });
    }
  }
  // `follow` adds talks lead by lead, while `lastContact` and `nextFollow` count on the oldest
  // coming first.
  school.leadActivities.sort((one, other) => one.time - other.time);
}

interface End {
  time: number;
  by?: Staff;
  /** Why they came to nothing. */
  note?: string;
}

/** Talks that have ended, with the trial lesson that most of them led to. */
function follow(school: School, org: Org, student: StudentRecord, random: Random, end: End) {
  const { between, chance, pick } = random;
  const { time, by, note } = end;
  const since = time - between(6, 24) * DAY;
  const lead = addLead(school, org, student, { salesman: by, creator: by }, since);
  // The note alone decides: without one the talks are 'finished' and the intention is 'A'.
  lead.intention = note ? pick(['B', 'C', 'D']) : 'A';
  lead.ended = { ...end, as: note ? 'abandoned' : 'finished' };
  const [contact_method, content] = pick(FIRST);
  tell(school, { lead, contact_method, content, time: since + 3600, by });
  const missed = note && chance(0.2) ? pick(['请假', '旷课'] as const) : undefined;
  // Whoever enrolled tries a lesson if one fits; of the others, about half do. The window closes a
  // day before the end, so that the trial comes before the last talk.
  if (!note || chance(0.5)) tryLesson(school, student, [since, time - DAY], missed);
  const last = note ? `回访：${note}。` : '试听后很喜欢，当天报名。';
  tell(school, { lead, contact_method: '电话', content: last, time: time - 600, by });
}

/** In a class that the student joins later, if there is one. */
function tryLesson(
  school: School,
  student: StudentRecord,
  [from, to]: Span,
  tag?: '请假' | '旷课',
) {
  const { org_id } = student;
  const courses = membershipsOf(school, student).map((member) => member.class.course);
  // Students with classes try one of the same courses; for the rest any group course will do.
  // Lessons where they have a place already are passed over, so that nobody is in one twice.
  const lesson = school.lessons.findLast(
    (one) =>
      one.start_time < to &&
      one.start_time >= from &&
      one.org_id === org_id &&
      one.class.type === 'group' &&
      !one.bookable &&
      !one.suspended &&
      !placeOf(one, student) &&
      (!courses.length || courses.includes(one.class.course)),
  );
  if (!lesson) return;
  const guest = { student, have_trial_lesson: true, tag };
  const [entry] = invite(lesson, [guest], lesson.start_time - 2 * DAY);
  // Whoever has a tag for leave or absence isn't signed in.
  if (!tag) Object.assign(entry, { signed: true, opsign_user: during(lesson).by });
}
