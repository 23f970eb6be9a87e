/*
 * Runs random changes against one school and checks after each step that the timetable still holds
 * together. `chaos` builds the table of changes and returns a function that picks one; each change
 * meets whatever the earlier ones have left behind. `signs` and `state` take snapshots before a
 * change, for comparison afterwards. A change may go through, or be refused with a `Refusal` and
 * must then leave the state as it was; any other error ends the run with its step and name.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { emptyTimetable } from '../../test/emptyTimetable';
import { expectBalance } from '../../test/expectBalance';
import { expectTimetable } from '../../test/expectTimetable';
import { actOf } from '../books/act';
import { closeDays } from '../books/closeDays';
import { inherit } from '../common/inherit';
import { Refusal } from '../common/routes';
import type { School, StudentRecord } from '../School';
import { randomFrom } from '../sample/random';
import { askLeave } from '../sample/stories';
import { changeTeachingFrom, moveLessons, suspend } from './change';
import { closeClass, reopenClass } from './closing';
import { delayLessons } from './delay';
import { cancelShift, invite, makeUp, shift } from './guests';
import {
  bindCard,
  cancelMove,
  changeClass,
  changeMove,
  dismiss,
  erase,
  join,
  leave,
  readmit,
} from './members';
import { changeEnd, pause, resume } from './pauses';
import { addLesson, deleteLessons, planLessons } from './plan';
import { addRule, changeRule, deleteAll, deleteRule, moveWithLater, planAhead } from './rules';
import { isDone, isHeld, lessonsOf, settle } from './settle';
import { clear, mark, signIn, usedCount } from './signsBooks';
import type { LostPlace, Pattern, Span } from './Timetable';
import { delayed } from './times';
import { unite } from './unite';

afterEach(() => {
  vi.useRealTimers();
});

/**
 * In seconds, as lesson times are. The faked clock counts milliseconds, so `wait` multiplies by
 * 1000.
 */
const DAY = 86_400;

