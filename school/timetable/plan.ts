import { pull, remove } from 'es-toolkit';
import { type CardDeductions, countedIn } from '../../src/common/CardCategory';
import { isClosed } from '../books/cards';
import { nextId } from '../common/lists';
import { Refusal } from '../common/routes';
import type { CardRecord, ClassRecord, LessonRecord, School, Teaching } from '../School';
import { dayOf, originsOf } from './lessons';
import { isGuest } from './roll';
import { isHeld, putBack, setAside, settle, uninvite } from './settle';
import type { RuleRecord, Span } from './Timetable';
import { checkSpan } from './times';

export function checkOpen({ closed }: ClassRecord) {
  if (closed) throw new Refusal('班级已完结，不可操作');
}

/** How something is taught after a change. It takes cards for a time as before: no form names them. */
export function teachingOf(one: Teaching, change: Partial<Teaching> = {}): Teaching {
  const { classroom, teachers, assistants, support_card_categories } = { ...one, ...change };
  const { duration } = one.support_card_categories ?? {};
  return {
    classroom,
    teachers: [...teachers],
    assistants: [...assistants],
    support_card_categories: structuredClone({
      ...(duration && { duration }),
      ...support_card_categories,
    }),
  };
}

/** Whether a card can pay. Without one, lessons cost nothing. */
export const takes = (
  { support_card_categories = {} }: Teaching,
  card?: Pick<CardRecord, 'card_type'>,
) => !card || card.card_type.category in support_card_categories;

/** Whatever students have come with goes on being taken: their signs would cost nothing otherwise. */
export function checkCards(
  one: Teaching,
  students: { card?: CardRecord }[],
  support_card_categories: CardDeductions,
) {
  const changed = teachingOf(one, { support_card_categories });
  const isLost = ({ card }: { card?: CardRecord }) =>
    card && !isClosed(card) && takes(one, card) && !takes(changed, card);
  const [first, ...others] = students.filter(isLost);
  if (first) {
    const way = first.card?.card_type.category === 'fee' ? '按金额' : '按课时';
    throw new Refusal(`有${others.length + 1}名学员的课卡${way}扣课，不能取消“${way}”`);
  }
  const [before, after] = [one, changed].map((of) => countedIn(of.support_card_categories ?? {}));
  if (before.length && !after.length) throw new Refusal('请至少选择一种扣课方式');
}

type NewLesson = Pick<LessonRecord, 'type' | 'class'> & Span & Partial<LessonRecord>;

/** Puts lessons into the timetable, taught as their class is unless they say otherwise. */
function put(school: School, lessons: NewLesson[]) {
  for (const lesson of lessons) checkSpan(lesson);
  const added = lessons.map((lesson): LessonRecord => {
    const { class: of, rule } = lesson;
    const teaching = teachingOf(of, lesson);
    const rule_day = rule && dayOf(lesson);
    const { org_id } = of;
    const id = nextId(school, 'lessons');
    return { org_id, students: [], removed: [], ...lesson, ...teaching, rule_day, id };
  });
  school.lessons.push(...added);
  settle(school, ...lessons.map((one) => one.class));
  return added;
}

/** A lesson that stands alone. Students are invited. */
export const addLesson = (school: School, lesson: NewLesson) => put(school, [lesson])[0];

/** Lessons for all members of a class. */
export function planLessons(
  school: School,
  of: ClassRecord,
  times: Span[],
  more: Partial<Teaching> & { rule?: RuleRecord } = {},
) {
  checkOpen(of);
  const { appointment_enable: bookable } = of;
  const lesson = { ...more, type: 'normal', class: of, bookable } as const;
  return put(
    school,
    times.map(({ start_time, end_time }) => ({ ...lesson, start_time, end_time })),
  );
}

/** A lesson that was arranged for some guests alone isn't held without them. It is there again with the first. */
export function endIfEmpty(school: School, lessons: LessonRecord[]) {
  const isForGuests = ({ type }: LessonRecord) => type === 'trial' || type === 'makeup';
  const empty = lessons.filter((one) => isForGuests(one) && !one.students.length);
  if (!empty.length) return;
  deleteLessons(school, empty);
  for (const one of empty) one.lacks_guests = true;
}

/** Takes lessons out of the timetable, with all that was arranged for them: `restoreLessons` knows it. */
export function deleteLessons(school: School, lessons: LessonRecord[]) {
  if (lessons.some(isHeld)) throw new Refusal('已有学员签到或课消，无法删除');
  const gone = new Set(lessons);
  // Who would have come here for once stays in the own class.
  const homes = school.shifts.filter(({ to }) => gone.has(to)).map(({ from }) => from.class);
  pull(school.lessons, lessons); // first: with a lesson goes whatever was answered about it
  for (const lesson of lessons) {
    for (const entry of [...lesson.students]) setAside(school, lesson, entry);
  }
  // Whoever was set aside before keeps what was answered, too.
  for (const request of remove(school.leaveRequests, ({ lesson }) => gone.has(lesson))) {
    const place = request.lesson.aside?.find(({ entry }) => entry.student === request.student);
    place?.requests.push(request);
  }

  // Without the missed lesson there is nothing to make up for.
  const needless = school.makeups.filter((one) => gone.has(one.missed));
  for (const { missed, lesson, student } of needless) {
    const origins = originsOf(school, lesson, student);
    if (origins.every((one) => gone.has(one.missed))) uninvite(school, lesson, student, missed);
  }
  remove(school.makeups, ({ missed }) => gone.has(missed));
  settle(school, ...lessons.map((one) => one.class), ...homes);
  endIfEmpty(
    school,
    needless.map(({ lesson }) => lesson).filter((one) => school.lessons.includes(one)),
  );
}

/** Puts them back. Members come by themselves. */
export function restoreLessons(school: School, lessons: LessonRecord[]) {
  for (const one of lessons) {
    if (one.type === 'normal') one.bookable = one.class.appointment_enable;
  }
  school.lessons.push(...lessons);
  const guests = lessons.flatMap(({ aside = [] }) => remove(aside, ({ entry }) => isGuest(entry)));
  for (const guest of guests) putBack(school, guest);
  const homes = guests.flatMap(({ shifts }) => shifts.map(({ from }) => from.class));
  settle(school, ...lessons.map((one) => one.class), ...homes);
}
