/*
 * Plans lessons, rules, memberships and guests in a small school, and compares the roll calls that
 * come of it as one line of text per lesson. Tests take fresh records from `campus`, call the
 * timetable's functions directly and read the outcome through `rolls`, which checks the whole
 * timetable as well. Lesson records picked out early are used again after later changes, so their
 * names tell where they stood at first, not where they stand now. The clock stands still until a
 * test sets it, and endless rules get further lessons only when a test calls `planAhead` or
 * changes something.
 */
import { sortBy } from 'es-toolkit';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { emptyTimetable } from '../../test/emptyTimetable';
import { expectTimetable } from '../../test/expectTimetable';
import { actOf } from '../books/act';
import type { ClassRecord } from '../School';
import { sampleSchool } from '../sample/sampleSchool';
import { askLeave } from '../sample/stories';
import { changeTeaching, changeTeachingFrom, moveLessons, suspend } from './change';
import { clashesAt, clashesOfJoining } from './clashes';
import { closeClass, reopenClass } from './closing';
import { delayLessons } from './delay';
import { typeOf } from './figures';
import { cancelMakeup, cancelShift, makeUp, shift } from './guests';
import {
  cancelMove,
  changeClass,
  changeMove,
  dismiss,
  erase,
  join,
  leave,
  readmit,
} from './members';
import { pause, resume } from './pauses';
import { addLesson, deleteLessons, planLessons } from './plan';
import { membershipsOf } from './roll';
import { addRule, changeRule, deleteWithLater, moveWithLater, planAhead } from './rules';
import { lessonsOf, settle } from './settle';
import { signIn } from './signsBooks';
import type { Pattern } from './Timetable';
import { delayed, spanOn } from './times';

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['Date'] });
  // Ten hours before the first lesson of `weekly`, so that one is still to come when a test
  // begins.
  vi.setSystemTime('2027-04-26T08:00'); // a Monday
});
afterEach(() => {
  vi.useRealTimers();
});

function campus() {
  const school = emptyTimetable();
  const [python, art] = ['Python', '美术'].map(
    (name) => school.classes.find((one) => one.name.includes(name))!,
  );
  const act = actOf(school.staff[0]);
  // The first second of a day. The end given to `spanOn` doesn't matter here, as only the start is
  // read.
  const day = (text: string) => spanOn(`2027-${text}`, '00:00', '01:00').start_time;
  /** What takes place and who comes: "04-28 18:00 2 甲乙". */
  const rolls = (of: ClassRecord) => {
    // Each look at the roll calls checks the whole school too, so a broken timetable shows up
    // right after the step that broke it.
    expectTimetable(school);
    return lessonsOf(school, of).map(({ start_time, lesson_no, students }) => {
      // The Swedish locale writes "2027-04-28 18:00:00", of which characters 5 to 15 are "04-28
      // 18:00".
      const time = new Date(start_time * 1000).toLocaleString('sv').slice(5, 16);
      // Sorted, because a place that is put back goes to the end of the roll call, and that order
      // is of no interest here.
      const names = sortBy(students, [({ student }) => student.id]).map((one) => one.student.name);
      return `${time} ${lesson_no} ${names.join('')}`.trim();
    });
  };
  const [a, b, c] = school.students.map((student) => ({
    student,
    card: school.cards.find((one) => one.student === student),
  }));
  return { school, python, art, act, day, rolls, a, b, c };
}

/**
 * Mondays and Wednesdays, as 0 is Monday. What is passed in wins over these values. Without
 * `repeat_count` or `until` the rule has no end and is planned as far as `horizon`.
 */
const weekly = (more: Partial<Pattern> = {}): Pattern => ({
  ...spanOn('2027-04-26', '18:00', '19:30'),
  freq: 'WEEKLY',
  interval: 1,
  byweekday: [0, 2],
  ...more,
});

