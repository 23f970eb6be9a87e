/*
 * Shows a student's wallet: the balance with its actions on top, and the records below, grouped by
 * month. One request brings both; the records feed the list, while the rest of the first answer
 * feeds the top. Tapping a record opens its order or payment, and a successful recharge loads
 * everything again.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { useEvent } from '../../app/events';
import { layout, space } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { ActionPills } from '../../common/controls/ActionPills';
import { Figure } from '../../common/controls/Figure';
import { yuanOf } from '../../common/DecimalUtils/yuanOf';
import { filled } from '../../common/list/joinGroups';
import { PagedList } from '../../common/list/PagedList';
import { useMonthList } from '../../common/list/usePagedList';
import {
  leadsNowhere,
  requestStudentWallet,
  type StudentWalletRecord,
  type StudentWallet as Wallet,
} from './WalletApi';
import { WalletRecordCell } from './WalletRecordCell';

/** Money that a student has at the school, with all that came and went. */
export default function StudentWallet({ student_id }: { student_id: number }) {
  const navigation = useNavigation();
  const list = useMonthList({
    load: async (paging, loading) => {
      const params = { ...paging, student_id };
      // The records are split off and become the list's periods. The wallet, its menu and
      // read_only stay beside them, which is how Top finds them in list.first.
      const { student_wallet_records, ...wallet } = await requestStudentWallet(params, loading);
      return { ...wallet, periods: filled(student_wallet_records) };
    },
    id: (record: StudentWalletRecord) => record.id,
    open({ type, student_order_id, payment_id }) {
      // A refund leads to its payment, any other record to its order. A refund that has only an
      // order id opens nothing, and neither does another record that has only a payment id.
      if (type !== 'refund' && student_order_id) {
        jumpPage(navigation, 'student_order_detail', { student_order_id });
      }
      if (type === 'refund' && payment_id) jumpPage(navigation, 'payment_detail', { payment_id });
    },
  });
  // The balance is renewed along with the records, since it comes with the same answer.
  useEvent('student_wallet_recharge_success', () => list.reload(undefined, false));

  // The top is left out until the first answer is there, and also when that answer has no wallet
  // id, because a refund couldn't be opened without one.
  return (
    <Page>
      <PagedList
        {...list}
        isOff={leadsNowhere}
        row={WalletRecordCell}
        top={
          list.first?.student_wallet?.id ? (
            <Top {...list.first} student_id={student_id} />
          ) : undefined
        }
        empty="暂无数据"
      />
    </Page>
  );
}

type TopProps = Pick<Wallet, 'student_wallet' | 'menu' | 'read_only'> & { student_id: number };
/**
 * The defaults cover an answer without a wallet or menu: the balance is then 0 and no action has a
 * title.
 */
function Top({
  student_wallet: { id = 0, balance_amount = 0 } = {},
  menu = [],
  read_only,
  student_id,
}: TopProps) {
  const navigation = useNavigation();
  const recharge = () => jumpPage(navigation, 'wallet_recharge', { student_id, balance_amount });
  // A refund is opened by the wallet's id, whereas a recharge needs the student's id and takes the
  // present balance along.
  const payOut = () => jumpPage(navigation, 'wallet_refund', { wallet_id: id, student_id });
  // read_only hides the actions whatever the menu says. Otherwise an action missing from the menu
  // keeps its place with an empty title, so the recharge stays first, and firstIsBlue is set only
  // when it is allowed.
  return (
    <View style={[layout.column, styles.top]}>
      <View style={layout.card}>
        <View style={styles.balance}>
          <Figure caption="总额(元)" value={yuanOf(balance_amount)} />
        </View>
        {!read_only && (
          <ActionPills
            firstIsBlue={menu.includes('pay')}
            actions={[
              { title: menu.includes('pay') ? '充值' : '', onPress: recharge },
              { title: menu.includes('refund') ? '退款' : '', onPress: payOut },
            ]}
          />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  top: { paddingTop: 8 },
  balance: { paddingHorizontal: space.inside, paddingTop: 16, paddingBottom: 4 },
});
