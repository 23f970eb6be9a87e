/*
 * Lists former students in pages grouped by month and reports their total to the parent. The
 * chosen month is the query of the list, and list.reload is provided around the rows through
 * GoToMonth, so that a month can be changed from within the list. Each reply is reshaped into the
 * periods that the list expects, and a row opens the student's page.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { GoToMonth, MonthHeader } from '../../common/list/MonthHeader';
import { PagedList } from '../../common/list/PagedList';
import { useMonthList } from '../../common/list/usePagedList';
import { CommonStudentView } from '../CommonStudentView';
import { getOrgHistoryStudents, type HistoryStudent } from '../StudentApi/lists';

/** Those who have left, by the month in which they did. Each month leads to any other one. */
export function HistoryStudents({ onCount }: { onCount: (count: number) => void }) {
  const navigation = useNavigation();
  const list = useMonthList({
    query: '',
    load: async (paging, loading, month) => {
      const params = { ...paging, ...(month && { month }) };
      const { total_count = 0, periods = [] } = await getOrgHistoryStudents(params, loading);
      const months = periods.map(({ month, students }) => ({ period_str: month, list: students }));
      // True only for the first page of a chosen month that brought nothing. A period without rows
      // then stands in, so that 2001年03月 keeps its header above the empty text. On a later page,
      // such as pn 1, an empty reply stays empty and adds no second header.
      const isEmpty = !months.length && !paging.pn && !!month;
      return { total_count, periods: isEmpty ? [{ period_str: month, list: [] }] : months };
    },
    id: (student: HistoryStudent) => student.id,
    open: ({ id }) => jumpPage(navigation, 'student_detail', { student_id: id }),
  });

  const count = list.first?.total_count ?? 0;
  // Reports 0 until the first reply is there. The effect also depends on onCount, so a parent that
  // passes a new function at each render is called after each one.
  useEffect(() => onCount(count), [count, onCount]);

  return (
    <GoToMonth value={list.reload}>
      <PagedList
        {...list}
        header={MonthHeader}
        row={FormerStudent}
        textAt={72}
        empty="暂无历史学员"
      />
    </GoToMonth>
  );
}

/**
 * The status is blanked before the student is drawn. The line with the leaving date is left out
 * when there is no time for it.
 */
const FormerStudent = ({ item }: { item: HistoryStudent }) => (
  <View style={styles.row}>
    <CommonStudentView student={{ ...item, new_status: undefined }} />
    <View style={styles.left}>
      {!!item.to_history_time && (
        <Text style={text.small}>{formatTime(item.to_history_time, 'MM月DD日')}结业</Text>
      )}
      <Text style={text.small} numberOfLines={1}>
        {item.to_history_op_user?.name}
      </Text>
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: { gap: 12, flexDirection: 'row', alignItems: 'center' },
  left: { gap: 4, alignItems: 'flex-end' },
});
