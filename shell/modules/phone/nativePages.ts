/*
 * Plays the native screens that the app can open, mostly as dialogs whose outcome the user picks.
 * Each handler gets the options of its screen, asks the user or the server, and then reports back
 * by an event or by opening one of the app's own pages. Web pages, staff details, WeChat logins,
 * marked homework and handwritten signatures all go this way. Uploads and confirmations use the
 * wrapped api, while staff details and sign-ins use the app's own request function with its
 * callbacks.
 */
import type { StaffDetail } from '../../../school/org/staff';
import { readJson } from '../../../src/app/NativeUtils/Json';
import type { PushNativeOptions, RequestModule } from '../../../src/app/NativeUtils/Native';
import { readDevice } from '../../device/device';
import { openWindow } from '../../windows/windows';
import { toast } from '../feedback';
import { signature } from '../media/signature';
import { storeFile } from '../media/storeFile';
import { actOnPhone, markPictures, openWebPage } from '../onDemand';
import { type Api, requestOf } from '../request';
import { readStore } from '../store';
import { tell } from '../tell';
import { ownNumber } from './ownNumber';

/**
 * An account with a mobile confirms the login, which an institution's server can't hear. One without
 * comes back with a code of WeChat's.
 */
async function logInByWechat(login_ticket: string, api: Api) {
  const { is, value: mobile } = await actOnPhone({
    title: '微信登录',
    facts: { 说明: '清空手机号，即为没有绑定手机的微信' },
    yields: { name: '手机号', value: ownNumber() },
  });
  if (is === 'cancel') return;
  // With a number, the server confirms the ticket and the app gets no event from here. A refused
  // or failed confirmation falls through to the report below.
  if (is === 'success' && mobile) {
    const body = JSON.stringify({ login_ticket, mobile });
    const confirmation = new Request('/phone/confirm_ticket', { method: 'POST', body });
    const reply = await api(confirmation).catch(() => undefined);
    if (reply?.ok) return;
  }
  // Only a success with the number emptied yields a code, such as wx_13800000001. A failure, or a
  // number that couldn't be confirmed, leaves it empty and so reports is_success false.
  const code = is === 'success' && !mobile ? `wx_${ownNumber()}` : '';
  tell('refreshWechatLoginResult', { is_success: !!code, code });
}

/** Stands in for the institution's own page about somebody who works there. */
function showStaff(hybrid_params: string, request: RequestModule['request']) {
  const { staff_id } = readJson<{ staff_id?: number }>(hybrid_params) ?? {};
  request(
    { url: '/staff/detail', method: 'get', params: JSON.stringify({ staff_id }) },
    async (reply) => {
      const { id, user_id, name, mobile, role_desc, child_org_id } = reply as StaffDetail;
      const isHere = child_org_id === readStore('org')?.id; // the page knows no other campus
      // The label appears only for staff of the current org whose role mentions 教务. Otherwise this
      // is false or undefined, and the dialog keeps its usual ends.
      const scope = isHere && role_desc?.includes('教务') && '限制管理范围';
      const { is } = await actOnPhone({
        title: '员工详情',
        facts: { 姓名: name, 手机号: mobile, 角色: role_desc },
        ends: scope ? { success: scope } : {},
      });
      const who = { staff_id: id, user_id, child_org_id };
      // Reached only by the success end, which also exists without the scope label.
      if (is === 'success') openWindow({ pageName: 'admin_management_scope', ...who });
      tell('staffBrowserListRefresh'); // the page may have changed what the list shows
    },
    (_code, msg) => toast(msg),
  );
}

/** A web page may change what these show. */
async function visit(url: string, title?: string) {
  await openWebPage(url, title);
  tell('refreshStudentOrderDetail');
  tell('refreshStudentOrderPaySuccess');
}

/**
 * Picks the one variant of the options that carries this name, so each handler sees just its own
 * fields.
 */
