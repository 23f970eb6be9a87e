import { getLocalOrg } from '../../app/NativeUtils/store';
import { getMiniStoreQrCode } from '../../org/OrgApi/store';
import { type MiniProgramCard, useShareMiniProgram } from '../../org/useShareMiniProgram';

interface PaymentRequest {
  refer_type: 'pre_order' | 'receipt_order';
  refer_id?: number;
  /** The card that leads there in WeChat. */
  shareWXMini?: MiniProgramCard;
  /** Makes its picture, with a code for WeChat Work. */
  draw: (qrCode?: string) => Promise<string | undefined>;
}

/** Sends a request to pay to parents. Resolves with whether it was shared. */
export function useShareRequest() {
  const share = useShareMiniProgram('发起收款失败，请重试');
  return ({ refer_type, refer_id, shareWXMini, draw }: PaymentRequest) =>
    share({
      card: shareWXMini,
      draw,
      async getCode() {
        const { id: org_id } = getLocalOrg();
        return refer_id && org_id
          ? getMiniStoreQrCode({ org_id, refer_id, refer_type })
          : undefined;
      },
    });
}
