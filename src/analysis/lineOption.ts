import type { TooltipComponentOption } from 'echarts/components';
import { color, text } from '../app/look';
import type { ChartOption } from '../common/chart/draw';

export interface Trend {
  /** One label a point. */
  xData?: string[];
  /** Money in yuan, or percentages as the server writes them: "12.50%". */
  yData?: (number | string)[];
  /** "neon" or "yellow", else blue. */
  colorType?: string;
  percentageMode?: boolean;
}

const INKS: Partial<Record<string, string>> = { neon: '#FF507C', yellow: '#EEE061' };
const BLUE = '#3A84FF';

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

export function lineOption({
  xData = [],
  yData = [],
  colorType = '',
  percentageMode,
}: Trend): ChartOption {
  const ink = INKS[colorType] ?? BLUE;
  const unit = percentageMode ? '%' : '';
  const isEmpty = !xData.length;
  const isAlone = xData.length === 1; // a line needs two points
  return {
    grid: { top: '12%', left: 0, right: 0, bottom: 0 },
    xAxis: {
      type: 'category',
      boundaryGap: isAlone,
      data: isEmpty ? [''] : xData, // without data, no axis would be drawn
      axisLabel: axisText,
      axisTick: { show: false },
      axisLine: { lineStyle: { color: color.line } },
    },
    yAxis: {
      type: 'value',
      axisLabel: { ...axisText, formatter: (value: number) => `${short(value)}${unit}` },
      minInterval: 1, // of what is counted there are no parts
      ...(isEmpty && { min: 0, max: 0 }),
      splitLine: { show: false },
    },
    tooltip: {
      trigger: 'axis',
      position: above,
      confine: true,
      formatter: `{b}：{c}${unit}`,
    },
    series: {
      type: 'line',
      smooth: true,
      smoothMonotone: 'x', // never below a zero
      symbol: 'circle',
      showSymbol: isAlone,
      symbolSize: 8,
      lineStyle: { width: 1.5, color: ink },
      itemStyle: { color: ink },
      areaStyle: { color: fade(ink) },
      data: yData.map((value) => Number.parseFloat(`${value}`)),
    },
  };
}
