/*
 * Checks planning lessons from the plain functions up to whole pages. The first tests call the
 * time and rule functions directly; the later ones open pages through app, tap and type as a user
 * does, then compare the requests sent and the lessons in school. Native pickers are replaced
 * before each test by ones that answer from picked. Days are given as offsets from today, so
 * expectations move along with the date.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { dayOf, timeOf } from '../../../school/sample/dates';
import { delayLessons } from '../../../school/timetable/delay';
import { isHeld, lessonsOf } from '../../../school/timetable/settle';
import { weekdayOf } from '../../../school/timetable/times';
import { expectTimetable } from '../../../test/expectTimetable';
import { app, openPage, school } from '../../../test/openPage';
import { tenLessons } from '../../../test/tenLessons';
import { CalendarSelectModule, SelectDateModule } from '../../app/NativeUtils/modules';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import type { LessonRecurrence } from '../../lessons/LessonApi/scheduling';
import { type LessonTimes, lengthOption, withEnd, withLength, withStart } from './LessonTimes';
import { nextDayOf, type RepeatRule, repeatOf, repeatSummary } from './RepeatRule';

const CHECK = 'POST /lessons/v3/check_conflict.json';
const ADD = 'POST /lesson/add.json';
const EDIT = 'POST /lesson/recurrences/edit.json';
const PREVIEW = 'POST /lesson/pre_add.json';
/**
 * The class takes all three kinds, with no count set for any.
 */
const cards = { class_hour: {}, fee: {}, duration: {} };

/** What the wheels and the calendar answer next. */
let picked: number[];
// Starts each test with an empty queue. The replaced pickers answer at once and take one time off
// the front of it, so the queue must hold the times in the order in which the pickers open.
beforeEach(() => {
  picked = [];
  vi.spyOn(SelectDateModule, 'show').mockImplementation((_, answer) => answer(picked.shift()!));
  vi.spyOn(CalendarSelectModule, 'show').mockImplementation((_window, _options, answer) =>
    answer({ start_time: 0, end_time: 0, select_time: picked.shift()! }),
  );
});
/**
 * Fills both times in order. Waiting to see the start before opening the second wheel makes sure
 * that the first answer has arrived in the form.
 */
async function pickTimes(start: string, end: string) {
  picked = [timeOf(0, start), timeOf(0, end)];
  await app.tap('上课时间');
  await app.sees(start);
  await app.tap('下课时间');
  await app.sees(end);
}

// The limit is the end of the day: 23:00 plus 60 minutes makes 1440, which is refused and leaves
// the old times, while 22:55 makes 1435 and passes. An end before the start gives length 0, not a
// negative one. Without a start the length counts from midnight, so 45 gives 00:45, and the
// expected text begins with a blank because the start is empty.
test.for<[string, LessonTimes, (times: LessonTimes) => LessonTimes, string]>([
  ['the end follows', at('18:00', '19:30', 90), (old) => withStart(old, '09:00'), '09:00 10:30 90'],
  [
    'midnight is too late',
    at('18:00', '19:00', 60),
    (old) => withStart(old, '23:00'),
    '18:00 19:00 60',
  ],
  ['the last one', at('18:00', '19:00', 60), (old) => withStart(old, '22:55'), '22:55 23:55 60'],
  ['no length yet', at('18:00', '19:30', 0), (old) => withStart(old, '17:00'), '17:00 19:30 150'],
  ['an end before the start', at('18:00', '', 0), (old) => withEnd(old, '17:00'), '18:00 17:00 0'],
  ['a length alone', at('', '', 0), (old) => withLength(old, 45), ' 00:45 45'],
])('start, length and end of a lesson: %s', ([, times, change, expected]) => {
  const { start, end, minutes } = change(times);
  expect(`${start} ${end} ${minutes}`).toBe(expected);
});
function at(start: string, end: string, minutes: number): LessonTimes {
  return { start, end, minutes };
}

test('a length is told in hours from one hour on', () => {
  // Hours are told from 60 minutes on and for full half hours: 90 qualifies, while 50 is too short
  // and 100 leaves 10 after division by 30.
  expect([45, 50, 60, 90, 100].map(lengthOption)).toEqual([
    '45分钟',
    '50分钟',
    '1小时（60分钟）',
    '1.5小时（90分钟）',
    '100分钟',
  ]);
});

