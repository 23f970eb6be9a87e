/*
 * Drives the pages for the lessons of a class against a simulated school, and checks both what the
 * screen shows and what becomes of the school's records. Before each test ten fresh lessons are
 * planned and kept in the shared variable ten, so tests may change them freely. Most tests open
 * the list, go through the batch menu by its button texts, and then wait with expect.poll, as the
 * records change some time after a tap. Some act as a colleague by changing the school directly
 * while the page still shows what it loaded earlier.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { actOf } from '../../../school/books/act';
import type { LessonRecord } from '../../../school/School';
import { timeOf } from '../../../school/sample/dates';
import { delayLessons } from '../../../school/timetable/delay';
import { deleteLessons, planLessons } from '../../../school/timetable/plan';
import { addRule } from '../../../school/timetable/rules';
import { lessonsOf } from '../../../school/timetable/settle';
import { signIn } from '../../../school/timetable/signsBooks';
import { delayed } from '../../../school/timetable/times';
import { expectTimetable } from '../../../test/expectTimetable';
import { app, logIn, openPage, school } from '../../../test/openPage';
import { changed, tenLessons } from '../../../test/tenLessons';
import { SelectDateModule } from '../../app/NativeUtils/modules';
import { formatTime } from '../../common/CommonUtils/dateTexts';

const DELAY = 'POST /lesson/date/batch';
const LIST = 'GET /lessons_by_class/by_month';
/**
 * Changing the deduction later takes this count from 1 to 2.
 */
const cards = { class_hour: { count: 1 }, duration: {} };

let ten: ReturnType<typeof tenLessons>;
beforeEach(() => {
  ten = tenLessons(school);
  // The class and its lessons all share this one object. A change that wrote into it, rather than
  // giving a lesson new cards, would show on all ten.
  for (const one of [ten.of, ...ten.lessons]) one.support_card_categories = cards;
});
/**
 * What a test passes comes last and so overrides the defaults.
 */
const open = (more = {}) =>
  openPage('class_all_lessons', { class_id: ten.of.id, support_card_categories: cards, ...more });
/**
 * A row is found by its day alone, which works as long as no two lessons fall on the same day.
 */
const timeText = ({ start_time }: LessonRecord) => formatTime(start_time, 'MM月DD日');

/**
 * Needs the list to be open, and ends right after the change was picked from the menu. On the way
 * it confirms with nothing ticked, which must bring a toast and no menu.
 */
async function chooseSome(change: string) {
  await app.tap('批量操作');
  await app.tap('手动选择课节');
  await app.tap('批量修改...');
  await expect.poll(() => app.toasts.at(-1)).toBe('请选择要修改的课节');
  // Places count from 0, so these are the second, fourth and sixth lesson. The tap on the fourth
  // has no effect, hence two chosen below.
  for (const place of [1, 3, 5]) await app.tap(timeText(ten.lessons[place])); // the fourth is signed
  await app.sees('已选择2课节');
  await app.tap('批量修改...');
  await app.tap(change);
}
/**
 * Stands in for the native time wheel: each time it is shown it answers at once with the next of
 * the given times, so they must be listed in the order in which the test opens it.
 */
const picks = (...times: string[]) =>
  vi
    .spyOn(SelectDateModule, 'show')
    .mockImplementation((_, answer) => answer(timeOf(0, times.shift())));

/**
 * The key is the menu entry to tap, the first function carries the change through from there, and
 * the second tells whether a lesson has been changed.
 */
