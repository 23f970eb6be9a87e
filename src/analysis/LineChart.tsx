import { useMemo } from 'react';
import { ChartView } from '../common/chart/ChartView';
import { lineOption, type Trend } from './lineOption';

/** A trend: a smooth line, fading to nothing underneath. */
export function LineChart({ xData, yData, colorType, percentageMode }: Trend) {
  const option = useMemo(
    () => lineOption({ xData, yData, colorType, percentageMode }),
    [xData, yData, colorType, percentageMode],
  );
  return <ChartView option={option} height={253} />;
}
