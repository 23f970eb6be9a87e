import { partition, pull, sortBy } from 'es-toolkit';
import type { Act } from '../books/Books';
import { nextId } from '../common/lists';
import { Refusal } from '../common/routes';
import type { CardRecord, ClassRecord, LessonRecord, School, StudentRecord } from '../School';
import { placeOf } from './lessons';
import { checkOpen, takes } from './plan';
import { covers, isGuest, isOngoing, leftAt } from './roll';
import { drop, isDone, lessonsOf, settle } from './settle';
import type { ClassMember, LostPlace, Move } from './Timetable';

type Stay = [from: number, until?: number];

/** Why students can't be in a class for a time, if so. */
function obstacle(
  { members, name, type }: ClassRecord,
  students: StudentRecord[],
  [from, until = Infinity]: Stay,
  self?: ClassMember,
) {
  if (!(until > from)) return '离开时间要晚于加入时间';
  const others = members
    .filter((one) => one !== self && one.joined.from < until && leftAt(one) > from)
    .map(({ student }) => student);
  const all = [...others, ...students];
  const twice = students.find((one) => all.indexOf(one) !== all.lastIndexOf(one));
  if (twice) return `${twice.name}已在「${name}」中`;
  if (type === '1v1' && all.length > 1) return '一对一班级只能有一名学员';
}

/** Whether a member could have been in the class for another time. */
function checkStay(member: ClassMember, ...stay: Stay) {
  const reason = obstacle(member.class, [member.student], stay, member);
  if (reason) throw new Refusal(reason);
}

const studentsOf = (places: Entry[]) => places.map(({ student }) => student);

type Step = Omit<Move, 'id' | 'member'>;

function record(school: School, member: ClassMember, step: Step) {
  const move: Move = { ...step, id: nextId(school, 'moves'), member };
  school.moves.push(move);
  return move;
}

interface Entry {
  student: StudentRecord;
  /** What pays for the lessons. */
  card?: CardRecord;
}

/** Why a card can't pay for a class or a lesson, if so. */
export function objectionTo(card: Pick<CardRecord, 'card_type'>, paid: ClassRecord | LessonRecord) {
  const of = 'class' in paid ? paid.class : paid;
  const { name, ...limits } = card.card_type;
  const { limited_course_ids: courses = [], limited_learning_station_ids: sites = [] } = limits;
  const site = paid.classroom?.learning_station;
  if (!takes(paid, card)) return `「${of.name}」不支持「${name}」`;
  if (of.course && courses.length && !courses.includes(of.course.id)) {
    return `「${name}」的可学课程不含「${of.course.name}」`;
  }
  if (site && sites.length && !sites.includes(site.id)) {
    return `「${name}」的可用教学点不含「${site.name}」`;
  }
}

function checkCard(of: ClassRecord, { student, card }: Entry) {
  if (!card) return;
  if (card.student !== student) throw new Refusal(`此课卡不属于${student.name}`);
  const objection = objectionTo(card, of);
  if (objection) throw new Refusal(objection);
}

function checkJoining(of: ClassRecord, entries: Entry[], from: number) {
  checkOpen(of);
  const reason = obstacle(of, studentsOf(entries), [from]);
  if (reason) throw new Refusal(reason);
  for (const entry of entries) checkCard(of, entry);
}

/** Whether students could join a class from a moment on, or change to it. */
export const canJoin = (of: ClassRecord, entries: Entry[], from: number) =>
  !of.closed &&
  !obstacle(of, studentsOf(entries), [from]) &&
  entries.every(({ card }) => !card || !objectionTo(card, of));

function enter(school: School, of: ClassRecord, { student, card }: Entry, step: Step) {
  const member = { student, card, class: of } as ClassMember;
  member.joined = record(school, member, step);
  member.id = member.joined.id;
  of.members.push(member);
  return member;
}

/** Students join a class from a moment on: a day, or the start of a lesson. */
export function join(school: School, of: ClassRecord, entries: Entry[], from: number, act: Act) {
  checkJoining(of, entries, from);
  const members = entries.map((entry) => enter(school, of, entry, { ...act, from }));
  settle(school, of);
  return members;
}

function checkLeaving(member: ClassMember, from: number) {
  if (member.left) throw new Refusal(`${member.student.name}已办理退班或转班`);
  checkStay(member, member.joined.from, from);
}

export function leave(school: School, members: ClassMember[], from: number, act: Act) {
  for (const member of members) checkLeaving(member, from);
  for (const member of members) member.left = record(school, member, { ...act, from });
  settle(school, ...members.map((one) => one.class));
}

/** Students leave their class for another one, with the same card. */
export function changeClass(
  school: School,
  members: ClassMember[],
  to: ClassRecord,
  from: number,
  act: Act,
) {
  checkJoining(to, members, from);
  for (const member of members) checkLeaving(member, from);
  for (const member of members) {
    const other = enter(school, to, member, { ...act, from, other: member });
    member.left = record(school, member, { ...act, from, other });
  }
  settle(school, to, ...members.map((one) => one.class));
}

