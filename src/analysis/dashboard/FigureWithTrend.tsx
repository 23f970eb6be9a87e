import { type ReactNode, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { ChartView } from '../../common/chart/ChartView';
import { sparkOption } from '../lineOption';

interface Props {
  /** A point a day. A single one is the figure itself. */
  values?: number[];
  ink: string;
  /** The figure, and what else is said of it. */
  children: ReactNode;
}

/** A figure, and beside it the course of its days in one stroke. */
export function FigureWithTrend({ values = [], ink, children }: Props) {
  const option = useMemo(() => sparkOption(values, ink), [values, ink]);
  return (
    <View style={styles.line}>
      <View style={styles.figure}>{children}</View>
      {values.length > 1 && (
        <View style={styles.trend}>
          <ChartView option={option} height={100} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { gap: 8, flexDirection: 'row', alignItems: 'center' },
  figure: { flexGrow: 1, gap: 8 },
  trend: { width: 160, flexShrink: 1, pointerEvents: 'none' },
});
