/*
 * Loads the task groups of a topic, lets the teacher drop some, and delivers the rest. An editor
 * that is already open gets them as an event; otherwise a new editor is opened with them as
 * parameters. Either way the pages of the picker are counted from the navigation state and left
 * together.
 */
import { useNavigation } from '@react-navigation/native';
import FolderOpen from 'lucide-react-native/icons/folder-open';
import { useState } from 'react';
import { emit } from '../../app/events';
import { toast } from '../../app/NativeUtils/feedback';
import { layPages, leavePages } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Picture } from '../../app/Picture';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { OptionRow } from '../../common/controls/OptionRow';
import { Rows } from '../../common/controls/Rows';
import { Scroll } from '../../common/form/Scroll';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { getCourseTopicsTaskGroupList } from '../../resources/course_resources/CourseResourceApi';
import type { PracticeFor } from './PracticeFor';

interface Props extends PracticeFor {
  /** The topic's. */
  title?: string;
  course_topic_eid?: string;
}

/** What can be practised of a topic, a group of tasks a day. All are chosen at first. */
export default function OnlineCourseTaskList({
  title,
  course_topic_eid = '',
  is_edit_assignment,
  lesson,
  classes,
}: Props) {
  const navigation = useNavigation();
  const loaded = useLoad(async (loading) => {
    // The const assertion keeps need_practice_plan typed as the literal 1 instead of any number.
    const params = { course_topic_eid, need_practice_plan: 1 } as const;
    return (await getCourseTopicsTaskGroupList(params, loading)).list ?? [];
  });
  // Undefined until the first tap, which stands for all groups. An empty array is something else:
  // everything was deselected.
  const [picked, setPicked] = useState<string[]>();
  const chosen = picked ?? loaded.data?.map(({ eid }) => eid) ?? [];
  // Starts from what is chosen now, so the first tap on b among a, b and c stores a and c. A
  // second tap adds b at the end, giving a, c, b: the order follows the taps, not the list.
  const toggle = (eid: string) =>
    setPicked(chosen.includes(eid) ? chosen.filter((one) => one !== eid) : [...chosen, eid]);

  function confirm() {
    // Also catches a press before the groups have loaded, as the button stands outside Loaded and
    // nothing is chosen yet.
    if (!chosen.length) return toast('至少选择一个任务');
    const routes = navigation.getState()?.routes ?? [];
    // Counts the picker's pages on top of the last other page. With five routes of which the last
    // three are the picker's, that other page has index 1, and 5 - 1 - 1 gives 3. Without any
    // routes the result is 0.
    const pages = routes.length - 1 - routes.findLastIndex(({ name }) => !isPicker(name));
    if (is_edit_assignment) {
      // The editor is still open beneath the picker and takes the new ids from this event, so it
      // is sent before the pages go.
      emit('edit_assignment_practice_tasks', { task_group_eids: chosen });
      return leavePages(navigation, pages);
    }
    const params = { assignment_type: 'practice', task_group_eids: chosen, topic_title: title };
    const name = 'add_edit_assignment';
    layPages(navigation, pages, { name, params: { ...params, lesson, classes } });
  }

  return (
    <Page name={title}>
      <Loaded {...loaded}>
        {(groups) =>
          groups.length ? (
            <Scroll>
              <Rows>
                {groups.map(({ eid, group_index, task_title_desc }) => (
                  <OptionRow
                    key={eid}
                    several
                    name={`#${group_index}`}
                    note={task_title_desc}
                    chosen={chosen.includes(eid)}
                    onPress={() => toggle(eid)}
                  />
                ))}
              </Rows>
            </Scroll>
          ) : (
            <Picture icon={FolderOpen} text="您还没有录入课程" />
          )
        }
      </Loaded>
      <BottomBar>
        <Button title="确定选择,下一步" onPress={confirm} />
      </BottomBar>
    </Page>
  );
}

/** However deep the groups of topics lie, all of its pages are left at once. */
const isPicker = (name: string) => name.startsWith('online_course_');
