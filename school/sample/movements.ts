/*
 * Replays class changes, withdrawals and pauses on a school whose classes, lessons and signs
 * already stand. For each story it picks a member by class name, takes back what past lessons had
 * signed for them since, and books the event through the timetable's functions; a change then also
 * signs the lessons held in the new class. The three loops share one set of members already
 * picked, so their order decides who is taken. Days count from today, negative ones in the past.
 */
import { minBy } from 'es-toolkit';
import type { ClassRecord, Org, School, StudentRecord } from '../School';
import { lessonsBetween } from '../timetable/figures';
import { placeOf } from '../timetable/lessons';
import { changeClass, leave } from '../timetable/members';
import { pause, resume } from '../timetable/pauses';
import { membershipsOf } from '../timetable/roll';
import { drop, isDone } from '../timetable/settle';
import type { ClassMember } from '../timetable/Timetable';
import { timeOf } from './dates';
import { signed } from './lessons';

/** After the lessons of a day. */
const EVENING = '21:40';

/** Who changed classes, and from which day on. It was recorded some days before. */
const CHANGES = [
  { from: 'Scratch创意编程2班', to: 'Scratch创意编程1班', count: 1, day: -62, note: '时间冲突' },
  { from: '围棋提高班', to: '围棋入门班', count: 1, day: -34, note: '想先打好基础' },
  { from: '少儿合唱班', to: '校园合唱团', count: 3, day: 2, note: '想参加演出' },
  { from: '素描基础班', to: '创意美术进阶B班', count: 1, day: 1, note: '' },
  { from: '中国舞启蒙班', to: '中国舞考级四级班', count: 1, day: 1, note: '时间冲突' },
];
/**
 * Leaving takes effect at 21:40 of `day` and is recorded at that same moment, so the lessons of
 * that day still count.
 */
const QUITS = [
  { from: '少儿合唱班', day: -2, note: '时间冲突' },
  { from: 'Scratch创意编程2班', day: -2, note: '功课太忙' },
  { from: '围棋提高班', day: -3, note: '时间冲突' },
  { from: '中国舞启蒙班', day: -36, note: '搬家' },
];
/** Since when, and until when; `asked` for, or by itself. Who is in few other classes leaves those as they are. */
const PAUSES = [
  { from: '中国舞启蒙班', day: -50, until: -20, asked: true, note: '回老家' },
  { from: '少儿合唱班', day: -45, until: -10, note: '准备考试' },
  { from: '陶艺手工班', day: -1, until: 30, alone: true, note: '脚踝扭伤' },
];

/** Students of the past weeks who changed classes, left one, or paused. */
export function sampleMovements(school: School, { id: org_id }: Org) {
  const by = school.staff.find((one) => one.org_id === org_id && one.roles.includes('教务'));
  const on = (day: number, note = '') => ({ time: timeOf(day, EVENING), by, note });
  const classNamed = (name: string) =>
    school.classes.find((one) => one.org_id === org_id && one.name === name)!;
  // Needed because a change picks its members before any of them is moved: with `count: 3`, `left`
  // would still be unset and the last member would come three times.
  const moved = new Set<ClassMember>();
  const next = (name: string, alone = false) => {
    const members = classNamed(name).members.filter((one) => !one.left && !moved.has(one));
    const placesOf = ({ student }: ClassMember) => membershipsOf(school, student).length;
    // Usually the last member; with `alone`, the one whose student has the fewest memberships. The
    // class must still have somebody to pick, or the caller fails on undefined.
    const member = (alone ? minBy(members, placesOf) : members.at(-1))!;
    moved.add(member);
    return member;
  };
  /** What was signed in the lessons since never was. */
  const missLessons = ({ student }: ClassMember, from: number, until = 0) => {
    const span: [number, number] = [timeOf(from, EVENING), timeOf(until, EVENING)];
    for (const lesson of lessonsBetween(school, span, { student })) {
      drop(school, lesson, placeOf(lesson, student)!, { time: lesson.end_time, by });
    }
  };

  /** Lessons since then were held with them. */
  const catchUp = (student: StudentRecord, of: ClassRecord) => {
    // Runs after the change of class, over that class's lessons before today. Those without the
    // student are passed over, and entries already done aren't signed twice.
    for (const lesson of lessonsBetween(school, [0, timeOf(0)], { class: of })) {
      const entry = placeOf(lesson, student);
      if (entry && !isDone(lesson, entry)) signed(school, lesson, entry);
    }
  };

  for (const { from, to, count, day, note } of CHANGES) {
    const members = Array.from({ length: count }, () => next(from));
    for (const member of members) missLessons(member, day);
    // Recorded three days ahead, but at least four days ago: day -62 gives -65, while day 2 would
    // give -1 and so becomes -4.
    changeClass(school, members, classNamed(to), timeOf(day), on(Math.min(day - 3, -4), note));
    for (const { student } of members) catchUp(student, classNamed(to));
  }
  for (const { from, day, note } of QUITS) {
    const member = next(from);
    missLessons(member, day);
    leave(school, [member], timeOf(day, EVENING), on(day, note));
  }
  for (const { from, day, until, asked, alone, note } of PAUSES) {
    const member = next(from, alone);
    // Nothing is taken back beyond this evening: `until: 30` becomes 0, `until: -20` stays.
    missLessons(member, day, Math.min(until, 0));
    // A pause that was asked for starts without an end, and `resume` ends it on the evening of
    // `until`. The others get their end at once.
    const end = asked ? undefined : timeOf(until);
    const record = pause(school, member.student, on(day, note), end);
    if (asked) resume(school, record, on(until));
  }
}
