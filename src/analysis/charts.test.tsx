import { expect, test } from 'vitest';
import { app, openScreen } from '../../test/openPage';
import { Page } from '../app/Page';
import type { AmountShare } from './AmountShare';
import { LineChart } from './LineChart';
import { PieChartList } from './PieChartList';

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
  expect(document.querySelectorAll('svg text')).toHaveLength(4);
});

test('counts are no money, and nothing is said to be nothing', async () => {
  await openScreen(() => (
    <Page>
      <PieChartList list={[{ name: '抖音', value: 7 }]} isNotAmount noChart />
      <PieChartList />
    </Page>
  ));
  await app.sees('7');
  await app.sees('暂无数据');
});

test('a trend of percentages, and one of a single day', async () => {
  await openScreen(() => (
    <Page>
      <LineChart xData={['09-01', '09-02']} yData={['0.00%', '62.50%']} percentageMode />
      <LineChart xData={['10-01']} yData={[4200]} />
    </Page>
  ));
  await app.sees('60%');
  await app.sees('10-01');
  const alone = [...document.querySelectorAll('svg')].at(-1);
  expect(alone?.querySelectorAll('path[fill="#3A84FF"]')).toHaveLength(1);
});
