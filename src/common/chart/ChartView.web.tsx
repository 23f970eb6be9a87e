import type { EChartsType } from 'echarts/core';
import { useEffect, useRef, useState } from 'react';
import { type HostInstance, StyleSheet, View } from 'react-native';
import type { ChartViewProps } from './ChartView';
import { markerTouches } from './markerTouches';

/** The same, drawn by the browser. */
export function ChartView({ option, height }: ChartViewProps) {
  const view = useRef<HostInstance>(null);
  const [chart, setChart] = useState<EChartsType>();

  useEffect(() => {
    let drawn: EChartsType | undefined;
    let isGone = false;
    import('./drawWeb').then(
      ({ init }) => {
        if (isGone || !view.current) return; // it leaves the page before its effects end
        drawn = init(view.current as unknown as HTMLElement);
        setChart(drawn);
      },
      () => {}, // the place stays empty; the figures beside it stand
    );
    return () => {
      isGone = true;
      drawn?.dispose();
    };
  }, []);
  useEffect(() => chart?.setOption({ animation: false, ...option }, true), [chart, option]);

  return (
    <View
      ref={view}
      style={[styles.touched, { height }]}
      onLayout={() => chart?.resize()}
      {...markerTouches(chart)}
    />
  );
}

const styles = StyleSheet.create({
  touched: { touchAction: 'pan-y' } as object, // a finger that goes along a line reads its values
});
