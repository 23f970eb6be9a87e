/*
 * Runs the signs tab against the test school and checks both what is on screen and which requests
 * went out. The clock stands at a fixed day, and each test opens the tab itself. The requests for
 * lessons, in the order they were sent, show which days were loaded; they are mostly polled for,
 * since a day chosen on the strip loads after a delay.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { dayOf } from '../../../school/timetable/lessons';
import { tell } from '../../../shell/modules/tell';
import { topWindow } from '../../../shell/windows/windows';
import { app, school } from '../../../test/openPage';
import { openTab } from '../../../test/openTab';
import { emit } from '../../app/events';
import { moveDay, todayIs, weekOf } from '../../common/time/Day';

/** In the middle of a week, so that the days around it are in sight. The school begins with it. */
const TODAY = vi.hoisted(() => {
  // Hoisted above the imports, so modules that read the date while loading get this one too. Only
  // Date is faked: timers such as the delay before a load run for real.
  const now = new Date('2026-09-16T10:00');
  vi.useFakeTimers({ toFake: ['Date'], now, shouldAdvanceTime: true });
  return now;
});
// A test may move the clock, so the next one gets it back.
afterEach(() => void vi.setSystemTime(TODAY));

const DAY = 'GET /lessons_by_day';
const TIMETABLE = 'GET /timetable_simple';

const day = (away: number) => moveDay(todayIs(), away);
/**
 * A day asked for twice is in here twice, which lets the tests prove that a load was repeated or
 * left out.
 */
const datesAsked = () => app.requests(DAY).map(({ date }) => date);
/** Everything that a lesson's card says. */
const card = async (name: string) =>
  (await app.sees(name)).closest('[role=button]')?.textContent?.replace(/^.*?-\d\d:\d\d/, '');

test('today shows its lessons, how far each is, and what that comes to', async () => {
  await openTab('signs');
  // card() cuts the text up to the end of the first time range, so what is left begins with the
  // name and ends with the progress.
  expect(await card('创意美术启蒙A班')).toBe('创意美术启蒙A班宋雨薇创意美术201画室签到11/12');
  expect(await card('钢琴一对一')).toMatch(/琴房3已签到$/);
  expect(await card('篮球体能提高班')).toMatch(/1号馆约课中学员 6\/10$/);
  expect(await card('硬笔书法三年级班')).toMatch(/205教室已停课$/);
  await app.tap('共101人次，请假3，旷课1，未标记77');
  // A date and time without a zone is read as local, and the window takes seconds rather than
  // milliseconds.
  const midnight = new Date(`${day(0)}T00:00`).getTime() / 1000;
  expect(topWindow()?.address).toBe(
    `/sign_statistic?start_ts=${midnight}&end_ts=${midnight + 86400}`,
  );
});

// The texts of neighbouring elements run together: '学员 14/162请假' is 14/16 students followed by
// 2请假.
test.each([
  [
    'yesterday',
    -1,
    {
      '钢琴一对一(陪练)': '未签到',
      '声乐一对一(考级)': '请假',
      硬笔书法一对一: '旷课',
      色彩一对一: '补课中',
      围棋一对一: '已补课',
      '钢琴一对一(考级)': '已签到',
    },
  ],
  [
    'tomorrow',
    1,
    {
      晨间瑜伽课: '约课锁定中学员 5/12',
      Python编程入门1班: '学员 14/162请假',
      亲子瑜伽课: '约课未开始',
      软笔书法启蒙班: '已停课',
    },
  ],
])('%s, each lesson says how it stands', async (_, away, states) => {
  await openTab('signs');
  await app.tap(day(away));
  // The list of today stays on screen until the chosen day has its own, so wait for a lesson of
  // that day first.
  await app.sees(Object.keys(states)[0]);
  for (const [name, state] of Object.entries(states)) {
    await app.scrollTo(name);
    expect(await card(name)).toMatch(new RegExp(`${state}$`));
  }
});

test('days chosen in quick succession ask for the last one only', async () => {
  await openTab('signs');
  await app.sees('创意美术启蒙A班');
  for (const away of [1, -1, 1]) await app.tap(day(away));
  await app.sees('晨间瑜伽课');
  // The first is the load on opening. The three taps fall within one delay, which starts over with
  // each, so a single request follows.
  expect(datesAsked()).toEqual([day(0), day(1)]);
});

test('a day that answers late leaves the lessons of another in place', async () => {
  await openTab('signs');
  await app.sees('创意美术启蒙A班');
  const answerTomorrow = app.hold(DAY);
  await app.tap(day(1));
  // The request must be out before the next tap. Within the delay, that tap would replace it, and
  // the held answer would be yesterday's.
  await expect.poll(datesAsked).toContain(day(1));
  await app.tap(day(-1));
  await app.sees('钢琴一对一(陪练)');
  await answerTomorrow();
  expect(app.count('晨间瑜伽课')).toBe(0);
  await app.sees('共22人次，请假3，旷课1，未标记1'); // one leave was made up for

  // The late answer was kept for its own day, so tomorrow's lessons show at once although the new
  // request is still held.
  const answerAgain = app.hold(DAY);
  await app.tap(day(1));
  await app.sees('晨间瑜伽课');
  // Today, tomorrow, yesterday and tomorrow again.
  await expect.poll(datesAsked).toHaveLength(4);
  await answerAgain();
});

