/*
 * Turns the monthly figures into two chart options, a line of rates and a pair of bars for the
 * counts. Both take the same categories and have no margin at the left or right, so with equal
 * widths their months line up. The rates hide their axis, and the month names stand only under the
 * bars.
 */
import { color, text } from '../../app/look';
import type { ChartOption } from '../../common/chart/draw';
import type { AttendanceMonths } from '../../students/StudentApi/attendance';

const NOTHING = { show: false };
const label = { fontSize: 12, fontFamily: text.amount.fontFamily };

/** The rates, each over its bars. */
export const rateOption = ({ x = [], y = {} }: AttendanceMonths): ChartOption => ({
  grid: { top: 32, left: 0, right: 0, bottom: 8 },
  xAxis: { type: 'category', data: x, show: false },
  yAxis: { type: 'value', show: false },
  series: {
    type: 'line',
    data: y.attendance_rate ?? [],
    clip: false,
    symbol: 'circle',
    symbolSize: 6,
    lineStyle: { width: 2, color: color.blue },
    itemStyle: { color: color.blue },
    label: {
      ...label,
      show: true,
      position: 'top',
      distance: 10,
      color: color.ink,
      formatter: '{c}%',
    },
  },
});

/**
 * A gap of -100% shifts the second series back by a full bar, so the two bars of a month lie on
 * top of each other. That needs equal widths, hence one helper for both. With 4 lessons due and 3
 * attended, the blue bar covers three quarters of the pale one.
 */
const bar = (ink: string, data: number[] = []) => ({
  type: 'bar' as const,
  data,
  barGap: '-100%',
  barMaxWidth: 28,
  itemStyle: { color: ink, borderRadius: [10, 10, 0, 0] },
});

/** What there was to attend, and before it what was attended. */
export const countOption = ({ x = [], y = {} }: AttendanceMonths): ChartOption => ({
  grid: { top: 0, left: 0, right: 0, bottom: 20 },
  xAxis: {
    type: 'category',
    data: x,
    axisTick: NOTHING,
    axisLine: { lineStyle: { color: color.line } },
    axisLabel: { ...label, color: color.hint },
  },
  yAxis: { type: 'value', show: false },
  series: [
    { ...bar(color.bg, y.should_attendance_count), silent: true },
    bar(color.blue, y.attendance_count),
  ],
});
