/*
 * Draws one task of a day's practice as a row that looks and acts differently once the task is
 * completed. A finished task gets a taller row, its facts from `factsOf` and a check; an
 * unfinished one is faded and can't be pressed.
 */
import Check from 'lucide-react-native/icons/check';
import { StyleSheet, View } from 'react-native';
import { color, icon, text } from '../../app/look';
import { Text } from '../../app/Text';
import { Row } from '../../common/controls/Row';
import type { StudentTask } from '../AssignmentDetailApi';
import { durationText } from '../durationText';
import { TaskIcon } from './TaskIcon';

interface Props {
  task: StudentTask;
  /**
   * Called only for a completed task of type `assignment`, with that task's `homework_id`, which
   * may be absent.
   */
  openHomework: (homework_id?: number) => void;
}

/** What is told of a task that was done. */
function factsOf({ task_type, duration = 0, attemp_count }: StudentTask) {
  // A missing duration counts as 0 and reads "0秒"; 95 seconds read "1分35秒".
  const spent = durationText(duration);
  const time = `学习时长：${spent}`;
  switch (task_type) {
    case 'video':
    case 'audio':
    case 'page':
      return [time];
    case 'quiz':
      // An attempt count of 0 or none adds no line. The facts also serve as React keys, so those
      // of one task must differ from each other.
      return [time, ...(attemp_count ? [`尝试次数：${attemp_count}`] : [])];
    case 'practice':
      return [`学习时长${spent}`, ...(attemp_count ? [`跟读次数：${attemp_count}`] : [])];
    case 'assignment':
      // Invites a press, so it has to go with `opens` in `StudentTaskRow`, which makes just this
      // type pressable.
      return ['已上传，点击查看详情 >'];
    default:
      return [];
  }
}

/** A task of a day's practice, and how a student did it. */
export function StudentTaskRow({ task, openHomework }: Props) {
  const isDone = task.status === 'completed';
  const opens = isDone && task.task_type === 'assignment';
  // Either the style or `false`, which React Native skips in a style array as well as on its own.
  const faded = !isDone && styles.faded;
  return (
    <Row
      height={isDone ? 72 : 56}
      left={
        <View style={faded}>
          <TaskIcon type={task.task_type} />
        </View>
      }
      onPress={opens ? () => openHomework(task.homework_id) : undefined}
    >
      <View style={styles.texts}>
        <Text style={[text.name, faded]}>{task.title}</Text>
        {isDone &&
          factsOf(task).map((fact) => (
            <Text key={fact} style={text.small}>
              {fact}
            </Text>
          ))}
      </View>
      {isDone && <Check {...icon.small} color={color.blue} accessibilityLabel="已完成" />}
    </Row>
  );
}

const styles = StyleSheet.create({
  texts: { flex: 1, paddingVertical: 12 },
  faded: { opacity: 0.4 },
});
