import type { Native, PublicModule } from '../../../src/app/NativeUtils/Native';
import { toast } from '../feedback';
import { actOnPhone } from '../onDemand';
import { tell } from '../tell';
import { ownNumber } from './ownNumber';

export const wechatModule = {
  isWXAppInstalled: () => '1',
  async openWechatLogin() {
    const { is, value } = await actOnPhone({
      title: '微信授权登录',
      yields: { name: '授权码', value: `wx_${ownNumber()}` },
    });
    const is_success = is === 'success';
    tell('refreshWechatLoginResult', { is_success, code: is_success ? value : '' });
  },
  openWechatService: (kfUrl) =>
    void actOnPhone({ title: '微信客服', facts: { 链接: kfUrl || '在线客服' } }),
} satisfies Partial<PublicModule>;

const PLACES = { '0': '微信好友', '1': '朋友圈' };

/** WeChat tells the app nothing of how it went, only the user. */
async function share(place: string, picture: string, facts?: Record<string, string>) {
  const { is } = await actOnPhone({ title: `分享到${place}`, picture, facts });
  if (is === 'failure') toast('分享失败');
}

export const RNShareModule: Native['RNShareModule'] = {
  shareImageToWechat: (image, scene) => void share(PLACES[scene], image),
  shareImageToWechatWork: (image) => void share('企业微信', image),
  shareMiniProgramToWx: (image, _userName, path, title) =>
    void share('微信好友', image, { 小程序: title, 路径: path }),
  shareUrlToWechat: (url, title, description, image_url, scene) =>
    void share(PLACES[scene], image_url, { 标题: title, 描述: description, 链接: url }),
};