/** Everything that can happen to a timetable, with whatever comes along. */
function chaos(school: School, seed: number) {
  const { between, chance, ...random } = randomFrom(seed);
  // An empty list counts as a refusal, not as a failure of the test. Arguments are drawn before a
  // change starts its work, so nothing is half done by then.
  const pick = <Item>(list: Item[]) => {
    if (!list.length) throw new Refusal('Nothing there yet');
    return random.pick(list);
  };
  const act = () => actOf(pick(school.staff));
  // Reaches ten days back as well as thirty ahead, so that changes also meet lessons that are
  // over.
  const time = () => act().time + between(-10 * 24, 30 * 24) * 3600;
  // With draws of 10 and 3, a lesson starts 36,000 seconds after a multiple of `DAY` and ends
  // 5,400 seconds later. A draw of 0 makes it end when it starts.
  const span = (): Span => {
    const start_time = Math.floor(time() / DAY) * DAY + between(8, 18) * 3600;
    return { start_time, end_time: start_time + between(0, 4) * 1800 };
  };
  // The empty choice gives a rule without an end, which `planAhead` needs to have work. `until` is
  // drawn apart from the start and can come before it.
  const pattern = (): Pattern => ({
    ...span(),
    ...pick([{ freq: 'DAILY' as const }, { freq: 'WEEKLY' as const, byweekday: [between(0, 6)] }]),
    interval: pick([1, 2]),
    ...pick([{ repeat_count: between(1, 9) }, { until: time() + 20 * DAY }, {}]),
    avoid_holidays: chance(0.5),
  });
  // Few students, so that changes often meet on the same one. This is a copy: it keeps its six
  // whatever happens to the school's list.
  const students = school.students.slice(0, 6);
  const of = () => pick(school.classes);
  const member = () => pick(of().members);
  const lesson = () => pick(school.lessons);
  // Both draws may hit the same lesson; it is then passed once.
  const some = () => [lesson(), lesson()].filter((one, place, all) => all.indexOf(one) === place);
  const place = () => {
    const from = lesson();
    return { from, entry: pick(from.students) };
  };
  // `undefined` is always among the choices, so a student without cards gets none instead of a
  // refusal.
  const cardOf = (student: StudentRecord) =>
    pick([undefined, ...school.cards.filter((one) => one.student === student)]);

  // What `dismiss` returned, for `readmit` to take back, the latest first. A refused dismissal
  // throws before anything is pushed.
  const lost: LostPlace[][] = [];

  // Arguments are drawn when a change is called, not when it is picked. One that returns false has
  // done nothing, and isn't counted as done.
  const changes = {
    plan: () => planLessons(school, of(), [span(), span()]),
    addLesson: () => addLesson(school, { ...span(), type: 'temp', class: of() }),
    addRule: () => chance(0.4) && addRule(school, of(), pattern()),
    // From 0 on, the whole rule is changed; otherwise only what comes after a moment.
    changeRule: () => changeRule(school, pick(school.rules), pattern(), pick([0, time()])),
    changeRoom: () => {
      const rule = pick(school.rules);
      changeRule(school, rule, { ...rule, classroom: pick(school.classrooms) }, time());
    },
    deleteRule: () => deleteRule(school, pick(school.rules), time()),
    move: () => moveLessons(school, some(), (one) => delayed(one, between(-3, 9))),
    delay: () => {
      const due = lessonsOf(school, of()).filter((one) => one.start_time > act().time);
      delayLessons(
        school,
        due.filter((one) => !isHeld(one)),
        between(1, 20),
      );
    },
    moveWithLater: () => moveWithLater(school, lesson(), span()),
    teach: () => changeTeachingFrom(school, of(), time(), { teachers: [pick(school.staff)] }),
    suspend: () => suspend(some(), pick([undefined, '台风'])),
    // The two may belong to different classes. If either is held, neither may go.
    deleteLessons: () => deleteLessons(school, some()),
    deleteAll: () => chance(0.1) && deleteAll(school, of()),
    join: () => {
      const entries = [pick(students), pick(students)].map((student) => ({ student }));
      join(school, of(), entries, time(), act());
    },
    // Joins at the very second when some lesson starts, which is an edge case for `covers`.
    joinLesson: () => {
      const student = pick(students);
      join(school, of(), [{ student, card: cardOf(student) }], lesson().start_time, act());
    },
    leave: () => leave(school, [member()], time(), act()),
    changeClass: () => changeClass(school, [member()], of(), time(), act()),
    changeMove: () => changeMove(school, pick(school.moves), time()),
    cancelMove: () => cancelMove(school, pick(school.moves)),
    dismiss: () => lost.push(dismiss(school, [member()], act())),
    readmit: () => {
      try {
        readmit(school, lost.pop() ?? []);
      } catch (cause) {
        // A plain error in place of a `Refusal`, which the test would put up with.
        throw new Error('Whatever has become of a place, it stops nothing', { cause });
      }
    },
    bindCard: () => {
      const one = member();
      bindCard(school, one, cardOf(one.student));
    },
    erase: () => chance(0.3) && erase(school, member()),
    pause: () => pause(school, pick(students), act(), pick([undefined, time()])),
    changeEnd: () => changeEnd(school, pick(school.pauses), pick([undefined, time()])),
    resume: () => resume(school, pick(school.pauses), act()),
    close: () => chance(0.3) && closeClass(school, of(), act()),
    reopen: () => reopenClass(school, pick(school.classes.filter(({ closed }) => closed)), act()),
    invite: () => invite(lesson(), [{ student: pick(students), have_temp_class: true }], time()),
    shift: () => {
      const { from, entry } = place();
      shift(school, lesson(), [{ from, student: entry.student }], time());
    },
    cancelShift: () => cancelShift(school, pick(school.shifts)),
    makeUp: () => {
      const { from, entry } = place();
      makeUp(school, lesson(), [{ missed: from, student: entry.student }], act());
    },
    askLeave: () => {
      const { from, entry } = place();
      askLeave(school, from, entry, '发烧');
      settle(school, from.class);
    },
    sign: () => {
      const { from, entry } = place();
      signIn(school, from, entry, 1, act());
    },
    mark: () => {
      const { from, entry } = place();
      mark(school, from, entry, pick(['请假', '旷课']), between(0, 1), act());
      settle(school, from.class);
    },
    unite: () => {
      const [from, to] = [pick(students), pick(students)];
      if (from === to || !chance(0.3)) return false;
      const classes = unite(school, from, to, act());
      inherit(school, new Map([[from, to]]));
      // `students` goes on handing out this student, so the school has to know them again.
      school.students.push(from); // as somebody new
      settle(school, ...classes);
    },
    clear: () => {
      const { from, entry } = place();
      clear(school, from, entry, act());
      settle(school, from.class);
    },
    // Time stands still but for this change. Endless rules get their further lessons here, once
    // the horizon has moved.
    wait: () => {
      vi.setSystemTime(Date.now() + between(0, 2) * DAY * 1000);
      planAhead(school);
      closeDays(school);
    },
  };
  const names = Object.keys(changes) as (keyof typeof changes)[];
  // Only picks the change: the test takes its snapshots before running it.
  return () => {
    const name = random.pick(names);
    return { name, change: changes[name] };
  };
}

