import { toast } from '../../app/NativeUtils/feedback';
import { ShareModule } from '../../app/NativeUtils/modules';
import { getLocalOrg } from '../../app/NativeUtils/store';
import { getMiniStoreQrCode } from '../../org/OrgApi/store';
import { useShareTarget } from '../../org/useShareTarget';

interface PaymentRequest {
  refer_type: 'pre_order' | 'receipt_order';
  refer_id?: number;
  /** The card that leads there in WeChat. */
  shareWXMini?: { userName?: string; path?: string; title?: string };
  /** Makes its picture, with a code for WeChat Work. */
  draw: (qrCode?: string) => Promise<string | undefined>;
}

/** Sends a request to pay to parents. Resolves with whether it was shared. */
export function useShareRequest() {
  const askWhere = useShareTarget();
  return async ({ refer_type, refer_id, shareWXMini = {}, draw }: PaymentRequest) => {
    const share = await askWhere();
    if (!share) return false;
    const failed = () => {
      toast('发起收款失败，请重试');
      return false;
    };

    if (share.target === 'wechat_work') {
      const { id: org_id } = getLocalOrg();
      if (!refer_id || !org_id) return failed();
      const image = await draw(await getMiniStoreQrCode({ org_id, refer_id, refer_type }));
      if (image) share.shareImage(image);
      return !!image;
    }
    const { userName, path, title } = shareWXMini;
    if (!userName || !path || !title) return failed();
    const image = await draw();
    if (image) ShareModule.shareMiniProgramToWx(image, userName, path, title);
    return !!image;
  };
}
