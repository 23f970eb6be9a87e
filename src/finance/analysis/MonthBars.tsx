/*
 * Draws one bar a month with its amount above it, in a chart that may be wider than the screen.
 * `optionOf` turns the two arrays, matched by their index, into the chart's option, while the
 * component sees to width and scrolling. Twelve months take at least 12 × 62 = 744, so they scroll
 * on a narrow phone; two would need 124 and grow to fill the width instead.
 */
import { useMemo, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { ChartView } from '../../common/chart/ChartView';
import type { ChartOption } from '../../common/chart/draw';

interface Props {
  /** "2026-09" */
  months?: string[];
  /** Fen. */
  amounts?: number[];
}

/** So wide a month is at least, or its amount would run into the next. */
const WIDTH = 62;

/** A bar for each month. Many scroll sideways, the newest first in sight. */
export function MonthBars({ months = [], amounts = [] }: Props) {
  // The end can be reached only once the content has its width, so the scroll is made on a change
  // of size and not on mount.
  const scroller = useRef<{ scrollToEnd(options: { animated: boolean }): void }>(null);
  // As long as the same two arrays come in, the chart gets the very same option again, however
  // often the parent renders.
  const option = useMemo(() => optionOf(months, amounts), [months, amounts]);
  return (
    <ScrollView
      ref={scroller as never}
      horizontal
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.content}
      onContentSizeChange={() => scroller.current?.scrollToEnd({ animated: false })}
    >
      <View style={[styles.chart, { minWidth: months.length * WIDTH }]}>
        <ChartView option={option} height={253} />
      </View>
    </ScrollView>
  );
}

const figures = { fontFamily: text.amount.fontFamily, fontSize: 12 };

/**
 * Fen become yuan here: 123450 gives a bar of 1234.5 with the label "¥1234.50". A month with 0
 * keeps its place on the axis but gets no label. As the value axis is hidden, these labels are
 * where the amounts can be read.
 */
const optionOf = (months: string[], amounts: number[]): ChartOption => ({
  grid: { top: 24, left: 0, right: 0, bottom: 24 },
  xAxis: {
    type: 'category',
    data: months,
    axisTick: { show: false },
    axisLine: { lineStyle: { color: color.line } },
    axisLabel: { ...figures, interval: 0, color: color.hint },
  },
  yAxis: { type: 'value', show: false },
  series: {
    type: 'bar',
    silent: true,
    barWidth: '54%',
    itemStyle: { color: color.blue, borderRadius: [6, 6, 0, 0] },
    data: amounts.map((fen) => ({
      value: fen / 100,
      label: {
        ...figures,
        show: fen > 0,
        position: 'top',
        color: color.ink,
        formatter: `¥${(fen / 100).toFixed(2)}`,
      },
    })),
  },
});

const styles = StyleSheet.create({ content: { flexGrow: 1 }, chart: { flexGrow: 1 } });