test('students join, leave, change and pause, and each roll call to come knows it', () => {
  const { school, python, art, act, day, rolls, a, b, c } = campus();
  addRule(school, python, weekly({ repeat_count: 4 }));
  const [first, second, third] = lessonsOf(school, python);
  // The same student twice in one call. The refusal must leave nobody behind, as the next line has
  // 甲 and 乙 join in earnest.
  expect(() => join(school, python, [a, b, a], day('04-26'), act)).toThrow('甲已在');
  const [jia, yi] = join(school, python, [a, b], day('04-26'), act);
  // Joining at the very second a lesson starts includes that lesson, so 丙 is expected on 04-28.
  const [bing] = join(school, python, [c], second.start_time, act);
  expect(rolls(python)).toEqual([
    '04-26 18:00 1 甲乙',
    '04-28 18:00 2 甲乙丙',
    '05-03 18:00 3 甲乙丙',
    '05-05 18:00 4 甲乙丙',
  ]);

  // A sign outlasts whatever happens to the membership.
  signIn(school, third, third.students[2], 1, act);
  // 丙 is third on the roll call of 05-03 and has signed there, so `callRoll` keeps that place by
  // `isDone`. On 05-05 nothing holds them. 甲 has signed nowhere and is off both.
  leave(school, [jia, bing], day('04-29'), act);
  expect(rolls(python).slice(1)).toEqual([
    '04-28 18:00 2 甲乙丙',
    '05-03 18:00 3 乙丙',
    '05-05 18:00 4 乙',
  ]);
  expect(() => leave(school, [jia], day('05-01'), act)).toThrow('已办理');
  // 甲 now leaves on 05-04 and so is back on 05-03 but not on 05-05. 丙 doesn't leave at all and is
  // back on both.
  changeMove(school, jia.left!, day('05-04'));
  cancelMove(school, bing.left!);
  expect(rolls(python).at(-2)).toBe('05-03 18:00 3 甲乙丙');
  expect(rolls(python).at(-1)).toBe('05-05 18:00 4 乙丙');

  // 04-26 and 8 or 10 days make 05-04 and 05-06. The change of class on 05-05 falls between them,
  // so 乙 comes only to the second.
  planLessons(school, art, [delayed(first, 8), delayed(first, 10)]);
  changeClass(school, [yi], art, day('05-05'), act);
  expect(rolls(art)).toEqual(['05-04 18:00 1', '05-06 18:00 2 乙']);
  expect(rolls(python).at(-1)).toBe('05-05 18:00 4 丙');
  expect(
    membershipsOf(school, b.student).map(({ joined, left }) =>
      [joined, left].map((one) => one && typeOf(one)),
    ),
  ).toEqual([
    ['add', 'move-out'],
    ['move-in', undefined],
  ]);
  // Kept before the cancelling, which takes back both sides of the change: the membership in the
  // new class goes, and the one in the old class has no end again.
  const first_id = yi.left!.other!.id;
  cancelMove(school, yi.left!);
  expect([rolls(art).at(-1), rolls(python).at(-1)]).toEqual([
    '05-06 18:00 2',
    '05-05 18:00 4 乙丙',
  ]);

  const [again] = join(school, art, [b], day('05-07'), act);
  expect(again.id, 'somebody may still look at the one that is gone').not.toBe(first_id);
  erase(school, again);

  // The last argument is the end of the pause, which begins now. 乙 misses the three lessons up to
  // 05-03 and is expected again on 05-05.
  const rest = pause(school, b.student, act, day('05-04'));
  expect(rolls(python)).toEqual([
    '04-26 18:00 1 甲',
    '04-28 18:00 2 甲丙',
    '05-03 18:00 3 甲丙',
    '05-05 18:00 4 乙丙',
  ]);
  // Back earlier than planned: the pause now ends on 05-01, so 05-03 has 乙 again.
  resume(school, rest, { ...act, time: day('05-01') });
  expect(rolls(python)[2]).toBe('05-03 18:00 3 甲乙丙');
});

test('whoever was dismissed is back, but where somebody has decided on the place since', () => {
  const { school, python, art, act, day, rolls, a, b, c } = campus();
  for (const of of [python, art]) addRule(school, of, weekly({ repeat_count: 2 }));
  const [jia, yi, bing] = join(school, python, [a, b, c], day('04-20'), act);
  const [coming] = join(school, art, [c], day('04-28'), act);
  // Both memberships already have an end, on 05-20, when they are dismissed. `readmit` has to
  // bring those very moves back, which the last check looks for.
  leave(school, [bing, coming], day('05-20'), act);
  const places = dismiss(school, [jia, yi, bing, coming], act);
  expect([...rolls(python), ...rolls(art)].join()).not.toMatch(/[甲乙丙]/);

  // 甲 gets a new course of their own after the dismissal: back in the first class, then over to
  // the other one from 04-27, and signed in there on 04-28. `readmit` must not undo that.
  cancelMove(school, jia.left!);
  changeClass(school, [jia], art, day('04-27'), act);
  const [, lesson] = lessonsOf(school, art);
  signIn(school, lesson, lesson.students[0], 1, act);
  // With the membership itself erased, 乙 has nothing to come back to, although `places` still
  // names them.
  erase(school, yi);
  readmit(school, places);
  expect(rolls(python)).toEqual(['04-26 18:00 1 甲丙', '04-28 18:00 2 丙']);
  // 丙 had joined this class from 04-28 on, so 04-26 stays empty for them even after `readmit`.
  expect(rolls(art)).toEqual(['04-26 18:00 1', '04-28 18:00 2 甲丙']);
  expect([bing, coming].map(({ left }) => school.moves.includes(left!))).toEqual([true, true]);
});

