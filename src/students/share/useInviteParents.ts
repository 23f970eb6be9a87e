import { getLocalCache, setLocalCache } from '../../app/NativeUtils/store';
import { useModal } from '../../app/useModal';
import { tell } from '../../common/ask';
import { useShareTarget } from '../../org/useShareTarget';
import type { Student } from '../Student';
import { getWechatBindQRcode } from '../StudentApi/binding';
import { StudentInviteShareView } from './StudentInviteShareView';

const KNOWN = 'student_share_bind_wechat_alert';

/**
 * Sends a student's parents the poster with which they bind the student in WeChat. Until the user has
 * once read that it is for nobody else, the warning comes first.
 */
export function useInviteParents(warning: string) {
  const openModal = useModal();
  const chooseTarget = useShareTarget();
  return async (student: Student) => {
    if (getLocalCache(KNOWN) !== 'alerted') {
      await tell(warning, { yes: '已了解' });
      setLocalCache(KNOWN, 'alerted');
    }
    const share = await chooseTarget();
    if (!share) return;
    const qrCode = await getWechatBindQRcode({ student_id: student.id });
    const image = await openModal(StudentInviteShareView, { student, qrCode });
    if (image) share.shareImage(image);
  };
}