/** What was signed or paid, with the time of its lesson. */
const signs = ({ lessons }: School) =>
  lessons.flatMap((lesson) =>
    lesson.students
      .filter((entry) => isDone(lesson, entry))
      .map((entry) => [
        lesson.id,
        lesson.start_time,
        entry.student.name,
        entry.signed,
        entry.tag,
        usedCount(lesson, entry),
      ]),
  );
/** These are there to change signs, or take them back. */
const SIGNING = ['askLeave', 'sign', 'mark', 'clear', 'erase', 'shift', 'cancelShift', 'unite'];

/** Everything that a refused change must leave as it was. */
const state = ({ lessons, classes, rules, moves, pauses, shifts, makeups }: School) =>
  [
    lessons.map((one) => [one.id, one.start_time, one.rule?.id, one.students.length]),
    classes.map(({ closed, members }) => [closed, members.length]),
    rules.map(({ id, start_time, end_time }) => [id, start_time, end_time]),
    moves.map(({ id, from }) => [id, from]),
    [pauses.length, shifts.length, makeups.length],
  ].join('\n');

test.each([1, 2, 3])('a thousand changes leave every roll call right (%i)', (seed) => {
  vi.useFakeTimers({ toFake: ['Date'] });
  vi.setSystemTime('2027-04-01T08:00');
  const school = emptyTimetable();
  const next = chaos(school, seed);
  const done = new Set<string>();
  for (let step = 0; step < 1000; step++) {
    const { name, change } = next();
    // Both hold copied values, not the records themselves, which the change may alter in place.
    const before = { state: state(school), signs: signs(school) };
    try {
      try {
        if (change() !== false) done.add(name);
      } catch (error) {
        if (!(error instanceof Refusal)) throw error;
        // Catches a refusal that comes too late, after part of the change was made.
        expect(state(school), `refused: ${error.message}`).toBe(before.state);
      }
      // Holds after refusals, too: planning may not touch what was signed or paid.
      if (!SIGNING.includes(name)) expect(signs(school)).toEqual(before.signs);
      expectTimetable(school);
    } catch (error) {
      throw new Error(`step ${step}: ${name}`, { cause: error });
    }
  }
  // At least 26 of the 38 kinds must have gone through once. Otherwise a run in which nearly
  // everything was refused would pass.
  expect(done.size).toBeGreaterThan(25);
  expectBalance(school); // all signs have come off some card
});
