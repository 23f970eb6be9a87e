/*
 * Lists the requests for payment page by page, opens one when tapped and starts a new one. The
 * list reloads on refresh_receipt_order_list, which the form sends after trying to create an order
 * and the detail page after deleting one. Creating begins with a check that the organisation can
 * take payments, and the button for it is hidden while the list has an error.
 */
import { useNavigation } from '@react-navigation/native';
import Plus from 'lucide-react-native/icons/plus';
import { StyleSheet, View } from 'react-native';
import { LOADING } from '../../app/api';
import { useEvent } from '../../app/events';
import { text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { tell } from '../../common/ask';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { FloatingButton } from '../../common/controls/FloatingButton';
import { moneyOf } from '../../common/DecimalUtils/yuanOf';
import { useOneAtATime } from '../../common/form/useOneAtATime';
import { PagedList } from '../../common/list/PagedList';
import { usePagedList } from '../../common/list/usePagedList';
import { getWorkbenchTovrelAccount } from '../../org/OrgApi/cashier';
import type { ReceiptOrderRow } from '../ReceiptOrder';
import { getReceiptOrderList } from '../ReceiptOrderApi';

/** What the school asks parents to pay, the newest first. */
export default function ReceiptOrderList() {
  const navigation = useNavigation();
  const list = usePagedList({
    load: getReceiptOrderList,
    // This `list` is the response's array, not the paged list being made.
    rows: ({ list = [] }) => list,
    id: ({ id }) => id,
    open: ({ id }) => id && jumpPage(navigation, 'receipt_order_detail', { receipt_order_id: id }),
  });
  useEvent('refresh_receipt_order_list', () => list.reload(undefined, false));

  // A missing flag counts as opened, so the form is refused only when the answer holds a falsy
  // one.
  const add = useOneAtATime(async () => {
    const { tovrel_account_opened: isOpen = true } = await getWorkbenchTovrelAccount(LOADING);
    if (isOpen) jumpPage(navigation, 'create_receipt_order');
    else await tell('机构还未开通收款');
  });

  return (
    <Page>
      <PagedList {...list} row={Row} floating empty="您还没有收款记录" />
      {!list.error && <FloatingButton icon={Plus} title="新增收款单" onPress={add} />}
    </Page>
  );
}

/**
 * The amount beside the count is what has come in so far; the one at the right is what the order
 * asks for.
 */
function Row({ item }: { item: ReceiptOrderRow }) {
  const { item_descs = [], paid_count = 0, should_paid_count: expected, create_time } = item;
  // One paid of two gives "已付 1/2"; when the expected count is missing or 0, it is just "已付 1".
  const paid = `已付 ${paid_count}${expected ? `/${expected}` : ''}`;
  return (
    <View style={styles.row}>
      <View style={styles.texts}>
        <Text style={text.bodyName}>{item_descs.join('\n')}</Text>
        <Text style={text.small}>{`${paid} · ${moneyOf(item.total_paid_amount)}`}</Text>
        {!!create_time && (
          <Text style={text.caption}>{formatTime(create_time, 'YYYY年MM月DD日')}</Text>
        )}
      </View>
      <Text style={text.amount}>{moneyOf(item.total_amount)}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { gap: 12, flexDirection: 'row' },
  texts: { flex: 1, gap: 6 },
});
