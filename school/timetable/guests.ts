import { pull, remove, uniqBy } from 'es-toolkit';
import { actOf } from '../books/act';
import type { Act } from '../books/Books';
import { now } from '../common/clock';
import { Refusal } from '../common/routes';
import type {
  LessonRecord,
  MakeupRecord,
  RollCallEntry,
  School,
  ShiftRecord,
  StudentRecord,
} from '../School';
import { entryOf, placeOf } from './lessons';
import { deleteLessons } from './plan';
import { isGuest, membersAt } from './roll';
import { drop, endMakeup, isDone, settle, uninvite } from './settle';
import { clear } from './signsBooks';

/**
 * Puts guests on a roll call, for this lesson only: temporary ones, trials, bookings. Who is named
 * twice, such as with two cards, comes once.
 */
export function invite(
  school: School,
  lesson: LessonRecord,
  guests: RollCallEntry[],
  arrange_time = now(),
) {
  const known = guests.find(({ student }) => placeOf(lesson, student));
  if (known) throw new Refusal(`${known.student.name}已在此课节中`);
  const entries = uniqBy(guests, ({ student }) => student).map((guest) => ({
    ...guest,
    arrange_time,
  }));
  lesson.students.push(...entries);
  lesson.removed = lesson.removed.filter(({ entry }) => !placeOf(lesson, entry.student));
  // Whoever was taken off comes again for a reason of its own.
  remove(school.makeups, (one) => {
    return one.lesson === lesson && guests.some(({ student }) => student === one.student);
  });
  return entries;
}

/** Students come to a lesson to make up for others. */
export function makeUp(
  school: School,
  lesson: LessonRecord,
  misses: Pick<MakeupRecord, 'student' | 'missed'>[],
  act: Act = actOf(),
) {
  const guests = misses.map(({ student, missed }) => ({
    student,
    card: placeOf(missed, student)?.card,
  }));
  const entries = invite(school, lesson, guests, act.time);
  school.makeups.push(...misses.map((miss) => ({ ...miss, ...act, lesson })));
  return entries;
}

/** Students come to this lesson for once, instead of to one of their own class. */
export function shift(
  school: School,
  to: LessonRecord,
  moves: { student: StudentRecord; from: LessonRecord }[],
  arrange_time = now(),
) {
  const places = moves.map(({ from, student }) => {
    const entry = entryOf(from, student.id);
    const isMember = membersAt(school, from).some((one) => one.student === student);
    if (!isMember || isGuest(entry)) {
      throw new Refusal('只能从学员自己班级的课节调出');
    }
    return { from, entry };
  });
  const guests = places.map(({ entry: { student, card } }) => ({ student, card }));
  const entries = invite(school, to, guests, arrange_time);
  for (const { from, entry } of places) {
    drop(school, from, entry);
    school.shifts.push({ student: entry.student, from, place: entry, to, arrange_time });
  }
  settle(school);
  return entries;
}

/** Whoever is signed in stays. Others get back what the lesson has cost them. */
function release(school: School, lesson: LessonRecord, student: StudentRecord) {
  const entry = placeOf(lesson, student);
  if (entry?.signed) throw new Refusal(`${student.name}已签到，请先撤销签到`);
  if (entry) clear(school, lesson, entry);
}

/** The student goes back to the own class. */
export function cancelShift(school: School, record: ShiftRecord) {
  const { from, place, to, student } = record;
  release(school, to, student);
  pull(school.shifts, [record]);
  uninvite(school, to, student);
  if (!placeOf(from, student)) from.students.push(place);
  settle(school, from.class);
}

/** A missed lesson isn't made up after all. */
export function cancelMakeup(school: School, record: MakeupRecord) {
  const { lesson, student } = record;
  release(school, lesson, student);
  pull(school.makeups, [record]);
  endMakeup(school, record);
  settle(school, lesson.class);
}

/** A lesson that somebody was to try alone isn't held without them. */
export function endTrials(school: School, lessons: LessonRecord[]) {
  deleteLessons(
    school,
    lessons.filter(({ type, students }) => type === 'trial' && !students.length),
  );
}

/** A student needn't come to any of these lessons as a guest. */
export function excuse(school: School, student: StudentRecord, lessons: LessonRecord[]) {
  const ended = lessons.flatMap((lesson) => {
    const entry = placeOf(lesson, student);
    if (!entry || !isGuest(entry) || isDone(lesson, entry)) return [];
    drop(school, lesson, entry);
    return remove(school.shifts, (one) => one.to === lesson && one.student === student);
  });
  settle(school, ...ended.map(({ from }) => from.class));
  endTrials(school, lessons);
}
