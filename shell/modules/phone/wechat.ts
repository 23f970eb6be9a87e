/*
 * Plays WeChat: logging in, customer service and sharing, each as a dialog that asks how it went.
 * A shared image is first searched for a code that binds a parent to a student. If it has one, the
 * dialog offers the parent's scan, and choosing that sends the binding to the server. Other shares
 * end with the dialog, or with a toast if they failed.
 */
import type { Native, PublicModule } from '../../../src/app/NativeUtils/Native';
import type { Act } from '../dialogs/actOnPhone';
import { toast } from '../feedback';
import { actOnPhone } from '../onDemand';
import type { Api } from '../request';
import { tell } from '../tell';
import { askPhones } from './askPhones';
import { ownNumber } from './ownNumber';

export const wechatModule = {
  isWXAppInstalled: () => '1',
  async openWechatLogin() {
    const { is, value } = await actOnPhone({
      title: '微信授权登录',
      yields: { name: '授权码', value: `wx_${ownNumber()}` },
    });
    // The code is passed on only with a success; cancelling and failing look the same to the app.
    const is_success = is === 'success';
    tell('refreshWechatLoginResult', { is_success, code: is_success ? value : '' });
  },
  openWechatService: (kfUrl) =>
    void actOnPhone({ title: '微信客服', facts: { 链接: kfUrl || '在线客服' } }),
} satisfies Partial<PublicModule>;

/**
 * Keyed by the scene that the app passes along as text.
 */
const PLACES = { '0': '微信好友', '1': '朋友圈' };

/** A parent who gets a poster scans the code on it. */
async function bindingOn(api: Api, picture: string) {
  // Loaded only when an image is shared, as nothing else here reads codes.
  const { codeIn } = await import('../../views/readCodes');
  const code = await codeIn(picture);
  // A picture without a code is not asked about, and a code that the server knows no binding for
  // gives undefined as well.
  const binding = code && (await askPhones<{ student: string }>(api, 'binding', { code }));
  return binding ? { code, ...binding } : undefined;
}

/** WeChat tells the app nothing of how it went, only the user. */
async function share(place: string, picture: string, act?: Partial<Act>) {
  // What is given in act comes last, so it can replace the title or the picture.
  const { is } = await actOnPhone({ title: `分享到${place}`, picture, ...act });
  if (is === 'failure') toast('分享失败');
  return is;
}

/** What the app hands to WeChat. On the simulated phone, parents can bind a student with a poster. */
export function shareModule(api: Api): Native['RNShareModule'] {
  async function shareImage(place: string, image: string) {
    // If the picture can't be read or the question fails, it is shared like any other.
    const binding = await bindingOn(api, image).catch(() => undefined);
    if (!binding) return share(place, image);
    const { code, student } = binding;
    const is = await share(place, image, {
      facts: { 二维码: `绑定${student}的家长` },
      ends: { failure: '失败', cancel: '取消', success: '家长扫码' },
    });
    // Here success means that the parent scanned, not merely that the image was sent.
    if (is !== 'success') return;
    await api(new Request('/phone/bind', { method: 'POST', body: JSON.stringify({ code }) }));
  }
  return {
    shareImageToWechat: (image, scene) => void shareImage(PLACES[scene], image),
    shareImageToWechatWork: (image) => void shareImage('企业微信', image),
    // Its image is just a preview, so it isn't searched for a code.
    shareMiniProgramToWx: (image, _userName, path, title) =>
      void share('微信好友', image, { facts: { 小程序: title, 路径: path } }),
    shareUrlToWechat: (url, title, description, image_url, scene) =>
      void share(PLACES[scene], image_url, {
        facts: { 标题: title, 描述: description, 链接: url },
      }),
  };
}
