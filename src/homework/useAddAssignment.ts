import { useNavigation } from '@react-navigation/native';
import { jumpPage } from '../app/navigation';
import { chooseAction } from '../common/choose';
import type { ClassTarget, LessonTarget } from './editor/AssignmentTarget';

interface Given {
  /** Whom it is for, where that is clear. */
  lesson?: LessonTarget;
  classes?: ClassTarget;
}

/** Asks what kind of task is to be set, and opens its form. */
export function useAddAssignment({ lesson, classes }: Given, canPractise?: boolean) {
  const navigation = useNavigation();
  const given = { ...(lesson && { lesson }), ...(classes && { classes }) };
  const open = (assignment_type: 'normal' | 'daka') => () =>
    jumpPage(navigation, 'add_edit_assignment', { assignment_type, ...given });
  const practice = { 线上练习: () => jumpPage(navigation, 'online_course_resources_list', given) };
  return () =>
    chooseAction(
      { 图文作业: open('normal'), 图文打卡: open('daka'), ...(canPractise && practice) },
      { title: '选择任务类型' },
    );
}
