import { dropRight, isEqual, partition, pickBy, pull, remove } from 'es-toolkit';
import { dayjs } from '../../src/common/CommonUtils/dayjs';
import { DAY } from '../../src/common/time/Day';
import { inDays, now, today } from '../common/clock';
import { eachAlone } from '../common/eachAlone';
import { nextId } from '../common/lists';
import { Refusal } from '../common/routes';
import type { ClassRecord, LessonRecord, School, Teaching } from '../School';
import { changeTeaching, moveLessons } from './change';
import { dayOf } from './lessons';
import { checkOpen, deleteLessons, planLessons, restoreLessons, teachingOf } from './plan';
import { isHeld, lessonsOf } from './settle';
import type { Pattern, RuleRecord, Span } from './Timetable';
import { delayed, horizon, isEndless, latest, onDayOf, timesOf, weekdayOf } from './times';

type Wish = Pattern & Partial<Teaching>;

const plan = (school: School, rule: RuleRecord, times: Span[]) =>
  planLessons(school, rule.class, times, { ...teachingOf(rule), rule });

function checkTimes(times: Span[]) {
  if (!times.length) throw new Refusal('按此规则没有可安排的课节');
}

/** Plans lessons that repeat. */
export function addRule(school: School, of: ClassRecord, wish: Wish) {
  checkOpen(of);
  const times = timesOf(school, wish);
  checkTimes(times);
  const rule: RuleRecord = {
    ...wish,
    ...teachingOf(of, wish),
    id: nextId(school, 'rules'),
    class: of,
    planned_until: horizon(),
  };
  school.rules.push(rule);
  plan(school, rule, times);
  return rule;
}

/** Endless rules get the lessons that have come within reach since. */
export function planAhead(school: School) {
  eachAlone(school.rules, (rule) => {
    const { planned_until } = rule;
    if (!isEndless(rule) || rule.class.closed || planned_until >= horizon()) return;
    const after = latest(planned_until, inDays(-1));
    rule.planned_until = horizon();
    plan(school, rule, timesOf(school, rule, after));
  });
}

/** Lessons that the rule has no say in any more. */
export function release(lessons: LessonRecord[]) {
  for (const lesson of lessons) Object.assign(lesson, { rule: undefined, rule_day: undefined });
}

export const ownLessons = ({ lessons }: School, rule: RuleRecord) =>
  lessons.filter((one) => one.rule === rule);

const dayInRule = ({ rule_day = '' }: LessonRecord) => rule_day;

/** What a rule has no more when it isn't told again. */
const NO_LIMITS = { byweekday: undefined, until: undefined, avoid_holidays: undefined };

/**
 * When lessons will be once their rule is another one: whoever was moved keeps the day, and the time of
 * day unless that is what changes.
 */
export function movedBy(rule: RuleRecord, wish: Span) {
  const isSame = isEqual(onDayOf(rule, wish), onDayOf(rule, rule));
  return (lesson: LessonRecord): Span => (isSame ? lesson : onDayOf(lesson, wish));
}

/** Lessons get what is new in a rule, and keep what was arranged for one of them alone. */
function follow(school: School, lessons: LessonRecord[], rule: RuleRecord, wish: Wish) {
  const before = teachingOf(rule);
  const change = pickBy(teachingOf(rule, wish), (value, key) => !isEqual(value, before[key]));
  changeTeaching(lessons, change);
  moveLessons(school, lessons, movedBy(rule, wish));
}

/**
 * Makes a rule another one, for its lessons from a moment on. Signed lessons stay and, once they
 * are over, what was before them. A lesson whose day is in both rules is changed, with all that is
 * planned for it; one that somebody has deleted doesn't come back. Those whose day is only in the former
 * rule are set aside: the change may be taken back.
 */
