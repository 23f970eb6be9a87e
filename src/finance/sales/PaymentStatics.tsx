/*
 * Ranks salespeople by achievement or by commission for a span of days, starting with this month.
 * The list owns the query: the day filter and the type filter both change it through reload, and
 * the export and the page behind a row read the same query, so all of them speak of the same days
 * and type. Changing one filter spreads the old query first to keep the other.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { DaysFilter, daysIn, FilterLine } from '../../analysis/frame/DaysFilter';
import { RankRow } from '../../analysis/frame/RankRow';
import { space, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { shareExportFile } from '../../app/NativeUtils/files';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { choose } from '../../common/choose';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { useOneAtATime } from '../../common/form/useOneAtATime';
import { PagedList } from '../../common/list/PagedList';
import { useWholeList } from '../../common/list/usePagedList';
import { achievements } from '../../orders/OrderSpecUtils/texts';
import {
  exportPaymentfStatics,
  getFinancePaymentStatics,
  type SalesKind,
  type SalesQuery,
  type SalesTotalRow,
} from '../FinanceApi';

const ALL = '全部';
/**
 * What choose returns is used as an index into this array, so the captions shown and the values
 * looked up must stay the same list.
 */
const TYPES = [ALL, ...achievements.map(({ name }) => name)];

interface Row extends SalesTotalRow {
  /** The first one's amount. */
  full: number;
}

/** Who has sold for how much in some days, or what they get for it. */
export default function PaymentStatics({ payment_type }: { payment_type?: SalesKind }) {
  const navigation = useNavigation();
  const list = useWholeList({
    query: daysIn('thisMonth') as SalesQuery,
    load: async (loading, query) => {
      const reply = await getFinancePaymentStatics(payment_type, query, loading);
      // Without a payment_type there is no list to pick, and the page shows its empty text.
      const rows = (payment_type && reply[payment_type]) ?? [];
      // Reading the first row is fine for an empty list, since map then never calls this function.
      return rows.map((row): Row => ({ ...row, full: rows[0].amount }));
    },
    rows: (rows) => rows,
    id: ({ user }) => user.id,
    // Uses the query declared further down. That works because this runs on a tap, after the
    // render has assigned it. A total of zero gives a message instead of a page.
    open({ user, amount }) {
      if (!amount) return toast('暂无数据');
      jumpPage(navigation, 'payment_by_sale_list', { payment_type, user_id: user.id, ...query });
    },
  });
  const { query } = list;

  const exportAll = useOneAtATime(async () => shareExportFile(await exportPaymentfStatics(query)));
  async function chooseType() {
    // An index outside the list gives undefined, which the check below takes as no choice.
    const chosen = TYPES[await choose(TYPES)];
    const type = chosen === ALL ? undefined : chosen;
    // 全部 is stored as no type at all, so choosing it again compares undefined with undefined and
    // doesn't reload.
    if (chosen && type !== query.type) list.reload({ ...query, type });
  }

  const isCommission = payment_type === 'sales_commission';
  return (
    <Page
      title={`${isCommission ? '销售提成' : '销售业绩'}统计`}
      right={<HeaderButton quiet title="导出" onPress={exportAll} />}
    >
      <DaysFilter days={query} onChange={(days) => list.reload({ ...query, ...days })}>
        {payment_type === 'sales_achievement' && (
          <FilterLine caption="业绩类型：" name={query.type ?? ALL} onPress={chooseType} />
        )}
      </DaysFilter>
      <PagedList
        {...list}
        row={Salesperson}
        textAt={72}
        top={
          <View style={styles.hint}>
            <Text style={text.small}>点击可查看具体报名记录</Text>
          </View>
        }
        empty="暂无销售记录"
      />
    </Page>
  );
}

/**
 * Both figures go from fen to yuan together, so their proportion holds: 16665 becomes 166.65.
 */
const Salesperson = ({ item: { user, amount, full } }: { item: Row }) => (
  <RankRow
    name={user.name}
    person={user}
    value={amount / 100}
    unit="元"
    full={full / 100}
    opens={amount !== 0}
  />
);

const styles = StyleSheet.create({ hint: { paddingHorizontal: space.text, paddingBottom: 8 } });
