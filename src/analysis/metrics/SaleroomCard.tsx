/*
 * Compares this month's income with the month before in a line chart, with the change in percent
 * at the card's right. PartCard passes the loaded reply to Change and to Comparison, which
 * converts the series from fen to yuan and puts the earlier month's amount for the same day above
 * the chart.
 */
import { useMemo } from 'react';
import { StyleSheet } from 'react-native';
import { color, text } from '../../app/look';
import { Text } from '../../app/Text';
import { dayjs } from '../../common/CommonUtils/dayjs';
import { ChartView } from '../../common/chart/ChartView';
import { QXPriceFenDecimal } from '../../common/DecimalUtils/QXPriceFenDecimal';
import type { Saleroom } from '../AnalysisApi/orders';
import { PartCard } from '../frame/PartCard';
import type { Part } from '../frame/parts';
import { comparisonOption } from '../lineOption';

interface Props {
  part?: Part<Saleroom>;
  retry: () => void;
  onPress?: () => void;
}

/** What has come in this month so far, beside the month before. */
export const SaleroomCard = (props: Props) => (
  <PartCard title="与上月对比" right={(saleroom) => <Change {...saleroom} />} {...props}>
    {(saleroom) => <Comparison {...saleroom} />}
  </PartCard>
);

/**
 * Red stands for a rise, and whatever isn't 'up' gets green, a missing type included.
 */
const Change = ({ paid_amount_change_percent, paid_amount_change_type }: Saleroom) => (
  <Text
    style={[text.amount, { color: paid_amount_change_type === 'up' ? color.red : color.green }]}
  >
    {paid_amount_change_percent}
  </Text>
);

function Comparison({ x, y }: Saleroom) {
  const option = useMemo(
    () =>
      comparisonOption(
        x?.data ?? [],
        (y ?? []).map(({ name, data }) => ({ name, data: data.map((fen) => fen / 100) })),
      ),
    [x, y],
  );
  // The first series is the earlier month, with one entry for each day.
  const before = y?.[0]?.data ?? [];
  // On the 31st with 30 entries, day is 30 and before[29] is read. Without entries it is 0, and
  // the line of text is dropped.
  const day = Math.min(dayjs().date(), before.length); // a shorter month ends earlier
  return (
    <>
      {day > 0 && (
        <Text style={styles.before}>
          {`上月截止${day}日 ¥${new QXPriceFenDecimal(before[day - 1]).toYuanString()}`}
        </Text>
      )}
      <ChartView option={option} height={253} />
    </>
  );
}

const styles = StyleSheet.create({ before: { ...text.small, marginTop: -8, marginBottom: 12 } });