const changes: Record<string, [() => Promise<unknown>, (lesson: LessonRecord) => boolean]> = {
  修改上课时间: [
    async () => {
      // The start becomes 10:00, then the end 09:30, which lies before it, and at last 11:00.
      const wheel = picks('10:00', '09:30', '11:00');
      await app.tap('开始时间');
      await app.sees('10:00');
      await app.tap('结束时间');
      // The wheel for the end must begin at the start just chosen. The call is looked up with ?.
      // because it may not have happened yet when polling begins.
      await expect.poll(() => wheel.mock.calls[1]?.[0].selectDate).toBe(`${timeOf(0, '10:00')}`);
      // With the end before the start this doesn't go through, and the form stays open for another
      // end.
      await app.tap('提交');
      await app.tap('结束时间');
      await app.sees('11:00');
      await app.tap('提交');
    },
    ({ start_time }) => formatTime(start_time, 'HH:mm') === '10:00',
  ],
  批量延后: [
    async () => {
      // More than 99 days can't be entered: 150 turns into 99. Lessons put off that far lie beyond
      // day 90, which is what the check below looks for.
      await app.type('填写天数', '150');
      await app.sees('99');
      await app.tap('确定');
    },
    ({ start_time }) => start_time > timeOf(90),
  ],
  批量停课: [
    async () => {
      await app.type('输入停课原因(必填)', '台风');
      await app.tap('提交');
    },
    ({ suspended }) => !!suspended,
  ],
  修改每节扣课数: [
    async () => {
      await app.sees('修改扣课数');
      await app.tap('2');
      await app.tap('确定');
    },
    ({ support_card_categories: one }) => one?.class_hour?.count === 2,
  ],
  修改老师: [
    async () => {
      // Confirming without a teacher asks whether to clear them. Backing out there leaves the
      // lessons ticked, so the menu can be opened again at once.
      await app.tap('确定');
      await app.tap('取消'); // nobody was chosen
      await app.tap('批量修改...');
      await app.tap('修改老师');
      await app.tap(ten.teacher.name);
      await app.tap('确定(1)');
    },
    ({ teachers }) => teachers.includes(ten.teacher),
  ],
  修改教室: [() => app.tap('清除选择'), ({ classroom }) => !classroom],
  删除: [() => app.tap('确定'), (lesson) => !school.lessons.includes(lesson)],
};

// One test for each entry of the table, named after its key.
test.for(Object.entries(changes))(
  'chosen lessons change together: %s',
  async ([name, [make, isNew]]) => {
    await open();
    await chooseSome(name);
    await make();
    // One digit for each of the ten lessons, 1 where it changed. Only the second and sixth did;
    // the signed fourth keeps its 0.
    await expect.poll(() => changed(ten.lessons, isNew)).toBe('0100010000');
    await app.sees('新增课节'); // nothing is being chosen any more
    expectTimetable(school);
  },
);

test('who moves lessons onto others hears of it first', async () => {
  const { of, lessons } = ten;
  // Another open class in the same organisation, to be given the same teachers.
  const [other] = school.classes.filter((one) => one.org_id === 3 && one !== of && !one.closed);
  const { teachers } = of;
  // This lesson stands one day after the last of the ten and has their teachers, so putting all
  // ten off by a day runs into it.
  planLessons(school, other, [delayed(lessons[9], 1)], { teachers });
  await open();
  const delay = async () => {
    await app.type('填写天数', '1');
    await app.tap('确定');
    await app.sees('时间存在冲突');
  };
  // The second and sixth lesson would land on the third and seventh, which don't move. These are
  // the two clashes counted below.
  await chooseSome('批量延后');
  await delay();
  expect(app.count(of.name)).toBe(2); // those that stay
  await app.tap('返回修改');

  for (const lesson of lessons) lesson.rule = undefined; // they needn't repeat
  await open();
  await app.tap('批量操作');
  await app.tap('全部课节');
  await app.tap('批量延后');
  await delay();
  await app.sees(`老师时间冲突(${teachers[0].name})`);
  expect(app.count(of.name)).toBe(0); // all go along
  // The clash is shown before anything is sent; only the tap that follows sends the change.
  expect(app.requests(DELAY)).toHaveLength(0);
  await app.tap('仍然提交');
  await expect.poll(() => app.requests(DELAY)).toHaveLength(1);
});

