/*
 * Draws one direction of the daily cash flow as a line chart, and the net income as a line of
 * text. The chosen `flow_type` is turned into a series name, by which the values are found; they
 * are then changed from fen to yuan for the chart.
 */
import { useMemo } from 'react';
import { StyleSheet } from 'react-native';
import { space, text } from '../../app/look';
import { Text } from '../../app/Text';
import { handleXDateDataSlice } from '../../common/CommonUtils/dateTexts';
import { yuanOf } from '../../common/DecimalUtils/yuanOf';
import type { FlowByDay } from '../AnalysisApi/flow';
import { LineChart } from '../LineChart';

/**
 * The names do more than label: they must equal the series names in the data, or the chart finds
 * no values. `as const` makes the ids a union type for the props.
 */
export const FLOWS = [
  { id: 'inflow', name: '流入' },
  { id: 'outflow', name: '流出' },
] as const;

interface Props {
  days: FlowByDay;
  flow_type: (typeof FLOWS)[number]['id'];
}

/** What came in each day, or went out. */
export function FlowTrend({ days: { x, y = [] }, flow_type }: Props) {
  const shown = FLOWS.find(({ id }) => id === flow_type);
  // Undefined when there is no such series, and passed on like that. Otherwise each value is
  // divided by 100: 12345 fen is drawn as 123.45.
  const values = y.find(({ name }) => name === shown?.name)?.data;
  return (
    <LineChart
      xData={useMemo(() => x?.map(handleXDateDataSlice), [x])}
      yData={useMemo(() => values?.map((fen) => fen / 100), [values])}
      colorType={flow_type === 'outflow' ? 'neon' : undefined}
    />
  );
}

/** Fen. Until they are known, only their name stands there. */
export const NetIncome = ({ amount }: { amount?: number }) => (
  <Text style={styles.net}>
    净收入
    {amount !== undefined && (
      <>
        <Text style={text.dayFigure}>{amount < 0 ? ' -¥' : ' ¥ '}</Text>
        <Text style={text.figure}>{yuanOf(Math.abs(amount))}</Text>
      </>
    )}
  </Text>
);

const styles = StyleSheet.create({
  net: { ...text.small, paddingHorizontal: space.text, paddingBottom: 12 },
});