const until = timeOf(30);
// Each row has a rule, its summary and what is sent. The interval is sent in days, so every 2
// weeks becomes 14, whereas every 2 days remains 2. A rule without an interval sends nothing but
// that 0.
test.for<[RepeatRule, string, object]>([
  [{}, '不重复', { interval: 0 }],
  [
    { interval: 2, freq: 'WEEKLY', byweekday: [0, 2], repeat_count: 10 },
    '每2周的周一、周三\n共10次结束',
    { interval: 14, byweekday: [0, 2], repeat_count: 10, avoid_holidays: false },
  ],
  [
    { interval: 2, freq: 'DAILY', until, avoid_holidays: true },
    `隔天\n至${formatTime(until, 'YYYY年MM月DD日')}`,
    { interval: 2, until: `${dayOf(30)} 00:00:00`, avoid_holidays: true },
  ],
  [
    { interval: 1, freq: 'DAILY', byweekday: [] },
    '每天\n永不结束',
    { interval: 1, avoid_holidays: false },
  ],
])('a rule is told, and sent in days', ([rule, summary, sent]) => {
  expect(repeatSummary(rule)).toBe(summary);
  // Going through JSON drops the keys that are undefined, as in a request body, so daily rules
  // show no byweekday.
  expect(JSON.parse(JSON.stringify(repeatOf(rule)))).toEqual(sent);
});

test('a rule that has begun goes on with its next day', () => {
  // The rule names the weekday of day 3, which is also that of days -11, -4 and 10.
  const weekly: RepeatRule = { freq: 'WEEKLY', byweekday: [weekdayOf(timeOf(3))] };
  const nextOf = (rule: RepeatRule, first: number) => nextDayOf(rule, dayOf(first));
  // Neither a single lesson in the past nor a rule yet to begin is moved.
  expect(nextOf({}, -9)).toBe(dayOf(-9));
  expect(nextOf({ ...weekly, interval: 1 }, 10)).toBe(dayOf(10));
  expect(nextOf({ ...weekly, interval: 1 }, -4)).toBe(dayOf(3));
  // From day -11 to day 3 are two weeks, so a rule for every second week is due then. From day -4
  // it is just one, and the next turn is day 10.
  expect(nextOf({ ...weekly, interval: 2 }, -11)).toBe(dayOf(3));
  expect(nextOf({ ...weekly, interval: 2 }, -4)).toBe(dayOf(10));
  // Today is 3 days after the start, which 2 doesn't divide; tomorrow is 4 days after it.
  expect(nextOf({ freq: 'DAILY', interval: 2 }, -3)).toBe(dayOf(1));
});

test('a class gets weekly lessons, in spite of a clash', async () => {
  const { of, lessons } = tenLessons(school);
  await openPage('add_edit_lesson', { class_id: of.id, support_card_categories: cards });
  await app.tap('提交');
  await expect.poll(() => app.toasts).toEqual(['请选择结束时间']);
  await pickTimes('06:00', '07:00');

  await app.tap('重复');
  // Weekly kinds need a weekday, so confirming without one brings a toast and stays on the page.
  await app.tap('隔周重复');
  await app.tap('确定');
  await expect.poll(() => app.toasts.at(-1)).toBe('请选择每周重复时间');
  await app.tap('每周重复');
  // weekdayOf counts from Monday as 0, which is the order of the characters here.
  await app.tap(`星期${'一二三四五六日'[weekdayOf(timeOf(1))]}`);
  await app.type('输入课节数', '250');
  await expect.poll(() => app.toasts.at(-1)).toBe('最大输入199');
  await app.type('安排课节数', '3');
  // Three lessons on tomorrow's weekday fall on days 1, 8 and 15.
  await app.sees(dayOf(15)); // the last one
  await app.tap('确定');
  await app.sees('共3次结束');

  await app.tap('提交');
  // The check reports a clash, and nothing is added until the user insists.
  await app.tap('仍然提交');
  await expect.poll(() => lessonsOf(school, of).length).toBe(lessons.length + 3);
  const [sent] = app.requests(ADD);
  // The start is today, the day in the form, although the first lesson on the chosen weekday is
  // tomorrow.
  expect(sent).toMatchObject({ interval: 7, repeat_count: 3, start_time: `${dayOf(0)} 06:00:00` });
  expect(sent).not.toHaveProperty('start_ts');
  expectTimetable(school);
});

