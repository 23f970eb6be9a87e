/*
 * Lists the students of one day under two tabs: the homework handed in, or who is still missing.
 * The tab belongs to the page, so a press goes up through `chooseTab` and comes back as `tab` with
 * a newly loaded task. Both lists share the same head, pull to refresh and pinned tabs; they
 * differ in rows, empty picture and the reminder button.
 */
import { useNavigation } from '@react-navigation/native';
import BookOpenCheck from 'lucide-react-native/icons/book-open-check';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import { type ReactElement, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { color } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Picture } from '../../app/Picture';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { Tabs } from '../../common/controls/Tabs';
import { List } from '../../common/list/List';
import { useRow } from '../../common/list/useRow';
import type { HomeworkSubmission } from '../HomeworkSubmission';
import type { HandInTab, Task } from './loadTask';
import { MissingStudent, missingRows } from './MissingStudent';
import { MarkedBy, SubmitHomeworkListCell } from './SubmitHomeworkListCell';
import { useReminders } from './useReminders';

interface Props {
  task: Task;
  /** Scrolls away over the tabs. */
  top: ReactElement;
  tab: HandInTab;
  chooseTab: (tab: HandInTab) => void;
  share: () => void;
  refreshing: boolean;
  onRefresh: () => void;
}

const idOf = ({ id }: HomeworkSubmission) => id;

/** Who has handed in on a day, and who hasn't. */
export function HandIns({ task, tab, chooseTab, share, ...scrolled }: Props) {
  // `signed` and `others` are the missing students with and without a sign-in; `missingRows` puts
  // them together. Counts that are left out read as 0 on the tabs.
  const { submit_count = 0, not_submit_count = 0, homeworks, signed, others, assignment } = task;
  const navigation = useNavigation();
  const remind = useReminders(task);
  const Row = useRow(
    SubmitHomeworkListCell,
    ({ id }: HomeworkSubmission) => jumpPage(navigation, 'homework_detail', { homework_id: id }),
    { apart: true },
  );
  // The list works in sections, so all homeworks go into a single one without a title. The memo
  // keeps the same array through renders that bring no new homeworks.
  const handedIn = useMemo(() => [{ title: '', rows: homeworks ?? [] }], [homeworks]);
  // Reduced to a boolean so that the memo below depends on whether there is a lesson, not on the
  // identity of an object that another load may replace.
  const hasLesson = !!assignment.lesson;
  const missing = useMemo(
    () => [{ title: '', rows: missingRows(others, signed, hasLesson) }],
    [others, signed, hasLesson],
  );

  // `scrolled` holds what is left of the props: `top`, `refreshing` and `onRefresh`, passed on to
  // `List` under the same names.
  const list = {
    ...scrolled,
    pinned: (
      <View style={styles.tabs}>
        <Tabs
          tabs={[
            { id: 'submit', name: `已提交(${submit_count})` },
            { id: 'not_submit', name: `未提交(${not_submit_count})` },
          ]}
          chosen={tab}
          onChange={chooseTab}
        />
      </View>
    ),
  };
  // The provider has to surround the list, as each cell reads from it how its homework is scored.
  if (tab === 'submit') {
    return (
      <MarkedBy value={assignment}>
        <List
          {...list}
          sections={handedIn}
          id={idOf}
          row={Row}
          empty={
            <Picture icon={BookOpenCheck} text="暂时还没有人提交作业">
              <View style={styles.share}>
                <Button title="分享作业到微信" onPress={share} />
              </View>
            </Picture>
          }
        />
      </MarkedBy>
    );
  }
  // The reminder needs someone to remind and a user who may do more than read. `missing` has
  // exactly one section even when nobody is missing, so `missing[0]` exists.
  return (
    <>
      <List
        {...list}
        sections={missing}
        id={({ student }) => student.id}
        row={MissingStudent}
        empty={<Picture icon={CircleCheck} text="已全部提交作业" />}
      />
      {missing[0].rows.length > 0 && !task.read_only && (
        <BottomBar>
          <Button title="提醒学员交作业" onPress={remind} />
        </BottomBar>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  tabs: { backgroundColor: color.bg },
  share: { marginTop: 12 },
});