test('a rule knows holidays and its last day, and a change keeps what was taught', () => {
  const { school, python, act, day, rolls, a } = campus();
  school.holidays = ['2027-05-05'];
  const rule = addRule(school, python, weekly({ until: day('05-12'), avoid_holidays: true }));
  join(school, python, [a], day('04-26'), act);
  const [first, , third] = lessonsOf(school, python);
  signIn(school, first, first.students[0], 1, act);
  // The lesson of 05-03. The rule still names that Monday, but a later change of the rule must not
  // plan it again.
  deleteLessons(school, [third]);
  const [room] = school.classrooms;
  changeRule(school, rule, { ...rule, classroom: room });
  expect(rolls(python)).toEqual([
    '04-26 18:00 1 甲',
    '04-28 18:00 2 甲',
    '05-10 18:00 3 甲',
    '05-12 18:00 4 甲',
  ]);
  const moved = lessonsOf(school, python).filter(({ classroom }) => classroom === room);
  // The first lesson has been signed and keeps its old room, while the other three take the new
  // one.
  expect(moved.map(({ lesson_no }) => lesson_no)).toEqual([2, 3, 4]);

  // Wednesdays stay, with what is planned for them.
  const topic = '循环结构';
  const [, wednesday] = lessonsOf(school, python);
  wednesday.topic = topic;
  // Wednesdays and Fridays up to 05-12 are 04-28, 04-30, 05-05, 05-07 and 05-12. The holiday drops
  // out, which leaves four beside the Monday that was held.
  changeRule(school, rule, {
    ...rule,
    ...spanOn('2027-04-26', '17:00', '18:00'),
    byweekday: [2, 4],
  });
  expect(rolls(python)).toEqual([
    '04-26 18:00 1 甲',
    '04-28 17:00 2 甲',
    '04-30 17:00 3 甲',
    '05-07 17:00 4 甲',
    '05-12 17:00 5 甲',
  ]);
  expect(lessonsOf(school, python)[1].topic).toBe(topic);

  // Told nothing of a last day or holidays, it has none.
  changeRule(school, rule, weekly({ byweekday: [2], repeat_count: 4 }));
  // Four Wednesdays follow the Monday that was held. 05-05 is among them although the school still
  // has that holiday, and 05-19 lies past the former last day.
  expect(rolls(python)).toEqual([
    '04-26 18:00 1 甲',
    '04-28 18:00 2 甲',
    '05-05 18:00 3 甲',
    '05-12 18:00 4 甲',
    '05-19 18:00 5 甲',
  ]);
});

test('a rule in its middle goes to another weekday and back, and has lost no lesson', () => {
  const { school, python, act, day, rolls, a } = campus();
  const rule = addRule(school, python, weekly({ byweekday: [0], repeat_count: 4 }));
  join(school, python, [a], day('04-26'), act);
  const [first, , third] = lessonsOf(school, python);
  signIn(school, first, first.students[0], 1, act);
  deleteLessons(school, [third]); // nor does this one come back
  vi.setSystemTime('2027-05-03T12:00'); // before the second lesson
  // These are 04-26, 05-03 and 05-17. The gap on 05-10 has to survive the way there and back, and
  // no lesson may be added at the end to fill it.
  const before = rolls(python);
  changeRule(school, rule, { ...rule, byweekday: [1] }, day('05-03'));
  expect(rolls(python)[1]).toBe('05-04 18:00 2 甲');
  changeRule(school, rule, { ...rule, byweekday: [0] }, day('05-03'));
  expect(rolls(python)).toEqual(before);
});

test('a rule that goes to a later weekday and then to an earlier one misses no week', () => {
  const { school, python, act, day, rolls, a } = campus();
  const rule = addRule(school, python, weekly({ byweekday: [0], repeat_count: 3 }));
  join(school, python, [a], day('04-26'), act);
  const [first] = lessonsOf(school, python);
  signIn(school, first, first.students[0], 1, act);
  vi.setSystemTime('2027-04-27T08:00');
  // In the week of 04-26 the Sunday is 05-02. The Wednesday that the next change asks for is
  // 04-28, earlier than any lesson planned by then, and it must be found all the same.
  changeRule(school, rule, { ...rule, byweekday: [6] });
  changeRule(school, rule, { ...rule, byweekday: [2] });
  expect(rolls(python)).toEqual(['04-26 18:00 1 甲', '04-28 18:00 2 甲', '05-05 18:00 3 甲']);
});

test('a rule that changes again and again has each lesson once, and none before it begins', () => {
  const { school, python, rolls } = campus();
  const thursday = spanOn('2027-04-29', '18:00', '19:30');
  // The rule begins on a Thursday, so the Monday of that first week, 04-26, lies before it and is
  // never due.
  const rule = addRule(school, python, weekly({ ...thursday, byweekday: [0, 3], repeat_count: 3 }));
  const change = (more: Partial<typeof rule>) => changeRule(school, rule, { ...rule, ...more });
  change({ classroom: school.classrooms[0] });
  change({ repeat_count: 4 });
  const before = rolls(python);
  expect(before).toEqual(['04-29 18:00 1', '05-03 18:00 2', '05-06 18:00 3', '05-10 18:00 4']);
  change({ byweekday: [1] });
  change({ byweekday: [0, 3] });
  expect(rolls(python)).toEqual(before);

  // Nor is a day taken twice that others had before all were put off.
  change({ byweekday: [1] });
  // Tuesdays put off by two days fall on Thursdays, which the rule had used before it went to
  // Tuesdays. The days left free back then must not get a second lesson.
  delayLessons(school, lessonsOf(school, python), 2);
  const thursdays = rolls(python);
  change({ byweekday: [4] });
  change({ byweekday: [3] });
  expect(rolls(python)).toEqual(thursdays);
});

