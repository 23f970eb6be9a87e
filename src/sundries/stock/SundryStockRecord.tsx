/*
 * Lists the changes in stock of a single `sundry_instance_id`, each with its title, who made it,
 * the day and the count. A press leads to the stock record behind the change, if there is one.
 * Changes without a record are listed all the same, which is why both the key and the press have a
 * case for them.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { PagedList } from '../../common/list/PagedList';
import { usePagedList } from '../../common/list/usePagedList';
import type { StockRecordItem } from '../StockRecord';
import { getSundryInstanceStockRecord } from '../SundryApi/stock';

/** How the stock of one kind of goods came about. */
export default function SundryStockRecord({ sundry_instance_id }: { sundry_instance_id: number }) {
  const navigation = useNavigation();
  const list = usePagedList({
    // The id goes along with the paging on each load, so that later pages are about the same
    // goods, too.
    load: (paging, loading) =>
      getSundryInstanceStockRecord({ ...paging, sundry_instance_id }, loading),
    rows: ({ stock_record_items = [] }) => stock_record_items,
    // Without a record id, title and time together serve as the key: title A at time 5 gives "A
    // 5".
    id: ({ stock_record_id, title, create_time }: StockRecordItem) =>
      stock_record_id || `${title} ${create_time}`,
    // Rows that had to make do with title and time end here with a toast, as there is no detail to
    // open.
    open({ stock_record_id }) {
      if (!stock_record_id) return toast('记录不存在');
      jumpPage(navigation, 'sundry_stock_in_out_record_detail', { stock_record_id });
    },
  });
  return (
    <Page>
      <PagedList {...list} row={ChangeRow} empty="暂无数据" />
    </Page>
  );
}

/**
 * Name and day are joined by two spaces. Whichever is missing is filtered out first, so no gap is
 * left at either end.
 */
const ChangeRow = ({ item }: { item: StockRecordItem }) => (
  <View style={styles.row}>
    <View style={styles.texts}>
      <Text style={text.name}>{item.title}</Text>
      <Text style={text.small}>
        {[item.op_user?.name, item.create_time && formatTime(item.create_time, 'YYYY-MM-DD')]
          .filter(Boolean)
          .join('  ')}
      </Text>
    </View>
    <Text style={text.amount}>{item.count_desc}</Text>
  </View>
);

const styles = StyleSheet.create({
  row: { gap: 12, flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1 },
});