test.each(['手动选择课节', '全部课节'])(
  'lessons that a colleague has put off meanwhile aren’t put off twice unasked: %s',
  async (which) => {
    const { lessons } = ten;
    await open();
    await app.tap('批量操作');
    await app.tap(which);
    // The two ways differ just here: one lesson is ticked by hand, or all to come are taken.
    if (which === '手动选择课节') {
      await app.tap(timeText(lessons[9]));
      await app.tap('批量修改...');
    }
    await app.tap('批量延后');
    await app.type('填写天数', '1');
    // Read before the colleague moves the lesson, so that both checks below measure from where it
    // first stood.
    const [{ start_time }] = lessons.slice(9);
    // The page has already been given the lessons with their old times, so what it knows is now
    // out of date.
    delayLessons(school, lessons.slice(8), 1);
    await app.tap('确定');
    await app.sees('上课时间已被修改，是否仍延后1天？');
    await app.tap('取消');
    // Declining sends nothing: the lesson has moved by the colleague's one day, which is 86,400
    // seconds.
    expect(lessons[9].start_time).toBe(start_time + 86_400);
    app.lose(DELAY);
    await app.tap('确定');
    await app.tap('确定');
    await expect.poll(() => app.toasts).toHaveLength(1);
    await app.tap('确定'); // it moved them itself
    await app.sees('新增课节');
    // The colleague's day and the user's day make two. A third would mean that confirming again
    // after the lost request had moved the lesson twice.
    expect(lessons[9].start_time).toBe(start_time + 2 * 86_400);
  },
);

test('a change that fails leaves the lessons ticked', async () => {
  await open();
  // The request rejects before the list is told of any change, so the choice isn't cleared and the
  // user can try again.
  app.fail('POST /lessons/batch_delete.json');
  await chooseSome('删除');
  await app.tap('确定');
  await expect.poll(() => app.toasts).toContain('服务器开小差了');
  await app.sees('已选择2课节');
});

test('a ticked lesson that a colleague deletes or signs meanwhile doesn’t keep the others from changing', async () => {
  const { of, lessons } = ten;
  await open();
  await app.tap('批量操作');
  await app.tap('手动选择课节');
  for (const place of [0, 1, 2]) await app.tap(timeText(lessons[place]));
  // Of the three ticked lessons the first is now gone and the second signed, which leaves
  // lessons[2] as the only one that can still be deleted.
  deleteLessons(school, [lessons[0]]);
  signIn(school, lessons[1], lessons[1].students[0], 1, actOf());
  await app.tap('批量修改...');
  await app.tap('删除');
  await app.tap('确定');
  // The first attempt only takes the other two out of the choice. It has to be confirmed again to
  // delete the one that is left.
  await app.sees('已选择1课节');
  await app.tap('批量修改...');
  await app.tap('删除');
  await app.tap('确定');
  await app.sees('新增课节');
  expect(lessonsOf(school, of)).toEqual([lessons[1], ...lessons.slice(3)]);
});

test('who assists is asked for where a class can have assistants', async () => {
  // Logging in comes first, since it is the stored organisation that gets the extra setting, and
  // that must be there before the page reads it.
  logIn();
  const org = JSON.parse(localStorage.getItem('tovrel:org')!);
  localStorage.setItem('tovrel:org', JSON.stringify({ ...org, teacher_assistant: true }));
  // Both are needed for the page with assistants: the organisation's setting and a class of type
  // group.
  await open({ class_type: 'group' });
  await chooseSome('修改老师');
  await app.sees('助教老师');
});

test('all lessons to come are put off, then all that nobody has signed are deleted', async () => {
  const starts = ten.lessons.map(({ start_time }) => start_time);
  await open();
  await app.tap('批量操作');
  await app.tap('全部课节');
  await app.tap('批量延后');
  // An empty field and a 0 are refused with different toasts, and neither sends anything.
  await app.tap('确定');
  await app.type('填写天数', '0');
  await app.tap('确定');
  expect(app.toasts).toEqual(['请输入延后天数', '延后天数不能为0']);
  await app.type('延后天数', '1');
  await app.tap('确定');
  // Daily lessons put off by a day mostly land where their neighbour began, so few have a start
  // that is new. That is why the check asks for more than none rather than for a number.
  const isMoved = (lesson: LessonRecord) => !starts.includes(lesson.start_time);
  await expect.poll(() => ten.lessons.filter(isMoved).length).toBeGreaterThan(0);
  // The whole class is named by its id and no lesson ids are sent.
  expect(app.requests(DELAY)[0]).toEqual({
    change_all: '1',
    class_id: ten.of.id,
    delay_days: 1,
  });
  expectTimetable(school);

  await app.tap('批量操作');
  await app.tap('全部课节');
  await app.tap('删除');
  await app.tap('确定');
  await expect.poll(() => lessonsOf(school, ten.of).length).toBe(2);
  expectTimetable(school);
});

