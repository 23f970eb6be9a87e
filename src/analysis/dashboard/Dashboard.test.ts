/*
 * Runs the dashboard against a faked server: which areas show, what happens to a tab when its data
 * can't be loaded, and how often a request is sent. Answers and school data are set before the
 * page opens, because it asks as soon as it is there.
 */
import { expect, test } from 'vitest';
import { app, logIn, openPage, school } from '../../../test/openPage';
import { getDateMmethodTs } from '../../common/CommonUtils/dateRanges';

const MENU = 'GET /dashboard/sub_menu';
const REMAIN = 'GET /dashboard/student_card_remain';
const TREND = 'GET /dashboard/lesson_consume/line_chart/by_day';

test('it begins with the first area that the user may see; another one shows once it is there', async () => {
  app.answer(MENU, () => ({
    view_configs: { show_interaction_analysis: true, show_finance_analysis: true },
  }));
  // Finance comes first although the answer names interaction first: the order is that of the
  // page's own list of areas.
  await openPage('dashboard');
  await app.sees('学费确认收入');
  await app.sees('与上月对比');
  expect(app.count('招生') + app.count('教务')).toBe(0);

  app.setOffline();
  // The tap fails offline, so the old area stays and the tab has to be tapped again.
  await app.tap('家校');
  await expect.poll(() => app.toasts.length).toBeGreaterThan(0);
  await app.sees('学费确认收入');
  app.setOffline(false);
  await app.tap('家校');
  await app.sees('课评率');
  await app.misses('学费确认收入');

  const { start_time, end_time } = getDateMmethodTs('thisMonth');
  await app.tap('家长互动情况');
  await app.sees('家长明细');
  // The first request came from the card, the second from the page it opened. Both must end at the
  // same time.
  const [card, page] = app.requests('GET /dashboard/parent_teacher_interaction');
  expect(page).toMatchObject({ start_ts: start_time, end_ts: card.end_ts });
  expect(Number(card.end_ts)).toBeLessThan(end_time);
});

test('whoever may see nothing is told so', async () => {
  app.answer(MENU, () => ({}));
  await openPage('dashboard');
  await expect.poll(() => app.toasts).toEqual(['错误！没有权限查看仪表盘（前端报警）']);
});

test('stored value is told where it is sold; what is left on cards is asked for once', async () => {
  logIn();
  school.cards = school.cards.filter(({ card_type }) => card_type.category === 'class_hour');
  await openPage('dashboard');
  await app.tap('教务');
  await app.sees('课时消耗');
  expect(app.count('储值额消耗')).toBe(0);
  // One request means that only class hours were asked for; stored value would have made it two.
  expect(app.requests(TREND)).toHaveLength(1);
  await app.tap('本月');
  await app.tap('上月');
  await expect.poll(() => app.requests(TREND)).toHaveLength(2);
  expect(app.requests(REMAIN)).toHaveLength(1);
});