test.each([
  ['from its first lesson on', '01-01'],
  ['from now on', '04-27'],
])(
  'what was held stands once when a rule changes as it was before a colleague put it off: %s',
  (_, from) => {
    const { school, python, act, day, rolls, a } = campus();
    const rule = addRule(school, python, weekly({ repeat_count: 5 }));
    join(school, python, [a], day('04-26'), act);
    // They stand on 04-26, 04-28, 05-03, 05-05 and 05-10. The first and the fourth get signed, so
    // the rule has to be planned around both.
    const [first, second, third, ahead, last] = lessonsOf(school, python);
    for (const one of [first, ahead]) signIn(school, one, one.students[0], 1, act);
    // A copy, because putting off all lessons to come changes the weekdays in the rule record
    // itself.
    const known = { ...rule };
    vi.setSystemTime('2027-04-27T08:00');
    // The unsigned ones go to 04-29, 05-04 and 05-11, while 05-05 stays as it is signed.
    delayLessons(school, [second, third, last], 1);
    changeRule(school, rule, { ...known, repeat_count: 6 }, day(from));
    // Six lessons in all. The signed ones fill 04-26 and 05-05, and the other four are planned
    // around them, whichever day the change starts from.
    const days = ['04-26', '04-28', '05-03', '05-05', '05-10', '05-12'];
    expect(rolls(python)).toEqual(days.map((one, place) => `${one} 18:00 ${place + 1} 甲`));
    // Each signed lesson still stands for its own day in the rule. That is how the rule can tell
    // that the day is taken.
    expect([first, ahead].map((one) => one.rule_day)).toEqual(['2027-04-26', '2027-05-05']);

    // Nor does one that is signed ahead of time stand there again when the change is taken back.
    const before = rolls(python);
    changeRule(school, rule, { ...rule, byweekday: [1] });
    changeRule(school, rule, { ...rule, byweekday: [0, 2] });
    expect(rolls(python)).toEqual(before);
  },
);

test('what is signed ahead counts once, also on the last day that a rule names', () => {
  const { school, python, act, day, rolls, a } = campus();
  const rule = addRule(school, python, weekly({ repeat_count: 4 }));
  join(school, python, [a], day('04-26'), act);
  const [first, , , last] = lessonsOf(school, python);
  for (const one of [first, last]) signIn(school, one, one.students[0], 1, act);
  const days = () => rolls(python).map((one) => one.slice(0, 5));
  // The signed lessons of 04-26 and 05-05 are two of the four, so only 04-27 and 04-28 are added.
  // Tuesday 05-04 is no longer needed.
  changeRule(school, rule, { ...rule, byweekday: [1, 2] });
  expect(days()).toEqual(['04-26', '04-27', '04-28', '05-05']);
  // Monday isn't in the rule any more, yet the signed lesson of 04-26 still counts. 05-05 is both
  // signed and due and stands once, so the fourth is 05-12.
  changeRule(school, rule, { ...rule, byweekday: [2] });
  expect(days()).toEqual(['04-26', '04-28', '05-05', '05-12']);
});

test('a rule plans no second lesson on a day that one was moved to', () => {
  const { school, python, act, day, rolls, a } = campus();
  const rule = addRule(school, python, weekly({ byweekday: [0], repeat_count: 5 }));
  join(school, python, [a], day('04-26'), act);
  const [first, , , , last] = lessonsOf(school, python);
  // The first lesson goes from 04-26 to 04-27 and the last from 05-24 to 05-31, a Monday that the
  // rule itself would reach next.
  moveLessons(school, [first], (one) => delayed(one, 1));
  moveLessons(school, [last], (one) => delayed(one, 7));
  const days = () => rolls(python).map((one) => one.slice(0, 5));
  const change = (more: Partial<Pattern>, from?: number) =>
    changeRule(school, rule, { ...rule, ...more }, from);
  change({ repeat_count: 6 });
  // 05-24 isn't filled again, since its lesson is merely elsewhere. The sixth lesson would fall on
  // 05-31, where the moved one stands, so it goes to 06-07.
  expect(days()).toEqual(['04-27', '05-03', '05-10', '05-17', '05-31', '06-07']);

  vi.setSystemTime('2027-04-27T20:00');
  signIn(school, first, first.students[0], 1, act);
  // The signed lesson already stands on Tuesday 04-27 and is the first of six. Five more Tuesdays
  // follow, from 05-04 to 06-01.
  change({ byweekday: [1] }, day('04-27'));
  expect(days()).toEqual(['04-27', '05-04', '05-11', '05-18', '05-25', '06-01']);
  change({ byweekday: [0] }, day('04-27'));
  expect(days()).toEqual(['04-27', '05-03', '05-10', '05-17', '05-24', '05-31']);
});

test('a rule leaves out the week by which its later lessons are put off', () => {
  const { school, python, art, rolls } = campus();
  school.holidays = ['2027-05-10'];
  const rule = addRule(school, python, weekly({ byweekday: [0], repeat_count: 4 }));
  const endless = addRule(school, art, weekly({ byweekday: [0] }));
  // The lessons after the first start a week later, so 05-03 is empty from here on. No later
  // change of the rules may fill that week.
  for (const of of [python, art]) delayLessons(school, lessonsOf(school, of).slice(1), 7);
  const days = (of = python) => rolls(of).map((one) => one.slice(0, 5));
  const change = (more: Partial<Pattern>) => changeRule(school, rule, { ...rule, ...more });
  change({ repeat_count: 5 });
  const putOff = ['04-26', '05-10', '05-17', '05-24', '05-31'];
  expect(days()).toEqual(putOff);
  // 05-10 is a holiday and drops out as well. The rule still has five lessons, so it now runs to
  // 06-07.
  change({ avoid_holidays: true });
  expect(days()).toEqual(['04-26', '05-17', '05-24', '05-31', '06-07']);
  change({ avoid_holidays: false });
  expect(days()).toEqual(putOff);

  vi.setSystemTime('2027-06-01T08:00');
  planAhead(school);
  changeRule(school, endless, { ...endless, classroom: school.classrooms[1] });
  const [, ...later] = lessonsOf(school, art);
  // Counted from the first lesson that was put off, one week apart, so a gap or a double lesson
  // anywhere would show.
  const weeks = later.map((_, week) => delayed(later[0], 7 * week).start_time);
  expect(later.map((one) => one.start_time)).toEqual(weeks);
  // 180 days after 06-01 is Sunday 11-28, and the last Monday before that is 11-22.
  expect(days(art).at(-1)).toBe('11-22');
});

