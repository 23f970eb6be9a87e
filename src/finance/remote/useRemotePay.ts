/*
 * Creates the prepayment on the server first, then shares it as a card or a picture. If the first
 * request throws, nothing is shared.
 */
import { useModal } from '../../app/useModal';
import { studentOrderRemoteWxPrepay } from '../../orders/StudentOrderApi';
import { useShareRequest } from './useShareRequest';
import { WechatRemotePayShareView } from './WechatRemotePayShareView';

type Asked = Parameters<typeof studentOrderRemoteWxPrepay>[0];

/** Asks somebody in WeChat to pay an order. Resolves with whether the request was shared. */
export function useRemotePay() {
  const openModal = useModal();
  const share = useShareRequest();
  return async (asked: Asked) => {
    const result = await studentOrderRemoteWxPrepay(asked);
    return share({
      refer_type: 'pre_order',
      refer_id: result.pre_order?.id,
      shareWXMini: result.shareWXMini,
      // Called by the sharing code when it needs a picture, with a code if one was obtained. The
      // amount comes from the request, in fen.
      draw: (qrCode) => openModal(WechatRemotePayShareView, { result, fen: asked.amount, qrCode }),
    });
  };
}
