import type { ComponentType } from 'react';
import { getLocalOrg } from '../../app/NativeUtils/store';
import type { LocalOrg } from '../../app/Org';
import { type Closable, useModal } from '../../app/useModal';
import { useOneAtATime } from '../../common/form/useOneAtATime';
import { type MiniProgramCard, useShareMiniProgram } from '../../org/useShareMiniProgram';

export interface PosterProps extends Closable<string> {
  org?: Partial<LocalOrg>;
  /** What parents find there. */
  orgMicroWebsiteDesc?: string;
  /** The code that leads there, as the Base64 text of a JPEG. Without it, this is the cover of a card. */
  qrCode?: string;
}

interface Shared {
  shareWXMini?: MiniProgramCard;
  org_micro_website_desc?: string;
}

/** Shares what the org has for parents, with a poster of its own. */
export function useSharePoster(
  Poster: ComponentType<PosterProps>,
  getQrCode: (params: { org_id: number }) => Promise<string | undefined>,
) {
  const openModal = useModal();
  const shareMiniProgram = useShareMiniProgram('分享失败，请稍后重试');
  return useOneAtATime(async ({ shareWXMini, org_micro_website_desc }: Shared = {}) => {
    const org = getLocalOrg();
    await shareMiniProgram({
      card: shareWXMini,
      getCode: async () => (org.id ? getQrCode({ org_id: org.id }) : undefined),
      draw: (qrCode) =>
        openModal(Poster, { org, qrCode, orgMicroWebsiteDesc: org_micro_website_desc }),
    });
  });
}