test('lessons take place on days that were picked one by one', async () => {
  const { of, lessons } = tenLessons(school);
  await openPage('add_edit_lesson', { class_id: of.id }); // by its address
  await app.tap('自由排课');
  await pickTimes('21:00', '21:45');
  await app.tap('提交');
  await expect.poll(() => app.toasts).toEqual(['请选择日期']);

  // Finds the row by its placeholder, which shows as long as no day has been taken over. It works
  // a second time because the first choice is cancelled.
  const pickDay = async (day: string) => {
    await app.tap('请选择上课日期（可多选）');
    await app.tap(day);
  };
  // Day 2 is chosen and then cancelled, so it must not turn up in the result.
  await pickDay(dayOf(2));
  await app.tap('取消');
  await pickDay(dayOf(3));
  // Day 1 is tapped after day 3, yet the request below has them in order of time.
  await app.tap(dayOf(1));
  await app.tap('确定');
  await app.sees('起2天');
  await app.tap('提交');
  await expect.poll(() => lessonsOf(school, of).length).toBe(lessons.length + 2);
  const form = { arrange_date: [timeOf(1), timeOf(3)], start_time_str: '21:00' };
  // The check and the saving must describe the same lessons, and free dates carry no interval.
  for (const name of [CHECK, ADD]) {
    const [sent] = app.requests(name);
    expect(sent).toMatchObject(form);
    expect(sent).not.toHaveProperty('interval');
  }
  const added = lessonsOf(school, of).filter((one) => !lessons.includes(one));
  // The page was opened without card categories, and the new lessons take those of the class.
  for (const one of added) expect(one.support_card_categories).toEqual(of.support_card_categories);
  expectTimetable(school);
});

test('a rule that gets another room keeps what its lessons deduct, and who teaches them by then', async () => {
  const { of, lessons } = tenLessons(school);
  const [rule] = school.rules.filter((one) => one.class === of);
  // Set in the school directly, so that the form opens with a count of 2 which nobody edits
  // afterwards.
  for (const one of [rule, ...lessons]) one.support_card_categories = { class_hour: { count: 2 } };
  await openPage('class_all_lessons', { class_id: of.id, support_card_categories: cards });
  await app.tap('批量操作');
  await app.tap('每天的06:00-06:30');
  await app.tap('编辑规则');
  await app.sees('2'); // class hours
  await app.tap('教学教室');
  await app.tap('清除选择');
  const colleague = school.staff.find((one) => one.org_id === 3 && !of.teachers.includes(one))!;
  // The colleague joins while the form is open. The form still shows the old teachers, and saving
  // must not put them back.
  for (const one of [rule, ...lessons]) one.teachers = [...of.teachers, colleague];
  await app.tap('提交');
  await app.sees('新增课节');
  const [sent] = app.requests(EDIT);
  // Empty because no count was touched; the lessons keep their 2, as the check further down shows.
  expect(sent).toMatchObject({ lesson_recurrence_id: rule.id, support_card_categories: {} });
  expect(sent).not.toHaveProperty('change_range'); // it hasn't begun
  const [first] = lessonsOf(school, of);
  expect(first).toMatchObject({ support_card_categories: { class_hour: { count: 2 } } });
  expect(first.classroom).toBeUndefined();
  expect(first.teachers).toEqual([...of.teachers, colleague]);
  expectTimetable(school);
});

