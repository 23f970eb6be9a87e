/*
 * Gives a function that runs an invitation from start to end: choose where to share, build the
 * offer, let a modal produce the picture, then hand it to the native share module. Every modal is
 * awaited, and closing one without a result ends the run with nothing shared. The two targets part
 * after the offer is built: a chat gets a mini program card, moments get a picture with a QR code.
 */
import { toast } from '../../app/NativeUtils/feedback';
import { ShareModule } from '../../app/NativeUtils/modules';
import { getLocalOrg } from '../../app/NativeUtils/store';
import { useModal } from '../../app/useModal';
import { CommonShareModal } from '../../common/share/CommonShareModal';
import type { StudentOrder } from '../../orders/StudentOrder';
import { getMiniStoreQrCode } from '../../org/OrgApi/store';
import { InviteOthersToJoinAGroupShareView, offerOf } from './InviteOthersToJoinAGroupShareView';

/** Invites others to the group that an order belongs to: in a chat by a card, to moments by a picture. */
export function useInviteToGroup() {
  const openModal = useModal();
  return async (
    student_order_id: number,
    detail: Partial<StudentOrder>,
    /** Whose invitation it is. */
    share_user_id?: number,
  ) => {
    const target = await openModal(CommonShareModal, { types: ['wx_friend', 'wx_timeline'] });
    if (!target) return;
    // Checked before any picture is made or code requested, as both targets need the offer.
    const offer = offerOf(detail);
    if (!offer) return toast('此拼团商品没有图片或价格，无法分享');
    const poster = { ...offer, avatar_uri: detail.group_buy_users?.[0]?.user?.avatar_uri };

    if (target === 'wx_friend') {
      const { userName, path, title } = detail.shareWXMini ?? {};
      const image = await openModal(InviteOthersToJoinAGroupShareView, poster);
      // The card needs the picture and all three mini program fields; with one of them missing,
      // nothing is sent.
      if (image && userName && path && title) {
        ShareModule.shareMiniProgramToWx(image, userName, path, title);
      }
      return;
    }
    const { id: org_id } = getLocalOrg();
    if (!org_id) return;
    // The code is fetched before the picture opens, so a failed request leaves no modal behind.
    // The sharing user is named only for orders with a benefit group id.
    const qrCode = await getMiniStoreQrCode({
      org_id,
      refer_id: student_order_id,
      refer_type: 'student_order',
      ...(detail.benefit_group_goods?.id && { share_user_id }),
    });
    const image = await openModal(InviteOthersToJoinAGroupShareView, { ...poster, qrCode });
    if (image) ShareModule.shareImageToWechat(image, '1');
  };
}
