import { toast } from '../app/NativeUtils/feedback';
import { ShareModule } from '../app/NativeUtils/modules';
import { useShareTarget } from './useShareTarget';

/** The card that opens a page of the parents' mini program in WeChat. */
export interface MiniProgramCard {
  userName?: string;
  path?: string;
  title?: string;
}

interface Shared {
  card?: MiniProgramCard;
  /** For WeChat Work: the code that leads there. */
  getCode: () => Promise<string | undefined>;
  /** Makes the picture, with the code if there is one. */
  draw: (qrCode?: string) => Promise<string | undefined>;
}

/**
 * Shares a page of the mini program: in a chat as a card, through WeChat Work as a picture with a code.
 * Resolves with whether it was shared; where something is missing, the user reads `failure`.
 */
export function useShareMiniProgram(failure: string) {
  const askWhere = useShareTarget();
  return async ({ card: { userName, path, title } = {}, getCode, draw }: Shared) => {
    const share = await askWhere();
    if (!share) return false;
    const failed = () => {
      toast(failure);
      return false;
    };

    if (share.target === 'wechat_work') {
      const code = await getCode();
      if (!code) return failed();
      const image = await draw(code);
      if (image) share.shareImage(image);
      return !!image;
    }
    if (!userName || !path || !title) return failed();
    const image = await draw();
    if (image) ShareModule.shareMiniProgramToWx(image, userName, path, title);
    return !!image;
  };
}
