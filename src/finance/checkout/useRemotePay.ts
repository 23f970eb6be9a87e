/*
 * Creates a prepayment, asks where to share it, and draws a picture to share with it. WeChat Work
 * gets an image with a code in it, the other target a mini program card with the picture as its
 * cover. Giving up on the way, or a reply that lacks what the card or code needs, resolves with
 * false, so the caller can stay where it is.
 */
import { toast } from '../../app/NativeUtils/feedback';
import { ShareModule } from '../../app/NativeUtils/modules';
import { getLocalOrg } from '../../app/NativeUtils/store';
import { useModal } from '../../app/useModal';
import { studentOrderRemoteWxPrepay } from '../../orders/StudentOrderApi';
import { getMiniStoreQrCode } from '../../org/OrgApi/store';
import { useShareTarget } from '../../org/useShareTarget';
import { WechatRemotePayShareView } from './WechatRemotePayShareView';

type Asked = Parameters<typeof studentOrderRemoteWxPrepay>[0];

/** Asks somebody in WeChat to pay. Resolves with whether the request was shared. */
export function useRemotePay() {
  const openModal = useModal();
  const askWhere = useShareTarget();
  return async (asked: Asked) => {
    const result = await studentOrderRemoteWxPrepay(asked);
    const share = await askWhere();
    // The user chose no target, so this ends without a toast, unlike `failed`.
    if (!share) return false;
    const failed = () => {
      toast('发起收款失败，请重试');
      return false;
    };
    const picture = { result, fen: asked.amount };

    if (share.target === 'wechat_work') {
      const [refer_id, org_id] = [result.pre_order?.id, getLocalOrg().id];
      // The code can't be requested without both ids.
      if (!refer_id || !org_id) return failed();
      const qrCode = await getMiniStoreQrCode({ org_id, refer_id, refer_type: 'pre_order' });
      const image = await openModal(WechatRemotePayShareView, { ...picture, qrCode });
      if (image) share.shareImage(image);
      // Closing the view without an image counts as not shared.
      return !!image;
    }
    const { userName, path, title } = result.shareWXMini ?? {};
    if (!userName || !path || !title) return failed();
    const image = await openModal(WechatRemotePayShareView, picture);
    if (image) ShareModule.shareMiniProgramToWx(image, userName, path, title);
    return !!image;
  };
}
