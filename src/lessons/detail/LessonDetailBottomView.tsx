/*
 * Chooses the buttons under a lesson from its state and from the menus that came with it. A
 * read-only lesson offers at most adding students; otherwise small actions stand beside the
 * buttons for interaction and batch signing. With nothing to offer there is no bar at all.
 */
import { useNavigation } from '@react-navigation/native';
import Send from 'lucide-react-native/icons/send';
import UserRoundPlus from 'lucide-react-native/icons/user-round-plus';
import { jumpPage } from '../../app/navigation';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import type { LessonReply } from '../LessonApi/detail';
import { useAddStudents } from './useAddStudents';
import { useInteractions } from './useInteractions';

/** What can be done for the whole class. Students may also come to a lesson that is somebody else's. */
export function LessonDetailBottomView({ detail }: { detail: LessonReply }) {
  const navigation = useNavigation();
  const addStudents = useAddStudents(detail);
  const interact = useInteractions(detail);
  const { lesson, plus_sign_menu = [], interactive_menu = [] } = detail;
  const { id: lesson_id, suspended, appointment_status, end_time, students = [] } = lesson;
  const isOff = suspended || appointment_status === 'cancelled';
  // end_time is in seconds and Date.now() in milliseconds. It is compared at each render, so the
  // notice disappears with the first render after the end.
  const isOver = end_time * 1000 <= Date.now();

  const add = { icon: UserRoundPlus, title: '加学员', onPress: addStudents };
  if (detail.read_only)
    return (
      plus_sign_menu.length > 0 && (
        <BottomBar>
          <Button {...add} />
        </BottomBar>
      )
    );
  const notify = {
    icon: Send,
    title: '发通知',
    onPress: () => jumpPage(navigation, 'send_lesson_notify', { lesson_id }),
  };
  // flat removes the empty arrays: a finished lesson with a plus menu leaves just [add].
  const actions = [plus_sign_menu.length ? add : [], isOff || isOver ? [] : notify].flat();
  // One student alone needs no batch. A cancelled appointment takes away the notice but not this
  // button.
  const isSigned = students.length > 1 && !suspended;
  if (!(actions.length + interactive_menu.length || isSigned)) return null;
  return (
    <BottomBar actions={actions}>
      {interactive_menu.length > 0 && (
        <Button title="+课堂互动" kind="secondary" onPress={interact} />
      )}
      {isSigned && (
        <Button
          title="批量签到"
          onPress={() => jumpPage(navigation, 'lesson_batch_sign', { lesson_id })}
        />
      )}
    </BottomBar>
  );
}
