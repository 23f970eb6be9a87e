/*
 * Ties a scan's detail to the sheets, requests and pages that act on it. The handlers take their
 * ids from the current `detail`, wait for a sheet or a request, and call `reload` once a change
 * made here has gone through. Guest lessons are the exception: they lead on to another page, and
 * the handler ends without a reload.
 */
import { useNavigation } from '@react-navigation/native';
import { jumpPage } from '../../app/navigation';
import { useModal } from '../../app/useModal';
import { signCancel } from '../../attendance/SignApi';
import { chooseAction } from '../../common/choose';
import { useOneAtATime } from '../../common/form/useOneAtATime';
import { useSubmit } from '../../common/form/useSubmit';
import {
  type FaceScanDetail,
  getFaceRecordBindLesson,
  getFaceRecordCanBindLessons,
  requestFaceRecordCancelBindLesson,
} from '../FaceRecognitionApi/scans';
import type { FaceScanRelatedLesson } from '../FaceScan';
import { FaceScanRecordRelatedLessonModal } from './FaceScanRecordRelatedLessonModal';
import { HandleScanErrorModal } from './HandleScanErrorModal';

/** What staff can do about a scan. */
export function useScanActions(detail: FaceScanDetail | undefined, reload: () => unknown) {
  const navigation = useNavigation();
  const openModal = useModal();
  // Falls back to 0 while `detail` is undefined, so that the hook can already run before there is
  // a scan.
  const face_scan_record_id = detail?.face_scan_record.id ?? 0;
  const student_id = detail?.student.id ?? 0;

  const handle = async () => {
    if (await openModal(HandleScanErrorModal, { face_scan_record_id })) reload();
  };

  const link = useOneAtATime(async () => {
    const { list: lessons = [] } = await getFaceRecordCanBindLessons({ face_scan_record_id });
    const chosen = await openModal(FaceScanRecordRelatedLessonModal, { lessons });
    // Closing the sheet without a choice ends it here, with neither a request nor a reload.
    if (!chosen) return;
    // A guest entry carries no lesson id to bind, so the page that opens gets the scan and the
    // student instead.
    if ('title' in chosen) {
      const params = {
        face_scan_record_id,
        student_id,
        record_create_time: detail?.face_scan_record.create_time,
      };
      const isShift = chosen.type === 'temp_shift';
      if (isShift) jumpPage(navigation, 'face_scan_record_bind_temp_shift_lesson', params);
      else jumpPage(navigation, 'face_scan_record_bind_temp_lesson', params);
      return;
    }
    await getFaceRecordBindLesson({ face_scan_record_id, lesson_id: chosen.id });
    reload();
  });

  const undo = useSubmit(async ({ lesson, sign_success }: FaceScanRelatedLesson) => {
    const place = { lesson_id: lesson.id, student_id };
    // What is undone depends on how far the link got: a student who was signed in has the sign-in
    // cancelled, otherwise the link itself is cancelled.
    if (sign_success) await signCancel(place);
    else await requestFaceRecordCancelBindLesson(place);
    reload();
  });

  // A read-only detail offers only the way to the sign-in page, since spreading `false` adds no
  // key.
  const openLesson = (one: FaceScanRelatedLesson) =>
    chooseAction({
      进入签到详情: () =>
        jumpPage(navigation, 'student_sign_detail', { lesson_id: one.lesson.id, student_id }),
      ...(!detail?.read_only && {
        [one.sign_success ? '取消关联并去撤销签到' : '取消关联']: () => undo(one),
      }),
    });

  return { handle, link, openLesson };
}