/** A step and, for a change of classes, the one on the other side. */
const bothSides = (move: Move) => {
  const { member, other } = move;
  const pair = move === member.left ? other?.joined : other?.left;
  return pair ? [move, pair] : [move];
};

/** Corrects from when on steps count: all of them, or none. */
export function changeMoves(school: School, changed: Move[], from: number) {
  const moves = changed.flatMap(bothSides);
  for (const one of moves) {
    const { member } = one;
    if (one === member.left) checkStay(member, member.joined.from, from);
    else checkStay(member, from, leftAt(member));
  }
  for (const one of moves) one.from = from;
  settle(school, ...moves.map(({ member }) => member.class));
}
export const changeMove = (school: School, move: Move, from: number) =>
  changeMoves(school, [move], from);

/**
 * The membership that a lesson of a class belongs to. What was signed stays with the student when a
 * step is corrected: it belongs to the last one that had begun.
 */
function memberAt(lesson: LessonRecord, student: StudentRecord) {
  const all = sortBy(
    lesson.class.members.filter((one) => one.student === student),
    [({ joined }) => joined.from],
  );
  return (
    all.find((one) => covers(one, lesson)) ??
    all.findLast(({ joined }) => joined.from < lesson.end_time) ??
    all[0]
  );
}

/** Where a membership has put the student on roll calls. */
export const entriesOf = (school: School, member: ClassMember) =>
  lessonsOf(school, member.class).flatMap((lesson) => {
    const entry = placeOf(lesson, member.student);
    const isOwn = entry && !isGuest(entry) && memberAt(lesson, member.student) === member;
    return isOwn ? [{ lesson, entry }] : [];
  });

/** As if a student had never left, or never changed classes. */
export function cancelMove(school: School, move: Move) {
  const left = bothSides(move).find((one) => one === one.member.left);
  if (!left) throw new Refusal('只能取消退班或转班');
  const { member, other } = left;
  checkStay(member, member.joined.from);
  const isUsed = other && entriesOf(school, other).some((one) => isDone(one.lesson, one.entry));
  if (isUsed || other?.left) throw new Refusal('学员已在新班级上课，不能取消转班');
  member.left = undefined;
  pull(school.moves, [left]);
  if (other) withdraw(school, other);
  settle(school, member.class);
}

/** The lessons to come are paid with another card, or none. */
export function bindCard(school: School, member: ClassMember, card?: CardRecord) {
  checkCard(member.class, { ...member, card });
  member.card = card;
  settle(school, member.class);
}

/** As if a student had never joined a class. What was signed all the same stays. */
function withdraw(school: School, member: ClassMember) {
  const { class: of, joined, left } = member;
  const moves = left ? [joined, left] : [joined];
  for (const move of moves.flatMap(bothSides)) move.other = undefined;
  pull(school.moves, moves);
  pull(of.members, [member]);
  settle(school, of);
}

/** Takes a student out of a class as if they had never been there, with all signs. */
export function erase(school: School, member: ClassMember) {
  for (const { lesson, entry } of entriesOf(school, member)) drop(school, lesson, entry);
  withdraw(school, member);
}

/** It was a mistake that they joined. Whoever has had lessons there leaves now, others never were there. */
export function takeBack(school: School, members: ClassMember[], act: Act): LostPlace[] {
  const [present, coming] = partition(
    members.filter((one) => isOngoing(one, act.time)),
    (member) => entriesOf(school, member).some(({ lesson }) => lesson.start_time <= act.time),
  );
  for (const member of coming) withdraw(school, member);
  const places = coming.map((member) => ({ member, until: member.left?.from }));
  return [...places, ...dismiss(school, present, act)];
}

/**
 * Takes students out of their classes now, also out of those that they were still to join or leave, but
 * not out of those that have ended. Whoever was to change to a class that isn't among these joins it when they were to.
 */
export function dismiss(school: School, members: ClassMember[], act: Act): LostPlace[] {
  const [coming, present] = partition(
    members.filter((one) => isOngoing(one, act.time)),
    ({ joined }) => joined.from >= act.time,
  );
  for (const member of coming) withdraw(school, member);
  const left = present.map((member) => {
    const until = member.left?.from;
    if (member.left) {
      for (const one of bothSides(member.left)) one.other = undefined;
      changeMove(school, member.left, act.time);
    } else leave(school, [member], act.time, act);
    return { member, until, exit: member.left };
  });
  return [...coming.map((member) => ({ member, until: member.left?.from })), ...left];
}

/**
 * As if they had never been dismissed. A place that was given away meanwhile, or whose class has closed,
 * is gone, and so are those of whoever has left the school; one that somebody has decided on since stays
 * as it is.
 */
export function readmit(school: School, places: LostPlace[]) {
  for (const { member, until, exit } of places) {
    const { class: of, student, joined, left } = member;
    if (student.gone || of.closed) continue;
    if (obstacle(of, [student], [joined.from, until], member)) continue;
    if (!exit) {
      of.members.push(member);
      school.moves.push(joined, ...(left ? [left] : []));
      settle(school, of);
    } else if (left !== exit || !of.members.includes(member)) continue;
    else if (until) changeMove(school, exit, until);
    else cancelMove(school, exit);
  }
}
