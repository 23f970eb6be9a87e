/*
 * Turns the detail of a stock record into a column of titled lines, for the page that has loaded
 * it. The type of the record decides whether prices and a total appear, and nearly all other lines
 * depend on their value being there. Two of the lines lead on, to the refunds or to the order
 * behind the record, both by the record's `student_order_id`.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { InfoLine } from '../../common/controls/InfoLine';
import { Person } from '../../common/controls/Person';
import { moneyOf } from '../../common/DecimalUtils/yuanOf';
import type { StockRecordDetail } from '../StockRecord';

/** Their lines have a price each. */
const PRICED = ['purchase_in', 'manual_out'];
/**
 * What staff take or bring back gets no total, even if the record comes with one.
 */
const BY_STAFF = ['staff_apply', 'staff_return'];

/** All that is known of goods that came in or left. What isn't is left out. */
export function StockRecordFacts({ detail }: { detail: StockRecordDetail }) {
  const navigation = useNavigation();
  const { stock_record: record, stock_record_items = [], apply_staff } = detail;
  const { record_type, total_amount, student_order_id = 0, create_time } = record;
  // The attachments are only counted here. The page shows them below these facts.
  const { note = '', attachments = [] } = record;
  // Compared with undefined rather than tested for truth, so that a total of 0 still gets its
  // line.
  const hasTotal = total_amount !== undefined && !BY_STAFF.includes(record_type);
  // The keys are the titles on screen, and their order here is the order of the lines.
  // `handle_time` is shown as it comes, while `create_time` has to be formatted first. Whatever is
  // missing or empty is dropped when the lines are made.
  const people = {
    经办人: record.handle_user?.name,
    经办时间: record.handle_time,
    操作人: record.op_user?.name,
    操作时间: create_time && formatTime(create_time, 'YYYY年MM月DD日 HH:mm:ss'),
  };
  // The line for the note is also there when the note is empty but attachments exist, so that they
  // have a title above them. Goods without a description are skipped, yet the others keep their
  // place as key.
  return (
    <View>
      <InfoLine title="类型" value={record.type_desc} />
      {!!apply_staff?.id && (
        <InfoLine title="领用人" value={<Person of={apply_staff} look={text.body} />} />
      )}
      <InfoLine
        title="清单"
        value={
          <View style={styles.items}>
            {stock_record_items.map(
              ({ item_desc, amount }, place) =>
                !!item_desc && (
                  // biome-ignore lint/suspicious/noArrayIndexKey: the same goods may stand there twice, and none moves
                  <View key={place} style={styles.item}>
                    <Text style={[text.body, styles.name]}>{item_desc}</Text>
                    {PRICED.includes(record_type) && (
                      <Text style={text.amount}>{moneyOf(amount)}</Text>
                    )}
                  </View>
                ),
            )}
          </View>
        }
      />
      {hasTotal && <InfoLine figure title="总金额" value={moneyOf(total_amount)} />}
      {!!detail.payment?.account_desc && (
        <InfoLine title="账户" value={detail.payment.account_desc} />
      )}
      {detail.show_refund && (
        <InfoLine
          title="相关退款"
          value="查看退款记录"
          onPress={() =>
            jumpPage(navigation, 'student_order_refund_card_record', { student_order_id })
          }
        />
      )}
      {!!detail.related_student_order?.id && (
        <InfoLine
          title="相关订单"
          value="查看订单记录"
          onPress={() => jumpPage(navigation, 'student_order_detail', { student_order_id })}
        />
      )}
      {Object.entries(people).map(
        ([title, value]) => !!value && <InfoLine key={title} title={title} value={value} />,
      )}
      {(!!note || attachments.length > 0) && <InfoLine title="备注" value={note} />}
    </View>
  );
}

/**
 * The name takes up the free width, which puts the prices at the right edge.
 */
const styles = StyleSheet.create({
  items: { flex: 1, gap: 4, paddingVertical: 4 },
  item: { gap: 12, flexDirection: 'row', alignItems: 'baseline' },
  name: { flex: 1 },
});