test('a rule that changes from now on plans nothing that would be over', () => {
  const { school, python, act, rolls } = campus();
  const rule = addRule(school, python, weekly({ byweekday: [2], repeat_count: 2 }));
  vi.setSystemTime('2027-04-26T20:00');
  // `act` was made at 08:00, so the change starts at 20:00. Today's Monday lesson would have ended
  // at 19:30, which makes 05-03 the first one.
  changeRule(school, rule, { ...rule, ...weekly({ byweekday: [0] }) }, act.time + 12 * 3600);
  expect(rolls(python)).toEqual(['05-03 18:00 1', '05-10 18:00 2']);
});

test('a rule can be moved to an evening that ends after midnight', () => {
  const { school, python, day } = campus();
  const rule = addRule(school, python, weekly({ repeat_count: 2 }));
  // From 23:00 to 00:30 on the next day, which is 5400 seconds. Each lesson has to keep that
  // length, although its end has an earlier time of day than its start.
  const late = { start_time: day('04-26') + 23 * 3600, end_time: day('04-27') + 1800 };
  changeRule(school, rule, { ...rule, ...late });
  const lengths = lessonsOf(school, python).map((one) => one.end_time - one.start_time);
  expect(lengths).toEqual([5400, 5400]);
});

test('a rule changes around what is signed ahead of time, and leaves the past alone', () => {
  const { school, python, art, act, day, rolls, a } = campus();
  const rule = addRule(school, python, weekly({ repeat_count: 5 }));
  join(school, python, [a], day('04-26'), act);
  const [, , third] = lessonsOf(school, python);
  signIn(school, third, third.students[0], 1, act);
  // The signed Monday of 05-03 stays and is one of the five, so just four Tuesdays and Thursdays
  // are planned around it.
  changeRule(school, rule, { ...rule, byweekday: [1, 3] });
  expect(rolls(python)).toEqual([
    '04-27 18:00 1 甲',
    '04-29 18:00 2 甲',
    '05-03 18:00 3 甲',
    '05-04 18:00 4 甲',
    '05-06 18:00 5 甲',
  ]);

  vi.setSystemTime('2027-05-01T08:00');
  // Lessons of 04-27 and 04-29, both over by now. They still count among the five once deleted, so
  // the next change leaves three lessons and not five.
  deleteLessons(school, lessonsOf(school, python).slice(0, 2));
  changeRule(school, rule, { ...rule, byweekday: [2] }, day('05-01'));
  expect(rolls(python)).toEqual(['05-03 18:00 1 甲', '05-05 18:00 2 甲', '05-12 18:00 3 甲']);

  // Somebody else teaches one of them, at another time. That stays when the others get a room.
  const [, alone] = lessonsOf(school, python);
  moveLessons(school, [alone], () => spanOn('2027-05-05', '16:00', '17:00'));
  changeTeaching([alone], { teachers: art.teachers });
  const [room] = school.classrooms;
  changeRule(school, rule, { ...rule, classroom: room });
  expect(alone).toMatchObject({ classroom: room, teachers: art.teachers });
  expect(rolls(python)[1]).toBe('05-05 16:00 2 甲');
});

test('a lesson taken ahead of its day leaves those before it open to a change', () => {
  const { school, python, act, day, rolls, a } = campus();
  const rule = addRule(school, python, weekly({ repeat_count: 5 }));
  join(school, python, [a], day('04-26'), act);
  const [, late, , early] = lessonsOf(school, python);
  // The fourth lesson is taken early, on 04-27, and the second late, on 05-15. The order by date
  // thus differs from the order in the rule.
  moveLessons(school, [early], () => spanOn('2027-04-27', '18:00', '19:30'));
  moveLessons(school, [late], () => spanOn('2027-05-15', '18:00', '19:30'));
  signIn(school, early, early.students[0], 1, act);
  vi.setSystemTime('2027-04-29T08:00');
  // The change reaches back to 04-26, but what is over or signed keeps 18:00. The late lesson
  // takes the new time and keeps the day it was moved to. Neither 04-28 nor 05-05, the days both
  // came from, is planned again.
  changeRule(school, rule, { ...rule, ...spanOn('2027-04-26', '16:00', '17:00') }, act.time);
  expect(rolls(python)).toEqual([
    '04-26 18:00 1 甲',
    '04-27 18:00 2 甲',
    '05-03 16:00 3 甲',
    '05-10 16:00 4 甲',
    '05-15 16:00 5 甲',
  ]);

  // It counts where its day isn't in the rule any more.
  changeRule(school, rule, { ...rule, byweekday: [1] }, day('04-29'));
  // Of five lessons, two are past and one stands on 05-15, so two Tuesdays are left to plan.
  expect(rolls(python).slice(2)).toEqual([
    '05-04 16:00 3 甲',
    '05-11 16:00 4 甲',
    '05-15 16:00 5 甲',
  ]);
});

