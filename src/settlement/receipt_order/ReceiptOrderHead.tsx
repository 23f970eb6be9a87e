/*
 * Draws the top of the detail page: the amount each student owes, the cards and sundries it is
 * for, the note and collected fields, and a summary of payments. The figures come from `detail`,
 * so a newer response redraws them. Notes go through useNoteAndSales and fields through another
 * page; both get the same `saved`, which says which order the change belongs to. With read_only
 * set, the fields get no handler for changing them.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { color, layout, space, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { Card } from '../../common/controls/Card';
import { Figure } from '../../common/controls/Figure';
import { Tag } from '../../common/controls/Tag';
import { moneyOf } from '../../common/DecimalUtils/yuanOf';
import { drawEach } from '../../common/list/drawEach';
import { useNoteAndSales } from '../../orders/note/useNoteAndSales';
import { StudentOrderNoteAndSaleStatistics } from '../../orders/StudentOrderNoteAndSaleStatistics';
import { StudentOrderDetailCardItem } from '../detail/StudentOrderDetailCardItem';
import { StudentOrderDetailSundryItem } from '../detail/StudentOrderDetailSundryItem';
import type { ReceiptOrder } from '../ReceiptOrder';

interface Props {
  detail: ReceiptOrder;
  receipt_order_id: number;
  /**
   * May resolve with nothing, so whoever calls it has to check.
   */
  latest: () => Promise<ReceiptOrder | undefined>;
}

/** What is to be paid and what for, over those who pay it. */
export function ReceiptOrderHead({ detail, receipt_order_id, latest }: Props) {
  const navigation = useNavigation();
  const { create_time, card_items = [], sundry_items, fields, read_only } = detail;
  // `as const` keeps the type of `from` the literal name rather than any string.
  const saved = { from: 'receipt_order_detail', receipt_order_id } as const;
  const told = useNoteAndSales(detail, saved, latest);
  // Without a create_time this is undefined and is filtered out below, as is a missing staff name,
  // so no stray space is left.
  const created = create_time && `创建于${formatTime(create_time, 'YYYY-MM-DD HH:mm')}`;
  // Unlike the form that creates an order, this passes no callback: is_create is false and `saved`
  // names the order instead.
  const changeFields = () =>
    jumpPage(navigation, 'card_type_goods_collect_info', {
      is_receipt_order: true,
      is_create: false,
      variable_fields: fields,
      ...saved,
    });
  return (
    <View style={styles.head}>
      <Card>
        <View style={styles.top}>
          <Figure caption="每学员需付" value={moneyOf(detail.total_amount)} />
          {detail.status === 'closed' && <Tag tone="red" title="已关闭" />}
        </View>
        <Text style={styles.created}>
          {[detail.create_staff?.name, created].filter(Boolean).join(' ')}
        </Text>
      </Card>
      {drawEach(card_items, (entry) => (
        <StudentOrderDetailCardItem entry={entry} />
      ))}
      {!!sundry_items?.items?.length && <StudentOrderDetailSundryItem sundryData={sundry_items} />}
      <StudentOrderNoteAndSaleStatistics
        {...told}
        nodePlaceholder="可输入备注"
        is_click_not_enable={read_only}
        isShowCollectInfo
        variable_fields={fields}
        changeCollectInfo={read_only ? undefined : changeFields}
      />
      <Paid {...detail} />
    </View>
  );
}

/** How many have paid, and how much. */
function Paid({ paid_count: paid = 0, should_paid_count: expected = 0, ...detail }: ReceiptOrder) {
  // With no expected count only the number paid is shown and no bar, which also avoids dividing by
  // 0. One of two gives "1/2" and 50%; three of two would be held at 100%.
  const count = expected ? `${paid}/${expected}` : `${paid}`;
  return (
    <View style={styles.paid}>
      <Text style={text.name}>学员支付情况</Text>
      {(paid > 0 || expected > 0) && (
        <Text style={text.small}>{`已付 ${count}，已收 ${moneyOf(detail.total_paid_amount)}`}</Text>
      )}
      {expected > 0 && (
        <View style={styles.track}>
          <View style={[styles.bar, { width: `${Math.min(1, paid / expected) * 100}%` }]} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  head: { ...layout.column, paddingTop: 8 },
  top: { flexDirection: 'row', alignItems: 'flex-start', justifyContent: 'space-between' },
  created: { ...text.small, marginTop: 8 },
  paid: { gap: 6, paddingHorizontal: space.text, paddingBottom: 12 },
  track: { height: 4, borderRadius: 2, backgroundColor: color.line },
  bar: { height: 4, borderRadius: 2, backgroundColor: color.blue },
});
