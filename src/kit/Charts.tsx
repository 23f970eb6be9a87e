/*
 * Draws line and pie charts from constant series, covering the usual case along with the awkward
 * ones: a single point, no data, a negative share and very small shares. Loading of the chart code
 * is started as the module is evaluated, ahead of the first render. The line series must stay
 * equally long, since days and values are paired by position.
 */
import { StyleSheet, View } from 'react-native';
import type { AmountShare } from '../analysis/AmountShare';
import { LineChart } from '../analysis/LineChart';
import { PieChartList } from '../analysis/PieChartList';
import { layout, space } from '../app/look';
import { fetchCharts } from '../common/chart/fetchCharts';

// Started here and not awaited, so the charts may be rendered before it has finished.
fetchCharts();

/**
 * Gives '09-01' to '09-19', nineteen labels for the nineteen incomes below. The index starts at 0,
 * hence the added 1.
 */
const days = Array.from({ length: 19 }, (_, day) => `09-${String(day + 1).padStart(2, '0')}`);
const income = [
  4200, 4000, 5400, 7300, 15200, 12600, 3300, 4300, 5500, 5100, 7400, 16800, 12800, 3200, 5000,
  4700, 5400, 6300, 4100,
];
/**
 * Percentages are passed as text with the sign: 4200 becomes '21.00%' and the highest income,
 * 16800, becomes '84.00%'.
 */
const rates = income.map((value) => `${(value / 200).toFixed(2)}%`);
/**
 * Both slices stay arrays, so that the chart receives a series of one point.
 */
const [firstDay, firstIncome] = [days.slice(0, 1), income.slice(0, 1)];

/**
 * One share is negative, and one also carries a count. The total shown with this pie is fixed text
 * and does not follow these amounts.
 */
const ways: AmountShare[] = [
  { name: '签到课消', amount: 5842000 },
  { name: '时段卡结转', amount: 3180000 },
  { name: '过期消耗金额', amount: 1860000, count: 12 },
  { name: '退转手续费', amount: -1340000 },
  { name: '终止冻结', amount: 930000 },
  { name: '自由扣课', amount: 210000 },
];
const cards: AmountShare[] = [
  { name: '课时卡', amount: 61280000, card_type: 'class_hour' },
  { name: '时段卡', amount: 15840000, card_type: 'duration' },
  { name: '储值卡', amount: 9300000, card_type: 'fee' },
];

/**
 * Two large shares and six slivers: the last six add up to 43 of 1243, about 3.5 percent, which
 * crowds that end of the pie. These entries use value and not amount, in step with isNotAmount
 * where they are drawn.
 */
const channels: AmountShare[] = [900, 300, 12, 9, 8, 6, 5, 3].map((value, place) => ({
  name: `渠道${place + 1}`,
  value,
}));

export const Charts = () => (
  <View>
    <View style={styles.card}>
      <LineChart xData={days} yData={income} />
    </View>
    <View style={styles.card}>
      <LineChart xData={days} yData={rates} colorType="neon" percentageMode />
    </View>
    <View style={styles.card}>
      <LineChart xData={firstDay} yData={firstIncome} colorType="yellow" />
    </View>
    <View style={styles.card}>
      <LineChart />
    </View>
    <View style={styles.card}>
      <PieChartList list={ways} pieTitle="总金额" pieSubtext="¥13.36万" />
    </View>
    <View style={styles.card}>
      <PieChartList list={channels} isNotAmount />
    </View>
    <View style={styles.card}>
      <PieChartList list={cards} isYuan2Wan noChart />
    </View>
    <View style={styles.card}>
      <PieChartList />
    </View>
  </View>
);

/**
 * The paddings come after the spread so that they win over any that the shared card style sets.
 */
const styles = StyleSheet.create({
  card: { ...layout.card, paddingHorizontal: space.inside, paddingVertical: 16 },
});