test('a class without an end goes on, is moved with its later lessons, closed and opened again', () => {
  const { school, art, act, day, rolls, a, b } = campus();
  const rule = addRule(school, art, weekly({ byweekday: [0] }));
  join(school, art, [a], day('04-26'), act);
  const count = lessonsOf(school, art).length;
  vi.setSystemTime('2027-05-11T08:00');
  planAhead(school);
  planAhead(school);
  // The first plan reaches 10-23, and fifteen days later it reaches 11-07. That adds the Mondays
  // 10-25 and 11-01, and the second call adds nothing.
  expect(lessonsOf(school, art)).toHaveLength(count + 2);

  const [, second, third, fourth] = lessonsOf(school, art);
  // The lesson itself goes to Tuesday 05-11. Those after it take the new time of day but stay on
  // their Mondays, as 05-17 shows.
  moveWithLater(school, third, spanOn('2027-05-11', '16:00', '17:00'));
  const start = ['04-26 18:00 1 甲', '05-03 18:00 2 甲', '05-11 16:00 3 甲', '05-17 16:00 4 甲'];
  expect(rolls(art).slice(0, 4)).toEqual(start);
  moveLessons(school, [second], (lesson) => delayed(lesson, 10));
  expect(rolls(art)[2]).toBe('05-13 18:00 3 甲');

  signIn(school, fourth, fourth.students[0], 1, act);
  const [, room] = school.classrooms;
  // `second` stands on 05-13 by now. `third`, on 05-11, lies before that moment, and `fourth` is
  // signed, so only `second` and the rule get the room.
  changeTeachingFrom(school, art, second.start_time, { classroom: room });
  expect([second, third, fourth, rule].map(({ classroom }) => classroom === room)).toEqual([
    true,
    false,
    false,
    true,
  ]);
  expect(() => suspend([second, fourth], '停电')).toThrow('停课');

  // What was to come is there again, but not what would have been meanwhile.
  closeClass(school, art, actOf());
  // At 08:00 on 05-11 the lessons of 05-11 and 05-13 are still to come and go. 04-26 is past and
  // 05-17 is signed, so these two stay.
  expect(rolls(art)).toEqual(['04-26 18:00 1 甲', '05-17 16:00 2 甲']);
  expect(() => join(school, art, [b], day('05-12'), act)).toThrow('已完结');
  vi.setSystemTime('2027-05-20T08:00');
  // Reopened on 05-20. The lessons of 05-11 and 05-13 have gone by meanwhile and don't return, so
  // planning goes on with 05-24.
  reopenClass(school, art, actOf());
  join(school, art, [b], day('05-20'), act);
  expect(rolls(art).slice(1, 4)).toEqual([
    '05-17 16:00 2 甲',
    '05-24 16:00 3 甲乙',
    '05-31 16:00 4 甲乙',
  ]);
  art.lesson_reset_times = [{ id: 1, reset_time: day('05-31') }];
  // The reset was written straight to the record, so the numbers change only once `settle` has
  // counted again. 05-31 is the first lesson not before the reset and gets number 1.
  settle(school, art);
  expect(rolls(art)[3]).toBe('05-31 16:00 1 甲乙');
});

test('a lesson moved with its later ones leaves the one alone that it comes to', () => {
  const { school, python, rolls } = campus();
  addRule(school, python, weekly({ repeat_count: 4 }));
  // From 04-26 18:00 to 04-28 20:00. The later lessons take over 20:00, except the one already on
  // 04-28: it stays at 18:00 and so becomes the first.
  moveWithLater(school, lessonsOf(school, python)[0], spanOn('2027-04-28', '20:00', '21:00'));
  const times = ['04-28 18:00 1', '04-28 20:00 2', '05-03 20:00 3', '05-05 20:00 4'];
  expect(rolls(python)).toEqual(times);
});

test('a class of ten years goes on, whatever becomes of another one', () => {
  const { school, python, art } = campus();
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.setSystemTime('2017-04-26T08:00');
  const daily: Pattern = { ...spanOn('2017-04-26', '09:00', '10:00'), freq: 'DAILY', interval: 1 };
  const broken = addRule(school, art, daily);
  addRule(school, python, daily);
  // An end before the start makes `checkSpan` throw for this rule. It is set on the record
  // afterwards, so that the rule is there with its lessons when `planAhead` comes to it.
  broken.end_time = 0;
  vi.setSystemTime('2027-04-26T08:00');
  planAhead(school);
  // One error for the one bad rule. The other class must still get its lessons, ten years after
  // its rule began.
  expect(log).toHaveBeenCalledOnce();
  log.mockRestore();
  const last = lessonsOf(school, python).at(-1)!;
  expect(last.start_time).toBeGreaterThan(spanOn('2027-10-01', '00:00', '01:00').start_time);
});

