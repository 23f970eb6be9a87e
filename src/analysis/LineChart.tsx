import { useMemo } from 'react';
import { ChartView } from '../common/chart/ChartView';
import { type LineTrend, lineOption } from './lineOption';

/** A trend: a smooth line, fading to nothing underneath. */
export function LineChart({ xData, yData, colorType, percentageMode }: LineTrend) {
  const option = useMemo(
    () => lineOption({ xData, yData, colorType, percentageMode }),
    [xData, yData, colorType, percentageMode],
  );
  return <ChartView option={option} height={253} />;
}
