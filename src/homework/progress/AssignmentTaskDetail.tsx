/*
 * Shows how far a student has come with one day's practice: the state and time spent, the report
 * once all is done, the homework handed in, and the single tasks. All of it comes from one reply,
 * which can be loaded again by pulling. Parts that have no data are left out together with their
 * headings. Homework rows and task rows share one way to the homework's page.
 */
import { useNavigation } from '@react-navigation/native';
import Check from 'lucide-react-native/icons/check';
import FileChartColumn from 'lucide-react-native/icons/file-chart-column';
import { StyleSheet, View } from 'react-native';
import { color, icon, space, text } from '../../app/look';
import { openWebPage } from '../../app/NativeUtils/windows';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';
import { Stars } from '../../common/controls/Stars';
import { FormNote } from '../../common/form/FormNote';
import { Scroll } from '../../common/form/Scroll';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { getAssignmentsTaskDetailByStudent, type StudentTasks } from '../AssignmentDetailApi';
import { StudentHomework } from './StudentHomework';
import { StudentTaskRow } from './StudentTaskRow';

interface Props {
  /** The day that is looked at. */
  assignment_instance_id?: number;
  student_id?: number;
  student_name?: string;
}

function stateOf({ all_completed, completed_count, total_count }: StudentTasks) {
  // The flag decides by itself, whatever the counts say.
  if (all_completed) return '已完成';
  // 2 of 5 gives 进行中(2/5). If either count is 0 or missing the brackets are dropped, so a student
  // who has finished none of 5 reads just 进行中.
  return completed_count && total_count ? `进行中(${completed_count}/${total_count})` : '进行中';
}

/** What a student has done of a day's practice. */
export default function AssignmentTaskDetail({
  assignment_instance_id = 0,
  student_id = 0,
  student_name = '',
}: Props) {
  const navigation = useNavigation();
  // Both ids are needed: the instance picks the day and the student id picks whose work of that
  // day is loaded.
  const progress = useLoad((loading) =>
    getAssignmentsTaskDetailByStudent({ assignment_instance_id, student_id }, loading),
  );
  // Handed to Scroll as well, so that a pull on the page loads the progress again.
  const { refreshing, pull } = progress;
  // Passed down to the task rows too, which call it with an id of their own. If they give none, 0
  // is sent.
  const openHomework = (homework_id = 0) =>
    jumpPage(navigation, 'homework_detail', { homework_id });

  return (
    <Page name={student_name}>
      <Loaded {...progress}>
        {(shown) => {
          // Missing lists become empty ones, so the length checks below can leave out a section
          // without first testing whether it exists.
          const { all_completed, report_url, star = 0, homeworks = [], tasks = [] } = shown;
          // The conditions are turned into real booleans with !! or a comparison, because React
          // Native fails on a bare 0 or text outside a Text. The report needs both the completed
          // flag and an address; its row then shows up to three stars, or a check mark if the
          // score isn't to be shown.
          return (
            <Scroll refreshing={refreshing} pull={pull}>
              <View style={styles.state}>
                <Text style={text.title}>{stateOf(shown)}</Text>
                {!!shown.total_learning_time && (
                  <Text style={text.small}>整体用时{shown.total_learning_time}</Text>
                )}
              </View>
              {all_completed && !!report_url && (
                <Rows>
                  <ListRow
                    icon={FileChartColumn}
                    title="学习报告"
                    right={
                      shown.show_score ? (
                        <Stars count={3} lit={star} />
                      ) : (
                        <Check {...icon.small} color={color.blue} />
                      )
                    }
                    onPress={() => openWebPage(report_url, '学习报告')}
                  />
                </Rows>
              )}
              {homeworks.length > 0 && (
                <>
                  <FormNote>作业提交</FormNote>
                  <Rows>
                    {homeworks.map((homework) => (
                      <StudentHomework
                        key={homework.id}
                        homework={homework}
                        onPress={() => openHomework(homework.id)}
                      />
                    ))}
                  </Rows>
                </>
              )}
              {tasks.length > 0 && (
                <>
                  <FormNote>任务完成情况</FormNote>
                  <Rows>
                    {tasks.map((task, place) => (
                      // biome-ignore lint/suspicious/noArrayIndexKey: none comes or goes
                      <StudentTaskRow key={place} task={task} openHomework={openHomework} />
                    ))}
                  </Rows>
                </>
              )}
            </Scroll>
          );
        }}
      </Loaded>
    </Page>
  );
}

/**
 * Defined below the component, which is fine because it is read on rendering, after the whole
 * module has run.
 */
const styles = StyleSheet.create({
  state: { paddingHorizontal: space.text, paddingBottom: 16, gap: 4 },
});