test('a rule goes along when all that is to come of it is put off', () => {
  const { school, python, art, rolls } = campus();
  const rule = addRule(school, python, weekly({ repeat_count: 4 }));
  const endless = addRule(school, art, weekly({ byweekday: [4] }));
  vi.setSystemTime('2027-04-27T08:00');
  const [, second, third, fourth] = lessonsOf(school, python);
  delayLessons(school, [second], 1);
  expect(rule.byweekday).toEqual([0, 2]); // the others stay
  // The second lesson is put off for the second time and lands on Friday 04-30, the others on
  // Tuesday 05-04 and Thursday 05-06. The rule follows to Tuesdays and Thursdays and counts just
  // the three still to come.
  delayLessons(school, [second, third, fourth], 1);
  expect(rule).toMatchObject({ byweekday: [1, 3], repeat_count: 3 });
  const days = ['04-26 18:00 1', '04-30 18:00 2', '05-04 18:00 3', '05-06 18:00 4'];
  expect(rolls(python)).toEqual(days);
  changeRule(school, rule, { ...rule, repeat_count: 4 });
  expect(rolls(python)).toEqual([...days, '05-11 18:00 5']);

  // One without an end goes on where its lessons are now, and has none twice.
  const due = lessonsOf(school, art);
  // 22 days are three weeks and a day, so Fridays become Saturdays.
  delayLessons(school, due, 22);
  expect(endless.byweekday).toEqual([5]);
  changeRule(school, endless, { ...endless, classroom: school.classrooms[1] });
  vi.setSystemTime('2027-06-27T08:00');
  planAhead(school);
  const starts = lessonsOf(school, art).map((one) => one.start_time);
  // `due[0]` is the record itself and has its new start by now. Each later lesson has to follow a
  // week after the one before, across those put off and those planned since.
  expect(starts).toEqual(starts.map((_, week) => delayed(due[0], 7 * week).start_time));
  expect(starts.length).toBeGreaterThan(due.length);
});

test('guests come for one lesson, and go with the reason for it', () => {
  const { school, python, art, act, day, rolls, a, b } = campus();
  addRule(school, python, weekly({ repeat_count: 3 }));
  const [missed, own, later] = lessonsOf(school, python);
  const [one, other] = planLessons(school, art, [delayed(own, 1), delayed(own, 2)]);
  const [jia, yi] = join(school, python, [a, b], day('04-26'), act);
  expect(() => shift(school, own, [{ student: a.student, from: one }], act.time)).toThrow();
  shift(
    school,
    one,
    [jia, yi].map(({ student }) => ({ student, from: own })),
    act.time,
  );
  // 甲 is a guest in two lessons for two reasons: on 04-29 in place of 04-28, and on 04-30 to make
  // up for 04-26. The steps below take away one reason at a time.
  makeUp(school, other, [{ student: a.student, missed }], act);
  expect([rolls(python), rolls(art)]).toEqual([
    ['04-26 18:00 1 甲乙', '04-28 18:00 2', '05-03 18:00 3 甲乙'],
    ['04-29 18:00 1 甲乙', '04-30 18:00 2 甲'],
  ]);

  // Without the shift, 甲 is due on 04-28 again. 乙 leaves the class before that day, so `endShifts`
  // finds no need for the other shift and takes 乙 off 04-29.
  cancelShift(school, school.shifts[0]);
  leave(school, [yi], day('04-27'), act);
  expect([rolls(python)[1], rolls(art)[0]]).toEqual(['04-28 18:00 2 甲', '04-29 18:00 1']);
  // 甲 has nothing left to make up for on 04-30 and is off that roll call.
  deleteLessons(school, [missed]);
  expect(rolls(art)[1]).toBe('04-30 18:00 2');

  shift(school, other, [{ student: a.student, from: later }], act.time);
  // This time the lesson that the guest was sent to goes, and 甲 is expected at 05-03 again, where
  // they came from.
  deleteLessons(school, [other]);
  expect(rolls(python)).toEqual(['04-28 18:00 1 甲', '05-03 18:00 2 甲']);

  const [makeup] = planLessons(school, art, [delayed(later, 2)]);
  const [entry] = makeUp(school, makeup, [{ student: a.student, missed: later }], act);
  // The request is still waiting for an answer, so it goes with the place when the makeup is
  // cancelled. An answered one would stay, as the lesson is still there.
  askLeave(school, makeup, entry, '发烧');
  cancelMakeup(school, school.makeups[0]);
  expect(school.leaveRequests).toEqual([]);
});

test('a guest who has joined the class since stays a guest in that lesson', () => {
  const { school, python, art, act, day, rolls, a } = campus();
  const [own] = planLessons(school, python, [spanOn('2027-04-28', '18:00', '19:00')]);
  const [one] = planLessons(school, art, [delayed(own, 1)]);
  const other = addLesson(school, { ...delayed(own, 2), type: 'temp', class: art });
  join(school, python, [a], day('04-26'), act);
  shift(school, one, [{ student: a.student, from: own }], act.time);
  // 甲 joins the class that they already visit on 04-29. `callRoll` finds the guest's place and
  // adds no second one, so the name stands there once.
  join(school, art, [a], day('04-26'), act);
  const again = { student: a.student, from: one };
  // A member could be shifted from 04-29 to another lesson, but this place is a guest's and is
  // refused.
  expect(() => shift(school, other, [again], act.time)).toThrow('自己班级');
  expect(rolls(art)[0]).toBe('04-29 18:00 1 甲');
});

