import { useNavigation } from '@react-navigation/native';
import { toast } from '../../app/NativeUtils/feedback';
import { jumpPage } from '../../app/navigation';
import { notBuilt } from '../../app/notBuilt';
import { useModal } from '../../app/useModal';
import type { LessonReply } from '../LessonApi/detail';
import { LessonDetailOperateModal, type LessonMenuEntry } from './LessonDetailOperateModal';
import { countSigned } from './roster';

/** Opens the menu of what can be done with the lesson as a whole, and does what is picked. */
export function useLessonMenu(is_from_class_detail: boolean) {
  const navigation = useNavigation();
  const openModal = useModal();

  return async (detail: LessonReply) => {
    const { id: lesson_id, start_time, end_time, students = [], class: of } = detail.lesson;
    const beforeSign = (refusal: string, open: () => void) => () =>
      countSigned(students) ? toast(refusal) : open();
    const suspend = (suspended: boolean) =>
      jumpPage(navigation, 'suspend_lesson', { lesson_id, suspended });

    const actions: Record<LessonMenuEntry, () => void> = {
      change_time: beforeSign('本课节已有学员签到,无法进行修改课节(可撤销签到后修改)', () =>
        jumpPage(navigation, 'lesson_change_time', { lesson_id, start_time, end_time }),
      ),
      suspend: beforeSign('已有学员签到或课消，无法停课(可撤销签到后修改)', () => suspend(true)),
      cancel_suspend: () => suspend(false),
      change_teacher: notBuilt,
      change_classroom: notBuilt,
      change_sign_use_count: notBuilt,
      delete_lesson: notBuilt,
      meeting: notBuilt,
      class_detail: () => jumpPage(navigation, 'class_detail', { class_id: of.id }),
      share: notBuilt,
      log: () => jumpPage(navigation, 'view_log', { lesson_id }),
    };
    const picked = await openModal(LessonDetailOperateModal, { detail, is_from_class_detail });
    if (picked) actions[picked]();
  };
}
