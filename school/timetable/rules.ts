import { difference, isEqual, partition, pickBy, pull, range, remove, union } from 'es-toolkit';
import { DAY, moveDay } from '../../src/common/time/Day';
import { inDays, now } from '../common/clock';
import { eachAlone } from '../common/eachAlone';
import { nextId } from '../common/lists';
import { Refusal } from '../common/routes';
import type { ClassRecord, LessonRecord, School, Teaching } from '../School';
import { changeTeaching, moveLessons } from './change';
import { dayOf } from './lessons';
import { checkOpen, deleteLessons, planLessons, restoreLessons, teachingOf } from './plan';
import { isHeld, lessonsOf } from './settle';
import type { Pattern, RuleRecord, Span } from './Timetable';
import { horizon, isEndless, latest, onDayOf, timesOf } from './times';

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
    const beyond = daysTaken(school, rule).filter((day) => day > planned_until);
    rule.left_out = union(rule.left_out ?? [], beyond);
    rule.planned_until = horizon();
    plan(school, rule, timesOf(school, rule, after));
  });
}

/** Lets go of lessons: the rule has no say in them any more. They remember it, and their days in it. */
export function release(lessons: LessonRecord[]) {
  for (const lesson of lessons) {
    lesson.former_rule_id = lesson.rule?.id ?? lesson.former_rule_id;
    lesson.rule = undefined;
  }
}

export const ownLessons = ({ lessons }: School, rule: RuleRecord) =>
  lessons.filter((one) => one.rule === rule);

const dayInRule = ({ rule_day = '' }: LessonRecord) => rule_day;

/** Whether a rule has a lesson on the day of a span. */
const isOn = (span: Span) => (lesson: LessonRecord) => dayInRule(lesson) === dayOf(span);

/** Whether a pattern names a day, however many lessons there are to be. */
const isNamed = (school: School, wish: Pattern) => (day: string) =>
  timesOf(school, { ...wish, repeat_count: 1, left_out: [] }, moveDay(day, -1)).some(
    (span) => dayOf(span) === day,
  );

/** Lessons that a rule has let go of, on days that it is to have again: none is planned a second time. */
function formerLessons(school: School, rule: RuleRecord, wish: Pattern) {
  const had = timesOf(school, rule).map(dayOf);
  const isNew = isNamed(school, wish);
  const isBack = (day: string) => !had.includes(day) && isNew(day);
  return school.lessons.filter((one) => one.former_rule_id === rule.id && isBack(dayInRule(one)));
}

/** What a rule has no more when it isn't told again. */
const NO_LIMITS = { byweekday: undefined, until: undefined, avoid_holidays: undefined };

/** The first lesson that a rule names. It may begin some days before: see `beginOf`. */
export const firstIn = (school: School, rule: RuleRecord): Span =>
  timesOf(school, { ...rule, repeat_count: 1 })[0] ?? rule;

/**
 * When lessons will be once their rule is another one: whoever was moved keeps the day, and the time of
 * day unless that is what changes, or another of them has that day.
 */
export function movedBy(rule: RuleRecord, wish: Span, own: LessonRecord[]) {
  const isSame = isEqual(onDayOf(rule, wish), onDayOf(rule, rule));
  const isBeside = (lesson: LessonRecord) =>
    dayOf(lesson) !== dayInRule(lesson) &&
    own.some((one) => one !== lesson && dayOf(one) === dayOf(lesson));
  return (lesson: LessonRecord): Span =>
    isSame || isBeside(lesson) ? lesson : onDayOf(lesson, wish);
}

/** Lessons get what is new in a rule, and keep what was arranged for one of them alone. */
function follow(school: School, lessons: LessonRecord[], rule: RuleRecord, wish: Wish) {
  const before = teachingOf(rule);
  const change = pickBy(teachingOf(rule, wish), (value, key) => !isEqual(value, before[key]));
  changeTeaching(lessons, change);
  moveLessons(school, lessons, movedBy(rule, wish, lessons));
}

/**
 * Makes a rule another one, for its lessons from a moment on. Signed lessons stay and, once they
 * are over, what was before them. A lesson whose day is in both rules is changed, with all that is
 * planned for it; one that somebody has deleted doesn't come back. Those whose day is only in the former
 * rule are set aside: the change may be taken back. What an earlier change has left behind is in the rule
 * again where that reaches back to it.
 */
export function changeRule(school: School, rule: RuleRecord, wish: Wish, from = 0) {
  checkOpen(rule.class);
  const { former, apart, gone, kept, added, limits } = prepareChange(school, rule, wish, from);
  for (const one of former) Object.assign(one, { rule, former_rule_id: undefined });
  release(apart);
  deleteLessons(school, gone);
  follow(school, kept, rule, wish);
  const { planned_until, set_aside = [] } = rule;
  Object.assign(rule, NO_LIMITS, wish, teachingOf(rule, wish), limits);
  rule.planned_until = latest(horizon(), planned_until);
  rule.set_aside = [...set_aside, ...gone];
  planOrRestore(school, rule, added);
}

