/*
 * Shows deductions made without a lesson, page by page under day headers, with a button that leads
 * to the page for adding one. useMonthList loads the pages and its result is spread into
 * PagedList, which draws Day as header and Deduction as row. The list starts over whenever
 * 'add_simple_consume_success' is heard, which comes after a new deduction and also after the note
 * of one is changed.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { useEvent } from '../../app/events';
import { color, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { takenText, unitOf } from '../../common/CardCategory';
import { Avatar } from '../../common/controls/Avatar';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { MonthHeader } from '../../common/list/MonthHeader';
import { PagedList } from '../../common/list/PagedList';
import { useMonth } from '../../common/list/useMonth';
import { useMonthList } from '../../common/list/usePagedList';
import { getSignsSimpleConsumeListByDay, type SimpleConsumeRow } from '../ConsumeApi';

/** What was taken off cards without a lesson, by day. */
export default function SimpleConsumeList() {
  const navigation = useNavigation();
  // The query is no filter, and load never reads it. It only counts up from 0 with each event (0,
  // 1, 2), so that every reload asks for a query different from the last.
  const list = useMonthList({
    query: 0,
    load: async (paging, loading) => {
      const { periods = [] } = await getSignsSimpleConsumeListByDay(paging, loading);
      return { periods };
    },
    // Rows are told apart by the deduction, not by student or card, as the same card can be
    // charged many times.
    id: ({ simple_consume }: SimpleConsumeRow) => simple_consume.id,
    // The id goes along with data_type, which tells the detail page that it belongs to a free
    // deduction.
    open: ({ simple_consume: { id: data_id } }) =>
      jumpPage(navigation, 'student_sign_detail', { data_id, data_type: 'simple_consume' }),
    size: 10,
  });
  // Whatever is new stands at the top, where another query begins.
  useEvent('add_simple_consume_success', () => list.reload(list.query + 1, false));

  return (
    <Page>
      <PagedList {...list} header={Day} row={Deduction} textAt={72} empty="暂无数据" />
      <BottomBar>
        <Button title="新增扣课" onPress={() => jumpPage(navigation, 'simple_consume_add')} />
      </BottomBar>
    </Page>
  );
}

/**
 * The count is looked up by the header's title and falls back to 0 when there is none for it.
 */
const Day = ({ title }: { title: string }) => (
  <MonthHeader title={title}>
    <Text style={text.small}>
      共{useMonth<{ total_count?: number }>(title)?.total_count ?? 0}人次
    </Text>
  </MonthHeader>
);

/**
 * A duration row shows no amount, because the '1' that the sheet sends for such a card is no
 * number the user typed. Student and card may both be absent; the row then still stands, with
 * those texts blank.
 */
const Deduction = ({
  item: { simple_consume, student, student_card },
}: {
  item: SimpleConsumeRow;
}) => {
  const { use_type, used_count, reason } = simple_consume;
  return (
    <View style={styles.row}>
      <Avatar size={40} uri={student?.avatar_uri} />
      <View style={styles.texts}>
        <View style={styles.line}>
          <Text style={[text.name, styles.first]} numberOfLines={1}>
            {student?.name}
          </Text>
          {use_type !== 'duration' && (
            <Text style={text.small}>
              <Text style={text.amount}>{takenText(used_count)}</Text> {unitOf(use_type)}
            </Text>
          )}
        </View>
        <View style={styles.line}>
          <Text style={[styles.card, styles.first]} numberOfLines={1}>
            {student_card?.card_type?.name}
          </Text>
          <Text style={styles.reason} numberOfLines={1}>
            备注：{reason}
          </Text>
        </View>
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flex: 1, gap: 12, flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1, gap: 2 },
  line: { gap: 12, flexDirection: 'row', alignItems: 'center' },
  first: { flex: 1 },
  card: { ...text.body, color: color.ink2 },
  reason: { ...text.small, maxWidth: '60%', textAlign: 'right' },
});
