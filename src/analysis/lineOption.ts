import type { BarSeriesOption, LineSeriesOption } from 'echarts/charts';
import type { TooltipComponentOption } from 'echarts/components';
import { color, text } from '../app/look';
import type { ChartOption } from '../common/chart/draw';

export interface LineTrend {
  /** One label a point. */
  xData?: string[];
  /** Money in yuan, or percentages as the server writes them: "12.50%". */
  yData?: (number | string)[];
  /** "neon" or "yellow", else blue. */
  colorType?: string;
  percentageMode?: boolean;
}

export const trendInks = { blue: '#3A84FF', neon: '#FF507C', yellow: '#EEE061' };
const { blue: BLUE, neon: NEON } = trendInks;
const INKS: Partial<Record<string, string>> = trendInks;

/** From 65 % at the top to nothing. */
const fade = (ink: string) => ({
  type: 'linear' as const,
  x: 0,
  y: 0,
  x2: 0,
  y2: 1,
  colorStops: [
    { offset: 0, color: `${ink}A6` },
    { offset: 1, color: `${ink}00` },
  ],
});

/** "250万" in place of 2500000. */
const short = (value: number) => (Math.abs(value) < 10000 ? value : `${value / 10000}万`);

/** Clear of the finger. */
const above: TooltipComponentOption['position'] = (
  [x, y],
  _params,
  _element,
  _rect,
  { contentSize: [width, height] },
) => [x - width / 2, y - height - 16];

const axisText = { color: color.hint, fontSize: 12, fontFamily: text.amount.fontFamily };

/** What all trends have in common, whatever the number of their lines. */
export const frameOf = (days: string[], unit: string): ChartOption => ({
  grid: { top: '12%', left: 0, right: 12, bottom: 0 }, // half of the last label stands beside its point
  xAxis: {
    type: 'category',
    boundaryGap: days.length === 1, // a line needs two points
    data: days.length ? days : [''], // without data, no axis would be drawn
    axisLabel: axisText,
    axisTick: { show: false },
    axisLine: { lineStyle: { color: color.line } },
  },
  yAxis: {
    type: 'value',
    axisLabel: { ...axisText, formatter: (value: number) => `${short(value)}${unit}` },
    minInterval: 1, // of what is counted there are no parts
    ...(!days.length && { min: 0, max: 0 }),
    splitLine: { show: false },
  },
  tooltip: {
    trigger: 'axis',
    position: above,
    confine: true,
  },
});

const numberOf = (value: number | string) => Number.parseFloat(`${value}`);

export const lineOf = (
  ink: string,
  data: (number | string)[],
  hasPoints = data.length === 1,
): LineSeriesOption => ({
  type: 'line',
  smooth: true,
  smoothMonotone: 'x', // never below a zero
  symbol: 'circle',
  showSymbol: hasPoints,
  symbolSize: 8,
  lineStyle: { width: 1.5, color: ink },
  itemStyle: { color: ink },
  areaStyle: { color: fade(ink) },
  data: data.map(numberOf),
});

/** A single day has no course that a line could show. */
const barOf = (ink: string, data: (number | string)[]): BarSeriesOption => ({
  type: 'bar',
  barWidth: 28,
  itemStyle: { color: ink, borderRadius: [4, 4, 0, 0] },
  data: data.map(numberOf),
});

export function lineOption({
  xData = [],
  yData = [],
  colorType = '',
  percentageMode,
}: LineTrend): ChartOption {
  const unit = percentageMode ? '%' : '';
  const { tooltip, ...frame } = frameOf(xData, unit);
  const ink = INKS[colorType] ?? BLUE;
  return {
    ...frame,
    yAxis: {
      ...frame.yAxis,
      ...(percentageMode && { max: ({ max }: { max: number }) => (max > 0 ? null : 100) }), // not 1%
    } as ChartOption['yAxis'],
    tooltip: { ...tooltip, formatter: `{b}：{c}${unit}` },
    series: xData.length === 1 ? barOf(ink, yData) : lineOf(ink, yData),
  };
}

interface Line {
  name?: string;
  data: number[];
}

/** Two lines over the same days, of which the second may end earlier. */
export const comparisonOption = (days: string[], lines: Line[]): ChartOption => ({
  ...frameOf(days, ''),
  legend: {
    left: 0,
    top: 0,
    itemWidth: 25,
    itemHeight: 8,
    itemGap: 20,
    icon: 'roundRect',
    textStyle: { color: color.ink2, fontSize: 12 },
  },
  series: lines.map(({ name, data }, place) => ({
    ...lineOf(place ? NEON : BLUE, data),
    name,
  })),
});

/** A line alone, without anything that it could be read by. */
export const sparkOption = (data: number[], ink: string): ChartOption => ({
  grid: { top: 10, left: 1, right: 1, bottom: 0 },
  xAxis: { type: 'category', show: false, boundaryGap: false, data: Object.keys(data) },
  yAxis: { type: 'value', show: false },
  series: {
    ...lineOf(ink, data),
    silent: true,
    lineStyle: { width: 2, color: ink },
  },
});
