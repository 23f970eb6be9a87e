/*
 * Rows for things done with one student. The invitation is a chain in which each step needs the
 * one before: choose a target, fetch the QR code, let the view make an image, share it. The other
 * two rows open a chooser and toast the name or description of what was picked.
 */
import { toast } from '../app/NativeUtils/feedback';
import { useModal } from '../app/useModal';
import { chooseJoinTime } from '../classes/chooseJoinTime';
import { ListRow } from '../common/controls/ListRow';
import { Rows } from '../common/controls/Rows';
import { useShareTarget } from '../org/useShareTarget';
import { getWechatBindQRcode } from '../students/StudentApi/binding';
import { SelMigrateOrgsModal } from '../students/share/SelMigrateOrgsModal';
import { StudentInviteShareView } from '../students/share/StudentInviteShareView';

const STUDENT = { name: '陈思远', avatar_uri: 'mlocal_image=陈' };
/**
 * `join_timestamp` is the position in the list, so the entries get 0, 1 and 2. The second entry,
 * `TIMES[1]`, is what the chooser is given beside the list.
 */
const TIMES = ['现在', '第12节 09月19日 09:00', '第13节 09月26日 09:00'].map((desc, place) => ({
  desc,
  join_timestamp: place,
}));

/** What is done with one student: an invitation, another campus, a time to join. */
export function Sharing() {
  const openModal = useModal();
  const chooseTarget = useShareTarget();
  const invite = async () => {
    // Asked first, so that backing out here costs no request and opens no view.
    const share = await chooseTarget();
    if (!share) return;
    const qrCode = await getWechatBindQRcode({ student_id: 1001 });
    // The view resolves to the picture to be shared. Without one the chain ends quietly, and the
    // target chosen earlier isn't used.
    const image = await openModal(StudentInviteShareView, { student: STUDENT, qrCode });
    if (image) share.shareImage(image);
  };
  return (
    <Rows>
      <ListRow title="微信绑定学员" onPress={invite} />
      <ListRow
        title="选择转到的新校区"
        onPress={async () => toast((await openModal(SelMigrateOrgsModal))?.name ?? '')}
      />
      <ListRow
        title="选择时间"
        onPress={async () => toast((await chooseJoinTime(TIMES, TIMES[1])).desc)}
      />
    </Rows>
  );
}
