import { pull, uniqBy } from 'es-toolkit';
import { actOf } from '../books/act';
import type { Act } from '../books/Books';
import { now } from '../common/clock';
import { Refusal } from '../common/routes';
import type {
  LessonRecord,
  MakeupRecord,
  PlaceAside,
  RollCallEntry,
  School,
  ShiftRecord,
  StudentRecord,
} from '../School';
import { entryOf, placeOf } from './lessons';
import { endIfEmpty } from './plan';
import { isGuest, membersAt } from './roll';
import { drop, endMakeup, isDone, putBack, setAside, settle, uninvite } from './settle';
import { clear } from './signsBooks';

/**
 * Puts guests on a roll call, for this lesson only: temporary ones, trials, bookings. Who is named
 * twice, such as with two cards, comes once.
 */
export function invite(lesson: LessonRecord, guests: RollCallEntry[], arrange_time = now()) {
  const known = guests.find(({ student }) => placeOf(lesson, student));
  if (known) throw new Refusal(`${known.student.name}已在此课节中`);
  const entries = uniqBy(guests, ({ student }) => student).map((guest) => ({
    ...guest,
    arrange_time,
  }));
  lesson.students.push(...entries);
  lesson.removed = lesson.removed.filter(({ entry }) => !placeOf(lesson, entry.student));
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
  const entries = invite(lesson, guests, act.time);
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
  const entries = invite(to, guests, arrange_time);
  for (const { from, entry } of places) {
    if (isDone(from, entry)) clear(school, from, entry);
    setAside(school, from, entry);
    school.shifts.push({ student: entry.student, from, place: entry, to, arrange_time });
  }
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
  const { from, to, student } = record;
  release(school, to, student);
  pull(school.shifts, [record]);
  uninvite(school, to, student);
  settle(school, from.class);
}

/** Somebody was put on a roll call by mistake: they are where they were before. */
export function sendBack(school: School, lesson: LessonRecord, entry: RollCallEntry) {
  const moved = school.shifts.find((one) => one.to === lesson && one.student === entry.student);
  if (moved) return cancelShift(school, moved);
  drop(school, lesson, entry);
  settle(school, lesson.class);
  endIfEmpty(school, [lesson]);
}

/** A missed lesson isn't made up after all. */
export function cancelMakeup(school: School, record: MakeupRecord) {
  const { lesson, student } = record;
  release(school, lesson, student);
  pull(school.makeups, [record]);
  endMakeup(school, record);
  settle(school, lesson.class);
  endIfEmpty(school, [lesson]);
}

/** A student needn't come to any of these lessons as a guest. Answers with their places there. */
export function excuse(school: School, student: StudentRecord, lessons: LessonRecord[]) {
  const places = lessons.flatMap((lesson) => {
    const entry = placeOf(lesson, student);
    const isWaiting = entry && isGuest(entry) && !isDone(lesson, entry);
    return isWaiting ? drop(school, lesson, entry) : [];
  });
  settle(school, ...homesOf(places));
  endIfEmpty(
    school,
    places.map(({ lesson }) => lesson),
  );
  return places;
}

const homesOf = (places: PlaceAside[]) =>
  places.flatMap(({ shifts }) => shifts.map(({ from }) => from.class));

/**
 * As if the student had never been excused from what isn't over at a moment. That comes before they are back in
 * their classes: whoever has joined one since is still its guest in that lesson.
 */
export function expectAgain(school: School, places: PlaceAside[], time: number) {
  const coming = places.filter(({ lesson }) => lesson.end_time > time);
  for (const place of coming) putBack(school, place);
  settle(school, ...homesOf(coming));
}
