import { ShareModule } from '../app/NativeUtils/modules';
import { useModal } from '../app/useModal';
import { CommonShareModal, type ShareTarget } from '../common/share/CommonShareModal';
import { getWechatWorkAgentInfo } from './OrgApi/wechatWork';

/** Where something is shared, and how a picture gets there. */
export interface Share {
  target: ShareTarget;
  shareImage: (image: string) => void;
}

/**
 * Asks where to share: in WeChat, or through the org's own agent in WeChat Work. An org without one
 * isn't asked. Resolves with nothing when the user gives up.
 */
export function useShareTarget() {
  const openModal = useModal();
  return async (): Promise<Share | undefined> => {
    const { corpid, agentid, schema } = await getWechatWorkAgentInfo();
    const inChat: Share = {
      target: 'wx_friend',
      shareImage: (image) => ShareModule.shareImageToWechat(image, '0'),
    };
    if (!corpid || !agentid || !schema) return inChat;

    const target = await openModal(CommonShareModal, { types: ['wx_friend', 'wechat_work'] });
    if (target !== 'wechat_work') return target && inChat;
    return {
      target,
      shareImage: (image) => ShareModule.shareImageToWechatWork(image, corpid, agentid, schema),
    };
  };
}
