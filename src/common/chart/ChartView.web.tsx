import type { EChartsType } from 'echarts/core';
import { useEffect, useRef, useState } from 'react';
import { type HostInstance, View } from 'react-native';
import type { ChartViewProps } from './ChartView';

/** The same, drawn by the browser. */
export function ChartView({ option, height }: ChartViewProps) {
  const view = useRef<HostInstance>(null);
  const [chart, setChart] = useState<EChartsType>();

  useEffect(() => {
    let drawn: EChartsType | undefined;
    let isGone = false;
    import('./drawWeb').then(
      ({ init }) => {
        if (isGone) return;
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

  return <View ref={view} style={{ height }} onLayout={() => chart?.resize()} />;
}