test('who changes a rule that a colleague has put off meanwhile sees that first', async () => {
  const { of, lessons } = tenLessons(school);
  const [rule] = school.rules.filter((one) => one.class === of);
  await openPage('class_all_lessons', { class_id: of.id, support_card_categories: cards });
  await app.tap('批量操作');
  await app.tap('每天的06:00-06:30');
  await app.tap('编辑规则');
  await app.tap('重复');
  await app.type('输入课节数', '12');
  await app.tap('确定');
  // Held lessons are left out: the delay moves those still to come.
  const open = lessons.filter((one) => !isHeld(one));
  delayLessons(school, open, 20);
  await app.tap('提交');
  // The rule has changed since the form was opened, so nothing is saved. The form takes over the
  // new start and the count of 10, and the 12 typed before is gone and has to be typed again.
  await expect.poll(() => app.toasts).toEqual(['上课时间已被修改，请核对后重新提交']);
  await app.sees(formatTime(timeOf(21), 'YYYY年MM月DD日'));
  await app.sees('共10次结束');
  expect(app.requests(EDIT)).toHaveLength(0);

  await app.tap('重复');
  await app.type('输入课节数', '12');
  await app.tap('确定');
  // The edit reaches the school but its answer doesn't reach the page. The rule therefore differs
  // from the one first opened, and the second try must still go through.
  app.lose(EDIT);
  await app.tap('提交');
  await expect.poll(() => app.toasts).toHaveLength(2);
  await app.tap('提交'); // it was done, and is no colleague's
  await app.sees('新增课节');
  expect(rule.repeat_count).toBe(12);
  expectTimetable(school);
});

test('of a rule that has begun, the later lessons can change alone', async () => {
  const { of } = tenLessons(school);
  const { lesson_recurrence } = await recurrencesOf(of.id);
  // A start yesterday makes the form ask which lessons to change; the other fields stay as the
  // school gave them.
  const begun = { ...lesson_recurrence[0], dtstart: timeOf(-1, '06:00') };
  await openPage('add_edit_lesson', { class_id: of.id, lesson_recurrence: begun });
  await app.sees('30分钟'); // between 06:00 and 06:30
  // Both answers are made up, so the test looks at the request alone and the rule in the school
  // keeps its own start.
  app.answer(CHECK, () => ({}));
  app.answer(EDIT, () => ({}));
  await app.tap('提交');
  // Cancelling the question about the range ends the submission after the check and before the
  // edit.
  await app.tap('取消');
  expect(app.requests(EDIT)).toHaveLength(0);
  await app.tap('提交');
  await app.tap('只修改以后课节');
  await expect.poll(() => app.requests(EDIT)).toMatchObject([{ change_range: 'after' }]);
});
/**
 * Opens the page of all lessons and waits until it shows before asking for the rules, which come
 * in the form the edit page expects.
 */
async function recurrencesOf(class_id: number) {
  const { getLessonRecurrences } = await import('../../lessons/LessonApi/scheduling');
  await openPage('class_all_lessons', { class_id });
  await app.sees('新增课节');
  return (await getLessonRecurrences({ class_id })) as { lesson_recurrence: LessonRecurrence[] };
}

test('nothing is sent before the defaults of the class are there', async () => {
  const { of } = tenLessons(school);
  // The first request for the defaults fails and the retry succeeds. In between there must be no
  // button to submit, because the form is drawn after loading.
  app.fail('GET /lessons/normal/create_config');
  await openPage('add_edit_lesson', { class_id: of.id, support_card_categories: cards });
  await app.sees('重试');
  expect(app.count('提交')).toBe(0);
  await app.tap('重试');
  await app.sees('提交');
});

test('the outlook belongs to the newest rule', async () => {
  await openPage('edit_lesson_repeat_setting', { start_ts: timeOf(0, '09:00') });
  await app.tap('每天重复');
  // Holds back the answer for the daily rule, so that it arrives after the one for the next rule.
  const letFirst = app.hold(PREVIEW);
  await app.type('输入课节数', '5');
  await expect.poll(() => app.requests(PREVIEW)).toHaveLength(1);
  await app.tap('隔天重复');
  // Five lessons every second day from today fall on days 0, 2, 4, 6 and 8. The daily rule would
  // end on day 4, so a late answer that got through would show.
  await app.sees(dayOf(8));
  await letFirst();
  await app.sees(dayOf(8));
  expect(app.requests(PREVIEW).map(({ interval }) => interval)).toEqual([1, 2]);
  // When the newest preview fails, the old date must go too, since it belongs to another rule.
  app.fail(PREVIEW);
  await app.tap('避开节假日');
  await app.misses(dayOf(8));
});
