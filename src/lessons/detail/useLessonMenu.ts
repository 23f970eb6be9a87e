/*
 * Opens the operations sheet for a lesson and runs what is picked in it. The caller passes the
 * reply it has on screen, from which a table of actions is made for that one opening; most entries
 * go on to the functions of useLessonChanges, and the rest open a page or share the lesson.
 */
import { useNavigation } from '@react-navigation/native';
import { ShareModule } from '../../app/NativeUtils/modules';
import { jumpPage } from '../../app/navigation';
import { useModal } from '../../app/useModal';
import type { LessonReply } from '../LessonApi/detail';
import { LessonDetailOperateModal, type LessonMenuEntry } from './LessonDetailOperateModal';
import { LessonDetailShareView } from './LessonDetailShareView';
import { inOrder } from './roster';
import type { LessonChanges } from './useLessonChanges';

/** Opens the menu of what can be done with the lesson as a whole, and does what is picked. */
export function useLessonMenu(changes: LessonChanges, is_from_class_detail: boolean) {
  const navigation = useNavigation();
  const openModal = useModal();

  async function share({ lesson, shareWXMini }: LessonReply) {
    const image = await openModal(LessonDetailShareView, {
      lesson: { ...lesson, students: inOrder(lesson.students ?? []) },
    });
    const { title, path, userName } = shareWXMini ?? {};
    // Sharing needs the picture from the share view as well as all three fields of the mini
    // program. If the view is closed without a picture, or one field is empty, nothing is sent.
    if (image && title && path && userName) {
      ShareModule.shareMiniProgramToWx(image, userName, path, title);
    }
  }

  return async (detail: LessonReply) => {
    const { id: lesson_id, class: of } = detail.lesson;

    // changes.time, teachers and consumes take no detail because they fetch the latest reply
    // themselves; the others work on the one given here.
    const actions: Record<LessonMenuEntry, () => unknown> = {
      change_time: () => changes.time(),
      suspend: () => changes.suspend(detail),
      cancel_suspend: () => jumpPage(navigation, 'suspend_lesson', { lesson_id, suspended: false }),
      change_teacher: () => changes.teachers(),
      change_classroom: () => changes.classroom(detail),
      change_sign_use_count: () => changes.consumes(),
      delete_lesson: () => changes.remove(detail),
      meeting: () => changes.meeting(detail),
      class_detail: () => jumpPage(navigation, 'class_detail', { class_id: of.id }),
      share: () => share(detail),
      log: () => jumpPage(navigation, 'view_log', { lesson_id }),
    };
    const picked = await openModal(LessonDetailOperateModal, { detail, is_from_class_detail });
    // Awaited, so a failure of a picked action that returns a promise reaches whoever called the
    // handler.
    if (picked) await actions[picked]();
  };
}
