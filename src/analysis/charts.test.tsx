/*
 * Draws pies and line charts on a page and reads them back from the DOM: the texts of the SVGs,
 * their filled paths and the value labels. A test opens its screen, then waits with app.sees for a
 * text that a drawn chart must show. The plain queries after that don't wait by themselves, so
 * they rely on this order. The last test sends touches by hand and polls until the told values
 * have changed.
 */
import { expect, test } from 'vitest';
import { app, openScreen } from '../../test/openPage';
import { Page } from '../app/Page';
import type { AmountShare } from './AmountShare';
import { LineChart } from './LineChart';
import { PieChartList } from './PieChartList';

/**
 * Amounts are in hundredths of a yuan: 1_000_000 is ¥10000.00, or ¥1.00万. Shares are taken of the
 * sizes without their signs, so 课卡 has 1000000 / (1000000 + 12340) = 98.78%.
 */
const shares: AmountShare[] = [
  { name: '课卡', amount: 1_000_000, count: 3 },
  { name: '杂费', amount: -12_340 },
];

test('a total is drawn with its shares, in yuan or 万', async () => {
  await openScreen(() => (
    <Page>
      <PieChartList list={shares} isYuan2Wan pieTitle="总金额" pieSubtext="¥1.01万" />
      <PieChartList list={shares} noChart />
    </Page>
  ));
  await app.sees('98.78%');
  await app.sees('总金额');
  await app.sees('¥1.00万');
  await app.sees('¥123.40');
  await app.sees('¥10000.00');
  // The second list has noChart, so these four texts belong to the pie of the first.
  expect(document.querySelectorAll('svg text')).toHaveLength(4);
});

test('counts are no money, and nothing is said to be nothing', async () => {
  await openScreen(() => (
    <Page>
      <PieChartList list={[{ name: '抖音', value: 7 }]} isNotAmount noChart />
      <PieChartList />
    </Page>
  ));
  // The exact text shows that isNotAmount adds neither ¥ nor decimals.
  expect((await app.sees('7')).textContent).toBe('7');
  await app.sees('暂无数据');
});

test('a trend of percentages, one of a single day, and one of nothing', async () => {
  await openScreen(() => (
    <Page>
      <LineChart />
      <LineChart xData={['09-01', '09-02']} yData={['0.00%', '62.50%']} percentageMode />
      <LineChart xData={['10-01']} yData={[4200]} />
    </Page>
  ));
  await app.sees('60%');
  // SVGs without words are passed over; the first one left is the chart without data, which still
  // gets an axis from 0 to 1.
  const [nothing] = document.querySelectorAll('svg:has(text)');
  expect([...nothing.querySelectorAll('text')].map((axis) => axis.textContent)).toEqual(['0', '1']);
  await app.sees('10-01');
  // A single day has no second point to draw a line to, so one filled shape must show it.
  const alone = [...document.querySelectorAll('svg')].at(-1);
  expect(alone?.querySelectorAll('path[fill="#3A84FF"]')).toHaveLength(1);
});

test('many small shares and large sums can be read', async () => {
  // The values add up to 1239: 900 is 72.64%, 300 is 24.21% and 9 is 0.73%. From 8 (0.65%) down
  // they get no percentage in the pie.
  const channels = [900, 300, 9, 8, 7, 6, 5, 4].map((value) => ({ name: '渠道', value }));
  await openScreen(() => (
    <Page>
      <PieChartList list={channels} isNotAmount />
      <LineChart xData={['09-01', '09-02']} yData={[0, 2_500_000]} />
    </Page>
  ));
  await app.sees('250万');
  const texts = [...document.querySelectorAll('svg text')].map(({ textContent }) => textContent);
  expect(texts.filter((text) => text.endsWith('%'))).toEqual(['72.64%', '24.21%', '0.73%']);
});

test('a value goes when the page scrolls under the finger, and when another chart is touched', async () => {
  const days = ['09-01', '09-02'];
  await openScreen(() => (
    <Page>
      <LineChart xData={days} yData={[300, 300]} />
      <LineChart xData={days} yData={[500, 500]} />
    </Page>
  ));
  await app.sees('500');
  const charts = document.querySelectorAll('svg:has(text)');
  function touch(target: Element) {
    // The touch lands 20 from the right edge, near the last day, which is why 09-02 is told.
    const { right, top } = target.getBoundingClientRect();
    const at = { clientX: right - 20, clientY: top + 100, bubbles: true };
    const touches = [new Touch({ identifier: 1, target, ...at })];
    target.dispatchEvent(new TouchEvent('touchstart', { ...at, targetTouches: touches }));
    target.dispatchEvent(new MouseEvent('mousemove', at)); // for a browser without a touch screen
  }
  // With visibilityProperty, a label that is still in the DOM but has visibility: hidden doesn't
  // count as told.
  const told = () =>
    [...document.querySelectorAll('div')]
      .filter((one) => !one.children.length && one.checkVisibility({ visibilityProperty: true }))
      .map(({ textContent }) => textContent)
      .filter((text) => text.includes('：'));

  touch(charts[0]);
  await expect.poll(told).toEqual(['09-02：300']);
  touch(charts[1]);
  await expect.poll(told).toEqual(['09-02：500']);
  // Browsers send pointercancel when they take over a touch for scrolling.
  charts[1].dispatchEvent(new PointerEvent('pointercancel', { bubbles: true }));
  charts[1].dispatchEvent(new TouchEvent('touchend', { bubbles: true }));
  await expect.poll(told).toEqual([]);
});
