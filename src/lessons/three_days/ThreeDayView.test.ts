/*
 * Drives the three-day timetable in a browser page: swiping, shared scrolling, opening a lesson,
 * trying again and filtering. The helpers find the scrolling elements by how far their content
 * overflows, since these carry no label to look for.
 */
import { expect, test } from 'vitest';
import { app, openPage } from '../../../test/openPage';
import { dayjs } from '../../common/CommonUtils/dayjs';
import { moveDay, todayIs } from '../../common/time/Day';

const PERIOD = 'GET /lessons_by_period';
const LESSON = '创意美术启蒙A班';

const scrollers = (side: 'scrollWidth' | 'scrollHeight', own: 'clientWidth' | 'clientHeight') =>
  [...document.querySelectorAll('div')].filter(
    (one) => one[side] > one[own] + 100 && getComputedStyle(one).overflow !== 'visible',
  );
const pager = () => scrollers('scrollWidth', 'clientWidth')[0];
const hours = () => scrollers('scrollHeight', 'clientHeight');

/** Brings in the three days after, or those before. */
function swipe(way: -1 | 1) {
  const view = pager();
  view.scrollLeft += way * view.clientWidth;
}
/**
 * The pages lie side by side, so the one in front is the one whose left edge meets the pager's.
 */
const inFront = () =>
  hours().find((one) => Math.abs(one.getBoundingClientRect().left - pager().offsetLeft) < 1)!;

test('a swipe brings in three days at the same hours, and asks for three more', async () => {
  await openPage('three_day_view');
  await app.sees(LESSON);
  inFront().scrollTop = 333;
  await expect.poll(() => hours().map(({ scrollTop }) => scrollTop)).toEqual([333, 333, 333]);
  // One for each page: the days in front and those on either side.
  expect(app.requests(PERIOD)).toHaveLength(3);

  const next = moveDay(todayIs(), 3);
  // The page to the right, mounted before the swipe; the last line expects this same element in
  // front.
  const drawn = hours()[2];
  swipe(1);
  await expect.poll(() => app.requests(PERIOD)).toHaveLength(4);
  // The pages began at -3, 0 and 3 days; after the swipe 6 is the new one, and its period ends on
  // its third day, 8.
  const start_date = moveDay(todayIs(), 6);
  expect(app.requests(PERIOD)[3]).toEqual({ start_date, end_date: moveDay(start_date, 2) });
  await app.sees(dayjs(next).format('DD'));
  await app.misses(LESSON);
  await expect.poll(() => hours().map(({ scrollTop }) => scrollTop)).toEqual([333, 333, 333]);
  expect(inFront()).toBe(drawn); // and not drawn again
});

test('a lesson that is tapped opens', async () => {
  await openPage('three_day_view');
  await app.tap(LESSON);
  await app.sees('共12名');
});

test('days that could not be loaded can be tried again', async () => {
  app.fail(PERIOD); // those before
  // Hits the page in front, whose error offers the button.
  app.fail(PERIOD, '网络繁忙');
  await openPage('three_day_view');
  await app.tap('重试');
  await app.sees(LESSON);
});

test('the chosen teachers hold whatever comes late', async () => {
  await openPage('three_day_view');
  await app.sees(LESSON);
  await app.tap('筛选老师');
  await app.tap('宋雨薇');
  app.hold(PERIOD); // those before
  // Holds back the reply for the chosen teacher until the filter is off again; arriving late, it
  // must not replace the newer lessons.
  const letThrough = app.hold(PERIOD);
  await app.tap('确定');
  await app.misses(LESSON);
  await app.tap('筛选老师');
  await app.tap('不限');
  await app.tap('确定');
  await app.sees('篮球体能提高班');
  await letThrough();
  await app.sees('篮球体能提高班');
  // Requests 0 to 2 came with opening, 3 is the page before, and 4 the one in front.
  expect(app.requests(PERIOD)[4]).toHaveProperty('teacher_ids');
});
