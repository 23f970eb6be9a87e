/*
 * Leads from the choice of a target to the shared picture: the code is fetched, the card is drawn
 * and captured, and its image goes to the target.
 */
import { useModal } from '../../app/useModal';
import { useOneAtATime } from '../../common/form/useOneAtATime';
import { useShareTarget } from '../../org/useShareTarget';
import type { MomentItem } from '../MomentItem';
import { getShareQRCode } from '../TeacherReviewAndStudentWorksApi';
import { TeacherReviewShareView } from './TeacherReviewShareView';

/** Shares a review or a work as a picture. Its code leads parents there. */
export function useShareMoment() {
  const openModal = useModal();
  const chooseTarget = useShareTarget(['wx_friend', 'wx_timeline']);
  return useOneAtATime(async (detail: MomentItem, mini_qrcode_uri: string) => {
    // Asked first, so that giving up costs no request for a code.
    const share = await chooseTarget();
    if (!share) return;
    const qrCode = await getShareQRCode(mini_qrcode_uri);
    // No share type is passed, so the full card with its code is drawn. It has already told of a
    // failure itself.
    const image = await openModal(TeacherReviewShareView, { detail, qrCode });
    if (image) share.shareImage(image);
  });
}