type Options<Name> = Extract<PushNativeOptions, { nativeName: Name }>;
type NativePages = {
  /**
   * A screen added to the options without a handler here fails type checking. The app's own pages,
   * 'rn', are left out.
   */
  [Name in Exclude<PushNativeOptions['nativeName'], 'rn'>]: (
    options: Options<Name>,
  ) => Promise<unknown>;
};

/** What `pushNative` opens besides the app's own pages. */
export const nativePages = (api: Api, { request }: RequestModule): NativePages => ({
  webview: ({ url, title }) => visit(url, title),

  async web_hybrid({ refer_type, title, hybrid_params }) {
    // Staff details need no web page, so they are dealt with before the server is asked for one.
    if (refer_type === 'staff-details-page') return showStaff(hybrid_params, request);
    const params = JSON.stringify({ refer_type, hybrid_params });
    const page: { url?: string } = await api(requestOf('/hybrid_page', 'get', params))
      .then((reply) => (reply.ok ? reply.json() : {}))
      .catch(() => ({})); // also when it is cut off half way
    // A refusal, a broken reply or one without a url all end at the local page.
    await visit(page.url ?? '/hybrid.html', title);
  },

  async launch_mini_program({ mini_program_path }) {
    // For 'pages/app-login/app-login?login_ticket=ticket' this is 'ticket'. A path without a query
    // gives null and is merely shown.
    const login_ticket = new URLSearchParams(mini_program_path.split('?')[1]).get('login_ticket');
    if (login_ticket) await logInByWechat(login_ticket, api);
    else await actOnPhone({ title: '微信小程序', facts: { 页面: mini_program_path } });
    // Sent however the dialog ended, since cancelling also brings the user back.
    document.dispatchEvent(new Event('visibilitychange')); // the app is in front again
  },

  calling_phone: ({ phone_number }) =>
    actOnPhone({ title: '拨打电话', facts: { 号码: phone_number } }),

  // nativeName is taken out so that the rest can be passed on as parameters of the page opened
  // below.
  async edit_correction_homework_images({ nativeName: _, is_need_return, images, ...homework }) {
    const originals = readJson<{ url: string }[]>(images) ?? [];
    const marked = await markPictures(
      api,
      originals.map(({ url }) => url),
    );
    // Without marked pictures nothing is told or opened, and the homework stays as it was.
    if (!marked) return;
    const isAndroid = readDevice().system === 'android'; // there lists travel as text
    if (is_need_return) {
      // Android gets an object holding JSON text, other systems the bare list; listeners have to
      // expect both.
      const payload = isAndroid ? { images: JSON.stringify(marked) } : marked;
      return tell('refreshCorrectionHomeworkImages', payload);
    }
    // The originals go along with the marked pictures. On Android both are text, so the images are
    // passed on just as they came.
    openWindow({
      ...homework,
      pageName: 'correction_homework',
      images: isAndroid ? images : originals,
      waitUploadImages: isAndroid ? JSON.stringify(marked) : marked,
    });
  },

  async add_hand_write({ sign }) {
    const { lesson, student } =
      readJson<Record<'lesson' | 'student', { id: number; name?: string }>>(sign) ?? {};
    const { is } = await actOnPhone({ title: '手写签到', facts: { 学员: student?.name } });
    if (is !== 'success') return;
    // The picture has to be stored first, because the sign-in refers to it by key. If that fails,
    // nobody is signed in.
    const signed = await storeFile(api, signature(student?.name ?? '')).catch(() => undefined);
    if (!signed) return toast('上传签名失败');
    const place = { lesson_id: lesson?.id, student_id: student?.id };
    const params = { ...place, handwrite_image: signed.key };
    request(
      { url: '/sign/create', method: 'post', params: JSON.stringify(params) },
      (res) => tell('refreshStudentSignDetail', { params, res: res as object }),
      (_code, msg) => toast(msg),
    );
  },
});
