/*
 * Heads a month in the list with its title, its totals and a link to its analysis. The list hands
 * over just the title; the figures are looked up by it through useMonth, and count as 0 when
 * nothing is found.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { color, layout, space, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Text } from '../../app/Text';
import { dayjs } from '../../common/CommonUtils/dayjs';
import { ArrowLink } from '../../common/controls/ArrowLink';
import { yuanOf } from '../../common/DecimalUtils/yuanOf';
import { MonthHeader } from '../../common/list/MonthHeader';
import { useMonth } from '../../common/list/useMonth';
import type { FlowPeriod } from '../FinanceApi';

/** Over a month of the flow: what came in and what went out. */
export function PaymentListHeader({ title }: { title: string }) {
  const navigation = useNavigation();
  const { month, total_income = 0, total_expense = 0 } = useMonth<FlowPeriod>(title) ?? {};

  function analyse() {
    // Without a known month there is no span to analyse, so the tap does nothing.
    if (!month) return;
    // The span ends at the first second of the next month, so it fits months of any length:
    // December runs until 1 January. Day.js objects don't change, so first still holds the start
    // after add.
    const first = dayjs(month).startOf('month');
    const end_ts = first.add(1, 'month').unix();
    jumpPage(navigation, 'payment_analysis', { start_ts: first.unix(), end_ts });
  }
  return (
    <View style={styles.ground}>
      <MonthHeader title={title}>
        <ArrowLink title="月度分析" onPress={analyse} />
      </MonthHeader>
      <Text style={[layout.column, styles.totals]}>
        入:
        <Yuan fen={total_income} />
        ，出
        <Yuan fen={0 - total_expense} />
      </Text>
    </View>
  );
}

/** It stays on the line of the word before it. */
const Yuan = ({ fen }: { fen: number }) => (
  <>
    <Text style={styles.sign}>{fen < 0 ? '\u00a0-¥' : '\u00a0¥'}</Text>
    <Text style={styles.figure}>{yuanOf(Math.abs(fen))}</Text>
  </>
);

/**
 * Words, signs and figures share a line height of 30, although the figures are larger, so that the
 * nested texts sit on one even line.
 */
const styles = StyleSheet.create({
  ground: { paddingBottom: 12, backgroundColor: color.bg },
  totals: { ...text.small, lineHeight: 30, paddingHorizontal: space.text },
  sign: { ...text.amount, lineHeight: 30 },
  figure: { ...text.lessonTime, fontSize: 22, lineHeight: 30 },
});
