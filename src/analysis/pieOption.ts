import type { PieSeriesOption } from 'echarts/charts';
import { sum } from 'es-toolkit';
import { color, text } from '../app/look';
import type { ChartOption } from '../common/chart/draw';
import type { Slice } from './AmountShare';

/**
 * Where the first slice begins, so that the largest has its middle at the right: the others share
 * the left, where labels have room above one another beside their slices.
 */
function startOf(slices: Slice[]) {
  const values = slices.map(({ value }) => value);
  const largest = Math.max(...values);
  const before = sum(values.slice(0, values.indexOf(largest)));
  return ((before + largest / 2) / (sum(values) || 1)) * 360;
}

/** A ring with the share of each slice beside it, and a title in its hole. */
export const pieOption = (slices: Slice[], title = '', subtitle = ''): ChartOption => ({
  title: {
    show: !!title && !!subtitle,
    text: title,
    subtext: subtitle,
    left: '49%',
    top: '40%',
    textAlign: 'center',
    textStyle: { color: color.ink2, fontSize: 14, fontWeight: 'normal' },
    subtextStyle: { color: color.ink, fontSize: 16, fontFamily: text.amount.fontFamily },
  },
  series: {
    type: 'pie',
    silent: true,
    startAngle: startOf(slices),
    radius: ['45%', '60%'],
    itemStyle: { borderColor: color.card, borderWidth: 1.5 },
    label: {
      formatter: '{d}%',
      color: color.card,
      fontFamily: text.amount.fontFamily,
      backgroundColor: '#000000B2',
      padding: [5, 5],
      borderRadius: 2,
      overflow: 'none',
      bleedMargin: 0,
      minMargin: 4, // from one another
      distanceToLabelLine: 0,
    },
    avoidLabelOverlap: false, // it piles up those of small shares, far from their slices
    labelLayout: { hideOverlap: true },
    labelLine: { length: 10, length2: 10 },
    data: slices.map(({ name, value, color }) => ({
      name,
      value,
      itemStyle: { color },
      ...(!value && { label: { show: false }, labelLine: { show: false } }),
    })),
  },
  // Beside a smaller ring, the labels have room on the narrowest phones, too.
  media: [
    {
      query: { maxWidth: 290 },
      option: { series: { radius: ['38%', '50%'], labelLine: { length: 6, length2: 6 } } },
    },
  ],
});

/** A ring alone: each slice says what it is, and its yuan. */
export function namedPieOption(slices: Slice[]): ChartOption {
  const { series } = pieOption(slices.map((slice) => ({ ...slice, value: slice.value / 100 })));
  const { label, ...ring } = series as PieSeriesOption;
  return {
    series: {
      ...ring,
      radius: ['35%', '47%'], // the labels at its sides don't reach it
      avoidLabelOverlap: true,
      labelLayout: undefined,
      label: {
        ...label,
        formatter: '{b}：\n{c}元 {d}%',
        fontFamily: undefined,
        fontSize: 10,
        lineHeight: 15,
        width: 86,
        overflow: 'break',
        edgeDistance: 10,
        alignTo: 'edge',
      },
    },
    media: [
      {
        query: { maxWidth: 345 },
        option: {
          series: { radius: ['30%', '40%'], label: { width: 66 }, labelLine: { length: 6 } },
        },
      },
    ],
  };
}
