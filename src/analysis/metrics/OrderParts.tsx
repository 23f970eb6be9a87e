/*
 * Lays out refunds, arrears, internal accounting and other costs as two rows of two figures.
 * OrderParts hands the amounts to Part, which turns them into yuan and may add a number of orders
 * below.
 */
import { StyleSheet, View } from 'react-native';
import { text } from '../../app/look';
import { Text } from '../../app/Text';
import { Figure } from '../../common/controls/Figure';
import { SideBySide } from '../../common/controls/SideBySide';
import { yuanOf } from '../../common/DecimalUtils/yuanOf';

/**
 * Fields may be missing: an absent amount is shown as 0. Refund and arrears counts fall back to 0
 * too, so their line reads "0笔" instead of vanishing.
 */
interface Props {
  total_refund_amount?: number;
  total_refund_count?: number;
  total_arrears_amount?: number;
  total_arrears_count?: number;
  internal_accounting_amount?: number;
  other_amount?: number;
}

/** What the value of orders holds that isn't simply paid. */
export const OrderParts = (parts: Props) => (
  <View style={styles.parts}>
    <SideBySide>
      <Part
        caption="退款金额"
        amount={parts.total_refund_amount}
        count={parts.total_refund_count ?? 0}
      />
      <Part
        caption="欠款金额"
        amount={parts.total_arrears_amount}
        count={parts.total_arrears_count ?? 0}
      />
    </SideBySide>
    <SideBySide>
      <Part caption="内部核算" amount={parts.internal_accounting_amount} />
      <Part caption="其他费用" amount={parts.other_amount} />
    </SideBySide>
  </View>
);

/**
 * A count of 0 is still written, as the test is for undefined. Internal accounting and other costs
 * pass no count and so get no such line.
 */
const Part = ({
  caption,
  amount = 0,
  count,
}: {
  caption: string;
  amount?: number;
  count?: number;
}) => (
  <View>
    <Figure caption={caption} value={yuanOf(amount)} unit="元" />
    {count !== undefined && <Text style={text.small}>{count}笔</Text>}
  </View>
);

const styles = StyleSheet.create({ parts: { gap: 16 } });
