/*
 * Shows one level of a course's topics and goes down as far as they are nested. A group opens this
 * same page again with the topics it holds, and a topic without any below it opens the list of its
 * tasks. The purpose of the picking is handed on at each step.
 */
import { useNavigation } from '@react-navigation/native';
import FolderOpen from 'lucide-react-native/icons/folder-open';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Picture } from '../../app/Picture';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';
import { FormNote } from '../../common/form/FormNote';
import { Scroll } from '../../common/form/Scroll';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import {
  type CourseTopic,
  getCourseTopics,
} from '../../resources/course_resources/CourseResourceApi';
import type { PracticeFor } from './PracticeFor';

interface Props extends PracticeFor {
  title?: string;
  course_resource_eid?: string;
  /** Those of a group, which are known already. */
  topics?: CourseTopic[];
}

/** The topics of a course, or its groups of topics. */
export default function OnlineCourseTopicList({
  title,
  course_resource_eid = '',
  topics,
  ...given
}: Props) {
  const navigation = useNavigation();
  const loaded = useLoad(
    async () => {
      // A group brings its topics along, so no request is needed for it.
      if (topics?.length) return topics;
      const reply = await getCourseTopics({ course_resource_eid, need_practice_plan: 1 });
      const { topic_groups = [], course_topics = [] } = reply;
      // Groups win if there are any; the plain topics of the same reply are then not listed.
      return topic_groups.length ? topic_groups : course_topics;
    },
    { again: false },
  );
  // A group with three topics opens a page of three rows, and needs no course id since those rows
  // are known. A topic with none passes its own eid as course_topic_eid, by which the task list
  // loads.
  const open = ({ eid, title, topics = [] }: CourseTopic) =>
    topics.length
      ? jumpPage(navigation, 'online_course_topic_list', { title, topics, ...given })
      : jumpPage(navigation, 'online_course_task_list', { title, course_topic_eid: eid, ...given });

  return (
    <Page name={title}>
      <Loaded {...loaded}>
        {(rows) =>
          rows.length ? (
            <Scroll>
              <FormNote>选择</FormNote>
              <Rows>
                {rows.map((topic) => (
                  <ListRow key={topic.eid} name={topic.title} onPress={() => open(topic)} />
                ))}
              </Rows>
            </Scroll>
          ) : (
            <Picture icon={FolderOpen} text="您还没有录入课程" />
          )
        }
      </Loaded>
    </Page>
  );
}
