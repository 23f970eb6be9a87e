/*
 * Shows a total above a line chart of its days. Money comes in as fen and is turned into yuan for
 * both; other values pass through as they are, and the remaining props go on to LineChart.
 */
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { handleXDateDataSlice } from '../../common/CommonUtils/dateTexts';
import { Figure } from '../../common/controls/Figure';
import { QXPriceFenDecimal } from '../../common/DecimalUtils/QXPriceFenDecimal';
import { LineChart } from '../LineChart';

interface Props {
  /** What the days come to. */
  total?: number | string;
  unit?: string;
  /** "YYYY-MM-DD" */
  days?: string[];
  /** A percentage is a text: "62.50%". */
  values?: (number | string)[];
  /** Fen. */
  isMoney?: boolean;
  percentageMode?: boolean;
  colorType?: string;
}

/** A total, and the course of its days. */
export function Trend({ total, unit, days, values, isMoney, ...look }: Props) {
  const xData = useMemo(() => days?.map(handleXDateDataSlice), [days]);
  // With isMoney, 6250 or "6250" becomes 62.5. Percentages must not take this path, as
  // Number("62.50%") is NaN.
  const yData = useMemo(
    () => (isMoney ? values?.map((fen) => Number(fen) / 100) : values),
    [values, isMoney],
  );
  // A total of 0 is shown; only undefined hides the figure.
  return (
    <View style={styles.trend}>
      {total !== undefined && (
        <Figure value={isMoney ? new QXPriceFenDecimal(total).toYuanString() : total} unit={unit} />
      )}
      <LineChart xData={xData} yData={yData} {...look} />
    </View>
  );
}

const styles = StyleSheet.create({ trend: { marginTop: -4 } });