test('every other week and every other day, from the first lesson on', () => {
  const { school, python, art, rolls } = campus();
  // Weeks count from the Monday of the first lesson: 04-26 is in week 0 and 05-10 in week 2. Those
  // are due, while the week of 05-03 is left out.
  addRule(school, python, weekly({ interval: 2, byweekday: [0, 3], repeat_count: 5 }));
  const days = ['04-26', '04-29', '05-10', '05-13', '05-24'];
  expect(rolls(python)).toEqual(days.map((day, place) => `${day} 18:00 ${place + 1}`));
  const daily = { freq: 'DAILY', byweekday: undefined } as const;
  addRule(school, art, weekly({ ...daily, interval: 2, repeat_count: 3 }));
  expect(rolls(art)).toEqual(['04-26 18:00 1', '04-28 18:00 2', '04-30 18:00 3']);
});

test('nothing is planned for a class as long as it is closed, nor is its rule lost', () => {
  const { school, art, rolls } = campus();
  addRule(school, art, weekly({ byweekday: [0] }));
  const [, second] = lessonsOf(school, art);
  vi.setSystemTime('2027-04-27T08:00');
  closeClass(school, art, actOf());
  expect(() => deleteWithLater(school, lessonsOf(school, art)[0])).toThrow('已完结');
  vi.setSystemTime('2027-10-01T08:00');
  planAhead(school);
  expect(rolls(art)).toEqual(['04-26 18:00 1']);
  reopenClass(school, art, actOf());
  planAhead(school);
  // The Mondays that passed while the class was closed aren't made up for. The first one after
  // 10-01 is 10-04.
  expect(rolls(art).slice(0, 3)).toEqual(['04-26 18:00 1', '10-04 18:00 2', '10-11 18:00 3']);
  expect(school.lessons).not.toContain(second);
});

test('clashes are told with whoever would have to be in two places', () => {
  const { school, python, art, act, day, a, b } = campus();
  const [lesson, free] = planLessons(school, python, [
    spanOn('2027-04-28', '18:00', '19:00'),
    spanOn('2027-04-29', '18:00', '19:00'),
  ]);
  join(school, python, [a], day('04-26'), act);
  suspend([free], '老师生病');
  // The suspended lesson keeps nobody busy, so its time brings no clash. The other time runs from
  // 18:30 and overlaps the lesson of 18:00 to 19:00 by half an hour.
  const times = [free, { ...lesson, start_time: lesson.start_time + 1800 }];
  // The same teacher under another id and in another organisation, who has to be recognised as one
  // person.
  const elsewhere = { ...python.teachers[0], id: 0, org_id: 4 };
  const wanted = { teachers: [elsewhere], students: [a.student, b.student] };
  const clashes = clashesAt(school, times, { ...wanted, classroom: python.classroom });
  expect(clashes).toMatchObject([
    { type: 'teacher', teachers: [{ name: python.teachers[0].name }] },
    { type: 'classroom', classrooms: [{ name: '302教室' }] },
    { type: 'student', students: [{ name: '甲' }] },
  ]);
  // Where the class itself has a lesson at that time, this one clash stands for those of teacher
  // and student.
  expect(clashesAt(school, times, { ...wanted, class: python })).toMatchObject([
    { type: 'lesson', lesson: { id: lesson.id } },
  ]);
  expect(clashesAt(school, times, { teachers: art.teachers })).toEqual([]);
  // Lessons in the last argument are passed over, as for a lesson that is compared with its own
  // old time.
  expect(clashesAt(school, times, wanted, [lesson])).toEqual([]);

  // What repeats is told once, and a class brings its members along.
  addRule(school, art, weekly({ repeat_count: 6 }));
  join(school, art, [a], day('04-26'), act);
  const all = lessonsOf(school, art);
  // 甲 is in both classes and is expected at all six lessons, but the clash is told once, with the
  // first of them.
  expect(clashesAt(school, all, { class: python }, [lesson])).toMatchObject([
    { type: 'student', lesson: { id: all[0].id }, students: [{ name: '甲' }] },
  ]);
  // 乙 would join both classes, whose lessons overlap on 04-28. The clash is told from either side,
  // once for each class.
  const joining = clashesOfJoining(school, [python, art], [b.student], act.time);
  expect(joining.map((one) => one.lesson.class.id)).toEqual([art.id, python.id]);
});

test('the timetable of the sample school is in order', () => {
  expectTimetable(sampleSchool());
});

test('who was in a class by mistake during a lesson takes no part in it', () => {
  const { school, art, act, day, rolls, a, b } = campus();
  addRule(school, art, weekly({ byweekday: [0], repeat_count: 1 }));
  const at = (minute: string) => new Date(`2027-04-26T18:${minute}`).getTime() / 1000;
  join(school, art, [a], day('04-26'), act);
  // 乙 joins five minutes into the lesson, which isn't over yet, and is put on its roll call.
  const [wrong] = join(school, art, [b], at('05'), { ...act, time: at('05') });
  expect(rolls(art)).toEqual(['04-26 18:00 1 甲乙']);
  // Gone two minutes later, while the lesson is still on and without a sign, so no place is left
  // on the roll call.
  leave(school, [wrong], at('07'), act);
  expect(rolls(art)).toEqual(['04-26 18:00 1 甲']);
});