test('a day that failed says so, and can be tried again; the others are as they were', async () => {
  await openTab('signs');
  await app.sees('创意美术启蒙A班');
  app.fail(DAY);
  await app.tap(day(1));
  await app.sees('服务器开小差了(500)');
  // A failed load must not pass for a day without lessons.
  expect(app.count('今天没有安排课节')).toBe(0);
  await app.tap(day(0));
  await app.sees('创意美术启蒙A班');
  expect(app.count('重试')).toBe(0);

  app.fail(DAY);
  await app.tap(day(1));
  await app.tap('重试');
  await app.sees('晨间瑜伽课');
});

test('without a network the day can still be changed, and all comes with the retry', async () => {
  app.setOffline();
  await openTab('signs');
  await app.sees('无法显示该页面，请检查本机网络情况(-1001)');
  await app.tap(day(1));
  // Requests that fail for want of a network are recorded as well.
  await expect.poll(datesAsked).toEqual([day(0), day(1)]);
  app.setOffline(false);
  await app.tap('重试');
  await app.sees('晨间瑜伽课');
});

test('teachers narrow the lessons down, whatever still comes for all of them', async () => {
  await openTab('signs');
  await app.sees('钢琴一对一');
  // Holds the reload for all teachers that the next line sets off. Its answer comes after the
  // filter has changed, and belongs to a query that is no longer chosen.
  const answerAll = app.hold(DAY);
  tell('viewWillAppear_signs');
  await app.tap('筛选老师');
  await app.sees('不限');
  await app.tap('宋雨薇');
  await app.tap('确定');
  await app.misses('钢琴一对一');
  await answerAll();
  await app.sees('创意美术启蒙A班');
  expect(app.count('钢琴一对一')).toBe(0);

  await app.tap(day(1));
  const { id } = school.staff.find(({ org_id, name }) => org_id === 3 && name === '宋雨薇')!;
  // The filter outlasts a change of day, and goes along with the lessons and the timetable alike.
  await expect.poll(() => app.requests(DAY).at(-1)).toEqual({ date: day(1), teacher_ids: `${id}` });
  expect(app.requests(TIMETABLE).at(-1)).toMatchObject({ teacher_ids: `${id}` });
});

test('the month calendar leads to any day, and stays until a tap beside it', async () => {
  await openTab('signs');
  const title = (date: string) => `${date.slice(0, 4)}年${Number(date.slice(5, 7))}月`;
  await app.tap(title(day(0)));
  await app.tap('下个月');
  const other = `${moveDay(day(0), 1, 'month').slice(0, 7)}-15`;
  await new Promise((settled) => setTimeout(settled, 300)); // the strip stays where it was put
  await app.tap(other);
  await app.sees(title(other));
  await expect.poll(datesAsked).toEqual([day(0), other]);

  await app.tap('关闭');
  await app.misses('下个月');
  await app.sees(other);
});

/** On the strip of weeks. */
async function swipeToNextWeek() {
  let strip: Element | null = await app.sees(day(0));
  // Climbs to the nearest ancestor whose content is wider than itself, which is the one that
  // scrolls. One width of it is one week.
  while (strip && strip.scrollWidth <= strip.clientWidth) strip = strip.parentElement;
  strip!.scrollLeft += strip!.clientWidth;
}

test('a swipe goes on by a week, and shows which of its days have lessons', async () => {
  await openTab('signs');
  await app.sees('创意美术启蒙A班');
  await swipeToNextWeek();
  await expect.poll(datesAsked).toEqual([day(0), day(7)]);
  await expect.poll(() => app.requests(TIMETABLE)).toHaveLength(2);

  const taught = new Set(school.lessons.filter(({ org_id }) => org_id === 3).map(dayOf));
  for (const date of weekOf(day(7))) {
    const disc = (await app.sees(date)).lastElementChild!;
    // A day with lessons has a further element beside its figure. The date is compared too, so
    // that a failure names the day.
    expect([date, disc.childElementCount > 1]).toEqual([date, taught.has(date)]);
  }
});

test('back from a lesson, its ring and the summary are up to date', async () => {
  await openTab('signs');
  await app.tap('Python编程进阶2班');
  const lesson = school.lessons.find(
    (one) => one.class.name === 'Python编程进阶2班' && dayOf(one) === day(0),
  )!;
  // Changes the school's data behind the app's back: one student fewer is unmarked, so 77 becomes
  // 76 once the tab loads again.
  lesson.students.find(({ signed, tag }) => !signed && !tag)!.signed = true;
  await app.back();
  await app.sees('共101人次，请假3，旷课1，未标记76');
  expect(await card('Python编程进阶2班')).toMatch(/签到9\/14$/);
});

test('the next morning today has moved on, and the chosen day is loaded anew', async () => {
  await openTab('signs');
  await app.sees('创意美术启蒙A班');
  // Taken before the clock moves, since day() counts from the current date.
  const [yesterday, today] = [day(0), day(1)];
  vi.setSystemTime(new Date(`${today}T08:00`));
  document.dispatchEvent(new Event('visibilitychange'));
  // The chosen day stays what it was and is asked for a second time, although today is now
  // another.
  await expect.poll(datesAsked).toEqual([yesterday, yesterday]);
  const figure = (await app.sees(today)).querySelector(':not(:has(*))')!;
  await expect.poll(() => getComputedStyle(figure).color).toBe('rgb(13, 115, 252)');
});

test('once the org is left, nothing more is asked of it', async () => {
  await openTab('signs');
  await app.sees('创意美术启蒙A班');
  emit('quit_org');
  tell('viewWillAppear_signs');
  // Showing the tab again would otherwise send a second request.
  expect(datesAsked()).toEqual([day(0)]);
});
