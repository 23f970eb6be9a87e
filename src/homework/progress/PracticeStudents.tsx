/*
 * Shows a list of students with their progress in one day's practice, under a pinned line that
 * counts who is done and who isn't. The parent owns the loaded `task` and the refreshing; this
 * component derives the counts, opens a student's detail page and sends the reminder. `HasStars`
 * is set around the list so that each cell knows how to show a finished practice.
 */
import { useNavigation } from '@react-navigation/native';
import { type ReactElement, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { color, layout, space, text } from '../../app/look';
import { toast } from '../../app/NativeUtils/feedback';
import { jumpPage } from '../../app/navigation';
import { Text } from '../../app/Text';
import { ask } from '../../common/ask';
import { ActionChip } from '../../common/controls/ActionChip';
import { useSubmit } from '../../common/form/useSubmit';
import { List } from '../../common/list/List';
import { useRow } from '../../common/list/useRow';
import {
  type AssignmentDetail,
  assignmentsPracticeNotify,
  type PracticeProgress,
} from '../AssignmentDetailApi';
import { HasStars, PracticeStudentCell } from './PracticeStudentCell';

interface Props {
  task: AssignmentDetail;
  /** Scrolls away over the figures. */
  top: ReactElement;
  /**
   * Passed on to `List` untouched, together with `top` and `onRefresh`, through the `scrolled`
   * rest.
   */
  refreshing: boolean;
  onRefresh: () => void;
}

/**
 * One shared array, so that a task without students gives `useMemo` below the same dependency on
 * each render; a literal default would be a new array every time.
 */
const NONE: PracticeProgress[] = [];
const idOf = ({ student }: PracticeProgress) => student.id;
/**
 * Matches the cell, which leaves out its arrow for the same status.
 */
const isOff = ({ status }: PracticeProgress) => status === 'not_start';

/** How far everybody is with a day's practice. */
export function PracticeStudents({ task, ...scrolled }: Props) {
  const { students = NONE, practice_all_done, assignment_instance } = task;
  const navigation = useNavigation();
  const assignment_instance_id = assignment_instance?.id ?? 0;
  // Everyone else counts as unfinished, whether started or not: with 5 students of whom 2 are
  // completed, the line shows 2 and 3.
  const done = students.filter(({ status }) => status === 'completed').length;

  const remind = useSubmit(async () => {
    // The number in the question is the one that came with the task, not the difference shown in
    // the pinned line.
    const count = task.practice_not_completed_student_count ?? 0;
    // Declining ends here, before any request. The toast comes after the awaited request, so it
    // appears only once that has succeeded.
    if (!(await ask(`确定给${count}名未完成学员发送作业通知？`))) return;
    await assignmentsPracticeNotify({ assignment_instance_id });
    toast('已发送');
  });
  const open = ({ student }: PracticeProgress) =>
    jumpPage(navigation, 'assignment_task_detail', {
      assignment_instance_id,
      student_id: student.id,
      student_name: student.name,
    });
  const Row = useRow(PracticeStudentCell, open, { textAt: 72 }, isOff);
  // The list takes sections, so all students go into a single one with an empty title. The memo
  // keeps the array the same until `students` changes.
  const sections = useMemo(() => [{ title: '', rows: students }], [students]);

  return (
    <HasStars value={!!task.show_score}>
      <List
        {...scrolled}
        pinned={
          students.length > 0 ? (
            <View style={styles.ground}>
              <View style={[layout.column, styles.summary]}>
                <Text style={text.dayFigure}>{done}</Text>
                <Text style={text.small}>完成</Text>
                <Text style={[text.dayFigure, styles.next]}>{students.length - done}</Text>
                <Text style={[text.small, styles.rest]}>未完成</Text>
                {!practice_all_done && !task.read_only && (
                  <ActionChip title="提醒完成" onPress={remind} />
                )}
              </View>
            </View>
          ) : undefined
        }
        sections={sections}
        id={idOf}
        row={Row}
      />
    </HasStars>
  );
}

const styles = StyleSheet.create({
  ground: { backgroundColor: color.bg },
  summary: {
    height: 48,
    paddingHorizontal: space.text,
    gap: 2,
    flexDirection: 'row',
    alignItems: 'center',
  },
  next: { marginLeft: 12 },
  rest: { flex: 1 },
});