export function changeRule(school: School, rule: RuleRecord, wish: Wish, from = 0) {
  checkOpen(rule.class);
  const own = ownLessons(school, rule);
  const isOver = (one: LessonRecord) =>
    one.start_time < from || (one.start_time < now() && isHeld(one));
  const over = own.slice(0, own.findLastIndex(isOver) + 1);
  const done = doneBy(over, from);
  const [past, due] = partition(timesOf(school, rule).map(dayOf), (day) => day <= done);
  const [fixed, open] = partition(own, (one) => over.includes(one) || isHeld(one));

  const left = wish.repeat_count && wish.repeat_count - past.length;
  const { planned_until } = rule;
  const wanted = timesOf(school, { ...wish, repeat_count: left, planned_until }, done);
  const apart = fixed.filter((one) => !wanted.some((span) => dayOf(span) === dayInRule(one)));
  const ahead = apart.filter((one) => dayInRule(one) > done); // they count, too
  const times = left ? dropRight(wanted, ahead.length) : wanted;
  checkTimes(times);
  const days = times.map(dayOf);
  const [gone, kept] = partition(
    open,
    ({ rule_day = '' }) => due.includes(rule_day) && !days.includes(rule_day),
  );

  release(apart);
  deleteLessons(school, gone);
  follow(school, kept, rule, wish);
  Object.assign(rule, NO_LIMITS, wish, teachingOf(rule, wish), beginOf(wish, times[0], done));
  rule.repeat_count = left && times.length;
  rule.planned_until = latest(horizon(), planned_until);
  const added = times.filter((span) => !due.includes(dayOf(span)));
  const [back, fresh] = partition(added, (span) => !!rule.set_aside?.some(isOn(span)));
  const known = back.flatMap((span) =>
    remove(rule.set_aside ?? [], isOn(span)).map((one) =>
      Object.assign(one, span, teachingOf(rule)),
    ),
  );
  restoreLessons(school, known);
  plan(school, rule, fresh);
  rule.set_aside = [...(rule.set_aside ?? []), ...gone];
}

/**
 * When a rule begins that goes on with a lesson: on the first open day of its week, which may become a day
 * of the rule again.
 */
function beginOf({ freq }: Pattern, next: Span, done: string) {
  if (freq === 'DAILY') return next;
  const open = latest(today(), dayjs(done).add(1, 'day').format('YYYY-MM-DD'));
  const days = Math.min(weekdayOf(next.start_time), dayjs(dayOf(next)).diff(open, 'day'));
  return delayed(next, -Math.max(0, days));
}

/** Whether a rule has a lesson on the day of a span. */
const isOn = (span: Span) => (lesson: LessonRecord) => dayInRule(lesson) === dayOf(span);

/** The last day of a rule that is behind. A lesson brought forward leaves those before it open. */
function doneBy(over: LessonRecord[], from: number) {
  const last = Math.max(from, over.at(-1)?.start_time ?? 0);
  const days = over.filter((one) => dayInRule(one) <= dayOf(one)).map(dayInRule);
  return [dayOf({ start_time: last - DAY }), ...days].sort().at(-1)!;
}

/** Ends a rule, and deletes its lessons from a moment on unless they are signed. */
export function deleteRule(school: School, rule: RuleRecord, from: number) {
  checkOpen(rule.class);
  const own = ownLessons(school, rule);
  deleteLessons(
    school,
    own.filter((one) => one.start_time >= from && !isHeld(one)),
  );
  release(own);
  pull(school.rules, [rule]);
}

/** Deletes all lessons of a class that nobody has signed or paid for, and whatever repeats. */
export function deleteAll(school: School, of: ClassRecord) {
  checkOpen(of);
  const own = lessonsOf(school, of);
  deleteLessons(
    school,
    own.filter((one) => !isHeld(one)),
  );
  release(own);
  remove(school.rules, (rule) => rule.class === of);
}

/**
 * Deletes a lesson with the later ones of its class; signed ones stay. Whatever repeats ends before
 * it, and keeps the lessons that it has until then.
 */
export function deleteWithLater(school: School, lesson: LessonRecord) {
  const { class: of, start_time } = lesson;
  checkOpen(of); // a closed one sets lessons aside, with their rules
  const later = lessonsOf(school, of).filter((one) => one.start_time >= start_time);
  const rules = school.rules.filter(
    (rule) => later.some((one) => one.rule === rule) || (rule.class === of && isEndless(rule)),
  );
  deleteLessons(
    school,
    later.filter((one) => one === lesson || !isHeld(one)),
  );
  release(later);
  for (const rule of rules) {
    if (!ownLessons(school, rule).length) pull(school.rules, [rule]);
    else Object.assign(rule, { repeat_count: undefined, until: start_time - DAY });
  }
}

/**
 * Moves a lesson. The later ones that repeat with it keep their days and get its time of day, also
 * where one had another; signed ones stay. Returns them.
 */
export function moveWithLater(school: School, lesson: LessonRecord, span: Span) {
  const { rule, start_time } = lesson;
  if (rule) checkOpen(rule.class);
  const own = rule ? ownLessons(school, rule) : [];
  const later = own.filter((one) => one !== lesson && one.start_time >= start_time && !isHeld(one));
  moveLessons(school, [lesson, ...later], (one) => (one === lesson ? span : onDayOf(one, span)));
  if (rule && (later.length || isEndless(rule))) Object.assign(rule, onDayOf(rule, span));
  return later;
}
