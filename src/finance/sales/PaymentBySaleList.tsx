/*
 * Lists the orders that make up one salesperson's total, for the days and type handed over by the
 * page before. The kind of sales decides which list of the reply is used, and each row then finds
 * out from its own fields whether it shows a commission or an achievement. A tap opens the order.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { Avatar } from '../../common/controls/Avatar';
import { PagedList } from '../../common/list/PagedList';
import { useWholeList } from '../../common/list/usePagedList';
import {
  getFinancePaymentBySale,
  type SaleOrderRow,
  type SalesKind,
  type SalesQuery,
} from '../FinanceApi';

/**
 * The filters may be left out; the page then sends empty strings for them.
 */
interface Props extends Partial<SalesQuery> {
  payment_type?: SalesKind;
  user_id: number;
}

/** The orders behind what somebody has sold. */
export default function PaymentBySaleList({
  payment_type,
  user_id,
  start_date = '',
  end_date = '',
  type = '',
}: Props) {
  const navigation = useNavigation();
  const list = useWholeList({
    load: async (loading) => {
      const params = { user_id, start_date, end_date, type };
      const reply = await getFinancePaymentBySale(payment_type, params, loading);
      // Any other kind, and none at all, falls to the achievement orders. A reply without the
      // chosen list counts as empty, so the page shows its empty text.
      const isCommission = payment_type === 'sales_commission';
      return (isCommission ? reply.commission_orders : reply.achievement_orders) ?? [];
    },
    rows: (orders) => orders,
    id: ({ student_order }) => student_order.id,
    open: ({ student_order }) =>
      jumpPage(navigation, 'student_order_detail', { student_order_id: student_order.id }),
  });
  return (
    <Page>
      <PagedList {...list} row={SoldOrder} textAt={72} empty="暂无报名记录" />
    </Page>
  );
}

/**
 * Statuses whose caption takes the place of the amount. Any other status finds no entry here and
 * lets the amount show.
 */
const OPEN: Partial<Record<string, string>> = { unpaid: '待支付', cancelled: '取消支付' };

function SoldOrder({ item }: { item: SaleOrderRow }) {
  const { student_order, commission_amount, achievement_amount } = item;
  const { student, create_time, status } = student_order;
  // The test is for undefined, not for zero, so a commission of 0 still shows as a commission.
  // Amounts are in fen: 8000 becomes 80元 under 提成金额. With neither field set, amount is undefined
  // and the row ends without a figure.
  const [caption, amount] =
    commission_amount === undefined
      ? ['期间业绩:', achievement_amount]
      : ['提成金额:', commission_amount];
  return (
    <View style={styles.row}>
      <Avatar size={40} uri={student?.avatar_uri} />
      <View style={styles.texts}>
        <Text style={text.name} numberOfLines={1}>
          {student?.name || '待关联'}
        </Text>
        <Text style={text.small}>{formatTime(create_time, 'YYYY年MM月DD日')}</Text>
      </View>
      {OPEN[status] ? (
        <Text style={styles.open}>{OPEN[status]}</Text>
      ) : (
        amount !== undefined && (
          <Text style={text.small}>
            {caption}
            <Text style={text.amount}>{amount / 100}</Text>元
          </Text>
        )
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { gap: 12, flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1 },
  open: { ...text.body, color: color.mute },
});
