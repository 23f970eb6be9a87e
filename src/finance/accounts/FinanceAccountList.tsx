/*
 * Fetches the org's money accounts as one whole list, shows each with its icon, name and number,
 * and leads on to an account's detail page or to the form for a new one. `useWholeList` turns the
 * request, the unpacking of its answer, the id and the tap into props that are spread into
 * `PagedList`. The button for a new account hangs on the same `error`, so it is gone while the
 * list has failed to load.
 */
import { useNavigation } from '@react-navigation/native';
import Plus from 'lucide-react-native/icons/plus';
import { StyleSheet, View } from 'react-native';
import { text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { FloatingButton } from '../../common/controls/FloatingButton';
import { PagedList } from '../../common/list/PagedList';
import { useWholeList } from '../../common/list/usePagedList';
import type { FinanceAccount } from '../../orders/OrgPaySetting';
import { requestOrgAccounts } from '../../org/OrgApi/accounts';
import { AccountIcon } from './AccountIcon';

/** Where the school's money comes in and goes out. */
export default function FinanceAccountList() {
  const navigation = useNavigation();
  const list = useWholeList({
    load: (loading) => requestOrgAccounts({}, loading),
    // An answer that leaves `accounts` out counts as an empty list.
    rows: ({ accounts = [] }) => accounts,
    id: ({ id }) => id,
    open: ({ id: account_id }) => jumpPage(navigation, 'finance_account_detail', { account_id }),
  });
  return (
    <Page>
      <PagedList {...list} row={Account} textAt={54} floating empty="暂无数据" />
      {!list.error && (
        <FloatingButton
          icon={Plus}
          title="新增自有账户"
          onPress={() => jumpPage(navigation, 'add_edit_finance_account', {})}
        />
      )}
    </Page>
  );
}

const Account = ({ item }: { item: FinanceAccount }) => {
  // A blocked account stays in the list, dimmed and with "（停用）" after its name. An empty number
  // drops its line altogether, so the name then stands alone beside the icon.
  const { name, blocked, account_number, icon_url } = item;
  return (
    <View style={[styles.row, blocked && styles.blocked]}>
      <AccountIcon uri={icon_url} />
      <View style={styles.texts}>
        <Text style={text.name} numberOfLines={1}>
          {name}
          {blocked && '（停用）'}
        </Text>
        {!!account_number && <Text style={text.small}>{account_number}</Text>}
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  row: { gap: 12, flexDirection: 'row', alignItems: 'center' },
  blocked: { opacity: 0.6 },
  texts: { flex: 1 },
});