/** What is to become of a rule and its lessons. It can still be refused: nothing has changed yet. */
export function prepareChange(school: School, rule: RuleRecord, wish: Pattern, from = 0) {
  const former = formerLessons(school, rule, wish);
  const own = school.lessons.filter((one) => one.rule === rule || former.includes(one));
  /** Nor does a lesson go to a time that is over. */
  const isOver = (one: LessonRecord) =>
    Math.min(one.start_time, onDayOf(one, wish).start_time) < from ||
    (one.start_time < now() && isHeld(one));
  const over = own.slice(0, own.findLastIndex(isOver) + 1);
  const done = doneBy(over, from);
  const [fixed, open] = partition(own, (one) => over.includes(one) || isHeld(one));

  // Whatever has had a day counts, also if somebody has deleted it since.
  const had = [...timesOf(school, rule).map(dayOf), ...former.map(dayInRule)];
  const [past, due] = partition(had, (day) => day <= done);
  const deleted = union(rule.deleted ?? [], difference(due, own.map(dayInRule)));
  // The rule's own count has left out the former ones; one from before they were let go of hasn't.
  const more = dayOf(wish) < dayOf(rule) ? 0 : former.length;
  const count = wish.repeat_count && wish.repeat_count + more - past.length;

  const isDue = (one: LessonRecord) => due.includes(dayInRule(one));
  const isNew = isNamed(school, wish);
  const going = open.filter((one) => isDue(one) && !isNew(dayInRule(one)));
  const left_out = difference(daysTaken(school, rule, wish, from, going), [...had, ...deleted]);
  const { planned_until } = rule;
  const wanted = timesOf(school, { ...wish, repeat_count: count, planned_until, left_out }, done);
  const times = besides(fixed.filter(isDue).map(dayInRule), wanted, count);
  checkTimes(times);

  const days = times.map(dayOf);
  const known = [...deleted, ...own.map(dayInRule)];
  const isThere = (one: LessonRecord) => days.includes(dayInRule(one));
  const [gone, kept] = partition(open, (one) => isDue(one) && !isThere(one));
  return {
    own,
    former,
    apart: fixed.filter((one) => !isThere(one)),
    gone,
    kept,
    added: times.filter((span) => !known.includes(dayOf(span))),
    limits: {
      ...beginOf(school, wish, done),
      repeat_count: count && days.length,
      left_out,
      deleted,
    },
  };
}

/**
 * Days that a rule leaves out, as it does holidays: one of its lessons was moved there, and isn't going with a change.
 * So is the day from which on it changes, if it is too late for a lesson by then.
 */
function daysTaken(
  school: School,
  rule: RuleRecord,
  wish: Pattern = rule,
  from = 0,
  going: LessonRecord[] = [],
) {
  const isOwn = (one: LessonRecord) => one.rule === rule || one.former_rule_id === rule.id;
  const moved = school.lessons.filter((one) => isOwn(one) && dayOf(one) !== dayInRule(one));
  const first = onDayOf({ start_time: from, end_time: from }, wish);
  const late = first.start_time < from ? [first] : [];
  const taken = [...difference(moved, going), ...late].map(dayOf).filter(isNamed(school, wish));
  return union(difference(rule.left_out ?? [], going.map(dayOf)), taken);
}

/** What is signed ahead counts, too: on another day it takes the place of the last one. */
function besides(ahead: string[], wanted: Span[], count = Infinity) {
  const times = [...wanted];
  while (times.length && union(ahead, times.map(dayOf)).length > count) times.pop();
  return times;
}

/** Plans further lessons of a rule. Those that an earlier change has set aside are there again. */
function planOrRestore(school: School, rule: RuleRecord, times: Span[]) {
  const { set_aside = [] } = rule;
  const known = times.flatMap((span) => {
    const lesson = remove(set_aside, isOn(span)).at(-1); // others had that day before the rule was put off
    return lesson ? Object.assign(lesson, span, teachingOf(rule)) : [];
  });
  restoreLessons(school, known);
  plan(
    school,
    rule,
    times.filter((span) => !known.some(isOn(span))),
  );
}

/**
 * When a changed rule begins: as wished or, if that is over, on the first day that is left. A day before its first
 * lesson may become one of its own.
 */
function beginOf(school: School, wish: Pattern, done: string) {
  const limits = { repeat_count: 1, until: undefined, avoid_holidays: false };
  const onAnyDay = { ...wish, ...limits, byweekday: range(7) }; // every other week stays the same
  return timesOf(school, onAnyDay, done)[0];
}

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
 * where one had another; signed ones stay, and one on the day that it comes to. Returns them.
 */
export function moveWithLater(school: School, lesson: LessonRecord, span: Span) {
  const { rule, start_time } = lesson;
  if (rule) checkOpen(rule.class);
  const own = rule ? ownLessons(school, rule) : [];
  const isLater = (one: LessonRecord) => one !== lesson && one.start_time >= start_time;
  const stays = (one: LessonRecord) => isHeld(one) || dayOf(one) === dayOf(span);
  const later = own.filter((one) => isLater(one) && !stays(one));
  moveLessons(school, [lesson, ...later], (one) => (one === lesson ? span : onDayOf(one, span)));
  if (rule && (later.length || isEndless(rule))) Object.assign(rule, onDayOf(rule, span));
  return later;
}