test('a rule is deleted with the lessons that nobody has signed', async () => {
  await open();
  await app.tap('批量操作');
  await app.tap('每天的06:00-06:30');
  await app.tap('删除');
  await app.tap('确定');
  await expect.poll(() => lessonsOf(school, ten.of).length).toBe(2);
  expect(school.rules.some((rule) => rule.class === ten.of)).toBe(false);
  expectTimetable(school);
});

test('a long class is listed month by month, from any month on', async () => {
  const { of } = ten;
  // The rule runs daily from day 40 for 60 lessons, so its last one is on day 40 + 59 = 99, the
  // day scrolled to below.
  const first = { start_time: timeOf(40, '08:00'), end_time: timeOf(40, '09:00') };
  addRule(school, of, { ...first, freq: 'DAILY', interval: 1, repeat_count: 60 });
  await open();
  await app.scrollTo(formatTime(timeOf(99), 'MM月DD日'));
  const sent = app.requests(LIST);
  expect(sent.length).toBeGreaterThan(2);
  // The list begins without a month until the user picks one.
  expect(sent[0]).not.toHaveProperty('month');
  const year = formatTime(timeOf(0), 'YYYY');
  // Months count from 0 in Date, so this is January of last year, in seconds as the picker gives
  // them.
  vi.spyOn(SelectDateModule, 'show').mockImplementation((_, answer) =>
    answer(new Date(Number(year) - 1, 0).getTime() / 1000),
  );
  await app.tap(formatTime(timeOf(99), 'YYYY年MM月'));
  await app.sees(`${Number(year) - 1}年01月`); // nothing was taught then, but it leads back
  await app.sees('共0节课');
});

test('a lesson that was deleted on its own page changes the numbers of the others', async () => {
  const [first] = ten.lessons;
  await open();
  await app.tap(timeText(first));
  await app.sees('更多');
  deleteLessons(school, [first]);
  await app.back();
  await app.misses(timeText(first));
  // One request came from opening the page and one from coming back to it.
  await expect.poll(() => app.requests(LIST).length).toBe(2);
});

test('what a lesson got on its own page together with all later ones shows on all', async () => {
  const { lessons } = ten;
  const room = school.classrooms.find(({ name }) => name === '203教室')!;
  await open();
  await app.tap(timeText(lessons[3]));
  await app.sees('更多');
  // The fourth lesson to the tenth are seven, though only the fourth was opened.
  for (const lesson of lessons.slice(3)) lesson.classroom = room;
  await app.back();
  await expect.poll(() => app.count('203教室')).toBe(7);
});

// The first class is both finished and deleted, and being finished is the reason given.
test.for([
  [{ close: true, delete: true }, '班级已完结，不可操作'],
  [{ delete: true }, '班级已删除，不可操作'],
] as const)('a class that is over gets no more lessons', async ([state, reason]) => {
  await open(state);
  await app.tap('新增课节');
  await expect.poll(() => app.toasts).toEqual([reason]);
});

test('lessons are numbered anew from a day on, once', async () => {
  const { of, lessons } = ten;
  const numbers = () => lessons.map(({ lesson_no }) => lesson_no).join();
  const show = vi
    .spyOn(SelectDateModule, 'show')
    .mockImplementation((_, answer) => answer(timeOf(4, '15:00')));
  await openPage('change_lesson_reset_times', { class_id: of.id });
  await app.tap('添加时间');
  await app.sees(formatTime(timeOf(4), 'YYYY年MM月DD日'));
  // The new count starts on day 4 at 15:00, which the fourth lesson is the first to follow: three
  // lessons keep 1 to 3 and seven begin again at 1.
  expect(numbers()).toBe('1,2,3,1,2,3,4,5,6,7');
  expectTimetable(school);
  await app.tap('添加时间');
  await expect.poll(() => app.toasts).toEqual(['已存在相同的时间，不能重复添加']);
  // The picker did open a second time, so a repeated time is refused only after it was chosen.
  expect(show).toHaveBeenCalledTimes(2);
  await app.tap(formatTime(timeOf(4), 'YYYY年MM月DD日'));
  await app.tap('删除');
  await app.tap('确定');
  // Without the reset the numbers run through from 1 to 10 again.
  await expect.poll(numbers).toBe('1,2,3,4,5,6,7,8,9,10');
});
