/*
 * Lists closed classes page by page under the month of their closing. `useMonthList` loads the
 * months and opens a class on a press, `Month` draws the header with its total and the way to the
 * analysis, and `ClosedClass` draws a row.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { Avatar } from '../../common/controls/Avatar';
import { filled } from '../../common/list/joinGroups';
import { PagedList } from '../../common/list/PagedList';
import { useMonthList } from '../../common/list/usePagedList';
import { AnalysedMonth } from '../AnalysedMonth';
import { type ClosedMonth, getCloseClassListByMonth } from '../ClassApi';
import { CommonClassInfoView } from '../CommonClassInfoView';
import type { SchoolClass } from '../SchoolClass';

/** The classes that are over, by the month in which they were closed. */
export default function CloseClassList() {
  const navigation = useNavigation();
  // The months pass through `filled` before the list gets them. Nothing but `periods` is handed
  // on, so other fields of the reply don't reach the list.
  const list = useMonthList({
    load: async (paging, loading) => ({
      periods: filled((await getCloseClassListByMonth(paging, loading)).periods),
    }),
    id: (one: SchoolClass) => one.id,
    open: ({ id }) => jumpPage(navigation, 'class_detail', { class_id: id }),
  });
  return (
    <Page>
      <PagedList {...list} header={Month} row={ClosedClass} empty="暂无已完结班级" />
    </Page>
  );
}

/**
 * `ClosedMonth` gives `says` its type, and a month without a total reads as 0. The period that
 * `analyse` receives goes unchanged to the analysis page as its parameters.
 */
const Month = (month: { title: string }) => (
  <AnalysedMonth<ClosedMonth>
    {...month}
    says={({ total_closed_count = 0 }) => `共${total_closed_count}个完结`}
    analyse={(navigation, period) =>
      jumpPage(navigation, 'closed_class_list_analysis_detail', period)
    }
  />
);

/**
 * One-to-one classes show the face of their student. `!!` matters for a `close_time` of 0: the
 * bare number would be drawn outside a `Text`, which React Native doesn't allow.
 */
const ClosedClass = ({ item }: { item: SchoolClass }) => (
  <View style={styles.row}>
    {item.type === '1v1' && <Avatar size={40} uri={item.student?.avatar_uri} />}
    <View style={styles.lines}>
      <CommonClassInfoView classInfo={item} badge />
      {!!item.close_time && (
        <Text style={text.small}>{formatTime(item.close_time, 'MM-DD HH:mm')}完结</Text>
      )}
    </View>
  </View>
);

/**
 * `lines` takes the width that the avatar leaves, or the whole row where there is none.
 */
const styles = StyleSheet.create({
  row: { gap: 12, flexDirection: 'row', alignItems: 'center' },
  lines: { flex: 1, gap: 4 },
});
