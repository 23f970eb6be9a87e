/*
 * Lists orders with goods still to be handed out, and a press on one opens that order, where it
 * can be dealt with. The student order's id serves both as the key of a row and as the way to its
 * page. Each row tells who is waiting, for what, and since when the order exists.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { ArrowLink } from '../../common/controls/ArrowLink';
import { PagedList } from '../../common/list/PagedList';
import { useCursorList } from '../../common/list/usePagedList';
import { goodsText } from '../goodsText';
import type { WaitReceivedSundry } from '../StockRecord';
import { getSundryWaitReceivedList } from '../SundryApi/stock';

/** Orders whose goods haven't all been handed out. */
export default function SundryWaitReceivedList() {
  const navigation = useNavigation();
  const list = useCursorList({
    load: getSundryWaitReceivedList,
    rows: ({ list = [] }) => list,
    id: ({ student_order_id }: WaitReceivedSundry) => student_order_id,
    shortIsLast: true,
    open: ({ student_order_id }) =>
      jumpPage(navigation, 'student_order_detail', { student_order_id }),
  });
  return (
    <Page>
      <PagedList {...list} apart row={WaitingOrderRow} empty="暂无数据" />
    </Page>
  );
}

/**
 * The press is handled by the list through `open`. The `ArrowLink` gets no handler and only shows
 * that the row leads somewhere.
 */
function WaitingOrderRow({ item }: { item: WaitReceivedSundry }) {
  const { student, create_time, items = [] } = item;
  // `wait_received_count` becomes the `count` in the text, so the row names what is still owed and
  // not what was bought. Of 3 bought with 1 outstanding, it says 1. Standing after the spread, it
  // also replaces any `count` the item brings along.
  const lines = items.map(({ sundry_specs, wait_received_count, ...one }) => ({
    ...one,
    specs: sundry_specs,
    count: wait_received_count,
  }));
  return (
    <View style={styles.lines}>
      <View style={styles.top}>
        <Text style={[text.name, styles.name]} numberOfLines={1}>
          待领取人:{student?.name}
        </Text>
        <ArrowLink title="查看订单" />
      </View>
      <Text style={text.body}>{goodsText(lines)}</Text>
      {!!create_time && (
        <Text style={text.caption}>{formatTime(create_time, 'YYYY-MM-DD HH:mm')}</Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  lines: { gap: 6 },
  top: { gap: 12, flexDirection: 'row', alignItems: 'center' },
  name: { flex: 1 },
});
