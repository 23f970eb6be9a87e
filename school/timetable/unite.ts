import { pull, remove, sortBy } from 'es-toolkit';
import type { Act } from '../books/Books';
import type { ClassRecord, LessonRecord, RollCallEntry, School, StudentRecord } from '../School';
import { excuse } from './guests';
import { placeOf } from './lessons';
import { resume } from './pauses';
import { leftAt, misses, pauseOf } from './roll';
import { drop, isDone } from './settle';
import type { ClassMember, Move } from './Timetable';

/** The later of two overlapping stays in a class goes on in the earlier one, under the id that `to` had. */
function join(school: School, earlier: ClassMember, later: ClassMember, to: StudentRecord) {
  const pairOf = (move?: Move) =>
    move && (move === move.member.left ? move.other?.joined : move.other?.left);
  const goOn = leftAt(later) > leftAt(earlier);
  const dropped = [later.joined, goOn ? earlier.left : later.left].filter((one) => !!one);
  for (const move of dropped) {
    const pair = pairOf(move);
    if (pair) pair.other = undefined;
  }
  const next = goOn && later.left && pairOf(later.left);
  if (next) next.other = earlier;
  if (goOn) {
    earlier.card = later.card ?? earlier.card;
    earlier.left = later.left;
    if (earlier.left) earlier.left.member = earlier;
  }
  earlier.card ??= later.card;
  // Whoever still sees both on their page takes the other one out, who is gone.
  if (later.student === to) earlier.id = earlier.joined.id = later.id;
  pull(school.moves, dropped);
  pull(later.class.members, [later]);
}

function joinStays(
  school: School,
  of: ClassRecord,
  isEither: (one: Named) => boolean,
  to: StudentRecord,
) {
  const own = sortBy(of.members.filter(isEither), [({ joined }) => joined.from]);
  let last = own[0];
  for (const member of own.slice(1)) {
    if (member.joined.from < leftAt(last)) join(school, last, member, to);
    else last = member;
  }
}

type Named = { student: StudentRecord };

/** What has been seen to counts more than a mark, and that more than nothing. */
const weightOf = (lesson: LessonRecord, entry: RollCallEntry) =>
  isDone(lesson, entry) ? 2 : entry.tag ? 1 : 0;

/** Whoever is on a roll call twice stays there once. What the other place took off a card goes back. */
function leaveOnePlace(
  school: School,
  lesson: LessonRecord,
  from: StudentRecord,
  to: StudentRecord,
) {
  const [left, kept] = [placeOf(lesson, from), placeOf(lesson, to)];
  // Whoever was taken off under one name is there under the other.
  if (left || kept) {
    remove(lesson.removed, ({ entry }) => entry.student === from || entry.student === to);
  }
  if (!left || !kept) return;
  const gone = weightOf(lesson, left) > weightOf(lesson, kept) ? kept : left;
  drop(school, lesson, gone);
  // They needn't come instead of, or for, another one.
  remove(school.makeups, (one) => one.lesson === lesson && one.student === gone.student);
  remove(school.shifts, (one) => one.to === lesson && one.student === gone.student);
}

/**
 * Before two records of one student become one: they are in no class, lesson or pause twice. Call
 * `settle` for the classes that this answers with once all is in one name.
 */
export function unite(school: School, from: StudentRecord, to: StudentRecord, act: Act) {
  const isEither = ({ student }: Named) => student === from || student === to;
  const pause = pauseOf(school, from);
  if (pause) resume(school, pause, act);
  const ongoing = pauseOf(school, to);
  if (ongoing) {
    excuse(
      school,
      from,
      school.lessons.filter((one) => misses(ongoing, one)),
    );
  }
  const aside = school.classes.flatMap(({ set_aside = [] }) => set_aside);
  for (const lesson of [...school.lessons, ...aside]) leaveOnePlace(school, lesson, from, to);
  const classes = school.classes.filter(({ members }) => members.some(isEither));
  for (const of of classes) joinStays(school, of, isEither, to);
  return classes;
}
