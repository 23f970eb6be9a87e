/*
 * Keeps students off roll calls while a pause lasts and puts them back afterwards. Guest places
 * that a pause takes away are kept in its `excused`, which is what a return restores from. Places
 * in the student's own classes are left to `settle`, run after each change.
 */
import type { Act } from '../books/Books';
import { now } from '../common/clock';
import { nextId } from '../common/lists';
import { Refusal } from '../common/routes';
import type { School, StudentRecord } from '../School';
import { excuse, expectAgain } from './guests';
import { misses, pauseOf } from './roll';
import { settle } from './settle';
import type { PauseRecord } from './Timetable';

/**
 * Covers former and future memberships too, since `members` is matched by student alone.
 */
const settleFor = (school: School, student: StudentRecord) =>
  settle(
    school,
    ...school.classes.filter(({ members }) => members.some((one) => one.student === student)),
  );

/**
 * An open end counts as Infinity and passes; an end equal to the start is refused.
 */
function checkEnd({ time, until = Infinity }: PauseRecord) {
  if (!(until > time)) throw new Refusal('复课时间要晚于休学时间');
}

/** A student stays away from now on, also from lessons that they were invited to. */
export function pause(school: School, student: StudentRecord, act: Act, until?: number) {
  if (pauseOf(school, student)) throw new Refusal(`${student.name}正在休学`);
  const { org_id: campus_id } = student;
  const record: PauseRecord = { ...act, id: nextId(school, 'pauses'), student, campus_id, until };
  checkEnd(record);
  school.pauses.push(record);
  stayAway(school, record);
  return record;
}

function stayAway(school: School, record: PauseRecord) {
  const { student } = record;
  const missed = school.lessons.filter((one) => misses(record, one));
  record.excused = excuse(school, student, missed);
  settleFor(school, student);
}

/**
 * Guest places in lessons already over at `time` aren't restored.
 */
function comeBack(school: School, { student, excused = [] }: PauseRecord, time: number) {
  expectAgain(school, excused, time);
  settleFor(school, student);
}

/** Sets the day on which the student comes back, or takes it away. */
export function changeEnd(school: School, record: PauseRecord, until?: number) {
  if (record !== pauseOf(school, record.student)) throw new Refusal('此学员已复课');
  // Checks a copy, so a refused date leaves the record as it was.
  checkEnd({ ...record, until });
  record.until = until;
  // Everything still to come is put back first, then `stayAway` excuses afresh by the new end and
  // overwrites `excused`.
  comeBack(school, record, now());
  stayAway(school, record);
}

/** The student is back, in all classes that they haven't left meanwhile. */
export function resume(school: School, record: PauseRecord, act: Act) {
  if (record !== pauseOf(school, record.student)) throw new Refusal('此学员已复课');
  record.resumed = act;
  comeBack(school, record, act.time);
}
