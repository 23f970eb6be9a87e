/*
 * Opens the consumption page on answers that each test sets, and checks what the shared loading
 * does when requests fail, lag or come in pages. DAYS feeds the figure over the rows and ROWS the
 * rows, so failing or holding one of them shows how far the other depends on it. Amounts are
 * answered in hundredths: 98712 is awaited as 987.12.
 */
import { expect, test } from 'vitest';
import { app, openPage } from '../../../test/openPage';
import { getDateMmethodTs } from '../../common/CommonUtils/dateRanges';
import { spanOf } from './range';

const DAYS = 'GET /analysis/consume_amount/by_day';
const ROWS = 'GET /dashboard/income_recognition/detail';

/**
 * The amount doubles as the card type's id, so rows of equal amount would share one.
 */
const row = (name: string, total_recg_amount: number, more = {}) => ({
  card_type: { id: total_recg_amount, name },
  total_recg_amount,
  ...more,
});
const open = () => openPage('consume_amount');
/** A figure that no row has. */
const figureOf = (month: number) => 987 + month / 100;

test('another period shows once all its figures are there, and what failed has a retry', async () => {
  // The requested month is written into the amount, 987.06 for June, so the text alone tells whose
  // figures are on screen.
  app.answer(DAYS, ({ start_date }: { start_date: string }) => ({
    total_consume: figureOf(Number(start_date.slice(5, 7))) * 100,
  }));
  await open();
  const ofThisMonth = figureOf(new Date().getMonth() + 1).toFixed(2);
  await app.sees(ofThisMonth);

  // While every request fails nothing new comes, so `askAll` throws and the old period stays with
  // its figures.
  app.setOffline();
  await app.tap('本月');
  await app.tap('上月');
  await expect.poll(() => app.toasts).toHaveLength(1); // though several have failed
  await app.sees('本月');
  await app.sees(ofThisMonth);

  app.setOffline(false);
  // Now the rows do come, which is enough to move on to the other period. The old figure isn't
  // kept, because it belongs to another query.
  app.fail(DAYS);
  await app.tap('本月');
  await app.tap('上月');
  await app.sees('上月');
  await app.misses(ofThisMonth);
  await app.tap('重试');
  // `getMonth` counts from 0, which makes it last month's number counted from 1; January's 0
  // becomes 12.
  await app.sees(figureOf(new Date().getMonth() || 12).toFixed(2));
});

test('at first a slow request holds up no other', async () => {
  app.answer(DAYS, () => ({ total_consume: 98_712 }));
  const letThrough = app.hold(ROWS);
  await open();
  await app.sees('987.12');
  expect(app.count('数据明细')).toBe(0);
  await letThrough();
  await app.sees('数据明细');

  const letFigures = app.hold(DAYS);
  await openPage('consume_amount', spanOf(getDateMmethodTs('lastMonth')));
  await app.scrollTo('口才课卡');
  expect(app.count('987.12')).toBe(0);
  await letFigures();
  await app.sees('987.12');
});

test('dimension, figure and rows change together', async () => {
  // This month may just have begun.
  await openPage('consume_amount', spanOf(getDateMmethodTs('lastMonth')));
  await app.scrollTo('口才课卡');
  // Another dimension asks for rows alone, so their failure leaves the chosen dimension, the
  // figure and the old rows in place.
  app.fail(ROWS);
  await app.tap('课程');
  await expect.poll(() => app.toasts).toHaveLength(1);
  await app.sees('总确认金额');
  await app.sees('口才课卡');

  await app.tap('课程');
  await app.sees('课消金额');
  await app.misses('口才课卡');
  expect(app.requests(DAYS)).toHaveLength(1);
});

test('every figure that any row has is on offer, and money is told in yuan', async () => {
  // Only the second row has a `terminated_amount`, so a menu made from the first row would lack
  // it.
  app.answer(ROWS, () => ({
    list: [
      row('年卡', 1280),
      row('季卡', 0, { terminated_amount: 5000 }),
      { card_type: { id: 3, name: '旧卡', deleted: true }, total_recg_amount: 250 },
    ],
  }));
  await open();
  await app.scrollTo('旧卡（已删除）');
  await app.sees('12.80');
  await app.tap('总确认金额');
  await app.sees('终止冻结金额');
  expect(app.count('课消金额')).toBe(0);
  await app.tap('终止冻结金额');
  await app.sees('50.00');
  await app.misses('12.80');
});

test('students come page by page, under the chip that was tapped', async () => {
  // Page 0 is full with students 0 to 19. Page 1 has just 20 to 22, and a page that isn't full
  // ends the list.
  app.answer(ROWS, ({ group_by, pn }: { group_by: string; pn?: number }) => ({
    list: Array.from({ length: group_by === 'student' && pn === 1 ? 3 : 20 }, (_, place) => ({
      student: { id: (pn ?? 0) * 20 + place, name: `学员${(pn ?? 0) * 20 + place}` },
    })),
  }));
  app.answer(DAYS, () => ({ total_consume: 98_712 }));
  await open();
  await app.sees('987.12');
  await app.sees('终止冻结'); // figures that come later would move the rows
  await app.scrollTo('学员');
  expect(app.requests(ROWS)).toHaveLength(1); // of card types there is no second page
  const list = document.querySelector('section')!.parentElement!.parentElement!;
  const place = list.scrollTop;
  await app.tap('学员');
  await app.sees('学员0');
  expect([place > 0, list.scrollTop]).toEqual([true, place]);
  await app.tap('学员'); // it is chosen already
  await app.scrollTo('学员22');
  expect(app.requests(ROWS).map(({ pn }) => pn)).toEqual([undefined, 0, 1]);
});
