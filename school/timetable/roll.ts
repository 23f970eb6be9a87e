import { now } from '../common/clock';
import type { ClassRecord, LessonRecord, RollCallEntry, School, StudentRecord } from '../School';
import type { ClassMember, PauseRecord, Span } from './Timetable';

export const leftAt = ({ left }: ClassMember) => left?.from ?? Infinity;

export const joinsLater = ({ joined }: ClassMember, time = now()) => joined.from > time;
export const hasLeft = (member: ClassMember, time = now()) => leftAt(member) <= time;

/** Who is in a class at a moment. */
export const membersOf = ({ members }: Pick<ClassRecord, 'members'>, time = now()) =>
  members.filter((one) => !joinsLater(one, time) && !hasLeft(one, time));

/** All places that a student has, had or will have in classes. */
export const membershipsOf = ({ classes }: School, student: StudentRecord) =>
  classes.flatMap(({ members }) => members.filter((one) => one.student === student));

/** A place in a class that still goes on, or is to begin. */
export const isOngoing = (member: ClassMember, time = now()) =>
  !member.class.closed && !hasLeft(member, time);

/** When the student was back, or is to be. */
export const backAt = ({ until = Infinity, resumed }: PauseRecord) => resumed?.time ?? until;
export const isBack = (pause: PauseRecord) => backAt(pause) <= now();

/** The pause that a student is in at the moment. */
export const pauseOf = ({ pauses }: School, student: StudentRecord) =>
  pauses.find((one) => one.student === student && !isBack(one));

/** Whoever comes or goes in the middle of a lesson takes part in it, but not who does both: that was a mistake. */
export function covers(member: ClassMember, { start_time, end_time }: Span) {
  const { from, time } = member.joined;
  const isMistake = Math.max(from, time) > start_time && leftAt(member) < end_time;
  return end_time > from && start_time < leftAt(member) && !isMistake;
}

/** A pause takes away whole lessons only. */
export const misses = (pause: PauseRecord, { start_time, end_time }: Span) =>
  start_time >= pause.time && end_time <= backAt(pause);

/** Whether the pause that a student is in takes a lesson away. */
export function isAway(school: School, student: StudentRecord, lesson: Span) {
  const pause = pauseOf(school, student);
  return !!pause && misses(pause, lesson);
}

const isPaused = ({ pauses }: School, student: StudentRecord, lesson: Span) =>
  pauses.some((one) => one.student === student && misses(one, lesson));

/** Whose place in the class takes them to this lesson. */
export const membersAt = (school: School, lesson: LessonRecord) =>
  lesson.type === 'normal'
    ? lesson.class.members.filter(
        (one) => covers(one, lesson) && !isPaused(school, one.student, lesson),
      )
    : [];

/** Guests were put on a roll call by name, and stay there whatever happens in their classes. */
export const isGuest = ({ arrange_time }: RollCallEntry) => arrange_time !== undefined;

export type Presence = 'member' | 'temp' | 'trial' | 'booking' | 'makeup' | 'shift';

/** Why a student is on a roll call. */
export function reasonOf(school: School, lesson: LessonRecord, entry: RollCallEntry): Presence {
  const { student } = entry;
  if (entry.have_temp_class) return 'temp';
  if (entry.have_trial_lesson) return 'trial';
  if (school.makeups.some((one) => one.lesson === lesson && one.student === student)) {
    return 'makeup';
  }
  if (school.shifts.some((one) => one.to === lesson && one.student === student)) return 'shift';
  if (entry.appointment_student) return 'booking';
  return isGuest(entry) ? 'temp' : 'member';
}
