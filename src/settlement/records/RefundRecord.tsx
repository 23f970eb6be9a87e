/*
 * Draws one refund as a card of titled lines. linesOf gathers the candidate lines and drops those
 * with nothing to say, and hasLines runs the same code, so a list can skip a refund without
 * keeping rules of its own. The time and the person of the operation are drawn apart from these
 * lines and don't count for hasLines.
 */
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '../../app/IconButton';
import { color, icon, layout } from '../../app/look';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { Card } from '../../common/controls/Card';
import { type Info, InfoLine } from '../../common/controls/InfoLine';
import { yuanOf } from '../../common/DecimalUtils/yuanOf';
import type { OrderRefund } from '../../orders/StudentOrderApi/records';

function countLine({ category, count }: OrderRefund): Info | false {
  // Zero or a missing category gives no line. The check has to come before the object, as all
  // three texts are built before one is picked, and toFixed needs a number even for class hours.
  if (!count || !category) return false;
  // A class_hour count of 2 reads 2课时, while a fee count of 50 reads 50.00元储值.
  return {
    class_hour: { title: '退课时', value: `${count}课时` },
    duration: { title: '退天数', value: `${count}天` },
    fee: { title: '退储值额', value: `${count.toFixed(2)}元储值` },
  }[category];
}

const linesOf = (refund: OrderRefund) => {
  const { amount, service_charge, account_desc, method, status_msg, note } = refund;
  // An amount of zero still gets its line, since it is compared with undefined, but a service
  // charge of zero gets none.
  const lines: (Info | false)[] = [
    countLine(refund),
    amount !== undefined && { title: '退款金额', value: `${yuanOf(amount)}元` },
    !!service_charge && { title: '手续费', value: `${yuanOf(service_charge)}元` },
    { title: '退款方式', value: account_desc || method },
    { title: '退款状态', value: status_msg },
    { title: '退款原因', value: note },
  ];
  // The false entries go first, so that the second filter can read value from what is left. It
  // drops lines such as a reason that was never given.
  return lines.filter((line) => !!line).filter(({ value }) => value);
};

/** Whether there is anything to tell of a refund. */
export const hasLines = (refund: OrderRefund) => linesOf(refund).length > 0;

interface Props {
  refund: OrderRefund;
  /** For one that can still be taken back. */
  onMore: (rights_refund_id: number) => void;
}

/** What was given back, how, and by whom. */
export function RefundRecord({ refund, onMore }: Props) {
  const { rights_refund_id: id, create_time, op_user } = refund;
  // Without a refund id there is no menu button, as onMore would have nothing to name. Titles can
  // serve as keys because no two lines of one refund share one.
  return (
    <Card>
      {!!id && (
        <View style={styles.more}>
          <IconButton icon={Ellipsis} look={look} label="更多" onPress={() => onMore(id)} />
        </View>
      )}
      {linesOf(refund).map((line) => (
        <InfoLine key={line.title} {...line} />
      ))}
      <View style={styles.hairline} />
      {!!create_time && (
        <InfoLine title="操作时间" value={formatTime(create_time, 'YYYY-MM-DD HH:mm:ss')} />
      )}
      <InfoLine title="操作人" value={op_user?.name} />
    </Card>
  );
}

const look = { ...icon.small, color: color.ink2 };

const styles = StyleSheet.create({
  more: { position: 'absolute', top: 4, right: 8, zIndex: 1 },
  hairline: { ...layout.hairline, marginVertical: 8 },
});
