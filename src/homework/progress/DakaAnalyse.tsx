/*
 * Lists how many times each student has checked in for a repeating assignment, with a bar below
 * that exports the same figures. One request, keyed by `assignment_id`, brings both the rows and
 * the assignment itself. The rows are numbered here and drawn by `Cell`, while the assignment goes
 * through `periodOf` to become the note above them.
 */
import { StyleSheet, View } from 'react-native';
import { color, text } from '../../app/look';
import { shareExportFile } from '../../app/NativeUtils/files';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { Avatar } from '../../common/controls/Avatar';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { FormNote } from '../../common/form/FormNote';
import { useOneAtATime } from '../../common/form/useOneAtATime';
import { PagedList } from '../../common/list/PagedList';
import { useWholeList } from '../../common/list/usePagedList';
import type { NamedStudent } from '../../students/Student';
import type { Assignment } from '../Assignment';
import {
  getAssignmentsDakaAnalyse,
  requestAssignmentsDakaAnalyseExport,
} from '../AssignmentDetailApi';
import { taskDays, weekdaysText } from '../taskDays';

interface Counted {
  student: NamedStudent;
  daka_count: number;
  rank: number;
}

/**
 * The count is a `Text` nested in the small one, so figure and unit share a line while keeping
 * their own styles.
 */
const Cell = ({ item: { student, daka_count, rank } }: { item: Counted }) => (
  <View style={styles.row}>
    <Text style={styles.rank}>{rank}</Text>
    <Avatar size={30} uri={student.avatar_uri} />
    <Text style={styles.name} numberOfLines={1}>
      {student.name}
    </Text>
    <Text style={text.small}>
      <Text style={text.dayFigure}>{daka_count}</Text> 次
    </Text>
  </View>
);

/** "2024-01-01至2024-01-14，工作日，共10次" */
function periodOf({ start_date, end_date = 0, byweekday }: Assignment) {
  // The empty string is falsy, so the page then shows no note at all.
  if (!start_date) return '';
  const [from, to] = [start_date, end_date].map((day) => formatTime(day, 'YYYY-MM-DD'));
  // Counted from the calendar, not from what students did: 2024-01-01 is a Monday, so Monday to
  // Friday up to 2024-01-14 gives 5 + 5 = 10.
  const count = taskDays({ start_date, end_date, byweekday }).length;
  return `${from}至${to}，${weekdaysText(byweekday)}，共${count}次`;
}

/** How often each student has done a task that comes back every few days. */
export default function DakaAnalyse({ assignment_id = 0 }: { assignment_id?: number }) {
  const list = useWholeList({
    load: (loading) => getAssignmentsDakaAnalyse({ assignment_id }, loading),
    // The rank is the place in the answer plus one, so it relies on the order in which the rows
    // arrive. Two students with equal counts still get different ranks.
    rows: ({ data = [] }) => data.map((one, place): Counted => ({ ...one, rank: place + 1 })),
    id: ({ student }) => student.id,
  });
  const period = list.first?.assignment && periodOf(list.first.assignment);
  // The export has to be answered before there is a file to share; if that request fails, nothing
  // is shared.
  const share = useOneAtATime(async () =>
    shareExportFile(await requestAssignmentsDakaAnalyseExport({ assignment_id })),
  );
  return (
    <Page>
      <PagedList {...list} row={Cell} top={period ? <FormNote>{period}</FormNote> : undefined} />
      <BottomBar>
        <Button title="导出excel" onPress={share} />
      </BottomBar>
    </Page>
  );
}

const styles = StyleSheet.create({
  row: { gap: 12, flexDirection: 'row', alignItems: 'center' },
  rank: { ...text.dayFigure, minWidth: 22, color: color.mute },
  name: { ...text.name, flex: 1 },
});
