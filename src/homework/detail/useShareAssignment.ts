import { ShareModule } from '../../app/NativeUtils/modules';
import { getLocalOrg } from '../../app/NativeUtils/store';
import { useModal } from '../../app/useModal';
import { useOneAtATime } from '../../common/form/useOneAtATime';
import { TeacherReviewShareView } from '../../growth/share/TeacherReviewShareView';
import { getShareQRCode } from '../../growth/TeacherReviewAndStudentWorksApi';
import { useShareTarget } from '../../org/useShareTarget';
import type { AssignmentDetail } from '../AssignmentDetailApi';

/** Where the school has the code that leads students to a day of an assignment. */
function codeOf(id: number) {
  const { id: org_id } = getLocalOrg();
  const query = `refer_id=${id}&refer_type=assignment_instance${org_id ? `&org_id=${org_id}` : ''}`;
  return getShareQRCode(`/mini_student/qr_code_data?${query}`);
}

/** Shares an assignment: in a chat as a card that opens the mini program, else as a picture with a code. */
export function useShareAssignment() {
  const openModal = useModal();
  const askWhere = useShareTarget(['wx_friend', 'wx_timeline']);
  return useOneAtATime(async ({ assignment, tasks, ...task }: AssignmentDetail) => {
    const share = await askWhere();
    if (!share) return;
    const card = { detail: assignment, tasks, shareType: share.target, isMiniProgram: true };

    if (share.target === 'wx_friend') {
      const { userName, path, title } = task.shareWXMini ?? {};
      if (!userName || !path || !title) return;
      const image = await openModal(TeacherReviewShareView, card);
      if (image) ShareModule.shareMiniProgramToWx(image, userName, path, title);
    } else if (task.assignment_instance) {
      const qrCode = await codeOf(task.assignment_instance.id);
      const image = await openModal(TeacherReviewShareView, { ...card, qrCode });
      if (image) share.shareImage(image);
    }
  });
}
