/*
 * Asks in a bottom sheet where to share and answers with the target pressed. `types` says which
 * targets are offered, `TARGETS` how each looks, and the press goes straight to `close`.
 */
import Aperture from 'lucide-react-native/icons/aperture';
import BriefcaseBusiness from 'lucide-react-native/icons/briefcase-business';
import MessageCircleMore from 'lucide-react-native/icons/message-circle-more';
import type { Closable } from '../../app/useModal';
import { CommonBottomSheet } from '../sheet/CommonBottomSheet';
import { operationsOf } from '../sheet/operationsOf';
import { SheetOperations } from '../sheet/SheetOperations';

export type ShareTarget = 'wx_friend' | 'wx_timeline' | 'wechat_work';

/**
 * Each `ShareTarget` needs its entry here, under the same key, for its title and icon.
 */
const TARGETS = {
  wx_friend: { title: '微信', icon: MessageCircleMore },
  wx_timeline: { title: '朋友圈', icon: Aperture },
  wechat_work: { title: '企业微信', icon: BriefcaseBusiness },
};

interface Props extends Closable<ShareTarget> {
  types: ShareTarget[];
}

/** Asks where to share something. */
export const CommonShareModal = ({ types, close }: Props) => (
  <CommonBottomSheet title="分享到">
    <SheetOperations operations={operationsOf(types, TARGETS)} onPress={close} />
  </CommonBottomSheet>
);
