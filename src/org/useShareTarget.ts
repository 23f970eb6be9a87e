import { ShareModule } from '../app/NativeUtils/modules';
import { useModal } from '../app/useModal';
import { CommonShareModal, type ShareTarget } from '../common/share/CommonShareModal';
import { getWechatWorkAgentInfo } from './OrgApi/wechatWork';

/** Where something is shared, and how a picture gets there. */
export interface Share {
  target: ShareTarget;
  shareImage: (image: string) => void;
}

const SCENES = { wx_friend: '0', wx_timeline: '1' } as const;

/**
 * Asks where to share: in WeChat, or through the org's own agent in WeChat Work, if it has one. Nobody
 * is asked about a single way. Resolves with nothing when the user gives up.
 */
export function useShareTarget(
  inWechat: (keyof typeof SCENES)[] = ['wx_friend'], // moments take only what anybody may see
) {
  const openModal = useModal();
  return async (): Promise<Share | undefined> => {
    const { corpid, agentid, schema } = await getWechatWorkAgentInfo();
    const hasAgent = !!corpid && !!agentid && !!schema;
    const types: ShareTarget[] = hasAgent ? [...inWechat, 'wechat_work'] : inWechat;
    const target = types.length > 1 ? await openModal(CommonShareModal, { types }) : types[0];
    if (!target) return;
    return {
      target,
      shareImage(image) {
        if (target !== 'wechat_work') ShareModule.shareImageToWechat(image, SCENES[target]);
        else if (hasAgent) ShareModule.shareImageToWechatWork(image, corpid, agentid, schema);
      },
    };
  };
}
