/*
 * Lists the SMS bought and, under a second tab, those sent, both in one paged list. The id of the
 * tab is the query of the list, so a change of tab reloads it and load picks the request to match.
 * Purchases and logs are wrapped in one kind of row, and Entry tells them apart by the field that
 * is set.
 */
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { Tabs } from '../../common/controls/Tabs';
import { PagedList } from '../../common/list/PagedList';
import { usePagedList } from '../../common/list/usePagedList';
import { getSmsLogs, getSmsOrders, type SmsLog, type SmsOrder } from '../../org/OrgApi/sms';

const TABS = [
  { id: '', name: '购买记录' },
  { id: 'logs', name: '消费记录' },
] as const;

interface Record {
  /** They have no number of their own. */
  key: string;
  /**
   * A row has one of these two and never both; load sets them.
   */
  bought?: SmsOrder;
  sent?: SmsLog;
}

/** What SMS were bought, and what they were sent for. */
export default function SmsOrders() {
  const list = usePagedList({
    query: '' as (typeof TABS)[number]['id'],
    size: 40,
    load: async (paging, loading, tab): Promise<Record[]> => {
      if (tab) {
        const { sms_logs = [] } = await getSmsLogs(paging, loading);
        // Places start again at 0 on every page, so the page number has to be part of the key: the
        // third entry of page 1 is "1 2".
        return sms_logs.map((sent, place) => ({ key: `${paging.pn} ${place}`, sent }));
      }
      // Pages count from 0. Asking again for a later page would add the same purchases under the
      // same keys.
      if (paging.pn) return []; // all purchases come at once
      const { sms_orders = [] } = await getSmsOrders(loading);
      return sms_orders.map((bought, place) => ({ key: `${place}`, bought }));
    },
    rows: (rows) => rows,
    id: ({ key }) => key,
  });
  return (
    <Page>
      <Tabs
        tabs={TABS}
        chosen={list.query}
        onChange={(tab) => tab !== list.query && list.reload(tab)}
      />
      <PagedList
        {...list}
        open={undefined}
        row={Entry}
        empty={list.query ? '暂无消费记录' : '您还没有短信充值记录'}
      />
    </Page>
  );
}

/**
 * The time of a purchase is shown as it comes, that of a log is formatted here. What was sent
 * counts as spent and gets a minus sign: 46 is shown as -46.
 */
const Entry = ({ item: { bought, sent } }: { item: Record }) => (
  <View style={styles.row}>
    <View style={styles.texts}>
      <Text style={text.name}>{bought?.subject ?? sent?.name}</Text>
      {sent && <Text style={text.small}>接收人数: {sent.receiver_count}人</Text>}
      {!!sent?.op_user && <Text style={text.small}>发送者: {sent.op_user}</Text>}
      <Text style={text.caption}>
        {bought?.time ?? (sent && formatTime(sent.create_time, 'YYYY-MM-DD HH:mm:ss'))}
      </Text>
    </View>
    <Text style={[text.amount, sent && styles.sent]}>
      {bought ? bought.sms_count : `-${sent?.sms_count}`}条
    </Text>
  </View>
);

const styles = StyleSheet.create({
  row: { gap: 12, flexDirection: 'row', justifyContent: 'space-between' },
  texts: { flex: 1, gap: 2 },
  sent: { color: color.blue },
});
